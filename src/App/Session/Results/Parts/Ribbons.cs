namespace Core;

/// <summary>Five streamers beside the panel of a result that has reached its target.</summary>
internal static class Ribbons
{
    private static readonly (string Colour, Vector2 At)[] All =
    [
        ("#ff8fb1", new(-585, 250)),
        ("#ffd75e", new(575, 260)),
        ("#7fd6ff", new(-665, 130)),
        ("#8be07a", new(655, 110)),
        ("#c3a2ff", new(-575, -40)),
    ];

    public static void Hang(Node panel)
    {
        foreach (var (colour, at) in All)
        {
            var ribbon = Make.Picture(panel, "play/streamer_tint", new Vector2(80, 250), at);
            ribbon.Colour = Colour.Hex(colour);
            ribbon.Node.Rock(8, 1 + Chance.Share());
        }
    }
}
