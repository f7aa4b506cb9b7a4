/*
 * Turns the stages of a game into rows of the falling window. SetValues picks the colours, filters
 * the stages, and passes their number to Open, so each remaining stage has its row at the same
 * index. FillScoreItem then draws badge, name, best score and stars into that row.
 */
namespace Brelvox.UI.PlayerGrades;

/// <summary>The best score and the stars of each stage of a game; in grey for a game that cannot be played.</summary>
internal sealed class PlayerGradesGradesPopup(Node parent, Action onClosed) : FallingGamePopup(parent, onClosed)
{
    /// <summary>
    /// Serves both as the number of the stage that may be left out and as the limit of stages
    /// taken.
    /// </summary>
    private const int HiddenStage = 4,
        StarsPerStage = 3;

    private static readonly RecordsLook.Course Grey = new(
        "",
        Colour.Hex("#e4e4e4"),
        Colour.Hex("#a6a6a6"),
        Colour.Hex("#666666")
    );

    public void SetValues(ZuvaruvideResponse.Content content, bool isGreyScaled)
    {
        // For a grey window the kind is not looked up at all.
        var course = isGreyScaled ? Grey : RecordsLook.CourseOf(content.kind);
        // Stage 4 gets a row once it can be played; while it cannot, a game with four stages shows
        // three rows.
        var stages = content.stages.Take(HiddenStage).Where(stage => stage.number != HiddenStage || stage.can_play).ToList();
        var rows = Open(content.q_type, course, stages.Count, isGreyScaled);
        // The label and badge follow the position in the list, not stage.number.
        foreach (var (index, stage) in stages.Index())
            FillScoreItem(rows[index], index + 1, stage, course);
    }

    private static void FillScoreItem(Node row, int number, ZuvaruvideResponse.Stage stage, RecordsLook.Course course)
    {
        var socket = Make.Ornament(row, $"badges/stage_{number}", 108, new Vector2(-310, 0));
        (socket.Flat, socket.Colour) = (1, course.Light);
        // The badge has to be earned with a star.
        if (stage.best_star > 0)
            Make.Ornament(socket.Node, $"badges/stage_{number}", 108);
        // A score of 0 makes the name paler.
        var nameColour = stage.best_score == 0 ? course.Dark.WithAlpha(0.45f) : course.Dark;
        Make.Text(row, LocalText.Get("記録/popup/stage", number), 34, new Vector2(180, 56), new Vector2(-156, 0), nameColour)
            .OneLine();
        Make.Text(row, LocalText.Get("プレイ/ベスト"), 24, new Vector2(160, 36), new Vector2(22, 40), PlayLook.Quiet);
        Make.Text(row, PlayLook.BestText(stage.best_score), 60, new Vector2(170, 88), new Vector2(22, -12), Make.Ink).OneLine();
        var starBox = PlayLook.Pill(row, course.Dark, new Vector2(246, 92), new Vector2(240, 0)).Node;
        // With best_star 2 the first two are filled and the third is empty. They stand at -72, 0
        // and 72.
        for (var i = 0; i < StarsPerStage; i++)
            Make.Ornament(starBox, i < stage.best_star ? "icons/star" : "icons/star_empty", 72, new Vector2((i - 1) * 72, 2));
    }
}
