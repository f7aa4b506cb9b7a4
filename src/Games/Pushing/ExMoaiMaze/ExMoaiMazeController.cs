/*
 * Runs a maze with two walkers, of whom one moves while the other waits, and a button that passes
 * the turn. The board holds whose turn it is; Pair, Active, Waiting and WaitingPos look it up
 * afresh, so they change meaning the moment the board's button is pressed. SetMovePlayer then
 * brings light, arrow, places and poses into line with the board, both after a change and whenever
 * a board is shown. Steps go through Animate and Bump, which add to the base only what the second
 * walker needs.
 */
using Games.MoaiMaze;

namespace Games.ExMoaiMaze;

/// <summary>Two yetis clear the ice statues out of each other's way, and meet at the cocoa.</summary>
[Game("exmoaimaze", Preview = 4)]
public sealed class ExMoaiMazeController : MoaiMazeController, IPlaysMoves
{
    /// <summary>The light under the walker follows it after this share of a step.</summary>
    private const float LightLag = 0.125f;

    /// <summary>
    /// Indexed by the walker's number: 0 is red, 1 is green.
    /// </summary>
    private static readonly string[] Yetis = ["red", "green"];

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#5b86dd", "#f0f8ff", "#b9794a")),
        (20, new("#3f92c4", "#eefcff", "#c46a55")),
        (40, new("#6a6fd6", "#f4f4ff", "#c98a45")),
        (60, new("#8a5fc4", "#f8f3ff", "#a86a52")),
        (80, new("#34488f", "#edf5ff", "#d0785a"))
    );

    private Node activeTile = null!;

    protected override Direction? Finger => null;

    protected override MazeColours Colours => Bands[question.sortingnum];

    protected override string Prize => "cocoa";

    protected override (string Shore, string Surf) Rim => ("#ffffff", "#a8e6ff");

    protected override float BaseSpeed =>
        Board.Grid.Rows switch
        {
            < 5 => 0.2f,
            5 => 0.15f,
            _ => 0.1f,
        };

    /// <summary>
    /// The cast holds because Read makes this kind of board; Active and Waiting rely on
    /// CreatePlayer in the same way.
    /// </summary>
    private ExMoaiMazeBoard Pair => (ExMoaiMazeBoard)Board;

    private ExMoaiMazePlayer Active => (ExMoaiMazePlayer)Player;

    private ExMoaiMazePlayer Waiting => (ExMoaiMazePlayer)PlayerList[Pair.Other];

    /// <summary>
    /// The board's PlayerList holds positions, whereas the controller's own holds the figures. Both
    /// are indexed by walker number.
    /// </summary>
    private int WaitingPos => Board.PlayerList[Pair.Other].Pos;

    /// <summary>The other one is there already.</summary>
    private bool CanGoToGoal => WaitingPos == Board.GoalPos;

    private bool IsOnGoal => Board.Player == Board.GoalPos;

    public override void Furnish()
    {
        // Must come first, as the change button is hung on the parent of the undo button.
        base.Furnish();
        var pads = UndoButton!.Node.Parent!;
        var button = GamePads.Beside(pads, ExMoaiMazeBoard.Change, Art("change"), Vector2.One, OnClickedChangeButton, Key.Enter);
        // Both faces must be told apart on it.
        button.Node.Children[0].Size = button.Node.Size * 0.86f;
    }

    public void OnClickedChangeButton()
    {
        if (!IsReady)
            return;
        WhileLocked(() =>
        {
            // A change is no step. But with no step left, undo gives the turn back to the first walker.
            if (UndoSteps == 0)
                Remember((MoaiMazeBoard)Board.Copy());
            // Changes the board in place, so the copy for undo has to be taken before it. From
            // here on Active is the walker who was waiting.
            Pair.Press(ExMoaiMazeBoard.Change);
            Play("change");
            SetMovePlayer(Direction.Down);
            // Completing the earlier punch brings the body back to its resting size; a punch cut
            // off halfway would leave the next one starting from a wrong scale.
            Active.Body.KillTweens(complete: true);
            Active.Body.PunchScale(0.2f, 0.25f, 1, 0);
            return Task.CompletedTask;
        });
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move) => [GamePads.TapOn(Node, move)];

    protected override MoaiMazeBoard Read(JsonMap question) => new ExMoaiMazeBoard(question);

    protected override MoaiMazeEditor CreateEditor(Func<MoaiMazeBoard?> boardAtRest) =>
        new ExMoaiMazeEditor(EditorSet, boardAtRest, Replace);

    protected override MoaiMazePlayer CreatePlayer(int number, float size) =>
        MazeWalker.Create<ExMoaiMazePlayer>(Field, Yetis[number], size);

    protected override MoaiMazeMoai CreateMoai() => CreateMoai<ExMoaiMazeMoai>();

    protected override void Build()
    {
        base.Build();
        // Made last, the light would lie over the whole field. Taking the index of the walls moves
        // it down to their place among the children, which is why the base must have built them
        // already.
        activeTile = Make.Picture(Field, Art("active_tile"), "active tile", new Vector2(Cells.Cell)).Node;
        activeTile.Index = Field.Find("walls")!.Index;
    }

    protected override void ShowBoard()
    {
        base.ShowBoard();
        SetMovePlayer(Board.BeforeMoveDir);
    }

    /// <summary>Who waits at the goal bumps into nothing.</summary>
    protected override bool Ignores(Direction way) => IsOnGoal && Board.Walls.Through(Board.Player, way) is null;

    protected override async Task Animate(MoaiMazeBoard before, Direction way)
    {
        // Not awaited, so the light moves alongside the step. On a board of four rows BaseSpeed is
        // 0.2, so it waits 0.025 and then glides for 0.025.
        activeTile.AnchoredTo(Cells.At(Board.Player), BaseSpeed * LightLag).Delay(BaseSpeed * LightLag);
        // The board has already taken the step, so the waiting walker makes room as the other
        // arrives on its cell, and goes back to the middle when the other leaves.
        PlaceWaiting();
        await base.Animate(before, way);
        // Only a walker who is first at the goal waves here; when both are there the level is
        // solved and Celebrate takes over.
        if (IsOnGoal && !Board.IsSolved)
            Active.StartOnlyGoal();
    }

    protected override async Task Bump(Direction way)
    {
        await base.Bump(way);
        if (IsOnGoal)
            Active.StartOnlyGoal();
    }

    /// <summary>The picture of joy shows both.</summary>
    protected override Task Celebrate()
    {
        Waiting.Node.SetActive(false);
        return base.Celebrate();
    }

    private void SetMovePlayer(Direction way)
    {
        // Set without a tween, since a change of turn or a newly shown board may put the light on
        // a distant cell.
        activeTile.Anchored = Cells.At(Board.Player);
        Waiting.StartIdle(CanGoToGoal);
        PlaceWaiting();
        // The active walker takes the middle of its cell and is moved last among its siblings, so
        // it is drawn before the one who stands aside.
        Active.StandAt(Cells.At(Board.Player), makesRoom: false);
        Active.ChangeImageParameter(isActive: true);
        if (IsOnGoal)
            Active.StartOnlyGoal();
        else
            Active.StartWalk(way);
    }

    /// <summary>
    /// At the goal the waiting walker stands aside even when alone, so it need not shift when the
    /// other arrives. Elsewhere it does so only on a shared cell.
    /// </summary>
    private void PlaceWaiting() => Waiting.StandAt(Cells.At(WaitingPos), makesRoom: CanGoToGoal || WaitingPos == Board.Player);
}
