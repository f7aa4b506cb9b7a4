using Games.Kit.Solids;
using Games.Rolling;

namespace Games.RotateDice;

/// <summary>The child names the number that will lie on the goal; then the die rolls there, and only that side of it stays.</summary>
public sealed class RotateDiceController : ChoiceGame
{
    private const float RotateSpeed = 0.32f,
        GoalWidth = 0.8f;

    private static readonly Colour FloorColour = Colour.Hex("#d6f4ff"),
        GoalColour = Colour.Hex("#ffd24a");

    private RotateDicePuzzle puzzle = null!;
    private DiceView diceObject = null!;
    private Node goalMark = null!;

    public PathIsland Island { get; set; } = null!;
    public Node ChoiceButtonsChooseFrom3 { get; set; } = null!;
    public Node ChoiceButtonsChooseFrom6 { get; set; } = null!;

    /// <summary>A card is named after the number that it hands in.</summary>
    public override IReadOnlyList<ShownAnswer> Shown =>
        [
            .. (puzzle.ChooseFrom6 ? ChoiceButtonsChooseFrom6 : ChoiceButtonsChooseFrom3).Children.Select(card => new ShownAnswer(
                card.Name,
                card
            )),
        ];

    protected override string RightAnswer => $"{puzzle.Choices.First(puzzle.IsRight)}";

    private RollingCube Start => new(puzzle.Path.Cells[0].X, puzzle.Path.Cells[0].Z, CubeTurn.None);

    protected override void Build(JsonMap question)
    {
        puzzle = RotateDicePuzzle.Read(question);
        ChoiceButtonsChooseFrom3.SetActive(!puzzle.ChooseFrom6);
        ChoiceButtonsChooseFrom6.SetActive(puzzle.ChooseFrom6);
        Island.Show(puzzle.Path, FloorColour);
        var goal = Island.Tiles[puzzle.Path.Cells[^1]];
        goal.Colour = GoalColour;
        goalMark = RollingArt.Paint(goal.Node, Art("goal"), GoalWidth).Node;
        diceObject = DiceView.Create(Island.Floor, puzzle.Dice);
        Start.Place(diceObject.Node);
    }

    /// <summary>The cards are tapped with either hand.</summary>
    public override void SetToLeftHandMode() { }

    public void OnClick(int number) => Answer($"{number}");

    protected override string AnswerData(string answer) => answer;

    private Tween RotateAnimation(RollingCube from, Direction way) =>
        from.Show(diceObject.Node, way, RotateSpeed).Ease(Ease.InOutCubic).OnComplete(() => PlayAudio(RollingArt.Thud));

    protected override async Task Reveal(string answer)
    {
        PlayAudio(SoundFiles.Effect(AudioName.SE_SUBMIT));
        var cube = Start;
        foreach (var way in puzzle.Path.Ways)
        {
            await RotateAnimation(cube, way);
            cube = cube.Roll(way);
        }
        goalMark.SetActive(false);
        await diceObject.FadeOutCube(puzzle.Resting);
        if (answer == RightAnswer)
            Effects.Stars(SpaceMarker.Over(goalMark));
    }
}
