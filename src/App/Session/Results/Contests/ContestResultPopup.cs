using Brelvox.UI.Rivozora;

namespace Core;

/// <summary>
/// The end of a contest's scored play, on real time: the panel opens, its numbers roll and land, the rank's emblem drops in, the way back appears.
/// </summary>
public abstract class ContestResultPopup : Component
{
    /// <summary>The middle of the column in which the numbers stand.</summary>
    protected const float NumbersX = -225;
    protected const float RollSeconds = 1.2f,
        AfterNumbers = 0.2f;

    private readonly ResultFrame frame;

    /// <param name="heading">Stands on the banner.</param>
    /// <param name="entry">Which course or challenge was played.</param>
    protected ContestResultPopup(Node parent, RivozoraResponse.Taikai taikai, string heading, string subheading, string entry)
    {
        Make.Cover(parent, GetType().Name).Add(this);
        frame = new ResultFrame(Node, "violet", () => PlayExit.To(SceneName.SCENE_RIVOZORA));
        frame.Title.Text = heading;
        Make.Text(Panel, subheading, 48, new Vector2(640, 76), new Vector2(-140, 232), Make.Ink);
        ContestLook.Period(Panel, new Vector2(335, 230)).Text = ContestTexts.FormatDateRange(taikai.start_date, taikai.end_date);
        Emblem = new RankEmblem(Panel, new Vector2(265, 0));
        Make.Text(Panel, entry, 42, new Vector2(420, 120), new Vector2(265, -260), Make.Ink);
        Node.SetActive(false);
    }

    protected Node Panel => frame.Panel;
    protected RankEmblem Emblem { get; }

    /// <summary>Ends the show wherever it is.</summary>
    public void HideImmediate()
    {
        StopAllRoutines();
        StopTweens(Node);
        frame.Dim.Hide();
        Node.SetActive(false);
    }

    /// <param name="showNumbers">Rolls and lands the numbers.</param>
    /// <param name="shownRank">Of the emblem.</param>
    /// <param name="rating">Of this play: it chooses the fanfare.</param>
    protected void Reveal(Func<Task> showNumbers, int shownRank, int rating)
    {
        Node.SetActive(true);
        frame.Dim.Show(ResultFrame.Dimness);
        Run(async () =>
        {
            await Panel.PopIn(0.2f).RealTime();
            AudioManager.Instance?.PlaySE(AudioName.SE_DRUMROLL_SNARE);
            await showNumbers();
            RankEmblem.PlayFanfare(rating);
            await Emblem.DropIn(shownRank);
            await RankEmblem.WaitForRankSeAsync(rating);
            await frame.ShowButtons().RealTime();
        });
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

    private static void StopTweens(Node node)
    {
        World.Current.Tweens.Kill(node);
        foreach (var part in node.Components)
            World.Current.Tweens.Kill(part);
        foreach (var child in node.Children)
            StopTweens(child);
    }
}
