/*
 * Turns a finger's path over the tiles into cords that grow, shrink and plug in. Build makes the
 * board and its view and listens to the pen; each tile entered goes through OnPointerEnterTile,
 * which cuts or extends the cord held in touching. The board's cord is changed first and its view
 * redrawn from it. Plugging in shuts off input while the flash plays, and once all cords are
 * connected the game is won.
 */
using Games.Kit.Paths;

namespace Games.GoHomeMaze;

/// <summary>Pulling a cord from each robot to an outlet. A cord is shortened by touching it or by dragging back over it.</summary>
[Game("gohomemaze", Preview = 12)]
public sealed class GoHomeMazeController : ManyPathsGame
{
    private const float Rim = 34,
        ConnectSeconds = 0.2f;

    private static readonly ColourBands<(Colour Room, Colour Mats, Colour Walls)> BackgroundColors = new(
        (1, (Colour.Hex("#ffdf7e"), Colour.Hex("#fffae8"), Colour.Hex("#b98ae0"))),
        (20, (Colour.Hex("#9bd3f7"), Colour.Hex("#f0f8ff"), Colour.Hex("#f08fb8"))),
        (40, (Colour.Hex("#a5e3b0"), Colour.Hex("#f3fdf0"), Colour.Hex("#a383dd"))),
        (60, (Colour.Hex("#ffab9e"), Colour.Hex("#fff5f0"), Colour.Hex("#8f7fdb"))),
        (80, (Colour.Hex("#b9a2ee"), Colour.Hex("#f8f3ff"), Colour.Hex("#e878b0")))
    );

    private Playroom room = null!;

    /// <summary>The cord that is being dragged.</summary>
    private GoHomeMazeHistory? touching;
    /// <summary>
    /// Set once a gesture has entered a tile, even one without a cord. It tells a touch on a cord
    /// from a drag that comes to it later.
    /// </summary>
    private bool displayTouching,
        isInputOn;

    public GoHomeMazeBoard Board { get; private set; } = null!;

    /// <summary>
    /// Tiles entered while a plug is flashing are ignored.
    /// </summary>
    public override bool IsReady => base.IsReady && isInputOn;

    public override void Furnish()
    {
        var card = FurnishWithCard("panel_cream", "panel_cream");
        Screen.AddScenery(Folder);
        ShowExample(card);
    }

    public void SetBoardInput(bool isOn) => isInputOn = isOn;

    protected override void Build(JsonMap question)
    {
        Board = new GoHomeMazeBoard(question.Texts("maze"));
        var colours = BackgroundColors[question.Int("sortingnum")];
        Screen.Tint(colours.Room);
        var pen = Spread(Board.Grid, Rim);
        room = Playroom.Create(pen.Field, Board, colours.Mats, colours.Walls);
        pen.IsLikely = IsLikely;
        pen.Entered += OnPointerEnterTile;
        pen.Lifted += EndGesture;
        EndGesture();
        SetBoardInput(true);
    }

    /// <summary>A robot whose cord goes round a wall.</summary>
    private static void ShowExample(Node card)
    {
        var board = new GoHomeMazeBoard(["s3|,f,g", "f,f,f"]);
        var cord = board.historyList[0];
        // On this grid of three columns the cord runs from cell 0 down to 3, right to 4, up to 1
        // and right to 2, the outlet. AddList checks neither walls nor neighbours, so the path
        // must be right as written.
        Array.ForEach([3, 4, 1, 2], cord.AddList);
        var example = ExampleCard.Frame(card, new CellField(board.Grid).Size);
        example.Zoom *= 0.9f;
        var (_, mats, walls) = BackgroundColors[1];
        // The awake face is set by hand because ChangeCordShape only ever sets the drowsy one.
        Playroom.Create(example, board, mats, walls).Cords[cord].Robot.SetRobotFace(RobotFace.Connected);
    }

    /// <summary>
    /// With no cord in hand, a tile with a cord on it is likely. With one in hand, it is the cord's
    /// end, the cell just before it, or a free neighbour with no wall between.
    /// </summary>
    private bool IsLikely(int tile) =>
        touching is not { } cord
            ? Board.CordAt(tile) is not null
            : tile == cord.End
                || (cord.tileList is [.., var before, _] && before == tile)
                || (Board.CordAt(tile) is null && Board.IsOpen(cord.End, tile));

    private void EndGesture()
    {
        touching = null;
        displayTouching = false;
    }

    private void OnPointerEnterTile(int tile)
    {
        if (!IsReady)
            return;
        // Must be read before the flag is set on the next line.
        var isFirst = !displayTouching;
        displayTouching = true;
        // Once a cord is taken it stays in hand until the gesture ends, even when the finger
        // crosses another. A drag that began on an empty tile takes the first cord it meets.
        touching ??= Board.CordAt(tile);
        if (touching is not { } cord)
            return;
        // A first touch acts on the tile itself, so it can cut a cord far from its end. Later
        // tiles are reached from the end: with three columns, end 0, tile 4 and a wall between 0
        // and 1, the steps are 3 and then 4.
        foreach (var step in isFirst ? [tile] : Board.MoveTileList(cord.End, tile))
        {
            if (cord.tileList.Contains(step))
                CutAfter(cord, step);
            else if (!Extend(cord, step))
                break;
        }
    }

    private void CutAfter(GoHomeMazeHistory cord, int tile)
    {
        // Touching the cord's own end cuts nothing and so makes no sound.
        if (!cord.IsRemoveHistory(tile))
            return;
        Sound("shrink_code");
        cord.RemoveHistroy(tile);
        room.Cords[cord].ChangeCordShape();
    }

    /// <returns>Whether the cord can go on from there.</returns>
    private bool Extend(GoHomeMazeHistory cord, int tile)
    {
        // A plugged cord must be cut back before it can grow again, and no two cords may share a
        // cell. Walls and distance are not tested here: the steps from MoveTileList have already
        // passed that test.
        if (cord.isConnected || Board.CordAt(tile) is not null)
            return false;
        cord.AddList(tile);
        room.Cords[cord].ChangeCordShape();
        // Read after the tile is added, so it tells whether this very step reached an outlet.
        Sound(cord.isConnected ? "connect_code" : "expand_code");
        if (cord.isConnected)
            ConnectGoalSequence(cord);
        return !cord.isConnected;
    }

    private void ConnectGoalSequence(GoHomeMazeHistory cord)
    {
        // Only the plug that completes the last open cord wins; any other just plays its flash.
        if (!Board.IsClearGame())
        {
            Run(() => ConnectSequence(cord));
            return;
        }
        Win(async () =>
        {
            // Awaited first, because ConnectSequence sets the connected face, which FinishAnime
            // then replaces with the clear one.
            await ConnectSequence(cord);
            Sound("clear");
            foreach (var view in room.Cords.Values)
                view.Robot.FinishAnime();
        });
    }

    private async Task ConnectSequence(GoHomeMazeHistory cord)
    {
        SetBoardInput(false);
        room.Cords[cord].WhiteDimAnime();
        // All plugged robots flash together, not only the new one.
        foreach (var plugged in Board.historyList.Where(other => other.isConnected))
            room.Cords[plugged].Robot.ConnectAnime();
        // Lasts as long as the cord's flash, two runs of 0.1 s.
        await Wait.Seconds(ConnectSeconds);
        // After the last connection input stays off, so a finished cord cannot be cut again.
        SetBoardInput(!Board.IsClearGame());
    }

    private void Sound(string name) => PlayAudio(GameSounds.Get(this, name));
}
