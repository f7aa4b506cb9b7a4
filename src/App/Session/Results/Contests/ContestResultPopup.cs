using Brelvox.UI.Rivozora;

namespace Core;

/// <summary>
/// The end of a contest's scored play, on real time: the panel opens, its numbers roll and land, the rank's emblem drops in, the way back appears.
/// </summary>
public abstract class ContestResultPopup : Component
{
    /// <summary>The middle of the column in which the numbers stand.</summary>
    protected const float NumbersX = -225;
    protected const float ScoreAnimationDuration = 1.2f,
        ScoreAnimationCompleteDelay = 0.2f;

    private ResultFrame frame = null!;

    protected ContestResultPopup(Node parent)
    {
        Make.Cover(parent, GetType().Name).Add(this);
        Node.SetActive(false);
    }

    protected Node Panel => frame.Panel;
    protected RankEmblem Emblem { get; private set; } = null!;

    /// <summary>Ends the show wherever it is.</summary>
    public void HideImmediate()
    {
        StopAllRoutines();
        Node.DestroyChildren();
        Node.SetActive(false);
    }

    /// <summary>Builds the window anew, with its panel still closed. A show that was under way ends.</summary>
    /// <param name="heading">Stands on the banner.</param>
    /// <param name="entry">Which course or challenge was played.</param>
    protected void Prepare(RivozoraResponse.Taikai taikai, string heading, string entry)
    {
        HideImmediate();
        Node.SetActive(true);
        frame = new ResultFrame(Node, "violet", () => PlayExit.To(SceneName.SCENE_RIVOZORA));
        frame.Title.Text = heading;
        frame.Dim.Show(ResultFrame.Dimness);
        Make.Text(Panel, taikai.subtitle, 48, new Vector2(640, 76), new Vector2(-140, 232), Make.Ink);
        PlayLook.Period(Panel, new Vector2(335, 230)).Text = ContestTexts.FormatDateRange(taikai.start_date, taikai.end_date);
        Emblem = new RankEmblem(Panel, new Vector2(265, -18), 345);
        Make.Text(Panel, entry, 42, new Vector2(420, 120), new Vector2(265, -260), Make.Ink);
    }

    /// <param name="showNumbers">Rolls and lands the numbers.</param>
    protected void Reveal(Func<Task> showNumbers, int shownRank, int rating) =>
        Run(async () =>
        {
            await Panel.PopIn(0.2f).RealTime();
            AudioManager.Instance?.PlaySE(AudioName.SE_DRUMROLL_SNARE);
            await showNumbers();
            await RevealRank(shownRank, rating);
        });

    /// <summary>The emblem drops in, and after its fanfare the way back appears.</summary>
    /// <param name="shownRank">Of the emblem.</param>
    /// <param name="rating">Of this play: it chooses the fanfare.</param>
    protected async Task RevealRank(int shownRank, int rating)
    {
        RankEmblem.PlayRatingSe(rating);
        await Emblem.DropIn(shownRank);
        await RankEmblem.WaitForRankSeAsync(rating);
        await frame.ButtonAnim().RealTime();
    }

    /// <summary>Fades the number in and changes it at random until the routine is stopped.</summary>
    protected static Routine Roll(Label number, Func<string> anyValue)
    {
        number.Node.FadeIn(0.15f);
        return number.Roll(anyValue);
    }

    /// <summary>The number comes to rest with a cymbal, and the panel shakes.</summary>
    /// <param name="isLast">No other number still rolls: the drum stops and the stage light comes on.</param>
    protected async Task Land(Label number, string value, bool isLast)
    {
        if (isLast)
            frame.Dim.ShowFlasher();
        await number.Land(value, Panel, isLast);
    }
}
