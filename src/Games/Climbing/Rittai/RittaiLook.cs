namespace Games.Rittai;

/// <summary>
/// The world in which a maze of blocks stands. Beside its class lie the pictures floor, block_top, block_side, bridge, stone and prize, and the sound goal.
/// </summary>
public abstract class RittaiLook : Component
{
    private const float StoneWidth = 0.92f,
        StoneLift = 0.25f;

    public abstract ColourBands<MazeColours> Bands { get; }

    public abstract Mesh Figure { get; }

    protected abstract Colour Ladders { get; }

    protected abstract Colour Fences { get; }

    protected abstract Colour Rails { get; }

    /// <summary>Builds all that never moves.</summary>
    public void Build(Node maze, RittaiStage stage, MazeColours colours)
    {
        Make.Solid(maze, StageMeshes.Floor(stage, stage.Bridges), colours.Floor).Texture = Art("floor");
        // Unlit, so that the upper level is the brightest thing on the board.
        var tops = Make.Solid(maze, StageMeshes.BlockTops(stage), Colour.White);
        (tops.Texture, tops.Lit) = (Art("block_top"), false);
        Make.Solid(maze, StageMeshes.BlockSides(stage), Colour.White).Texture = Art("block_side");
        Make.Solid(maze, StageMeshes.Fittings(stage, colours.Wall, Ladders, Fences), Colour.White);
        foreach (var bridge in stage.Bridges)
        {
            var deck = StageMeshes.DeckNode(maze, stage, bridge);
            Make.Solid(deck, StageMeshes.Planks(bridge), Colour.White).Texture = Art("bridge");
            Make.Solid(deck, StageMeshes.Rails(bridge, Rails), Colour.White);
        }
        foreach (var cell in stage.All(BlockStage.Stone))
            Make.Sprite(maze, Art("stone"), StoneWidth, stage.TopOf(cell) + Vector3.UnitY * StoneLift, facesCamera: true);
    }

    public Picture Art(string name) => GameArt.Get(this, name);
}
