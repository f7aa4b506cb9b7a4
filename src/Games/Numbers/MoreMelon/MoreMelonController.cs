/*
 * Shows a picture of melons and watermelons, takes a count and then acts out the subtraction.
 * Build replaces the last question's picture with one from LoadMelon, and Reveal works on the
 * nodes of that same picture. Names link the two: each node carries its child's own name, so
 * Reveal can tell a melon to be paired from one left over, though both look alike.
 */
namespace Games.MoreMelon;

/// <summary>The child enters how many more melons there are than watermelons. Then pairs are struck out, and the melons left over smile.</summary>
[Game("moremelon", Preview = 5)]
public sealed class MoreMelonController : CountGame
{
    private const float Cell = 155,
        Margin = 150,
        FruitSize = 148,
        StruckAlpha = 0.5f,
        LineWidth = 12;

    private const int MostCount = 20;

    /// <summary>How much larger than its level says a picture with few things may be shown.</summary>
    private const float MostGrowth = 2;

    private static readonly Colour[] colors =
    [
        .. "#e8344e #2f7df0 #ff8a00 #9b45e0 #ff5fb0 #00a5b8 #7a4a1e #24407a #c9a400 #5f6b7a".Split(' ').Select(Colour.Hex),
    ];

    private Image ground = null!;
    private MelonPicture picture = null!;
    private Node? questionObject;

    protected override int RightCount => picture.Difference;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node), smallBuddy: true);
        ground = Screen.AddLandscape(Colour.Hex("#c8ee9a"));
        // Tells which fruit is which, and what is asked, without words.
        var sum = Art("sum");
        Make.Picture(Screen.Side, sum, "sum", sum.Size * 0.85f, new Vector2(0, -12));
        Counter = AnswerPads.Counter(Screen.Side, MostCount, Enter);
    }

    protected override string AnswerData(string answer) => answer;

    protected override void Build(JsonMap question)
    {
        questionObject?.Destroy();
        // Cleared before the question is read, so that one which throws doesn't leave a destroyed
        // picture in the field.
        questionObject = null;
        picture = new MelonPicture(question);
        ground.Picture = Art($"scene_{picture.Scene}");
        ground.UseNaturalSize();
        questionObject = LoadMelon();
    }

    protected override async Task Reveal(string answer)
    {
        await Wait.Seconds(0.3);
        Play("strike");
        // Both lists keep the recipe's order, which makes the pairs, and Zip drops a melon that
        // has no watermelon. There are ten colours, so an eleventh pair gets the first again.
        foreach (var (number, pair) in Named(MelonPicture.Watermelon).Zip(Named(MelonPicture.MelonToDelete)).Index())
            StrikeOut(pair.First, pair.Second, colors[number % colors.Length]);
        await Wait.Seconds(0.5);
        foreach (var melon in Named(MelonPicture.Melon))
        {
            melon.Picture = Art("melon_smiling");
            melon.Node.PunchScale(0.25f, 0.4f, 1, 0);
        }
    }

    private Node LoadMelon()
    {
        // Rows count downwards while Y grows upwards, hence the minus.
        var cells = picture.Children.Select(child => new Vector2(child.Column, -child.Row) * Cell).ToList();
        var bounds = Area.Around(cells);
        // The bounds reach only from cell centre to cell centre, so one cell is added besides the
        // margin: three columns give 310 + 305 = 615.
        var node = Make.Box(Screen.Board, "picture", bounds.Size + new Vector2(Cell + Margin));
        node.Zoom = Screen.FillScale(node.Size, picture.Level.Scale * MostGrowth);
        foreach (var (child, at) in picture.Children.Zip(cells))
        {
            var thing = Make.Picture(
                node,
                Art(MelonPicture.LookOf(child)),
                child.Name,
                new Vector2(FruitSize),
                at - bounds.Centre
            );
            // Depends on the cell alone, so a question looks the same each time: column 2, row 1
            // gives (13 % 5 - 2) * 4 = 4 degrees.
            thing.Node.Angle = Tilt(child);
        }
        return node;
    }

    /// <summary>A few degrees, so that they look laid down by hand.</summary>
    private static float Tilt(MelonChild child) => ((child.Column * 3 + child.Row * 7) % 5 - 2) * 4;

    /// <summary>
    /// Makes a list at once, because StrikeOut adds nodes to the same picture while the pairs are
    /// gone through.
    /// </summary>
    private List<Image> Named(string name) =>
        [.. questionObject!.Children.Where(child => child.Name == name).Select(child => child.Get<Image>()!)];

    private void StrikeOut(Image watermelon, Image melon, Colour colour)
    {
        var (from, to) = (watermelon.Node.Anchored, melon.Node.Anchored);
        var way = to - from;
        // As long as the gap and laid over its midpoint, then turned: fruits 155 apart both across
        // and up get a line of about 219 at 45 degrees.
        var line = Make.Box(questionObject!, "strikeout", new Vector2(way.Length(), LineWidth), (from + to) / 2);
        line.Add(new Fill { Colour = colour });
        // Behind the fruit, so that it never seems to strike a melon that is left over.
        line.MoveFirst();
        line.Angle = way.Degrees();
        line.ScaleXTo(1, 0.2f).From(0);
        Cross(watermelon, "strikeoutPlaneWmelon", colour);
        Cross(melon, "strikeoutPlaneMelon", colour);
    }

    private void Cross(Image fruit, string name, Colour colour)
    {
        fruit.Alpha = StruckAlpha;
        // A sibling of the fruit and not its child, so it doesn't take on the fruit's tilt.
        Make.Picture(questionObject!, Art("cross_tint"), name, fruit.Node.Size, fruit.Node.Anchored).Colour = colour.WithAlpha(
            StruckAlpha
        );
    }
}
