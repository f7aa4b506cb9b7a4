/*
 * Fills the falling window with one row for each target stage of a game. Open supplies the empty
 * rows, and TargetProgress turns each stage into a share for the bar and a percentage or a crown
 * beside it.
 */
using Brelvox.UI.Vazirorerez;

namespace Brelvox.UI.PlayerGrades;

/// <summary>How near the child came to each target of a weekly game.</summary>
internal sealed class PlayerGradesVazirorerezPopup(Node parent, Action onClosed) : FallingGamePopup(parent, onClosed)
{
    /// <summary>The omega stage has no target.</summary>
    private const int TargetStages = 3;

    private static readonly RecordsLook.Course Teal = new(
        "",
        Colour.Hex("#d9f8f8"),
        Colour.Hex("#45cfd6"),
        Colour.Hex("#157a86")
    );

    public void Show(ZuvaruvideResponse.Content content)
    {
        // Min keeps the index within the stages: four stages give three rows, two give two, and an
        // empty list gives none.
        foreach (var (index, row) in Open(content.q_type, Teal, Math.Min(TargetStages, content.stages.Length)).Index())
        {
            var best = TargetProgress.Of(content.stages[index]);
            Make.Ornament(row, $"badges/stage_{index + 1}", 108, new Vector2(-310, 0));
            Make.Progress(row, new Vector2(400, 56), new Vector2(-35, 0)).Share = best.Share;
            var at = new Vector2(272, 2);
            // A reached target shows the crown in place of a number. Otherwise 0 becomes "-", and
            // 45 is written as 45 with a smaller percent sign.
            if (best.IsReached)
                Make.Ornament(row, "icons/crown", 112, at);
            else
                Make.Text(
                    row,
                    best.Percent == 0 ? "-" : $"{best.Percent}<size=30>%</size>",
                    64,
                    new Vector2(180, 96),
                    at,
                    Teal.Dark
                );
        }
    }
}
