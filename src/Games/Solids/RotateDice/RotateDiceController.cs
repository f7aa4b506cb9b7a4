/*
 * Runs a question of the dice game, from the furnished screen to the roll that shows the answer.
 * Furnish sets up the scenery, the island and both sets of cards; Build then fills them from a
 * question, and OnClick hands a tapped number to Answer. Reveal rolls the die along the path and
 * fades all but its resting side. Build replaces the puzzle, the die and the goal mark, so Furnish
 * must come before it and Reveal after.
 */
using Games.Kit.Solids;
using Games.Rolling;

namespace Games.RotateDice;

/// <summary>The child names the number that will lie on the goal; then the die rolls there, and only that side of it stays.</summary>
[Game("rotatedice")]
public sealed class RotateDiceController : ChoiceGame
{
    private const float RotateSpeed = 0.32f,
        GoalWidth = 0.8f,
        TurtleShare = 0.17f;

    private static readonly Colour FloorColour = Colour.Hex("#d6f4ff"),
        GoalColour = Colour.Hex("#ffd24a");

    private Node choiceButtonsChooseFrom3 = null!,
        choiceButtonsChooseFrom6 = null!;
    private RotateDicePuzzle puzzle = null!;
    private DiceView diceObject = null!;
    private Node goalMark = null!;

    public PathIsland Island { get; private set; } = null!;

    /// <summary>A card is named after the number that it hands in.</summary>
    public override IReadOnlyList<ShownAnswer> Shown =>
        [
            .. (puzzle.ChooseFrom6 ? choiceButtonsChooseFrom6 : choiceButtonsChooseFrom3).Children.Select(card => new ShownAnswer(
                card.Name,
                card
            )),
        ];

    /// <summary>
    /// With three cards the smaller number stands for its pair: if 5 comes to rest, IsRight accepts
    /// 2 and this is "2"; with six cards it is "5".
    /// </summary>
    protected override string RightAnswer => $"{puzzle.Choices.First(puzzle.IsRight)}";

    private RollingCube Start => new(puzzle.Path.Cells[0].X, puzzle.Path.Cells[0].Z, CubeTurn.None);

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        Furnish(screen);
        screen.AddLandscape(Colour.Hex("#a6e4f7"), Art("lagoon"));
        var corner = screen.Board.Size / 2;
        Make.Picture(screen.Board, Art("boat"), "boat", new Vector2(150), corner - new Vector2(85, 70));
        var size = screen.Board.Size.X * TurtleShare;
        Buddy.ShareFeelingsWith(new Onlooker(this, screen.Board, "turtle", size, new Vector2(size / 2, 0) - corner));
        Picture[] plants = [Art("starfish"), Art("shell"), Art("crab"), Art("shell")];
        Island = PathIsland.Create(screen.Board, new IslandLook(Colour.Hex("#ffeab0"), Colour.Hex("#f0c27d"), plants));
        (choiceButtonsChooseFrom3, choiceButtonsChooseFrom6) = DiceCards.Create(screen.Side, Art, OnClick);
    }

    protected override void Build(JsonMap question)
    {
        puzzle = RotateDicePuzzle.Read(question);
        choiceButtonsChooseFrom3.SetActive(!puzzle.ChooseFrom6);
        choiceButtonsChooseFrom6.SetActive(puzzle.ChooseFrom6);
        // Must come before the lines below: it destroys the old floor with the die and goal mark
        // on it, and makes the tiles and the Floor that they need.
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
        // Each roll starts where the last one ended, so it is awaited before cube moves on.
        // Resting is worked out from these same Ways, so the side that ends at the bottom is the
        // one that stays.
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
