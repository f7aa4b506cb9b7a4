/*
 * Draws the frame common to the contest screens and runs their opening. A derived view adds its
 * own sections and says in PlaySectionsIntroAsync how they enter. SetVisible starts or stops the
 * surroundings, SetHeader fills the sign, and PlaySceneIntroAnimationAsync then animates the count
 * and the sections before it darkens the stadium. The dark cover is shared state: it has to be
 * cleared before each intro and whenever the view is hidden.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>What both contests' screens show alike: the sign with the contest's dates, the partner, and the stadium coming to life behind them.</summary>
public abstract class ContestTopView : Component
{
    protected const float sectionIntroDuration = 0.15f,
        SectionIntroInterval = 0.1f;

    private const float participantsCountAnimationDuration = 0.5f,
        blackCoverFadeDuration = 0.5f,
        blackCoverTargetAlpha = 0.3f;

    /// <summary>
    /// The place of the right-hand rosette; Rosette mirrors it for the left.
    /// </summary>
    private static readonly Vector2 RosetteAt = new(520, 335);

    private readonly ContestAmbience ambience;
    private readonly Fill blackCoverGraphic;
    private readonly Node titleBoardObject;
    private readonly Label periodText,
        participantsText,
        daysLeftText;
    private readonly PartnerFaceController partner;

    /// <param name="sky">Behind the stands.</param>
    /// <param name="kind">"monthly" or "worldcup": the beginning of its pictures' names.</param>
    protected ContestTopView(Node parent, Node sky, string kind)
    {
        Make.Cover(parent, GetType().Name).Add(this);
        ambience = new ContestAmbience(sky);
        blackCoverGraphic = Make.Cover(Node, "black cover").Add(new Fill { Colour = PlayLook.Night.WithAlpha(0) });
        titleBoardObject = Make.Cover(Node, "title board");
        var sign = ContestLook.Picture(titleBoardObject, kind + "_sign", new Vector2(0, 418)).Node;
        Heading = PlayLook.Shout(sign, "", 76, 640, new Vector2(0, 26), PlayLook.Gold);
        Subtitle = PlayLook.Shout(sign, "", 42, 640, new Vector2(0, -46));
        periodText = Note("icons/flag", 310, -235);
        participantsText = Note("partners/partner_2_icon", 450, 165);
        daysLeftText = Rosette(1, "#ff8fae");
        // Keeps the partner 135 inside the canvas edge but at most 720 from the middle: a canvas
        // 1600 wide gives 665, one 1920 wide gives 720 instead of 825.
        var corner = MathF.Min(World.Current.CanvasSize.X / 2 - 135, 720);
        partner = PartnerFaceController.Create(Node, PartnerIds.Current, 260, new Vector2(-corner, -385));
        PartnerAt = partner.Node.Anchored;
    }

    protected Label Heading { get; }
    protected Label Subtitle { get; }
    protected Vector2 PartnerAt { get; }

    /// <summary>
    /// The ambience is built on the sky node and not on this one, so it is started and stopped
    /// explicitly here.
    /// </summary>
    public virtual void SetVisible(bool visible)
    {
        Node.StartAfresh();
        Node.SetActive(visible);
        if (visible)
        {
            ambience.Play();
            partner.IdleAnimtion(true, EyesDirection.Center);
        }
        else
        {
            ambience.Stop();
            ResetBlackCover();
        }
    }

    /// <summary>
    /// The participants text set here is the final one; the intro counts up to it from zero, so the
    /// header has to be filled first.
    /// </summary>
    public void SetHeader(string subtitle, string period, string participants, string daysLeft)
    {
        Subtitle.Text = subtitle;
        periodText.Text = period;
        participantsText.Text = participants;
        daysLeftText.Text = daysLeft;
    }

    /// <summary>The crowd cheers, the sections come in, and then the stadium steps back into the shade.</summary>
    public async Task PlaySceneIntroAnimationAsync(int participantsCount)
    {
        ResetBlackCover();
        AudioManager.Instance?.PlaySE(AudioName.SE_RIVOZORA_CHEERS);
        // Count and sections run side by side, and the shade waits for the slower of the two.
        await Task.WhenAll(PlayParticipantsCountAnimationAsync(participantsCount), PlaySectionsIntroAsync());
        // Not awaited, so the returned task is complete while the half-second fade still runs.
        // Callers may go on at once, and ResetBlackCover ends a fade that is still under way.
        blackCoverGraphic.FadeTo(blackCoverTargetAlpha, blackCoverFadeDuration).Ease(Ease.Linear).RealTime();
    }

    protected abstract Task PlaySectionsIntroAsync();

    /// <summary>
    /// Whether the section is active is checked after the delay, so one that is hidden in the
    /// meantime is not popped in.
    /// </summary>
    protected static async Task PlaySectionIntroAsync(Node section, float delay = 0)
    {
        if (delay > 0)
            await Wait.Seconds(delay);
        if (section.ActiveSelf)
            await section.PopIn(sectionIntroDuration).RealTime();
    }

    protected static void SetSection(Node section, bool visible, float zoom)
    {
        section.SetActive(visible);
        section.Zoom = zoom;
    }

    /// <summary>A rosette beside the sign, for two short lines.</summary>
    /// <param name="side">-1 is left, 1 is right.</param>
    protected Label Rosette(int side, string colour)
    {
        // Side -1 turns (520, 335) into (-520, 335). Only this lower picture takes the colour; the
        // face on top of it is a separate picture and keeps its own.
        var rosette = ContestLook.Picture(titleBoardObject, "rosette_tint", RosetteAt * new Vector2(side, 1));
        rosette.Colour = Colour.Hex(colour);
        var face = ContestLook.Picture(rosette.Node, "rosette_face", default).Node;
        return Make.Text(face, "", 34, new Vector2(136, 112), new Vector2(0, 2), Make.Ink).OneLine();
    }

    /// <summary>
    /// The icon's centre lies 42 from the pill's left edge: a width of 310 puts it at 42 - 155 =
    /// -113. The text gets the remaining 210, shifted 24 to the right to clear the icon.
    /// </summary>
    private Label Note(string icon, float width, float x)
    {
        var pill = PlayLook.Pill(titleBoardObject, PlayLook.Night, new Vector2(width, 62), new Vector2(x, 262)).Node;
        Make.Ornament(pill, icon, 54, new Vector2(42 - width / 2, 0));
        return Make.Text(pill, "", 34, new Vector2(width - 100, 56), new Vector2(24, 2)).OneLine();
    }

    /// <summary>
    /// The tween is killed first, since a running fade would overwrite the zero on its next step.
    /// </summary>
    private void ResetBlackCover()
    {
        blackCoverGraphic.Node.KillTweens();
        blackCoverGraphic.Alpha = 0;
    }

    /// <summary>
    /// A count below 1 leaves the text from SetHeader untouched and finishes at once, so the intro
    /// then waits for the sections only.
    /// </summary>
    private async Task PlayParticipantsCountAnimationAsync(int count)
    {
        if (count >= 1)
            await participantsText.CountUp(0, count, participantsCountAnimationDuration, ContestTexts.FormatParticipantsText);
    }
}
