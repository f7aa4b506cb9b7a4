/*
 * Puts one sign per contest status on the planet, stacked in the same place, and shows the one
 * that fits. BuildMarks makes the signs hidden and the rays and sparkles visible; Initialize
 * passes the status from fresh menu data to ChangeStatus. Without contest data no sign is switched
 * on.
 */
using Brelvox.UI.Menu;
using Status = Brelvox.Models.SpaceResponse.TaikaiInfo.Status;

namespace Brelvox.UI;

/// <summary>The contest planet wears a sign that tells how the contest stands, and shines while there is something to do.</summary>
public sealed class PlanetRivozoraController : PlanetController
{
    private const int RayCount = 12;

    private readonly Dictionary<Status, Node> marks = [];
    private Node[] objectShinings = [];

    public void ChangeStatus(Status status)
    {
        foreach (var (shownFor, mark) in marks)
            mark.SetActive(shownFor == status);
        // For open and result the shinings are left as they are, which is lit from BuildMarks on.
        if (status is not (Status.unopened or Status.waitingForResult))
            return;
        foreach (var shine in objectShinings)
            shine.SetActive(false);
    }

    protected override void BuildMarks(float size)
    {
        var rays = Make.Ornament(Node, "effects/rays", size * 1.35f).Node;
        // The globe was made earlier, so the rays must be moved to the front of the child order to
        // lie behind it.
        rays.MoveFirst();
        // Every turn ends where the rays look as before: upright they cost less than half.
        Tween.Sequence(rays).Wait(6).Append(rays.SpinTo(-360f / RayCount, 1.5f).Ease(Ease.InOutSine)).Loop().InSteps();
        objectShinings = [rays, Effects.Sparkles(Node).Node];
        AddSign(Status.open, "pink", "flag", "ほし/たいかい/かいさいちゅう", size);
        AddSign(Status.waitingForResult, "blue", "hourglass", "ほし/たいかい/けっかまち", size);
        AddSign(Status.result, "orange", "trophy", "ほし/たいかい/けっかはっぴょう", size);
        AddSign(Status.unopened, "grey", "lock", "ほし/たいかい/じゅんびちゅう", size);
    }

    protected override void Initialize(MainMenuModel model)
    {
        base.Initialize(model);
        if (model.GetPlanetDataByCode(PlanetCode)?.taikai is { } contest)
            ChangeStatus(contest.status);
    }

    private void AddSign(Status status, string colour, string icon, string textKey, float planetSize)
    {
        const float DrawnFor = 560;
        var sign = Make.Picture(
            Node,
            Make.Art("panels/button_" + colour),
            status.ToString(),
            new Vector2(440, 100),
            new Vector2(0, -0.36f * planetSize)
        ).Node;
        // The sign is laid out for a planet of 560 and scaled as a whole: on a planet of 280 the
        // zoom is 0.5 and the 440 by 100 sign appears as 220 by 50.
        sign.Zoom = planetSize / DrawnFor;
        Make.Ornament(sign, "icons/" + icon, 110, new Vector2(-180, 14));
        Make.Text(sign, LocalText.Get(textKey), 38, new Vector2(320, 60), new Vector2(38, 4), Make.InkOn(colour));
        sign.SetActive(false);
        marks[status] = sign;
    }
}
