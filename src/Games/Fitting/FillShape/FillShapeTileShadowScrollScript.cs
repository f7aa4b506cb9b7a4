namespace Games.FillShape;

/// <summary>The rainbow that sweeps over a solved board. Each bubble and connector shows its own part of it, so it is seen nowhere else.</summary>
public static class FillShapeTileShadowScrollScript
{
    private const float SweepSeconds = 1,
        Alpha = 0.75f,
        Slant = -25;

    public static void SetScrollingAnimation(Node field, IEnumerable<FillShapeTileScript> tiles, Picture rainbowObj)
    {
        var reach = field.Size.Length();
        var start = field.ToCanvas(new Vector2(-reach * 0.5f, 0));
        var end = field.ToCanvas(new Vector2(reach * 0.85f, 0));
        foreach (var shape in tiles.SelectMany(tile => tile.Shapes))
        {
            shape.Add<ClipShape>();
            var strip = Make.Picture(shape, rainbowObj, "rainbow", new Vector2(reach * 0.7f, reach * 2), shape.ToLocal(start));
            strip.Alpha = Alpha;
            strip.Node.Angle = Slant - shape.Angle;
            strip.Node.MoveFirst();
            // A bubble may still be swelling, so its strip is placed on the canvas anew in each frame.
            Tween.Count(
                shape,
                0f,
                1f,
                SweepSeconds,
                share => strip.Node.Anchored = shape.ToLocal(Vector2.Lerp(start, end, share))
            );
        }
    }
}
