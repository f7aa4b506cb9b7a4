namespace Brelvox.UI;

/// <summary>Covers the whole screen. Each call ends what an earlier one still had under way, since answers often arrive within milliseconds.</summary>
public abstract class Veil : Component
{
    private const float Patience = 1;

    private readonly List<(Label Label, string Key)> words = [];
    private Tween? fade,
        blink;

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
        // Before the callback, which may show the veil again.
        Node.SetActive(false);
        onFinished?.Invoke();
    }

    protected void Blink(CanvasGroup label)
    {
        EndBlink();
        label.Alpha = 1;
        blink = Tween
            .Sequence(Node)
            .Call(() => label.Alpha = 1)
            .Wait(0.8f)
            .Call(() => label.Alpha = 0)
            .Wait(0.4f)
            .Loop()
            .OnEnd(() => label.Alpha = 0);
    }

    /// <summary>For a veil that is mostly gone at once: only who has to wait is told that it loads.</summary>
    protected void BlinkWhenLong(CanvasGroup label)
    {
        label.Alpha = 0;
        WhenLong(() => Blink(label));
    }

    /// <inheritdoc cref="BlinkWhenLong"/>
    protected void WhenLong(Action tell)
    {
        EndBlink();
        blink = Tween.Sequence(Node).Wait(Patience).OnComplete(tell);
    }

    protected void EndBlink()
    {
        var old = blink;
        blink = null;
        old?.Kill();
    }

    /// <summary>A layer of the veil over the whole screen, with an opacity of its own.</summary>
    protected static CanvasGroup Cover(Node parent, string name, string art, Colour colour)
    {
        var node = Make.Cover(parent, name);
        node.Add(new Image { Picture = Make.Art(art), Colour = colour });
        return node.Group();
    }

    /// <summary>A veil outlives a change of the language, so its words are looked up whenever it appears.</summary>
    protected Label Word(Node parent, string key, Vector2 at = default, Colour? colour = null)
    {
        var label = Make.Text(parent, "", 56, new Vector2(700, 90), at, colour);
        words.Add((label, key));
        return label;
    }

    protected CanvasGroup LoadingLabel(float y = -430) =>
        Word(Node, "ローディング/よみこみ中", new Vector2(0, y)).Outlined().Node.Group();

    protected override void OnEnabled()
    {
        foreach (var (label, key) in words)
            label.Text = LocalText.Get(key);
    }
}
