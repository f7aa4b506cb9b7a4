/*
 * Holds the state of one question: the tower heights and what each button adds to them. The
 * constructor checks the question and throws on bad input, so later calls can rely on tower
 * numbers that exist. Apply works out the heights after a press, and the controller and the rules
 * read the effect of a button through Added and Touches.
 */
namespace Games.HeightAdjustment;

/// <summary>What a button does to one tower.</summary>
/// <param name="Tower">Counted from 0.</param>
public readonly record struct ButtonPart(int Tower, int AddedSize);

/// <summary>Towers that grow by buttons. One that grows past the target loses as many blocks as the target is high. A move is a button's number.</summary>
public sealed class HeightAdjustmentBoard : Board<int>
{
    public const int MostTowers = 5;

    private const int MostBlocks = 30;

    private bool isPressed;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public HeightAdjustmentBoard(JsonMap question)
    {
        AnswerHeight = question.Int("answerHeight");
        if (AnswerHeight is < 1 or > MostBlocks)
            throw new FormatException($"\"answerHeight\" must be a number from 1 to {MostBlocks}.");
        Heights = [.. (question.Texts("blocks").LastOrDefault() ?? "").Split(',').Select(Blocks)];
        if (Heights.Count > MostTowers)
            throw new FormatException($"There are colours for {MostTowers} towers only.");
        // Has to follow Heights, because Part checks each tower number against Heights.Count.
        Buttons = [.. question.Texts("buttons").Select(button => button.Split(',').Select(Part).ToArray())];
        if (Buttons.Count == 0)
            throw new FormatException("The question has no \"buttons\".");
    }

    public int AnswerHeight { get; }
    public IReadOnlyList<int> Heights { get; private set; }
    public IReadOnlyList<ButtonPart[]> Buttons { get; }

    /// <summary>Towers that are right from the start clear nothing by themselves.</summary>
    public override bool IsSolved => isPressed && Heights.All(height => height == AnswerHeight);

    /// <summary>
    /// IsSolved is part of the key because equal heights can be unsolved before the first press and
    /// solved after it.
    /// </summary>
    public override string Key => $"{string.Join(',', Heights)} {IsSolved}";

    /// <summary>
    /// Parts that name the same tower add up: 1x2 and 1x3 on one button give tower 0 five blocks.
    /// </summary>
    public int Added(int button, int tower) => Buttons[button].Where(part => part.Tower == tower).Sum(part => part.AddedSize);

    public bool Touches(int button, int tower) => Buttons[button].Any(part => part.Tower == tower);

    public override IEnumerable<int> Moves() => Enumerable.Range(0, Buttons.Count);

    public override bool Apply(int move)
    {
        // Only touched towers can be cut. With a target of 5, a tower of 4 that gets 3 becomes 7
        // and ends at 2.
        Heights = [.. Heights.Select((height, tower) => Touches(move, tower) ? Cut(height + Added(move, tower)) : height)];
        isPressed = true;
        return true;
    }

    /// <summary>
    /// A shallow copy will do, because Apply replaces the list of heights and does not change it in
    /// place.
    /// </summary>
    public override Board<int> Copy() => (HeightAdjustmentBoard)MemberwiseClone();

    private static int Blocks(string text) =>
        int.TryParse(text, out var count) && count is >= 0 and <= MostBlocks
            ? count
            : throw new FormatException($"\"{text}\" is no number of blocks from 0 to {MostBlocks}.");

    /// <summary>
    /// Cuts once at most, and leaves a tower exactly at the target alone.
    /// </summary>
    private int Cut(int height) => height > AnswerHeight ? height - AnswerHeight : height;

    /// <summary>
    /// The text counts towers from 1 and the board from 0, so 2x3 becomes tower 1 with 3 blocks.
    /// </summary>
    private ButtonPart Part(string text) =>
        text.Split('x') is [var tower, var added] && int.TryParse(tower, out var number) && number >= 1 && number <= Heights.Count
            ? new(number - 1, Blocks(added))
            : throw new FormatException($"\"{text}\" must name a tower and its new blocks, as in 1x2.");
}
