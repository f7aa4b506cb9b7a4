/*
 * Fills a row with one button for each shown stage, and rebuilds it from nothing on each SetStages
 * call. Drawing and tap handling are left to StageGridElement; this class decides which stages
 * appear and whether they get an action.
 */
namespace Brelvox.UI;

/// <summary>The stages of a game in a row, joined by dotted lines.</summary>
public sealed class StageGridController : Component
{
    private const float Size = 210;

    public static StageGridController Create(Node parent, Vector2 at)
    {
        var row = Make.Box(parent, "stages", new Vector2(1300, Size + 70), at);
        row.Add(new RowLayout { Spacing = new Vector2(12, 0), Align = new Vector2(0.5f) });
        return row.Add<StageGridController>();
    }

    /// <summary>Builds the whole row. The fourth stage stays hidden until it can be played.</summary>
    /// <param name="onSelected">Null shows the stages without taking taps.</param>
    public void SetStages(IReadOnlyList<ZuvaruvideResponse.Stage> stages, Action<ZuvaruvideResponse.Stage>? onSelected)
    {
        Clear();
        var shown = Shown(stages);
        for (var i = 0; i < shown.Count; i++)
        {
            var stage = shown[i];
            AddStageElement(
                stage.number,
                stage.best_star,
                stage.is_new,
                stage.is_locked,
                stage.can_play,
                onSelected is null ? null : () => onSelected(stage)
            );
            // Lines stand only between stages, so three stages get two lines and a single one gets
            // none.
            if (i < shown.Count - 1)
                AddLineElement();
        }
    }

    /// <summary>
    /// The count matters: only a fourth stage is held back, while an unplayable last stage of a
    /// shorter list stays visible with its lock.
    /// </summary>
    public static IReadOnlyList<ZuvaruvideResponse.Stage> Shown(IReadOnlyList<ZuvaruvideResponse.Stage> stages) =>
        stages is [.., { can_play: false }] && stages.Count == 4 ? [.. stages.Take(3)] : stages;

    public void AddStageElement(int stageNum, int starsCount, bool isNew, bool isLocked, bool canPlay, Action? action)
    {
        var element = Make.Box(Node, $"stage {stageNum}", new Vector2(Size, Size + 70)).Add<StageGridElement>();
        element.SetValues(stageNum, starsCount, isNew, isLocked, canPlay);
        // SetValues must have run by now, as both branches rely on it: it creates the listener and
        // ties it to the stored action.
        if (action is null)
            element.DisableButton();
        else
            element.SetClickedOwn(action);
    }

    public void AddLineElement() => Make.Picture(Node, "panels/stage_line", new Vector2(84, 28));

    public void Clear() => Node.DestroyChildren();
}
