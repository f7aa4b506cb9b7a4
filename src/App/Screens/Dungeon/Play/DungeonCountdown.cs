/*
 * Plays the count before the first room: a dark cover with a dial, a row of partners and a way
 * back, built once by the constructor. Countdown runs it as one tween sequence and returns when
 * that sequence completes, with the whole cover switched off. SetCountdown decides whether the way
 * back shows, and Stop kills the sequence kept in seqCountdown.
 */
namespace Brelvox.UI.Dungeon;

/// <summary>Three, two, one, while the dark lifts from the first room and the partners look on.</summary>
internal sealed class DungeonCountdown : Component
{
    private const float DialSize = 400;

    private readonly Fill imageCountdownBackground;
    private readonly Node countdownBase,
        rectCountdownFooter,
        objectCountdownBackButton;
    private readonly CountdownDial dial;
    private Tween? seqCountdown;

    public DungeonCountdown(Node parent, Action onLeave)
    {
        Make.Cover(parent, "countdown").Add(this);
        imageCountdownBackground = Node.Add(new Fill { Colour = DungeonArt.Night });
        countdownBase = Make.Box(Node, "dial", new Vector2(DialSize), new Vector2(0, 110));
        dial = new CountdownDial(countdownBase, DungeonArt.Night, Colour.Hex("#7f5094"), digitSize: 200);
        rectCountdownFooter = DungeonFader.AddPartners(Node);
        objectCountdownBackButton = Make.BackButton(Node, onLeave).Node.Hidden();
    }

    /// <summary>
    /// While a tutorial is in progress the button stays hidden, whatever the caller asks.
    /// </summary>
    public void SetCountdown(bool showBackButton) =>
        objectCountdownBackButton.SetActive(showBackButton && TutorialStatus.Progress == TutorialStatus.Status.None);

    /// <summary>Never ends once it was stopped.</summary>
    public async Task Countdown()
    {
        var isOver = false;
        // Insert sets the fade of the dark at second 1 of the sequence, beside the count and not
        // after it.
        seqCountdown = dial.Count(Node)
            .Call(() => objectCountdownBackButton.SetActive(false))
            .Append(countdownBase.FadeTo(0, 0.2f).Ease(Ease.OutCubic))
            .Join(rectCountdownFooter.AnchoredYTo(-400, 0.2f).Ease(Ease.OutCubic))
            .Insert(1, imageCountdownBackground.FadeTo(0, CountdownDial.countdownSeconds))
            .OnComplete(() => isOver = true);
        // The flag is set by OnComplete alone, which a killed sequence doesn't reach, so after
        // Stop the caller's next steps don't run.
        await Wait.Until(() => isOver);
        Node.SetActive(false);
    }

    public void Stop() => seqCountdown?.Kill();
}
