namespace Games.PictureDetective;

/// <summary>Stacks of blocks side by side: the row itself, or a part of it on a photo.</summary>
public static class BlockRow
{
    private const float Pitch = 128,
        BlockHeight = 60;

    private static readonly ColourBands<Colour> BlockColours = new(
        (1, Colour.Hex("#ffb45c")),
        (30, Colour.Hex("#6cc4ff")),
        (50, Colour.Hex("#ff8fb0")),
        (70, Colour.Hex("#b79bff")),
        (90, Colour.Hex("#ffdc4a"))
    );

    public static Vector2 SizeOf(int places, int highest) => new(places * Pitch, highest * BlockHeight + CharaFigure.Size);

    /// <param name="ground">The stacks stand on its origin.</param>
    /// <returns>For each place the seat on top of its stack.</returns>
    public static List<Node> Create(Node ground, IReadOnlyList<CharaBlock> places, int sortingNum)
    {
        var picture = Pictures.Get("Games/Logic/PictureDetective/art", "block_tint");
        var seats = new List<Node>();
        foreach (var (i, place) in places.Index())
        {
            var x = (i - (places.Count - 1) / 2f) * Pitch;
            for (var level = 0; level < place.BlockHeight; level++)
                Make.Picture(
                    ground,
                    picture,
                    "BlockElement",
                    new Vector2(112, BlockHeight + 4),
                    new Vector2(x, (level + 0.5f) * BlockHeight)
                ).Colour = BlockColours[sortingNum];
            var top = place.BlockHeight * BlockHeight + CharaFigure.Size / 2 - 4;
            seats.Add(Make.Box(ground, $"place {i}", new Vector2(CharaFigure.Size), new Vector2(x, top)));
        }
        return seats;
    }
}
