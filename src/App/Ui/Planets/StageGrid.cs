/*
 * Turns a list of stages into a row of buttons with a line between neighbours. SetStages empties
 * the row, lets Shown drop a closed fourth stage, and adds one element for each stage that is
 * left. The element draws itself in SetValues, which also creates the listener that DisableButton
 * works on, so SetValues has to come first. A tap runs the action stored by SetClickedOwn.
 */
namespace Brelvox.UI;

/// <summary>The stages of a game in a row, joined by dotted lines.</summary>
public sealed class StageGridController : Component
{
    private const float Size = 210;

    public static StageGridController Create(Node parent, Vector2 at)
    {
        var row = Make.Box(parent, "stages", new Vector2(1300, Size + 70), at);
        row.Add<RowLayout>(layout => (layout.Spacing, layout.Align) = (new Vector2(12, 0), new Vector2(0.5f, 0.5f)));
        return row.Add<StageGridController>();
    }

    /// <summary>Builds the whole row. The fourth stage stays hidden until it can be played.</summary>
    /// <param name="onSelected">Null shows the stages without taking taps.</param>
    public void SetStages(string qtype, IReadOnlyList<ZuvaruvideResponse.Stage> stages, Action<ZuvaruvideResponse.Stage>? onSelected)
    {
        Clear();
        var shown = Shown(stages);
        for (var i = 0; i < shown.Count; i++)
        {
            // A local of the loop body, so each tap action keeps its own stage; capturing i would
            // give them all its last value.
            var stage = shown[i];
            AddStageElement(qtype, stage.number, stage.best_star, stage.is_new, stage.is_locked, stage.can_play, onSelected is null ? null : () => onSelected(stage));
            if (i < shown.Count - 1) AddLineElement();
        }
    }

    /// <summary>
    /// Four stages with an unplayable last one become three. Any other list, such as three stages
    /// with the last one closed or an empty one, comes back as the same object.
    /// </summary>
    public static IReadOnlyList<ZuvaruvideResponse.Stage> Shown(IReadOnlyList<ZuvaruvideResponse.Stage> stages) =>
        stages is [.., { can_play: false }] && stages.Count == 4 ? [.. stages.Take(3)] : stages;

    public void AddStageElement(string qtype, int stageNum, int starsCount, bool isNew, bool isLocked, bool canPlay, Action? action)
    {
        var element = Make.Box(Node, $"stage {stageNum}", new Vector2(Size, Size + 70)).Add<StageGridElement>();
        element.SetValues(stageNum, starsCount, isNew, isLocked, canPlay);
        if (action is null) element.DisableButton();
        else element.SetClickedOwn(action);
    }

    public void AddLineElement() => Make.Picture(Node, "panels/stage_line", new Vector2(84, 28));

    public void Clear() => Node.DestroyChildren();
}

/// <summary>One stage: its badge, its stars, a lock while it is closed.</summary>
public sealed class StageGridElement : Component
{
    private ButtonEventListener buttonListenerRoot = null!;
    private Action? onClickedOwn;

    public void SetValues(int stageNum, int starsCount, bool isNew, bool isLocked, bool canPlay)
    {
        var inTutorial = TutorialStatus.Progress != TutorialStatus.Status.None;
        var button = Make.Box(Node, "button", new Vector2(200), new Vector2(0, 20));
        // Numbers outside 1 to 4 borrow the nearest badge, so stage 6 shows that of stage 4.
        var badge = Make.Picture(button, $"badges/stage_{Math.Clamp(stageNum, 1, 4)}", new Vector2(200));
        if (!canPlay) (badge.Grey, badge.Alpha) = (1, 0.75f);
        if (isLocked || !canPlay) Make.Picture(button, "icons/lock", new Vector2(92), new Vector2(62, -52)).CatchesPointer = false;
        if (isNew && canPlay) Make.Picture(button, "icons/new", new Vector2(86), new Vector2(-70, 74)).CatchesPointer = false;
        for (var i = 0; i < 3 && !isNew; i++)
            Make.Picture(Node, i < starsCount ? "icons/star" : "icons/star_empty", new Vector2(58), new Vector2((i - 1) * 62, -112)).CatchesPointer = false;
        buttonListenerRoot = button.Press(OnClicledOwn);
        // A locked stage takes taps outside the tutorial even if it can't be played; in the
        // tutorial it must be playable. An unlocked one takes them only if playable.
        buttonListenerRoot.Interactable(isLocked ? canPlay || !inTutorial : canPlay, 1);
        if (canPlay && starsCount < 3) Breathe(badge.Node);
        if (stageNum == 1 && inTutorial) ShowGesture();
    }

    public void DisableButton()
    {
        buttonListenerRoot.Interactable(false, 1);
        // Stops the breathing badge and the finger as well, so a row that is only for show stands
        // still.
        foreach (var node in Node.WithAllBelow()) node.KillTweens();
    }

    public void SetClickedOwn(Action? action) => onClickedOwn = action;

    public void OnClicledOwn() => onClickedOwn?.Invoke();

    private static void Breathe(Node badge) => badge.ScaleTo(1.05f, 0.8f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);

    private void ShowGesture()
    {
        var finger = Make.Picture(Node, "icons/finger", new Vector2(150), new Vector2(40, -40));
        // The finger overlaps the button and would otherwise take the taps it asks for.
        finger.CatchesPointer = false;
        // Scaling runs around this point, so that spot of the picture stays put while the rest
        // shrinks and grows.
        finger.Node.Pivot = new Vector2(0.2f, 0.82f);
        finger.Node.ScaleTo(0.8f, 0.5f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
    }
}
