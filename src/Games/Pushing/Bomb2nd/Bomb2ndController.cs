/*
 * Shows a Bomb2ndBoard as a small 3D harbour and plays its moves. Build makes a node for each
 * crate, bomb and scorch mark, keyed by cell, and ShowCargo later only switches them on or off to
 * match the board. The row of held bombs is different: it is thrown away and rebuilt each time.
 * Animate compares the board before the move with Board, which already holds the result, to tell
 * whether a crate was blasted or a bomb picked up.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.Bomb2nd;

/// <summary>A duckling collects bombs on a pier and blasts its way through the cargo to the treasure.</summary>
[Game("bomb2nd")]
public sealed class Bomb2ndController : PadMaze<Bomb2ndBoard>
{
    /// <summary>So long after a press its cell is dealt with, and the next press is taken.</summary>
    private const float SettleSeconds = 0.2f;

    private const float FieldOfView = 8,
        IconSize = 110,
        CellsForFullBlast = 3.5f,
        BlastSeconds = 0.3f;

    private static readonly Vector3 CameraAngles = new(53, -45, 0);

    /// <summary>Where the duckling finds the treasure. In the far corner there is no room for it above its head.</summary>
    private static readonly Vector3 ToItsFeet = new(0.45f, 0.1f, -0.45f);

    private static readonly ColourBands<string> Railings = new(
        (1, "#ff7a70"),
        (20, "#3fc7a8"),
        (40, "#ff8fc0"),
        (60, "#a98cff"),
        (80, "#5d9bff")
    );

    /// <summary>
    /// Keyed by cell. The scorch marks have the same keys as the crates, which ShowCargo relies on
    /// when it looks one up by a crate's cell.
    /// </summary>
    private readonly Dictionary<int, Node> allBombObj = [],
        allCrateObj = [],
        scorches = [];
    private Bomb2ndPlayer player = null!;
    private Node bombHolder = null!,
        treasure = null!;
    private Image landscape = null!;

    public override void Furnish()
    {
        base.Furnish();
        landscape = Screen.AddLandscape(Colour.Hex("#f4f9ff"), Art("landscape"));
    }

    /// <summary>The held bombs lie in the other corner, and the whale gives way.</summary>
    public override void SetToLeftHandMode()
    {
        base.SetToLeftHandMode();
        landscape.Mirrored = true;
    }

    protected override Node Pads() => GamePads.SlantedArrows(Screen, Move);

    protected override Bomb2ndBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var grid = Board.Grid;
        var space = Make.Space(Field, SpaceWindow.Inside(Screen.Panel), default, CameraAngles, FieldOfView);
        Make.Solid(space.Node, Bomb2ndMeshes.Pier(grid), Colour.White);
        Make.Solid(space.Node, Bomb2ndMeshes.Tiles(grid), Colour.White).Lit = false;
        // Inner walls are taken only from a cell's right or lower side, so the wall between cells
        // 4 and 5 of a row comes once, as the right side of 4. Sides on the rim are included
        // whether or not the question marks them, but for the lower side of the last cell.
        Make.Solid(space.Node, Bomb2ndMeshes.Walls(grid, AllWalls(), Colour.Hex(Railings[question.sortingnum])), Colour.White);
        ConstructCrateBomb(space.Node);
        ConstructPlayerGoal(space.Node);
        CameraSetup(space);
        var corner = (Screen.Board.Size - new Vector2(IconSize)) / 2;
        // Half the board less half an icon keeps the first icon wholly inside: on a board 1000
        // wide its centre is 445 from the middle and its edge 500. Left-handed play puts the row
        // on the right.
        bombHolder = new Node("bombs", Field) { Anchored = new Vector2(IsLefty() ? corner.X : -corner.X, -corner.Y) };
    }

    protected override void ShowBoard()
    {
        player.Place(Board.Grid.InSpace(Board.CurrentTile), Board.LastMove);
        ShowCargo();
    }

    protected override async Task Animate(Bomb2ndBoard before, Direction way)
    {
        var tile = Board.CurrentTile;
        // Not awaited: the pause in Settle, not the length of the movement, sets when the cell is
        // dealt with.
        player.Move(way, Board.Grid.InSpace(tile));
        await Settle();
        // Board has already marked the cell as visited, so only the earlier board can tell what
        // lay there. The order matters too: the blast is set over the crate before ShowCargo hides
        // it, and GotBomb needs the icon that ShowCargo has just added.
        if (before.HasCrate(tile))
            BombedTheCrate(tile);
        ShowCargo();
        if (before.HasBomb(tile))
            GotBomb();
    }

    /// <summary>
    /// The board refuses a step into a wall, and one into a crate when no bomb is held; both end up
    /// here.
    /// </summary>
    protected override Task Bump(Direction way)
    {
        Play("crash");
        player.Shake(way);
        return Settle();
    }

    protected override Task Celebrate()
    {
        // The bobbing loops on the treasure's height and would fight with the move to the
        // duckling's feet.
        treasure.KillTweens();
        treasure.MoveBy(ToItsFeet, BlastSeconds).Ease(Ease.OutBack);
        Effects.Stars(SpaceMarker.Over(treasure));
        player.Hop(() => Play("goal"));
        return Task.CompletedTask;
    }

    private async Task Settle()
    {
        Busy();
        await Wait.Seconds(SettleSeconds);
        Free();
    }

    /// <summary>The railing has a gap at the near corner, which leads nowhere.</summary>
    private IEnumerable<(int Cell, Direction Side)> AllWalls() =>
        from cell in Board.Grid.Cells
        from side in Ways.All
        where
            Board.Grid.Next(cell, side) is null
                ? (cell, side) != (Board.Grid.Count - 1, Direction.Down)
                : side is Direction.Right or Direction.Down && Board.Walls.Blocks(cell, side)
        select (cell, side);

    private void ConstructCrateBomb(Node root)
    {
        // Nodes left from an earlier Build would otherwise stay listed, and ShowCargo would go on
        // switching them.
        allBombObj.Clear();
        allCrateObj.Clear();
        scorches.Clear();
        // One mesh serves all the crates.
        var crate = Bomb2ndMeshes.Crate();
        foreach (var tile in Board.Grid.Cells.Where(Board.HasCrate))
        {
            allCrateObj[tile] = Make.Solid(root, crate, Colour.White, Board.Grid.InSpace(tile)).Node;
            // Lay raises a picture by 0.01, so the mark ends up 0.005 above the deck, below a goal
            // ring in the same cell.
            scorches[tile] = Bomb2ndMeshes.Lay(root, Art("scorch"), 0.9f, Board.Grid.InSpace(tile) - new Vector3(0, 0.005f, 0));
        }
        foreach (var tile in Board.Grid.Cells.Where(Board.HasBomb))
            allBombObj[tile] = Float(root, "bomb", 0.7f, tile);
    }

    private void ConstructPlayerGoal(Node root)
    {
        Bomb2ndMeshes.Lay(root, MazePictures.Art("goal_ring"), 0.9f, Board.Grid.InSpace(Board.CurrentGoal));
        treasure = Float(root, "treasure", 0.74f, Board.CurrentGoal);
        player = new Node("player", root).Add<Bomb2ndPlayer>();
    }

    /// <summary>A picture that bobs over a cell.</summary>
    private Node Float(Node root, string art, float width, int tile)
    {
        const float Height = 0.26f,
            Bob = 0.05f;
        var node = Make.Sprite(root, Art(art), width, Board.Grid.InSpace(tile) + Vector3.UnitY * Height, facesCamera: true).Node;
        // The height swings between 0.26 and 0.31, taking 0.8 seconds each way. These are absolute
        // heights, which fits a deck at height 0.
        node.MoveYTo(Height + Bob, 0.8f).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps();
        return node;
    }

    private void CameraSetup(Diorama space)
    {
        // Cell centres are one unit apart, with columns along x and rows towards negative z, and
        // the frame reaches 0.65 past the outer centres. Five columns give a right edge of 4 +
        // 0.65 = 4.65, and four rows a near edge of -3.65. The far left point is raised to leave
        // room above the railing, and the nearest one is lowered to the water.
        var (left, far) = (-0.65f, 0.65f);
        var (right, near) = (Board.Grid.Columns - 0.35f, 0.35f - Board.Grid.Rows);
        space.Frame(
            [new(left, 0.35f, far), new(left, 0, near), new(right, 0, far), new(right, Bomb2ndMeshes.WaterLevel, near)],
            0.97f
        );
    }

    private void GotBomb()
    {
        Play("get_bomb");
        // The newest bomb is the last child. There is at least one, as the pick-up has just been
        // counted and ShowCargo has drawn the row.
        bombHolder.Children[^1].PunchScale(0.4f, BlastSeconds);
    }

    private void BombedTheCrate(int tile)
    {
        Play("explode");
        var marker = SpaceMarker.Over(allCrateObj[tile]);
        // Shrinks the blast with the cells: on 7 columns the zoom is 0.5, and at 3.5 it would be
        // 1.
        marker.Zoom = CellsForFullBlast / Board.Grid.Columns;
        Effects.Smoke(marker);
        var blast = Make.Picture(marker, Art("blast"), "blast", marker.Size, new Vector2(0, 30));
        blast.Node.ScaleTo(1, BlastSeconds).From(0.3f).Ease(Ease.OutBack);
        // The picture grows for 0.3 seconds, and the fade sets in halfway and ends at 0.45.
        blast.FadeTo(0, BlastSeconds).Delay(BlastSeconds / 2);
    }

    /// <summary>Bombs and crates on the pier, and the row of the bombs that are held.</summary>
    private void ShowCargo()
    {
        foreach (var (tile, bomb) in allBombObj)
            bomb.SetActive(Board.HasBomb(tile));
        foreach (var (tile, crate) in allCrateObj)
        {
            crate.SetActive(Board.HasCrate(tile));
            // The mark appears just when its crate goes, and an undo hides it again.
            scorches[tile].SetActive(!Board.HasCrate(tile));
        }
        bombHolder.DestroyChildren();
        // The row grows from its corner towards the middle: right-handed, three bombs lie at 0,
        // 110 and 220 from the holder, and left-handed at the negatives of these.
        var step = new Vector2(IsLefty() ? -IconSize : IconSize, 0);
        for (var held = 0; held < Board.BombCount; held++)
            Make.Picture(bombHolder, Art("bomb_icon"), "bomb", new Vector2(IconSize), step * held);
    }
}
