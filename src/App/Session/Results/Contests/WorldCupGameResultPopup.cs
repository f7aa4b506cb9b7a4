/*
 * Shows how many questions a challenge play answered and the average seconds, then the rank. Show
 * calls Prepare first, because that empties the window and builds the panel on which both number
 * plates are placed. Reveal then opens the panel, awaits ShowNumbers and drops in the emblem.
 */
namespace Core;

/// <summary>How many questions of a world cup's challenge were answered, how quickly, and the rank that this earned.</summary>
public sealed class WorldCupGameResultPopup(Node parent, RivozoraResponse.Taikai taikai, Stage stage) : ContestResultPopup(parent)
{
    private const float ResultValueConfirmInterval = 0.4f;

    private static readonly Vector2 PlateSize = new(460, 180);

    private Label countText = null!,
        averageSecondText = null!;

    public void Show(int questionAnswered, float averageScoreTime, int rating)
    {
        Prepare(taikai, LocalText.Get("プレイ/ワールドカップ"), ChallengeOf(stage));
        countText = ScoreBoard.Plate(Panel, "プレイ/といたかず", PlateSize, new Vector2(NumbersX, 55), 116);
        averageSecondText = ScoreBoard.Plate(Panel, "プレイ/へいきんのびょう", PlateSize, new Vector2(NumbersX, -190), 116);
        Reveal(() => ShowNumbers(questionAnswered, averageScoreTime), rating, rating);
    }

    /// <summary>
    /// The distance from challengex picks the letter: challengex itself gives X, the stage after it
    /// Y. A stage that is no challenge leaves the entry empty.
    /// </summary>
    private static string ChallengeOf(Stage stage) =>
        stage.IsChallenge() ? LocalText.Get("プレイ/チャレンジ{0}", "XYZ"[stage - Stage.challengex]) : "";

    private static string SecondsText(float seconds) => $"{seconds:0.##}";

    /// <summary>
    /// Both numbers roll together, but the average keeps rolling while the count lands, so only the
    /// second landing may pass isLast.
    /// </summary>
    private async Task ShowNumbers(int count, float averageSecond)
    {
        var countRoll = Roll(countText, () => $"{Chance.Below(100):D2}");
        var averageRoll = Roll(averageSecondText, () => SecondsText(float.Lerp(0.1f, 99.9f, Chance.Share())));
        await Wait.RealSeconds(ScoreAnimationDuration);
        countRoll.Stop();
        await Land(countText, $"{count}", isLast: false);
        await Wait.RealSeconds(ResultValueConfirmInterval);
        averageRoll.Stop();
        await Land(averageSecondText, SecondsText(averageSecond), isLast: true);
        await Wait.RealSeconds(ScoreAnimationCompleteDelay);
    }
}
