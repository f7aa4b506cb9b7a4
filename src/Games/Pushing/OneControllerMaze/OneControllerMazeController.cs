/*
 * Shows a maze in which one press steers up to three crabs. Build draws the floor, goals, walls
 * and crabs from the board; after that a press leads to Animate or Bump, which both compare old
 * and new positions and animate all crabs together. ShowBoard instead puts the crabs straight onto
 * their cells. The crab list keeps the order of the board's positions, and shells are shown or
 * hidden from those same positions.
 */
namespace Games.OneControllerMaze;

/// <summary>Hermit crabs on a beach, all steered by one pad, look for their new shells.</summary>
[Game("onecontrollermaze")]
public sealed class OneControllerMazeController : PadMaze<OneControllerMazeBoard>
{
    private static readonly ColourBands<MazeColours> BackgroundColors = new(
        (1, new("#ffdf8a", "#fff8e2", "#4fbfc9")),
        (20, new("#93d8f7", "#fff7e0", "#c9935c")),
        (40, new("#9ce6bd", "#fff9e6", "#c48a66")),
        (60, new("#ffb3a0", "#fff6e6", "#58b5b0")),
        (80, new("#b6a3f0", "#fff5ea", "#6f8fc4"))
    );

    /// <summary>
    /// Holds only the shells lying on goals, each with its cell, so that they can be switched
    /// without searching the field.
    /// </summary>
    private readonly List<(int Cell, Node Shell)> goalShells = [];
    private List<OneControllerMazePlayer> activePlayersList = [];
    private CellField cells;

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        StartFirstAnimation();
    }

    /// <summary>The crabs burst out of their old shells. No press is taken meanwhile.</summary>
    public void StartFirstAnimation()
    {
        // Only the first crab is checked for being alive, and an empty list starts nothing.
        if (IsActive && !answering && activePlayersList is [{ Alive: true }, ..])
            WhileLocked(() => Together((player, _) => player.ChangeSpriteFirstAnimation()));
    }

    /// <summary>Hands in a right answer at once, as if all were at home.</summary>
    public void GotoChangedQuestion()
    {
        if (!IsReady)
            return;
        OnClickAnswer();
        Run(Win);
    }

    protected override OneControllerMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = BackgroundColors[question.sortingnum];
        cells = new CellField(Board.Grid);
        Field.Size = cells.Size + new Vector2(cells.Cell * MazePictures.RimRoom);
        // A wide board grows no wider than a square one, which leaves room for the beach.
        Field.Zoom = Screen.FillScale(Field.Size, most: Screen.Board.Size.Y / Field.Size.X);
        Screen.Tint(colours.Panel);
        Screen.FitScenery(Field);
        MazePictures.Floor(Field, cells, colours);
        foreach (var cell in Board.Grid.Cells.Where(cell => GoalOn(cell) is null))
        {
            // The choice depends only on cell and question number, so a question looks the same
            // each time: for number 1, cells 0 and 2 give remainders 1 and 0 and get nori, while
            // cell 1 gives 4 and gets ripples.
            var nori = Art((cell * 3 + question.sortingnum) % 7 < 2 ? "nori_tint" : "ripples_tint");
            var mark = Make.Picture(Field, nori, "nori", new Vector2(cells.Cell * 0.8f), cells.At(cell));
            (mark.Colour, mark.Mirrored) = (colours.Wall, cell % 2 == 0);
        }
        DrawGoals();
        MazePictures.Walls(Field, cells, Board.Walls.All, colours.Wall);
        // The list index is the walker's number less one; ShowBoard and ApplyPlayersMovement pair
        // crabs with cells by it, so the order must not change.
        activePlayersList = [.. Board.Positions.Select((_, playerNum) => OneControllerMazePlayer.Create(Field, playerNum))];
    }

    protected override void ShowBoard()
    {
        foreach (var (player, cell) in activePlayersList.Zip(Board.Positions))
            player.UndoMove(cells.At(cell), GoalOn(cell));
        SwitchAllGoalShellsActive();
    }

    protected override Task Animate(OneControllerMazeBoard before, Direction way) => ApplyPlayersMovement(before.Positions, way);

    /// <summary>
    /// Old and new positions are the same here, so every crab plays its blocked movement and only
    /// the "stack" sound is heard.
    /// </summary>
    protected override Task Bump(Direction way) => ApplyPlayersMovement(Board.Positions, way);

    protected override Task Celebrate()
    {
        foreach (var player in activePlayersList)
            player.Cheer();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Starts every crab's animation before waiting, so the task ends with the slowest one.
    /// </summary>
    private Task Together(Func<OneControllerMazePlayer, int, Task> show) =>
        Wait.All([.. activePlayersList.Select((player, playerNum) => Run(() => show(player, playerNum)))]);

    /// <summary>
    /// Gives the goal's index from 0, or null for a cell without a goal; goals missing from the
    /// board are null entries and match no cell.
    /// </summary>
    private int? GoalOn(int cell) => Board.GoalTiles.ToList().IndexOf(cell) is var goal and >= 0 ? goal : null;

    private async Task ApplyPlayersMovement(IReadOnlyList<int> from, Direction way)
    {
        var to = Board.Positions;
        // One sound of each kind: several at once would only be louder.
        foreach (var sound in to.Select((cell, i) => cell == from[i] ? "stack" : "walk").Distinct())
            Play(sound);
        // The board already holds the new positions, so shells change as the walk begins, not when
        // it ends.
        SwitchAllGoalShellsActive();
        // From cells 4 and 7 to 5 and 7, the first crab walks while the second shows that it is
        // held.
        await Together(
            (player, i) => to[i] == from[i] ? player.CantMove(way) : player.MovePlayer(way, cells.At(to[i]), GoalOn(to[i]))
        );
    }

    /// <summary>A shell lies on its goal unless a crab has it on.</summary>
    private void SwitchAllGoalShellsActive()
    {
        // Any crab on the cell hides the shell, whatever its number.
        foreach (var (cell, shell) in goalShells)
            shell.SetActive(!Board.Positions.Contains(cell));
    }

    private void DrawGoals()
    {
        goalShells.Clear();
        foreach (var (goal, tile) in Board.GoalTiles.Index())
        {
            // A goal number may be absent, but a goal without a crab of its number is still drawn.
            if (tile is not { } cell)
                continue;
            Make.Picture(Field, Art($"goal{goal + 1}"), "goal", new Vector2(cells.Cell * 0.77f), cells.At(cell));
            var shell = Make.Picture(
                Field,
                Art($"shell{goal + 1}"),
                "goal shell",
                new Vector2(cells.Cell * 0.68f),
                cells.At(cell)
            );
            goalShells.Add((cell, shell.Node));
        }
    }
}
