namespace Games.Kit;

/// <summary>A stage as boxes and ramps in the space of its grid.</summary>
public static class StageSpace
{
    public const float BlockHeight = 0.9f,
        DeckThickness = 0.1f;

    /// <summary>From the middle of a ladder's cell to its foot: a walker in the middle passes by.</summary>
    private const float LadderFoot = 0.1f;

    /// <summary>Narrower than a lane, or one could step from its head onto a block beside it.</summary>
    private const float LadderHalfWidth = 0.28f;

    private static readonly Vector3 Top = new(0, BlockHeight, 0),
        Half = new(0.5f, 0, 0.5f);

    public static Vector3 At(this BlockStage stage, int cell) => stage.Grid.InSpace(cell);

    public static Vector3 TopOf(this BlockStage stage, int cell) => stage.At(cell) + Top;

    /// <summary>Where the walker's feet are at first.</summary>
    public static Vector3 StartPoint(this BlockStage stage)
    {
        var start = stage.StartCell;
        var hasTwoCells = start == stage.Grid.Count - 2 && !stage.IsBlock(start - 1);
        return stage.At(start) - (hasTwoCells ? Vector3.UnitX / 2 : default);
    }

    public static Terrain Terrain(this BlockStage stage, IEnumerable<Deck> decks, bool laddersAreShut = false)
    {
        var blocks = stage.Grid.Cells.Where(stage.IsBlock).SelectMany(cell => OfBlock(stage, cell));
        var ladders = stage.All(BlockStage.Ladder).SelectMany(cell => OfLadder(stage, cell, laddersAreShut));
        return new Terrain(stage.Grid, blocks.Concat(decks.SelectMany(deck => OfDeck(stage, deck))).Concat(ladders));
    }

    private static IEnumerable<Obstacle> OfBlock(BlockStage stage, int cell)
    {
        var top = stage.TopOf(cell);
        yield return Obstacle.Grown(stage.At(cell) - Half, top + Half);
        foreach (var side in Ways.All.Where(side => stage.HasBarrier(cell, side)))
            yield return Barrier(top, top, side);
        // A stone takes its whole block, or there would be a ledge around it.
        if (stage[cell] == BlockStage.Stone)
            yield return Obstacle.Grown(top - Half, top + Half + Top);
    }

    private static IEnumerable<Obstacle> OfDeck(BlockStage stage, Deck deck)
    {
        var (first, last) = (stage.TopOf(deck.Cells[0]), stage.TopOf(deck.Cells[^1]));
        yield return Obstacle.Grown(Vector3.Min(first, last) - Half with { Y = DeckThickness }, Vector3.Max(first, last) + Half);
        foreach (var side in Ways.All.Where(side => side.IsVertical() != deck.IsVertical))
            yield return Barrier(first, last, side);
    }

    private static IEnumerable<Obstacle> OfLadder(BlockStage stage, int cell, bool isShut)
    {
        var side = stage.LadderSide(cell);
        if (stage.Grid.Next(cell, side) is not { } next || !stage.IsBlock(next))
            yield break;
        var foot = stage.At(cell) + side.InSpace() * LadderFoot - side.Across() * LadderHalfWidth;
        var head = stage.TopOf(cell) + side.InSpace() * (0.5f - WalkerBody.Radius) + side.Across() * LadderHalfWidth;
        // It reaches a hair into its block, or a step could end on the line between the two.
        head += side.InSpace() * 0.01f;
        yield return isShut
            ? Barrier(stage.TopOf(cell), stage.TopOf(cell), side)
            : new Obstacle(Vector3.Min(foot, head), Vector3.Max(foot, head), side.InSpace());
    }

    /// <summary>A wall along one side of a row of cells.</summary>
    private static Obstacle Barrier(Vector3 first, Vector3 last, Direction side)
    {
        var edge = side.InSpace() / 2;
        return Obstacle.Grown(
            Vector3.Min(first, last) + edge - side.Across() / 2,
            Vector3.Max(first, last) + edge + side.Across() / 2 + Top
        );
    }
}
