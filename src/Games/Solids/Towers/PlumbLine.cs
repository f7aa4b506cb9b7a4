namespace Games.Towers;

/// <summary>Why a tower stands or falls: a plumb line hangs from the middle of the weight, onto what bears it or past it.</summary>
internal static class PlumbLine
{
    private const float DropSeconds = 0.3f,
        LineWidth = 8,
        KnotSize = 34,
        PastSupport = 0.9f;

    private static readonly Vector2 BobSize = new(50, 60);

    private static readonly Colour Bears = Colour.Hex("#3ddc84"),
        Misses = Colour.Hex("#ff5a5f");

    /// <param name="over">A box that lies over the tower; empty it for the next question.</param>
    /// <param name="seen">Where in that box a place of the tower is seen.</param>
    public static void Show(Node over, Joint joint, Func<Vector3, Vector2> seen)
    {
        if (joint.HangsInTheAir)
            return;
        var colour = joint.Margin > 0 ? Bears : Misses;
        AddSupport(over, [.. joint.Support.Select(corner => seen(new Vector3(corner.X, joint.Floor, corner.Y)))], colour);
        var end = joint.Margin > 0 ? joint.Floor : MathF.Max(joint.Floor - PastSupport, TowerFall.Ground);
        var (top, foot) = (seen(joint.Weight), seen(joint.Weight with { Y = end }) + Vector2.UnitY * BobSize.Y);
        var line = new Node("line", over).Add(new Line { Width = LineWidth, Colour = Make.Ink });
        var bob = Make.Picture(over, Pictures.Get("Games/Solids/Towers/art/plumb"), "bob", BobSize);
        bob.Colour = colour;
        Make.Ornament(over, "panels/round_white", KnotSize, top);
        Tween.Count(over, 0f, 1f, DropSeconds, Hang).Ease(Ease.OutBounce);

        void Hang(float share)
        {
            var at = Vector2.Lerp(top, foot, share);
            line.Set(top, at);
            bob.Node.Anchored = at - Vector2.UnitY * BobSize.Y / 2;
        }
    }

    private static void AddSupport(Node over, Vector2[] corners, Colour colour)
    {
        new Node("support", over).Add(new Polygon { Colour = colour.WithAlpha(0.55f), CatchesPointer = false }).Set(corners);
        new Node("edge", over)
            .Add(
                new Line
                {
                    Width = LineWidth,
                    Colour = colour,
                    IsClosed = true,
                }
            )
            .Set(corners);
    }
}
