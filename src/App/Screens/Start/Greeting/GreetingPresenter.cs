/*
 * Builds the scene in which the partner speaks its greeting, then goes on to the main menu.
 * OnStart sets up the scenery and the message, which begins to play through the callback of the
 * opening fade. When the message is over, Leave notes that the child was greeted and changes the
 * scene. The model made here is a new one, yet it knows the greeting chosen earlier, because
 * GreetingModel keeps that in static fields.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.Greeting;

/// <summary>The partner welcomes a child who has come back; the main menu follows.</summary>
public sealed class GreetingPresenter : Component
{
    private const int StarsInRing = 12;

    private static readonly Vector2 PartnerPlace = new(0, 90);

    private readonly GreetingModel greetingModel = new();

    protected override void OnStart()
    {
        Scenery.Sky(Node);
        Make.Rays(Node, 1200, PartnerPlace, secondsPerTurn: 40);
        Scenery.Ground(Node, Scenery.Art("spaceport"));
        Twinkle(StarRing());
        var partnerId = BaseResponse.PartnerId;
        // Another id gets no picture, but the message still runs, since it is what leads to Leave.
        if (partnerId is >= 1 and <= 3)
            Cheer(Scenery.Partner(Node, partnerId, 500, PartnerPlace));

        var radioMessenger = RadioMessenger.Create(Node);
        radioMessenger.SetValues(greetingModel.GetMessageBy(partnerId), partnerId, isSkippable: true);
        radioMessenger.SetOnFinishedMessage(Leave);
        SceneLoader.Instance.LoadingGradient(false, 0.3f, radioMessenger.Show);
    }

    private static void Twinkle(Node stars)
    {
        // Both loops last two seconds, so they stay in step: the ring grows for one second while
        // fully visible, then keeps its size while it fades.
        Tween.Sequence(stars).Append(stars.ScaleTo(1, 1).From(0).Ease(Ease.OutCubic)).Wait(1).Loop();
        Tween.Sequence(stars).Call(() => stars.Group().Alpha = 1).Wait(1).Append(stars.FadeTo(0, 1)).Loop();
    }

    private static void Cheer(PartnerFaceController partner)
    {
        partner.ProudAnimtion();
        partner.Node.Hover(50, 0.5f, Ease.OutQuad);
        partner.Node.Rock(5, 1);
    }

    private Node StarRing()
    {
        var ring = Make.Box(Node, "star ring", Vector2.Zero, PartnerPlace);
        for (var i = 0; i < StarsInRing; i++)
        {
            // Sine gives x and cosine y, so star 0 stands at the top and star 3, a big one, at
            // (620, 0), turned by -20.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / StarsInRing);
            var isBig = i % 2 == 1;
            var reach = isBig ? new Vector2(620, 400) : new Vector2(440, 330);
            Scenery
                .Prop(ring, isBig ? "icons/star_happy" : "icons/star", isBig ? 150 : 84, new Vector2(sin, cos) * reach)
                .Node.Angle = -20 * sin;
        }
        return ring;
    }

    private void Leave()
    {
        // Both marks are stored under the current child's id, so they are written before the scene
        // changes. The second one keeps IsDue from sending the child back here.
        greetingModel.DeletePrefsIfFirstLogin();
        greetingModel.SavePrefsAlreadyDisplayed();
        SceneLoader.Instance.LoadingGradient(true, 0.3f, () => SceneLoader.Instance.Replace(SceneName.MAIN_MENU, false));
    }
}

public sealed class GreetingScene : ScreenTemplate
{
    public override string Name => SceneName.GREETING;

    public override void Build(Node root) => root.Add<GreetingPresenter>();
}
