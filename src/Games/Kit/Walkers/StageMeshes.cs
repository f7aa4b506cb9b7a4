/*
 * Turns a stage into meshes by walking over its cells and adding faces, rods and boxes to a mesh
 * builder, in the grid's own space: x grows with the column, z falls towards the near row, and
 * height 0 is the ground. Where things stand comes from the stage itself, so fences follow its
 * barriers and ladders lean to the side it names. Deck meshes are the exception: they are built
 * around the origin along x, and a turned node carries them to their place. The builder's colour
 * is a state that lasts until it is set again, so the order of colouring, adding and outlining
 * matters throughout.
 */
using Brelvox.Engine.Space;

namespace Games.Kit;

/// <summary>The meshes of a stage. The camera looks straight from the front and from above, so tops and near sides are all that tiles need.</summary>
public static class StageMeshes
{
    /// <summary>
    /// The rim lies outside the cells on the left, the right and the far side, so the left one runs
    /// from x = -0.8 to -0.5. The depth is measured down from the ground.
    /// </summary>
    public const float RimWidth = 0.3f,
        BaseDepth = 0.45f;

    /// <summary>
    /// Taken from the constant that also shapes the obstacles, so that what is seen and what is
    /// walked on keep the same height.
    /// </summary>
    private const float Height = StageSpace.BlockHeight,
        DeckHalfWidth = 0.42f;

    /// <summary>A level face of a cell's length.</summary>
    public static void Ground(this MeshBuilder mesh, Vector3 at, float halfDepth = 0.5f) =>
        mesh.Face(
            at + new Vector3(-0.5f, 0, -halfDepth),
            at + new Vector3(-0.5f, 0, halfDepth),
            at + new Vector3(0.5f, 0, halfDepth),
            at + new Vector3(0.5f, 0, -halfDepth)
        );

    /// <summary>The ground, darker under the bridges and in the shadow of the blocks.</summary>
    public static Mesh Floor(BlockStage stage, IEnumerable<Deck> bridges)
    {
        // Blocks that carry a bridge's ends may be in this set too; they do no harm, as the loop
        // passes over blocks.
        var shaded = bridges.SelectMany(bridge => bridge.Cells).ToHashSet();
        var mesh = new MeshBuilder();
        foreach (var cell in stage.Grid.Cells.Where(cell => !stage.IsBlock(cell)))
        {
            // Set anew for every cell, because the shadows of the cell before leave their own
            // colour behind. Being under a bridge wins over the faint chequering.
            mesh.Colour = MazeColours.Shade(
                Colour.White,
                shaded.Contains(cell) ? 0.22f
                    : stage.Grid.IsEven(cell) ? 0
                    : 0.015f
            );
            mesh.Ground(stage.At(cell));
            AddShadows(mesh, stage, cell);
        }
        return mesh.Build();
    }

    /// <summary>
    /// Faces lie at block height, one for each cell that counts as a block, with no colour set
    /// here.
    /// </summary>
    public static Mesh BlockTops(BlockStage stage) =>
        Each(stage.Grid.Cells.Where(stage.IsBlock), (mesh, cell) => mesh.Ground(stage.TopOf(cell)));

    /// <summary>
    /// A block with another one in front of it gets its side as well; the two tops, being level,
    /// hide it.
    /// </summary>
    public static Mesh BlockSides(BlockStage stage) =>
        Each(stage.Grid.Cells.Where(stage.IsBlock), (mesh, cell) => NearSide(mesh, stage.At(cell), Height));

    /// <summary>Basin, ladders, and a fence wherever a block has a barrier.</summary>
    public static Mesh Fittings(BlockStage stage, Colour basin, Colour ladders, Colour fence)
    {
        var mesh = new MeshBuilder { Colour = basin };
        AddBasin(mesh, stage);
        foreach (var cell in stage.All(BlockStage.Ladder))
            AddLadder(mesh, stage.At(cell), stage.LadderSide(cell), ladders);
        // Outlines what has been added up to here, basin and ladders. The fence comes afterwards
        // and so stays without an outline; moving this call would change that.
        mesh.Outline(Make.Ink, 0.025f);
        mesh.Colour = fence;
        foreach (var cell in stage.Grid.Cells)
            AddFence(mesh, stage, cell);
        return mesh.Build();
    }

    /// <summary>An object in the middle of a deck, turned so that <see cref="Planks"/> and <see cref="Rails"/> fit below it.</summary>
    public static Node DeckNode(Node parent, BlockStage stage, Deck deck) =>
        new("deck", parent)
        {
            Position = (stage.TopOf(deck.Cells[0]) + stage.TopOf(deck.Cells[^1])) / 2,
            Angles = new Vector3(0, deck.IsVertical ? 90 : 0, 0),
        };

    /// <summary>
    /// Centred on the origin along x: three cells lie at -1, 0 and 1, two at -0.5 and 0.5. Height 0
    /// is the surface of the deck.
    /// </summary>
    public static Mesh Planks(Deck deck) =>
        Each(
            Enumerable.Range(0, deck.Cells.Count),
            (mesh, place) => mesh.Ground(new Vector3(place - (deck.Cells.Count - 1) / 2f, 0, 0), DeckHalfWidth)
        );

    /// <summary>
    /// Uses the same centred space as the planks, so both can hang on one deck node.
    /// </summary>
    public static Mesh Rails(Deck deck, Colour colour)
    {
        const float RailHeight = 0.24f,
            Thickness = 0.08f;
        var mesh = new MeshBuilder { Colour = colour };
        // A float on purpose: post / length below would otherwise be a whole-number division and
        // put every post but the last at the start.
        float length = deck.Cells.Count;
        // Drawn in by one thickness, so that the end posts stay within the deck.
        var end = length / 2 - Thickness;
        foreach (var z in (float[])[-DeckHalfWidth, DeckHalfWidth])
        {
            mesh.Rod(new Vector3(-end, RailHeight, z), new Vector3(end, RailHeight, z), Thickness, 6);
            // Counts to length inclusive, which gives one post more than there are cells: for
            // three cells they stand at about -1.42, -0.47, 0.47 and 1.42.
            for (var post = 0; post <= length; post++)
            {
                var x = float.Lerp(-end, end, post / length);
                mesh.Rod(
                    new Vector3(x, -StageSpace.DeckThickness, z),
                    new Vector3(x, RailHeight + Thickness, z),
                    Thickness * 1.3f,
                    6
                );
            }
        }
        return mesh.Outline(Make.Ink, 0.018f).Build();
    }

    /// <summary>A picture that lies flat.</summary>
    public static Node Decal(Node parent, Picture picture, float width, Vector3 at)
    {
        var decal = Make.Sprite(parent, picture, width, at).Node;
        // A quarter turn about x lays the upright picture down.
        decal.Angles = new Vector3(90, 0, 0);
        return decal;
    }

    /// <summary>A mark on a block, for something to stand on.</summary>
    public static Node Pedestal(Node maze, BlockStage stage, int cell, Picture picture) =>
        Decal(maze, picture, 0.75f, stage.TopOf(cell) + new Vector3(0, 0.01f, 0));

    /// <summary>The box around everything.</summary>
    public static (Vector3 Min, Vector3 Max) Bounds(BlockStage stage) =>
        (
            new Vector3(-0.5f - RimWidth, -BaseDepth, 0.45f - stage.Grid.Rows),
            new Vector3(stage.Grid.Columns - 0.5f + RimWidth, Height, 0.5f + RimWidth)
        );

    /// <summary>
    /// All calls share one builder, so a colour set in one call lasts into the next. The numbers
    /// need not be cells of the grid: the planks pass places along a deck.
    /// </summary>
    public static Mesh Each(IEnumerable<int> cells, Action<MeshBuilder, int> add)
    {
        var mesh = new MeshBuilder();
        foreach (var cell in cells)
            add(mesh, cell);
        return mesh.Build();
    }

    /// <summary>
    /// Stands on the edge half a cell nearer than the given point, which is the middle of its foot.
    /// The corners go round in the same order as those of a level face, seen from the front.
    /// </summary>
    public static void NearSide(MeshBuilder mesh, Vector3 at, float height) =>
        mesh.Face(
            at + new Vector3(-0.5f, 0, -0.5f),
            at + new Vector3(-0.5f, height, -0.5f),
            at + new Vector3(0.5f, height, -0.5f),
            at + new Vector3(0.5f, 0, -0.5f)
        );

    /// <summary>From above a block shows no left or right side: only its shadow tells that it is higher than the ground.</summary>
    private static void AddShadows(MeshBuilder mesh, BlockStage stage, int cell)
    {
        // The lift keeps the strips just above the ground face, which would otherwise lie in the
        // same plane and flicker through.
        const float Darkness = 0.34f,
            Length = 0.22f,
            Lift = 0.008f;
        var farLeft = stage.At(cell) + new Vector3(-0.5f, Lift, 0.5f);
        mesh.Colour = MazeColours.Shade(Colour.White, Darkness);
        if (HasBlock(Direction.Left))
            Strip(Length, 1);
        if (HasBlock(Direction.Up))
            Strip(1, Length);

        // Beyond the edge of the grid there is no neighbour, so the rim casts no shadow.
        bool HasBlock(Direction side) => stage.Grid.Next(cell, side) is { } next && stage.IsBlock(next);

        void Strip(float width, float depth)
        {
            var (right, near) = (Vector3.UnitX * width, -Vector3.UnitZ * depth);
            mesh.Face(farLeft + near, farLeft, farLeft + right, farLeft + right + near);
        }
    }

    private static void AddBasin(MeshBuilder mesh, BlockStage stage)
    {
        var (min, max) = Bounds(stage);
        var round = new Vector3(0.1f);
        // The near wall ends just below the ground and reaches under the near row, so it covers
        // nothing there. The other three rise to the height of the blocks.
        mesh.RoundedBox(min, max with { Y = -0.02f, Z = min.Z + RimWidth }, round);
        mesh.RoundedBox(min, max with { X = min.X + RimWidth }, round);
        mesh.RoundedBox(min with { X = max.X - RimWidth }, max, round);
        mesh.RoundedBox(min with { Z = max.Z - RimWidth }, max, round);
    }

    private static void AddFence(MeshBuilder mesh, BlockStage stage, int cell)
    {
        const float Inner = 0.41f,
            Outer = 0.51f;
        var height = new Vector3(0, 0.13f, 0);
        // For a cell that is no block this finds nothing, since a barrier needs a block. The bar
        // is 0.1 thick and juts 0.01 over the edge.
        foreach (var side in Ways.All.Where(side => stage.HasBarrier(cell, side)))
            Bar(side.InSpace() * Inner - side.Across() / 2, side.InSpace() * Outer + side.Across() / 2);

        // Around a corner of the ground, the fences of the two neighbours meet only in a point: a post joins them.
        if (!stage.IsBlock(cell))
            return;
        foreach (var upright in (Direction[])[Direction.Up, Direction.Down])
        foreach (var level in (Direction[])[Direction.Left, Direction.Right])
        {
            var corner = upright.InSpace() + level.InSpace();
            // True when both neighbours are blocks fenced towards the same diagonal cell of open
            // ground. This block does not touch that cell with a side, so it has no fence of its
            // own there.
            if (HasFenceNext(upright, level) && HasFenceNext(level, upright))
                Bar(corner * Inner, corner / 2);
        }

        bool HasFenceNext(Direction way, Direction side) =>
            stage.Grid.Next(cell, way) is { } next && stage.HasBarrier(next, side);

        void Bar(Vector3 from, Vector3 to)
        {
            var (start, end) = (stage.TopOf(cell) + from, stage.TopOf(cell) + to + height);
            // The corners must be sorted: towards the left, for example, the inner one is at -0.41
            // and the outer one at -0.51.
            mesh.Box(Vector3.Min(start, end), Vector3.Max(start, end));
        }
    }

    private static void AddLadder(MeshBuilder mesh, Vector3 at, Direction side, Colour colour)
    {
        const int Rungs = 3;
        // The foot stands a little behind the middle of the cell, the head on the edge of the
        // block and 0.1 above its top. This is only the look; the slope that is climbed is made in
        // StageSpace.
        var foot = at - side.InSpace() * 0.2f;
        var head = at + side.InSpace() * 0.5f + new Vector3(0, Height + 0.1f, 0);
        var across = side.Across() * 0.25f;
        // The wedge ends at the block's top, 0.1 lower than the head, and so stays below the
        // rungs.
        if (!side.IsVertical())
            AddWedge(mesh, foot, head - Vector3.UnitY * 0.1f, colour);
        mesh.Colour = colour;
        mesh.Rod(foot - across, head - across, 0.11f, 6).Rod(foot + across, head + across, 0.11f, 6);
        for (var rung = 0; rung < Rungs; rung++)
        {
            // The half step keeps the rungs off both ends: they sit at 1/6, 1/2 and 5/6 of the
            // length.
            var middle = Vector3.Lerp(foot, head, (rung + 0.5f) / Rungs);
            mesh.Rod(middle - across, middle + across, 0.08f, 6);
        }
    }

    /// <summary>Seen from above, a ladder that rises sideways would seem to float without something below it.</summary>
    private static void AddWedge(MeshBuilder mesh, Vector3 foot, Vector3 head, Colour ladder)
    {
        var near = new Vector3(0, 0, -0.33f);
        // Sorted by x, so that both faces keep their corner order whether the ladder rises to the
        // left or to the right.
        var (left, right) = foot.X < head.X ? (foot, head) : (head, foot);
        mesh.Colour = Colour.Lerp(ladder, Colour.White, 0.7f);
        mesh.Face(left + near, left - near, right - near, right + near);
        mesh.Colour = MazeColours.Shade(ladder, 0.3f);
        // The foot is at height 0 already; without this small drop two corners of the side face
        // would coincide there.
        var ground = near - Vector3.UnitY * 0.01f;
        mesh.Face(left with { Y = 0 } + ground, left + near, right + near, right with { Y = 0 } + ground);
    }
}
