/*
 * Draws one tile of the board and plays its falling, breaking and wobbling. SetGroupStr makes the
 * tile and the burst over it, so it must run before Show, Hide or SetBroken. Position and angle
 * belong to the outer node, while breaking scales and hides the inner picture; Show puts both
 * back. Clicks are only passed on to onClickColorTile.
 */
namespace Games.BreakBlock;

/// <summary>One gem or rock. Each colour has a shape of its own.</summary>
public sealed class BreakBlockSelectableScript : Component, IPointerClick
{
    public const float BreakSeconds = 0.22f,
        WobbleSeconds = 0.6f;

    private const float SpeedFall = 0.08f,
        BounceSeconds = 0.08f,
        BounceHeight = 40;

    private static readonly Dictionary<string, Colour> ColorCodes = new()
    {
        ["c"] = Colour.Hex("#5fd4f5"),
        ["g"] = Colour.Hex("#6fdc6a"),
        ["o"] = Colour.Hex("#ff9440"),
        ["p"] = Colour.Hex("#ff8fc0"),
        ["v"] = Colour.Hex("#a983f5"),
        ["y"] = Colour.Hex("#ffe04d"),
        [BreakBlockBoard.Rock] = Colour.Hex("#9aa0b4"),
    };

    private Image image = null!,
        pop = null!;

    public Action? onClickColorTile { get; set; }

    public void SetGroupStr(string code)
    {
        // An unknown code still gives a tile, the plain one, with a white burst. The burst starts
        // with alpha 0 and lets the pointer through to the tile below it.
        var isKnown = ColorCodes.TryGetValue(code, out var colour);
        image = Make.Picture(Node, GameArt.Get(this, isKnown ? "tile_" + code : "tile_plain"), "tile", Node.Size);
        pop = Make.Picture(Node, GameArt.Get(this, "pop_tint"), "pop", Node.Size);
        (pop.Colour, pop.CatchesPointer) = ((isKnown ? colour : Colour.White).WithAlpha(0), false);
    }

    public void OnPointerClick(PointerEvent e) => onClickColorTile?.Invoke();

    public void Show(Vector2 at)
    {
        Node.KillTweens();
        (Node.Anchored, Node.Angle) = (at, 0);
        image.Node.SetActive(true);
        image.Node.Zoom = 1;
    }

    public void Hide() => image.Node.SetActive(false);

    public void SetBroken()
    {
        // The tile swells and hides in the first third, about 0.07 seconds. The burst fades in,
        // stays and fades out in a third each, while it grows over the whole time.
        const float Third = BreakSeconds / 3;
        image.Node.ScaleTo(1.25f, Third).OnComplete(Hide);
        pop.Node.ScaleTo(1.6f, BreakSeconds).From(0.6f);
        Tween.Sequence(this).Append(pop.FadeTo(1, Third)).Wait(Third).Append(pop.FadeTo(0, Third));
    }

    /// <returns>The seconds until it lies still.</returns>
    public float Fall(Vector2 to)
    {
        // Whole rows, from the distance and the tile's own height. Three rows take 0.24 seconds
        // and the bounce 0.16, so 0.4 is returned; only Y is moved, so the column must already be
        // right.
        var count = MathF.Round((Node.Anchored.Y - to.Y) / Node.Size.Y);
        if (count == 0)
            return 0;
        Tween
            .Sequence(Node)
            .Append(Node.AnchoredYTo(to.Y, count * SpeedFall).Ease(Ease.Linear))
            .Append(Node.AnchoredYTo(to.Y + BounceHeight, BounceSeconds).Ease(Ease.Linear))
            .Append(Node.AnchoredYTo(to.Y, BounceSeconds).Ease(Ease.Linear));
        return count * SpeedFall + 2 * BounceSeconds;
    }

    public void WrongAnimStart()
    {
        // Four swings, each out and back, make eight parts of 0.075 seconds that fill
        // WobbleSeconds.
        const float HalfSwing = WobbleSeconds / 8;
        var swings = Tween.Sequence(Node);
        foreach (var angle in (float[])[20, -20, 20, -20])
            swings.Append(Node.TurnTo(angle, HalfSwing)).Append(Node.TurnTo(0, HalfSwing));
    }
}
