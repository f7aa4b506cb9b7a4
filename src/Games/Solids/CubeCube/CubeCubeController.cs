/*
 * Runs a round in which two of three cards are marked and the card left unmarked names the answer.
 * Build draws a slot for each piece, and NameOf leads from a slot back to the piece's key, so the
 * slots must be drawn before a card is filled or an answer is named. OnClickChoice collects the
 * marks. Hint and Reveal share the hinted slot and its colour, so that a piece the hint has
 * painted keeps that colour when both parts are painted.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.CubeCube;

/// <summary>Which two of three pieces make the model? The second pick is the answer; then each part is painted like its piece.</summary>
[Game("cubecube")]
public sealed class CubeCubeController : AnswerGame
{
    private const int Slots = 3,
        Spare = 2;

    private const float HintSeconds = 0.5f;

    private static readonly Colour Paper = Colour.Hex("#8d6a55");
    private static readonly Colour[] negColors = Palette("#7b9ad0 #428bed #7ace84 #c08e47 #79c9d1 #ae8dbc"),
        posColors = Palette("#ff6060 #f78484 #c8d627 #fca838 #ebc1e3 #fcd947");

    /// <summary>
    /// Indexed by slot, whereas Pieces gives the same views in the puzzle's order.
    /// </summary>
    private readonly MeshView[] choiceCubes = new MeshView[Slots];
    private CubeScene scene = null!;
    private AnswerCards cards = null!;
    private DragTurn turning = null!;
    private bool[] selectedChoice = [];

    /// <summary>The slots of the left part, the right part and the spare piece.</summary>
    private int ans1,
        ans2,
        spareSlot;

    /// <summary>The slot that the hint coloured.</summary>
    private int? selection;
    private bool isHintAskedFor;
    private Colour ansColor1;

    public ModelTable ModelObject { get; private set; } = null!;

    /// <summary>The left part, the right part and the spare piece, on their cards.</summary>
    public MeshView[] Pieces => [choiceCubes[ans1], choiceCubes[ans2], choiceCubes[spareSlot]];

    /// <summary>
    /// The right pair leaves the spare piece over, so its key is the right answer.
    /// </summary>
    protected override string RightAnswer => CubeCubePuzzle.Keys[Spare];

    public override void Furnish()
    {
        useHint = true;
        // A finger anywhere beside the cards turns the model, also while its parts are shown.
        var touchArea = Make.Cover(Node, "touch area").Add<HitArea>().Node;
        touchArea.Group().IgnoresParents = true;
        Furnish(GameScreen.CreateWithLargeCards(Node));
        scene = new CubeScene(this, Colour.Hex("#f0b98a"), "sloth", CubeCubePuzzle.View);
        cards = new AnswerCards(Screen.Cards!, Slots, OnClickChoice, Screen.CardColumns);
        // Stays disabled until Build has a model and makes that the target in place of the whole
        // space.
        turning = touchArea.Add(new DragTurn { Target = scene.Space.Node, Enabled = false });
    }

    /// <summary>
    /// A second tap on a card takes its mark away. With slots 0 and 2 marked, the first false is at
    /// index 1, so the answer is the key of the piece in slot 1.
    /// </summary>
    public void OnClickChoice(int i)
    {
        if (!IsReady)
            return;
        selectedChoice[i] = !selectedChoice[i];
        if (selectedChoice.Count(isSelected => isSelected) == 2)
            Answer(NameOf(Array.IndexOf(selectedChoice, false)));
    }

    public override void Hint()
    {
        base.Hint();
        if (!IsReady)
            return;
        isHintAskedFor = true;
        After(HintSeconds, ColourOneRightPiece);
    }

    public override IEnumerable<Gesture> Show(string move)
    {
        // The move names the piece to leave over. If that one is marked it is tapped first, since
        // otherwise the next tap would complete a pair that contains it.
        var spare = Enumerable.Range(0, Slots).First(slot => NameOf(slot) == move);
        if (selectedChoice[spare])
            yield return cards.Tap(spare);
        foreach (var slot in Enumerable.Range(0, Slots).Where(slot => slot != spare && !selectedChoice[slot]))
        {
            yield return cards.Tap(slot);
            yield return Gesture.Rest(0.2f);
        }
    }

    protected override void Build(JsonMap question)
    {
        scene.Clear();
        cards.Clear(Slots);
        turning.Enabled = false;
        (selectedChoice, selection, isHintAskedFor) = (new bool[Slots], null, false);
        var puzzle = CubeCubePuzzle.Read(question);
        ModelObject = new ModelTable(scene, puzzle, Art("arrows"));
        (turning.Target, turning.Enabled) = (ModelObject.Node, true);
        DrawSlots();
        // The pieces come as left, right and spare, and each goes to the slot drawn for it.
        foreach (var (slot, piece) in puzzle.Pieces.Zip([ans1, ans2, spareSlot], (piece, slot) => (slot, piece)))
            choiceCubes[slot] = new FigureCard(cards.Contents[slot], piece, puzzle.Pieces, CubeCubePuzzle.View, Paper).Cubes;
    }

    protected override Task Reveal(string answer)
    {
        // A hint that is still on its way will bring a colour of its own.
        if (!isHintAskedFor || selection is not null)
            ColourPairs();
        ModelObject.Node.PunchScale(0.06f, 0.35f, 4);
        scene.ShowVerdict(answer == RightAnswer, ModelObject.LeftCube.Node);
        return Task.CompletedTask;
    }

    protected override void LightRightAnswer()
    {
        AnswerLight.Show(cards[ans1], [cards[ans1], cards[spareSlot]]);
        AnswerLight.Show(cards[ans2], [cards[ans2]]);
    }

    protected override string AnswerData(string answer) => "todo";

    private static Colour[] Palette(string colours) => Array.ConvertAll(colours.Split(' '), Colour.Hex);

    private static Colour AnyOf(Colour[] palette) => palette[Chance.Below(palette.Length)];

    /// <summary>
    /// With ans1 = 2, ans2 = 0 and spareSlot = 1, slot 2 stands at index 0 and is named "-1".
    /// </summary>
    private string NameOf(int slot) => CubeCubePuzzle.Keys[Array.IndexOf([ans1, ans2, spareSlot], slot)];

    /// <summary>The left part comes before the right one in one deal of three.</summary>
    private void DrawSlots()
    {
        spareSlot = Chance.Below(Slots);
        // The free slots stay in rising order: a spare piece in slot 1 leaves 0 and 2, and the
        // draw below decides which of them takes the left part.
        int[] free = [.. Enumerable.Range(0, Slots).Where(slot => slot != spareSlot)];
        (ans1, ans2) = Chance.Below(3) == 0 ? (free[0], free[1]) : (free[1], free[0]);
    }

    private void ColourOneRightPiece()
    {
        // The hint goes to a right piece that is not marked yet: with the left part marked it is
        // the right part, with the right part marked the left one, and with neither it is drawn.
        var isSecond = selectedChoice[ans1] || !selectedChoice[ans2] && Chance.Share() >= 0.5f;
        selection = isSecond ? ans2 : ans1;
        var piece = choiceCubes[selection.Value];
        piece.Colour = ansColor1 = AnyOf(negColors);
        piece.Node.PunchScale(0.08f, 0.4f, 4);
    }

    private void ColourPairs()
    {
        if (selection is null)
            ansColor1 = AnyOf(negColors);
        var ansColor2 = AnyOf(posColors);
        // The hinted piece keeps ansColor1 and the other takes the second colour. The two palettes
        // have no colour in common, so the parts always differ.
        var (left, right) = selection == ans2 ? (ansColor2, ansColor1) : (ansColor1, ansColor2);
        ModelObject.LeftCube.Colour = choiceCubes[ans1].Colour = left;
        ModelObject.RightCube.Colour = choiceCubes[ans2].Colour = right;
    }
}
