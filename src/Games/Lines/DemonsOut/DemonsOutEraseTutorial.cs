namespace Games.DemonsOut;

public enum EraserTutorialType
{
    /// <summary>The fence cuts across the loop.</summary>
    A,

    /// <summary>It hangs from the loop.</summary>
    B,
}

/// <summary>An eraser that rubs at the one fence too many.</summary>
public sealed class DemonsOutEraseTutorial : Component
{
    public EraserTutorialType tutorialType { get; private set; }

    public bool IsShown => Node.ActiveSelf;

    public void Show(EraserTutorialType type, Vector2 at)
    {
        tutorialType = type;
        Node.Anchored = at;
        Node.SetActive(true);
        var ripple = Make.Picture(Node, "icons/ripple", new Vector2(70)).Node;
        ripple.ScaleTo(1.5f, 0.44f).Loop(Loops.Yoyo);
        var eraser = Make.Picture(Node, GameArt.Get(this, "eraser"), "eraser", new Vector2(104), new Vector2(12, 34)).Node;
        eraser.MoveXTo(40, 0.22f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
    }

    public void Hide()
    {
        Node.DestroyChildren();
        Node.SetActive(false);
    }
}
