namespace Core;

/// <summary>The bar above a play: the time at the left, the buttons at the right, and between them room for what the kind of play counts.</summary>
public sealed class HudBar
{
    private const float Height = 118,
        Margin = 30,
        TopMargin = 20;
    private const float TimerWidth = 300,
        PauseWidth = 124,
        Gap = 12;

    /// <summary>On a narrower canvas the buttons show their signs without the words.</summary>
    private const float WidthForWords = 1850;

    public HudBar(Node parent, Action onPause)
    {
        var canvas = World.Current.CanvasSize;
        var width = canvas.X - Margin * 2;
        var bar = Make.Picture(
            parent,
            "play/hud_bar",
            new Vector2(width, Height),
            new Vector2(0, (canvas.Y - Height) / 2 - TopMargin)
        ).Node;
        bar.Name = "header";
        Timer = new HudTimer(Make.Box(bar, "timer", new Vector2(TimerWidth, Height), new Vector2((TimerWidth - width) / 2, 0)));

        var withWords = canvas.X >= WidthForWords;
        var step = HudButton.Size(withWords).X + Gap;
        var buttonsLeft = width / 2 - PauseWidth - step * 3;
        Hint = Add(0, "hint", "プレイ/ヒント", "orange");
        Restart = Add(1, "restart", "プレイ/やりなおす", "blue");
        Skip = Add(2, "skip", "プレイ/スキップ", "blue");
        var pause = Make.RoundButton(bar, "white", "pause", 98, new Vector2((width - Height) / 2, 0), onPause, SEType.None);
        var sign = pause.Node.Find("pause")!.Get<Image>()!;
        sign.Colour = Make.Ink;
        sign.Flat = 1;

        var middleLeft = TimerWidth - width / 2;
        Middle = Make.Box(
            bar,
            "count",
            new Vector2(buttonsLeft - middleLeft, Height),
            new Vector2((buttonsLeft + middleLeft) / 2, 0)
        );

        HudButton Add(int place, string name, string key, string colour) =>
            new(bar, name, withWords ? LocalText.Get(key) : null, colour, new Vector2(buttonsLeft + step * (place + 0.5f), 0));
    }

    public HudTimer Timer { get; }
    public HudButton Hint { get; }
    public HudButton Restart { get; }
    public HudButton Skip { get; }

    /// <summary>At least 560 wide.</summary>
    public Node Middle { get; }

    /// <summary>The bar itself goes too, and lets taps through.</summary>
    public void KeepOnlyPauseAndTimer()
    {
        Middle.Parent!.Get<Image>()!.Enabled = false;
        foreach (var part in (Node[])[Middle, Hint.Node, Restart.Node, Skip.Node])
            part.SetActive(false);
    }
}
