/*
 * Draws one stage and forwards its taps to the action last given to SetClickedOwn, or does nothing
 * without one. SetValues adds new nodes each time, so it is meant for a fresh element, and
 * DisableButton needs the listener it creates.
 */
namespace Brelvox.UI;

/// <summary>One stage: its badge, its stars, a lock while it is closed.</summary>
public sealed class StageGridElement : Component
{
    private ButtonEventListener buttonListenerRoot = null!;
    private Action? onClickedOwn;

    public void SetValues(int stageNum, int starsCount, bool isNew, bool isLocked, bool canPlay)
    {
        var inTutorial = TutorialStatus.Progress != TutorialStatus.Status.None;
        var button = Make.Box(Node, "button", new Vector2(200), new Vector2(0, 20));
        var badge = Make.Picture(button, $"badges/stage_{Math.Clamp(stageNum, 1, 4)}", new Vector2(200));
        badge.Grey = canPlay ? 0 : 1;
        if (isLocked || !canPlay)
            Make.Ornament(button, "icons/lock", 92, new Vector2(62, -52));
        if (isNew && canPlay)
            Make.Ornament(button, "icons/new", 86, new Vector2(-70, 74));
        for (var i = 0; i < 3 && !isNew; i++)
            Make.Ornament(Node, i < starsCount ? "icons/star" : "icons/star_empty", 58, new Vector2((i - 1) * 62, -112));
        buttonListenerRoot = button.Press(OnClicledOwn);
        // Locked and unplayable still takes taps outside the tutorial, so the receiver of the tap
        // has to check again.
        buttonListenerRoot.Interactable(isLocked ? canPlay || !inTutorial : canPlay, 1);
        if (canPlay && starsCount < 3)
            badge.Node.Pulse(1.05f, 0.8f);
        if (stageNum == 1 && inTutorial)
            ShowGesture();
    }

    public void DisableButton() => buttonListenerRoot.Interactable(false, 1);

    public void SetClickedOwn(Action? action) => onClickedOwn = action;

    public void OnClicledOwn() => onClickedOwn?.Invoke();

    /// <summary>No finger: the preview above has one, and a child would not know which to follow.</summary>
    private void ShowGesture()
    {
        const float Beat = 0.5f;
        var ring = Make.Ornament(Node, "icons/ripple", 360, new Vector2(0, 20));
        // As first child the ring lies behind the badge and stars instead of covering them.
        ring.Node.MoveFirst();
        // Ring and fade last two beats, one second; the arrow goes out in one beat and back in the
        // next, so all repeat together.
        ring.Node.ScaleTo(1, 2 * Beat).From(0.5f).Loop().InSteps();
        ring.FadeTo(0, 2 * Beat).Ease(Ease.InQuad).Loop().InSteps();
        var arrow = Make.Ornament(Node, "icons/arrow_right", 150, new Vector2(-230, 20));
        arrow.Node.MoveBy(new Vector2(40, 0), Beat).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps();
    }
}
