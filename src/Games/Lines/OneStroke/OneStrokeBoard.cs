using Games.SuperOneStroke;

namespace Games.OneStroke;

/// <summary>One wire from the battery over every bulb, on a square whose cells come as one list.</summary>
public sealed class OneStrokeBoard(JsonMap question) : SuperOneStrokeBoard(ApplyMap(question.Ints("map"), question.Int("size")))
{
    /// <exception cref="FormatException">The map cannot be read.</exception>
    private static CellCodes ApplyMap(List<int> mapdata, int size)
    {
        if (size is < 3 or > 5 || mapdata.Count != size * size)
            throw new FormatException("The map must be a square of \"size\" 3, 4 or 5.");
        var codes = new CellCodes([.. mapdata.Select(code => $"{code}").Chunk(size)]);
        codes.Last("battery", code => code == Start);
        return codes;
    }
}
