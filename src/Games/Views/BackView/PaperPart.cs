namespace Games.BackView;

/// <summary>One cut-out of a paper figure. The figure fits a square of <see cref="PaperFigure.Span"/> around the origin.</summary>
/// <param name="Shape">The name of its picture.</param>
/// <param name="Colour">Its place in <see cref="Colours"/>.</param>
/// <param name="IsFlipped">It looks to the left instead of to the right.</param>
public sealed record PaperPart(string Shape, int Colour, Vector2 At, float Size, bool IsFlipped)
{
    private const int MaskSide = 48;

    /// <summary>These look the same in a mirror.</summary>
    public static readonly string[] EvenShapes = ["ball", "box", "tent", "star", "heart", "flower"];

    public static readonly string[] FacingShapes = ["fish", "bird", "moon", "car", "boot", "whale"];

    /// <summary>They differ in brightness too.</summary>
    public static readonly Colour[] Colours =
    [
        .. new[] { "#ff5f6d", "#ffdf4d", "#3f9bff", "#62d96b", "#b883ff", "#fff6ea" }.Select(Brelvox.Engine.Drawing.Colour.Hex),
    ];

    private static readonly Lazy<Dictionary<string, bool[]>> Masks = new(() =>
        EvenShapes.Concat(FacingShapes).ToDictionary(shape => shape, MaskOf)
    );

    public Picture Picture => PictureOf(Shape);

    public bool Faces => FacingShapes.Contains(Shape);

    public PaperPart Mirrored => Flipped with { At = At with { X = -At.X } };

    public PaperPart Flipped => this with { IsFlipped = Faces && !IsFlipped };

    /// <summary>From shape, colour, x, y, size and facing (1 or -1), with blanks between them; measures are in tenths.</summary>
    /// <exception cref="FormatException">It is no such text.</exception>
    public static PaperPart Parse(string text)
    {
        var words = text.Split(' ');
        var numbers = Array.ConvertAll(words[1..], int.Parse);
        if (numbers is not [>= 0 and var colour, var x, var y, > 0 and var size, var facing] || colour >= Colours.Length)
            throw new FormatException($"\"{text}\" is no part.");
        if (!EvenShapes.Concat(FacingShapes).Contains(words[0]))
            throw new FormatException($"There is no shape \"{words[0]}\".");
        return new PaperPart(words[0], colour, new Vector2(x, y) / 10, size / 10f, facing < 0);
    }

    public override string ToString() =>
        FormattableString.Invariant($"{Shape} {Colour} {Tenths(At.X)} {Tenths(At.Y)} {Tenths(Size)} {(IsFlipped ? -1 : 1)}");

    public bool Covers(Vector2 point)
    {
        var place = ((point - At) / Size * new Vector2(IsFlipped ? -1 : 1, 1) + new Vector2(0.5f)) * MaskSide;
        return place is { X: >= 0 and < MaskSide, Y: >= 0 and < MaskSide }
            && Masks.Value[Shape][(int)place.Y * MaskSide + (int)place.X];
    }

    private static int Tenths(float measure) => (int)MathF.Round(measure * 10);

    private static Picture PictureOf(string shape) => Pictures.Get($"{GameFolders.Of(typeof(PaperPart))}/art/part_{shape}");

    private static bool[] MaskOf(string shape)
    {
        var picture = PictureOf(shape);
        return
        [
            .. from y in Enumerable.Range(0, MaskSide)
            from x in Enumerable.Range(0, MaskSide)
            select picture.Covers(new Vector2(x + 0.5f, y + 0.5f) / MaskSide),
        ];
    }
}
