/*
 * Runs a maze in which the piece slides by pads and turns by two buttons. A turn goes from
 * OnClickedRotateButton to Rotate, which changes the board first and then lets the toy show the
 * new angle. CheckRotateButton must follow whatever changes the board, as it enables just those
 * turns that would fit. The board's angle is the one that counts; the toy is only brought into
 * line with it.
 */
using Games.ThroughMaze;

namespace Games.ExThroughMaze;

/// <summary>A wind-up toy slides and twirls out of a maze of toy bricks.</summary>
[Game("exthroughmaze")]
public sealed class ExThroughMazeController : ThroughMazeController, IPlaysMoves
{
    private static readonly ColourBands<Look> Looks = new(
        (0, new("#7AC8CF", "#508D8B", "#B7E5E0", "#D9EEF1", "#FF7A59")),
        (20, new("#8BC599", "#62996A", "#BCD9BD", "#D9EDE4", "#F2609B")),
        (40, new("#E8C547", "#A8862E", "#F7E9A8", "#FDFCEA", "#3D9BF0")),
        (60, new("#EE82AC", "#C2608A", "#FBD6E4", "#FBF3F1", "#2DBF8A")),
        (80, new("#96509B", "#6F3775", "#CEB1D3", "#FDF2F7", "#FFB22E"))
    );

    /// <summary>
    /// Chosen by (kind + cell) % 4, so consecutive cells of one kind get different cubes. Kind 1 on
    /// cell 6 gives 7 % 4 = 3, the moon.
    /// </summary>
    private static readonly string[] Cubes = ["cube_star", "cube_house", "cube_heart", "cube_moon"];

    /// <summary>Each is named as the board names it.</summary>
    public LongPressButton[] RotateButtons { get; private set; } = [];

    protected override Direction? Finger => null;

    protected override Look Colours => Looks[question.sortingnum];

    protected override Colour Backdrop => Colour.Hex("#f0b878");

    /// <summary>Until its hindmost cell is one cell beyond the border.</summary>
    protected override Vector2 GoalDist
    {
        get
        {
            // Needs a board that is already solved, as GoalDir has no value to read before that.
            var way = Board.GoalDir!.Value;
            // Counts the steps that take a cell over the border: 1 for a cell at the edge, 2 for
            // the one behind it. A bar of three cells leaving lengthwise with its front at the
            // edge gives 1, 2 and 3, so the whole piece travels three cells.
            int StepsOut(int cell) => Board.Grid.Next(cell, way) is { } next ? 1 + StepsOut(next) : 1;
            return CellField.Way(way) * CellField.UsualCell * Board.PlayerCells.Max(StepsOut);
        }
    }

    private ExThroughMazeBoard Maze => (ExThroughMazeBoard)Board;

    private ExThroughMazePlayer Toy => (ExThroughMazePlayer)Player;

    public override void Furnish()
    {
        base.Furnish();
        // The names go back to the board as they are, and it takes any name but TurnLeft for a
        // right turn. A misspelt name would therefore turn the piece the wrong way without an
        // error.
        RotateButtons =
        [
            RotateButton(ExThroughMazeBoard.TurnLeft, "icons/turn_left", -1),
            RotateButton(ExThroughMazeBoard.TurnRight, "icons/turn_right", 1),
        ];
    }

    public void OnClickedRotateButton(string button)
    {
        if (IsReady)
            WhileLocked(() => Rotate(button));
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move) => [GamePads.TapOn(Node, move)];

    protected override void AddSurroundings() => AddLandscape("landscape").AddGround().Colour = Colour.Hex("#a8e0ff");

    protected override ThroughMazeBoard Read(JsonMap question) => new ExThroughMazeBoard(question);

    protected override ThroughMazeEditor CreateEditor(Action<JsonMap> show) =>
        new ExThroughMazeEditor(EditorSet, () => IsReady, show);

    /// <summary>The box is built of studded bricks; what lies about in it are picture cubes, through which the bricks' colour shows.</summary>
    protected override void Decorate(int cell, Vector2 at, int kind, Colour light)
    {
        if (Board.SidesOf(cell).Any())
            Make.Picture(Field, Art("stud_tint"), "stud", new Vector2(CellField.UsualCell * 0.56f), at).Colour = light;
        else
            Make.Picture(Field, Art(Cubes[(kind + cell) % Cubes.Length]), "cube", new Vector2(CellField.UsualCell), at);
    }

    protected override ThroughMazePlayer CreatePlayer(Node node, Colour colour)
    {
        var toy = node.Add<ExThroughMazePlayer>();
        // Builds the toy at angle 0 whatever the board says; ShowBoard turns it to the board's
        // angle afterwards.
        toy.SetPlayer(Maze.PlayerType, colour);
        return toy;
    }

    protected override void ShowBoard()
    {
        base.ShowBoard();
        Toy.RotateImmediately(Maze.Angle);
        CheckRotateButton();
    }

    protected override async Task Animate(ThroughMazeBoard before, Direction way)
    {
        await base.Animate(before, way);
        CheckRotateButton();
    }

    protected override Task Celebrate()
    {
        Toy.DeleteShadow();
        return base.Celebrate();
    }

    private LongPressButton RotateButton(string name, string icon, int side) =>
        GamePads.Beside(UndoButton!.Node.Parent!, name, Make.Art(icon), new Vector2(side, 1), () => OnClickedRotateButton(name));

    private async Task Rotate(string button)
    {
        // Press changes the board in place, so the copy comes first. It is remembered only if the
        // turn succeeds, which keeps refused turns out of the undo steps.
        var before = (ThroughMazeBoard)Board.Copy();
        if (!Maze.Press(button))
        {
            Play("bump");
            await Toy.NotRotate();
            return;
        }
        Remember(before);
        // A turn can solve the level too. The answer goes off before the animation, while Win
        // waits until the toy has landed.
        if (Board.IsSolved)
            OnClickAnswer();
        Play("move");
        await Toy.RotateAnimation(Maze.Angle, () => Play("rotate"));
        CheckRotateButton();
        if (Board.IsSolved)
            await Win();
    }

    private void CheckRotateButton()
    {
        // Does nothing until Furnish has made the buttons, as the array starts empty. On a solved
        // board CanTurn is false, so both buttons are disabled.
        foreach (var button in RotateButtons)
        {
            if (!model.IsTimeUp() && Maze.CanTurn(button.Node.Name))
                button.Reset();
            else
                button.Disable();
        }
    }
}
