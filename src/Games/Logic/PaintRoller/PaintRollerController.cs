/*
 * Shows a bare floor with rollers and three cards with pictures, of which the child picks the one
 * the rollers will paint. Build reads the floor and the pictures from the question and draws both
 * with MakeArea in one paint. Once a card is picked, Reveal shoots the rollers and PaintBlock
 * colours the floor's tiles as they are hit. area, paint, squares and arrows belong to the current
 * question and are replaced by each Build.
 */
using Games.PaintInOrder;

namespace Games.PaintRoller;

/// <summary>Which picture will the rollers paint? The tap is final; then they roll, one after another.</summary>
[Game("paintroller")]
public sealed class PaintRollerController : CardGame
{
    private const float ShootInterval = 0.5f,
        HenSize = 170;

    private static readonly Vector2 HenFoot = new(0, -412);

    private static readonly Colour BareSquare = Colour.Hex("#f4f1ea"),
        Joints = Colour.Hex("#4d5690");

    private static readonly ColourBands<Colour> Paints = new(
        (1, Colour.Hex("#ff6a5c")),
        (11, Colour.Hex("#3fa2ff")),
        (31, Colour.Hex("#ff9a1f")),
        (51, Colour.Hex("#f560b8")),
        (70, Colour.Hex("#b084ff"))
    );

    private Node gameArea = null!;
    private RollerArea area = null!;
    private Colour paint;
    /// <summary>
    /// The tiles of the floor only, by cell; the tiles on the cards are not kept, as they don't
    /// change.
    /// </summary>
    private Dictionary<int, Image> squares = [];
    private List<RollerController> arrows = [];

    protected override string RightAnswer => PaintRollerRules.AnswerNames[0];

    protected override string AnswerData(string answer) => answer;

    public override void Furnish()
    {
        var hasRoom = GameScreen.HasRoomForWhole;
        var screen = hasRoom ? GameScreen.CreateWhole(Node, withCards: true) : GameScreen.CreateWithCards(Node);
        Furnish(screen);
        gameArea = new Node("game area", screen.Board);
        Cards = new AnswerCards(screen.Cards!, PaintRollerRules.AnswerNames.Count, Pick);
        screen.AddLandscape(Colour.Hex("#f0b46a"), Art("farmyard"));
        // She stands below the partner's bubble; a narrow screen has no such place.
        if (hasRoom)
            Buddy.ShareFeelingsWith(new Onlooker(this, screen.Side, "hen", HenSize, HenFoot));
    }

    protected override void Build(JsonMap question)
    {
        gameArea.DestroyChildren();
        area = RollerArea.Read(question, PaintRollerRules.QuestionArea);
        var pictures = PaintRollerRules.AnswerNames.Select(name => RollerArea.Read(question, name)).ToList();
        // Has to be set before MakeArea and the rollers, which read it.
        paint = Paints[question.Int("sortingnum")];

        var places = new CellField(area.Grid);
        gameArea.Size = places.Size;
        gameArea.Zoom = Screen.FillScale(places.Size);
        squares = MakeArea(gameArea, area);
        arrows =
        [
            .. area.Rollers.Select(roller =>
                Make.Box(gameArea, "roller", Vector2.Zero, places.At(roller.Cell))
                    .Add(new RollerController { Roller = roller, Paint = paint })
            ),
        ];

        List<int> slots = [1, 2];
        // 0 is the right picture. It goes before, between or after the two wrong ones, and in a
        // tutorial between them, which gives [1, 0, 2].
        slots.Insert(isTutorial ? 1 : Chance.Below(pictures.Count), 0);
        Deal(PaintRollerRules.AnswerNames, (card, picture) => MakePicture(card, pictures[picture]), slots);
        if (!isFirstQuestion && !isScreenshot)
            AnimateNumbers();
    }

    protected override async Task Reveal(string answer)
    {
        foreach (var arrow in arrows)
        {
            // Not awaited: the next roller starts half a second later even if this one is still
            // under way. With the wait after the loop, three rollers take 2 s.
            Run(() => arrow.Shoot(area, PaintBlock));
            await Wait.Seconds(ShootInterval);
        }
        await Wait.Seconds(ShootInterval);
    }

    /// <summary>An empty border takes no room.</summary>
    private static Vector2 ShownSize(RollerArea shown)
    {
        var usesBorder = shown.Grid.Cells.Any(cell => shown.IsSquare(cell) && Heading.IsBorder(shown.Grid, cell));
        // A grid of five columns with an empty border counts as three cells wide. The lower limit
        // of 1 keeps the size above zero on a tiny grid, since MakePicture divides by it.
        return new Vector2(Math.Max(1, shown.Grid.Columns - (usesBorder ? 0 : 2)) * CellField.UsualCell);
    }

    private void MakePicture(Node card, RollerArea picture)
    {
        var node = new Node("picture", card);
        // Fits the picture, with room for the slab's rim, into the shorter side of the card.
        node.Zoom = MathF.Min(card.Size.X, card.Size.Y) / (ShownSize(picture).X + CellField.UsualCell * MazePictures.RimRoom);
        MakeArea(node, picture);
    }

    private Dictionary<int, Image> MakeArea(Node parent, RollerArea shown)
    {
        var places = new CellField(shown.Grid);
        MazePictures.Slab(parent, ShownSize(shown), places.Cell, Joints);
        // Cells that are no square get no tile and no key, so a lookup for them throws.
        return shown
            .Grid.Cells.Where(shown.IsSquare)
            .ToDictionary(
                cell => cell,
                cell => MazePictures.Tile(parent, places, cell, shown.IsPainted(cell) ? paint : BareSquare)
            );
    }

    private void AnimateNumbers() => After(0.15, () => arrows.ForEach(arrow => arrow.AnimateNumber()));

    private void PaintBlock(int cell)
    {
        var square = squares[cell];
        // Where rollers cross, the second finds the paint already there and makes no further pop
        // or sound.
        if (square.Colour == paint)
            return;
        square.Colour = paint;
        square.Node.ScaleTo(1, 0.2f).From(0.8f).Ease(Ease.OutBack);
        Play("drawing");
    }
}
