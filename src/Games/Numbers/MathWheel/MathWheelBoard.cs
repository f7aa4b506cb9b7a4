namespace Games.MathWheel;

/// <summary>One wheel by one wedge, or the launch.</summary>
/// <param name="Step">1 clockwise, -1 against the clock.</param>
public readonly record struct WheelMove(int Wheel, int Step)
{
    public static readonly WheelMove Launch = default;

    public override string ToString() => this == Launch ? "launch" : $"{Wheel}{(Step > 0 ? '+' : '-')}";

    public static WheelMove Parse(string text) => text == $"{Launch}" ? Launch : new(text[0] - '0', text[1] == '+' ? 1 : -1);
}

/// <summary>Stars on their rays around wheels of numbers. Angles are in degrees from the top, against the clock.</summary>
public sealed class MathWheelBoard : Board<WheelMove>
{
    private const int MostStars = 5,
        MostWheels = 3,
        MostWedges = 6,
        LargestNumber = 99;

    private bool isSaved;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public MathWheelBoard(JsonMap question)
    {
        AllStarValue = Numbers(question.Texts("star"), "star", MostStars);
        AllWheelValue = [.. CellCodes.RowLists(question, "wheel").Select(wheel => Numbers(wheel, "wheel", MostWedges))];
        if (AllWheelValue.Count is < 1 or > MostWheels)
            throw new FormatException($"\"wheel\" must hold 1 to {MostWheels} wheels.");
        Rotations = new int[AllWheelValue.Count];
    }

    public IReadOnlyList<int> AllStarValue { get; }

    /// <summary>The outermost first, each with its wedges clockwise.</summary>
    public IReadOnlyList<int[]> AllWheelValue { get; }

    /// <summary>By how many wedges each wheel is turned clockwise.</summary>
    public IReadOnlyList<int> Rotations { get; private set; }

    /// <summary>No star would hit the Earth.</summary>
    public bool IsSafe => Enumerable.Range(0, AllStarValue.Count).All(star => Total(star) < 1);

    public override bool IsSolved => isSaved;

    public override string Key => $"{string.Concat(Rotations)} {isSaved}";

    public float StarAngle(int star) => (AllStarValue.Count <= 2 ? -90 : 0) - star * 360f / AllStarValue.Count;

    /// <summary>The middle of a wedge on a wheel that is not turned.</summary>
    public float WedgeAngle(int wheel, int wedge) =>
        (AllWheelValue[wheel].Length <= 2 ? -90 : 0) - wedge * 360f / AllWheelValue[wheel].Length;

    /// <returns>The wedge on the star's ray; null on a wheel whose wedges don't suit the number of stars.</returns>
    public int? StarPathPos(int star, int wheel)
    {
        var count = AllWheelValue[wheel].Length;
        if (count != AllStarValue.Count && count != 2 * AllStarValue.Count)
            return null;
        var unturned = (int)MathF.Round((WedgeAngle(wheel, 0) - StarAngle(star)) * count / 360);
        return (unturned - Rotations[wheel] + count) % count;
    }

    public int StarPathValue(int star, int wheel) => StarPathPos(star, wheel) is { } wedge ? AllWheelValue[wheel][wedge] : 0;

    /// <summary>What is left of a star behind the last wheel. It may fall below 0 on the way and climb back.</summary>
    public int Total(int star) =>
        AllStarValue[star] + Enumerable.Range(0, AllWheelValue.Count).Sum(wheel => StarPathValue(star, wheel));

    public void UpdateStarPath(int wheel, int rotationIndex) =>
        Rotations = [.. Rotations.Select((old, i) => i == wheel ? rotationIndex : old)];

    public override IEnumerable<WheelMove> Moves() =>
        Enumerable
            .Range(0, AllWheelValue.Count)
            .SelectMany(wheel => new WheelMove[] { new(wheel, 1), new(wheel, -1) })
            .Prepend(WheelMove.Launch);

    public override bool Apply(WheelMove move)
    {
        if (move == WheelMove.Launch)
            return isSaved = IsSafe;
        var count = AllWheelValue[move.Wheel].Length;
        UpdateStarPath(move.Wheel, (Rotations[move.Wheel] + move.Step + count) % count);
        return true;
    }

    public override Board<WheelMove> Copy() => (MathWheelBoard)MemberwiseClone();

    private static int[] Numbers(List<string> texts, string key, int most)
    {
        if (texts.Count < 1 || texts.Count > most)
            throw new FormatException($"A list in \"{key}\" must hold 1 to {most} numbers.");
        return
        [
            .. texts.Select(text =>
                int.TryParse(text, out var number) && number is >= -LargestNumber and <= LargestNumber
                    ? number
                    : throw new FormatException($"\"{key}\" holds \"{text}\", which is no whole number of up to two digits.")
            ),
        ];
    }
}
