using Games.Kit.Rolling;
using Games.Kit.Solids;

namespace Games.RotateDice;

/// <summary>The child names the number that will lie on the goal; then the die rolls there, and only that side of it stays.</summary>
public sealed class RotateDiceController : SimpleGameController, IPlaysMoves
{
    private const float RotateSpeed = 0.32f,
        GoalWidth = 0.8f;

    private static readonly Colour FloorColour = Colour.Hex("#d6f4ff"),
        GoalColour = Colour.Hex("#ffd24a");

    private RotateDicePuzzle puzzle = null!;
    private DiceView diceObject = null!;
    private Node goalMark = null!;

    public PathIsland Island { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;
    public Node ChoiceButtonsChooseFrom3 { get; set; } = null!;
    public Node ChoiceButtonsChooseFrom6 { get; set; } = null!;

    bool IPlaysMoves.IsReady => !answering;

    private RollingCube Start => new(puzzle.Path.Cells[0].X, puzzle.Path.Cells[0].Z, CubeTurn.None);

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        puzzle = RotateDicePuzzle.Read(question);
        ChoiceButtonsChooseFrom3.SetActive(!puzzle.ChooseFrom6);
        ChoiceButtonsChooseFrom6.SetActive(puzzle.ChooseFrom6);
        Island.Show(puzzle.Path, FloorColour);
        var goal = Island.Tiles[puzzle.Path.Cells[^1]];
        goal.Colour = GoalColour;
        goalMark = RollingArt.Paint(goal.Node, GameArt.Get(this, "goal"), GoalWidth).Node;
        diceObject = DiceView.Create(Island.Floor, puzzle.Dice);
        Start.Place(diceObject.Node);
    }

    public void OnClick(int number)
    {
        if (answering)
            return;
        OnClickAnswer();
        PlayAudio(SoundFiles.Effect(AudioName.SE_SUBMIT));
        Run(() => CheckAnswer(number));
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move) =>
        [Gesture.Tap((puzzle.ChooseFrom6 ? ChoiceButtonsChooseFrom6 : ChoiceButtonsChooseFrom3).Child(move)!.CanvasCentre)];

    private Tween RotateAnimation(RollingCube from, Direction way) =>
        from.Show(diceObject.Node, way, RotateSpeed).Ease(Ease.InOutCubic).OnComplete(() => PlayAudio(RollingArt.Thud));

    private async Task CheckAnswer(int number)
    {
        var cube = Start;
        foreach (var way in puzzle.Path.Ways)
        {
            await RotateAnimation(cube, way);
            cube = cube.Roll(way);
        }
        goalMark.SetActive(false);
        await diceObject.FadeOutCube(puzzle.Resting);
        var correct = puzzle.IsRight(number);
        if (correct)
        {
            Buddy.Cheer();
            Effects.Stars(SpaceMarker.Over(goalMark));
        }
        else
            Buddy.Startle();
        await SubmitAnswer(correct, $"{number}");
    }
}
