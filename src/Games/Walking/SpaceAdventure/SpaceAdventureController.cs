/*
 * Draws the space board and animates its moves. Build makes the tiles, beams, treasure and ship,
 * and a tap on a tile calls Move with its number. ShowBoard puts the ship where the board says,
 * while Animate plays a hop that the board has already taken. Both then call
 * CheckMovableBlackHole, except after a winning hop; it lights the cells within reach, shoots
 * beams at them and beats the undo button if the ship is stuck.
 */
namespace Games.SpaceAdventure;

/// <summary>A ship hops from black hole to black hole to the treasure; beams show where it can go next.</summary>
[Game("spaceadventure")]
public sealed class SpaceAdventureController : BoardGame<SpaceAdventureBoard, int>
{
    public const float Pitch = 256;

    private const float BeamSeconds = 0.15f,
        BeamWidth = 22,
        PointerSize = 90,
        TreasureSeconds = 0.3f;

    /// <summary>
    /// This is 14 more than Pitch, so the pictures of neighbouring cells overlap by that much.
    /// </summary>
    private static readonly Vector2 cellSize = new(270);
    private static readonly Colour BeamColour = Colour.Hex("#fff08a");
    private static readonly Heartbeat UndoAnim = new(new(1.05f), Seconds: 0.2f, Beats: 2, Pause: 0.5f, Ease.OutQuad, Rest: 0.2f);

    /// <summary>
    /// Indexed by cell number, so Build has to add the tiles in the order of their numbers, from 0.
    /// </summary>
    private readonly List<AllTiles> allTiles = [];
    private Node laserObjects = null!,
        goal = null!;
    private Ship player = null!;

    private CellField Cells => new(Board.Grid.Columns, Board.Grid.Rows, Pitch);

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        Screen.AddLandscape(Colour.Hex("#7fe0d6"), Art("nebula"));
        UndoButton = GamePads.Undo(Screen, Undo);
    }

    /// <summary>Hands the question in as solved, wherever the ship is.</summary>
    public void NextChangedQuestion()
    {
        if (!IsReady)
            return;
        OnClickAnswer();
        WhileLocked(Win);
    }

    public Vector2 GetTilePosition(int tileNum) => allTiles[tileNum].Node.CanvasCentre;

    protected override SpaceAdventureBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        // The list outlives a question; without this, cell numbers would lead to the previous
        // question's tiles.
        allTiles.Clear();
        foreach (var tile in Board.Grid.Cells)
        {
            allTiles.Add(Make.Box(Field, $"tile {tile}", cellSize, Cells.At(tile)).Add<AllTiles>());
            allTiles[tile].Initialize(Board, tile, () => Move(tile));
        }
        // The beams are made after the tiles and before the treasure and ship, so they lie between
        // them.
        laserObjects = new Node("beams", Field);
        var shine = Make.Picture(Field, "effects/glow", cellSize * 1.6f, Cells.At(Board.goalTile));
        shine.Colour = BeamColour;
        shine.CatchesPointer = false;
        goal = Make.Picture(Field, Art("treasure"), "goal", cellSize, Cells.At(Board.goalTile)).Node;
        goal.Group().CatchesPointer = laserObjects.Group().CatchesPointer = false;
        player = Make.Box(Field, "player", cellSize * 1.15f).Add<Ship>();
        player.Initialize(question.sortingnum);
        Field.Zoom = Screen.FillScale(Cells.Size, most: 1);
    }

    protected override void ShowBoard()
    {
        player.Place(Cells.At(Board.currentTile), Board.is2DControllerBtn);
        CheckMovableBlackHole();
    }

    protected override IEnumerable<Gesture> Gestures(int tile) => [Gesture.Tap(GetTilePosition(tile))];

    protected override Task Bump(int tile)
    {
        // The shake isn't awaited, so a refused tap holds nothing up.
        player.Shake();
        return Task.CompletedTask;
    }

    protected override async Task Animate(SpaceAdventureBoard before, int tile)
    {
        // Lights and beams still belong to the cell being left, so they go before the ship moves.
        ShowTargets([]);
        // The whirl follows the hop just made and so asks the board before it; the turn further
        // down asks the present board, which already holds the next kind.
        allTiles[tile].BlackHoleAnim(before.is2DControllerBtn);
        Play("hop");
        await player.Hop(Cells.At(tile));
        // On the treasure there is no next hop to turn for or to show.
        if (Board.IsSolved)
            return;
        Play("turn");
        await player.PlayerRotateAnim(Board.is2DControllerBtn);
        CheckMovableBlackHole();
    }

    protected override Task Celebrate()
    {
        Play("treasure");
        player.GoalAnim(Board.is2DControllerBtn);
        goal.Get<Image>()!.Picture = Art("treasure_open");
        goal.MoveBy(new Vector2(0, Pitch / 2), TreasureSeconds).Ease(Ease.OutBack);
        return Task.CompletedTask;
    }

    private void CheckMovableBlackHole()
    {
        ShowTargets([.. Board.Moves()]);
        var isPlayerStuck = Board.IsStuck;
        player.ShowStuck(isPlayerStuck);
        if (isPlayerStuck)
            BeatUndoButton(UndoAnim);
    }

    private void ShowTargets(List<int> moveableBlackHole)
    {
        foreach (var (tile, view) in allTiles.Index())
            view.TileAnim(moveableBlackHole.Contains(tile));
        ShootLaserAnim(moveableBlackHole);
        if (moveableBlackHole.Contains(Board.goalTile))
            ShootGoalTreasureAnim();
    }

    /// <summary>
    /// The wait lets the first beam arrive before the treasure swells.
    /// </summary>
    private void ShootGoalTreasureAnim() =>
        Tween
            .Sequence(goal)
            .Wait(BeamSeconds)
            .Append(goal.ScaleTo(1.1f, TreasureSeconds))
            .Wait(TreasureSeconds)
            .Append(goal.ScaleTo(1, TreasureSeconds));

    /// <summary>One beam after the other.</summary>
    private void ShootLaserAnim(List<int> moveableBlackHole)
    {
        laserObjects.DestroyChildren();
        // Beams start one frame step apart: the third sets off two steps after the first.
        foreach (var (index, tile) in moveableBlackHole.Index())
            SetBeamTweenTo(Cells.At(tile), delay: index * GameTime.FrameStep);
    }

    private void SetBeamTweenTo(Vector2 to, float delay)
    {
        var from = Cells.At(Board.currentTile);
        var beam = new Node("beam", laserObjects);
        var line = beam.Add(new Line { Width = BeamWidth, Colour = BeamColour });
        var pointer = Make.Picture(beam, Art("pointer"), "pointer", new Vector2(PointerSize), from).Node;
        // Only the pointer is tweened; the line is drawn anew up to it on each update, which makes
        // the beam grow out of the ship's cell.
        pointer.AnchoredTo(to, BeamSeconds).Delay(delay).OnUpdate(() => line.Set(from, pointer.Anchored));
    }
}
