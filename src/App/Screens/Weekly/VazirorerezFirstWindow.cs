/*
 * Shows the welcome letter and types its message out. Build puts the letter and the three partners
 * low down with the title invisible; Show then brings them in, starts the confetti and the
 * hopping, and waits for the typing and for the child to close the window. The task ends after
 * that, so the caller can go straight on to its next scene.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.Vazirorerez;

/// <summary>The letter with which the planet welcomes a child.</summary>
internal sealed class VazirorerezFirstWindow : VazirorerezWindow
{
    private const float RestY = -120,
        HopY = -100;

    private Node letterRect = null!,
        charactersRect = null!,
        titleLabel = null!;
    private TextTypingAnimator typing = null!;

    public static VazirorerezFirstWindow Create(Node parent) => Create<VazirorerezFirstWindow>(parent);

    /// <summary>Ends when the child has closed it.</summary>
    public async Task Show(string message)
    {
        await FadeIn(0.4f);
        await Tween
            .Sequence(this)
            .PlaySound(AudioName.SE_PAPER_OPEN)
            .Append(letterRect.TurnTo(0, 0.4f).Ease(Ease.OutCubic))
            .Join(letterRect.AnchoredTo(new Vector2(0, 40), 0.4f).Ease(Ease.OutCubic))
            .Append(charactersRect.AnchoredYTo(RestY, 0.3f).Ease(Ease.OutBack))
            .Join(titleLabel.FadeTo(1, 0.5f).Ease(Ease.Linear));
        var confetti = Effects.Confetti(Node).Node;
        // Taking the letter's place in the order puts the confetti behind the paper, so it doesn't
        // cover the text.
        confetti.Index = letterRect.Index;
        var seqChara = Hop();
        await Wait.Seconds(0.5);
        await typing.StartTyping(message);
        await OfferClose(confetti);
        // The hopping loops without end, so it has to be stopped here.
        seqChara.Kill();
    }

    protected override void Build()
    {
        var paper = VazirorerezScenery.Art("welcome_letter");
        letterRect = Make.Picture(Node, paper, "letter", paper.Size, new Vector2(120, -760)).Node;
        letterRect.Angle = -14;
        var title = LocalText.Get("ヴァジロレレズ/しょうたいじょう");
        titleLabel = Make.Text(letterRect, title, 68, new Vector2(700, 100), new Vector2(0, 255), Colour.Hex("#6a43c4")).Node;
        titleLabel.Group().Alpha = 0;
        var text = Make.Text(letterRect, "", 46, new Vector2(900, 440), new Vector2(0, -45), Make.Brown);
        text.Style = text.Style with { LineSpacing = 1.2f };
        typing = text.Node.Add<TextTypingAnimator>();
        // The partners share one parent, so a single tween lifts and hops them together. At rest
        // the first stands at -120 - 130 = -250.
        charactersRect = new Node("characters", Node) { Anchored = new Vector2(0, -700) };
        Scenery.Partner(charactersRect, 1, 270, new Vector2(-580, -130), EyesDirection.TopRight);
        Scenery.Partner(charactersRect, 2, 250, new Vector2(-400, -260), EyesDirection.TopRight);
        Scenery.Partner(charactersRect, 3, 290, new Vector2(540, -220), EyesDirection.TopLeft);
    }

    private Tween Hop()
    {
        // Four moves of 0.1 seconds make two hops of 20, and with the pause a round takes 1.2
        // seconds. It starts and ends at RestY, so the loop has no jump.
        var hops = Tween.Sequence(this);
        foreach (var y in (float[])[HopY, RestY, HopY, RestY])
            hops.Append(charactersRect.AnchoredYTo(y, 0.1f).Ease(Ease.Linear));
        return hops.Wait(0.8f).Loop();
    }
}
