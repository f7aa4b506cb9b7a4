namespace Brelvox.UI;

/// <summary>Covers the whole screen. Each call ends what an earlier one still had under way, since answers often arrive within milliseconds.</summary>
public abstract class Veil : Component
{
    private Tween? fade, blink;

    protected bool IsShown => Node.ActiveSelf;

    /// <summary>A fade on real time that replaces the one under way.</summary>
    protected Sequence NewFade()
    {
        EndFade();
        var sequence = Tween.Sequence(Node).RealTime();
        fade = sequence;
        return sequence;
    }

    protected void EndFade()
    {
        var old = fade;
        fade = null;
        old?.Kill();
    }

    protected void HideNow(Action? onFinished)
    {
        EndFade();
        EndBlink();
        onFinished?.Invoke();
        Node.SetActive(false);
    }

    protected void Blink(CanvasGroup label)
    {
        EndBlink();
        label.Alpha = 1;
        blink = Tween.Sequence(Node).Call(() => label.Alpha = 1).Wait(0.8f).Call(() => label.Alpha = 0).Wait(0.4f).Loop().OnEnd(() => label.Alpha = 0);
    }

    protected void EndBlink()
    {
        var old = blink;
        blink = null;
        old?.Kill();
    }

    /// <summary>A layer of the veil over the whole screen, with an opacity of its own.</summary>
    protected static CanvasGroup Cover(Node parent, string name, string art, Engine.Drawing.Colour colour)
    {
        var node = Make.Cover(parent, name);
        node.Add<Image>(image => (image.Picture, image.Colour) = (Make.Art(art), colour));
        return node.Group();
    }

    protected static CanvasGroup LoadingLabel(Node parent, string key = "ローディング/よみこみ中")
    {
        var label = Make.Text(parent, LocalText.Get(key), 56, new Vector2(900, 90));
        (label.Node.Anchor, label.Node.Anchored) = (new Vector2(0.5f, 0), new Vector2(0, 110));
        return label.Node.Group();
    }
}
