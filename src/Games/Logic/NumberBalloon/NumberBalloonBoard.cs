using Games.Archery;

namespace Games.NumberBalloon;

/// <summary>Every free cell takes an arrow. Each bad balloon must be passed as often as its number says, and no good one at all.</summary>
public sealed class NumberBalloonBoard(JsonMap question)
    : ArcheryBoard(Array.ConvertAll(ToStringFromJson(question.Texts("board")), SpotOf), arrows: null, smallestSide: 2)
{
    public override IReadOnlyList<Piece> Aims => Pieces.EightArrows;

    /// <summary>An entry is one cell or a whole row.</summary>
    public static string[] ToStringFromJson(IEnumerable<string> boardList) => string.Join(',', boardList).TrimEnd(',').Split(',');

    public override Found<Placing> Explore(int limit) => new TallySearch(this, limit).Run();

    private static Spot SpotOf(string code) =>
        code switch
        {
            "0" => new(Ground.Blocked),
            "A" => new(Ground.GoodBalloon),
            "P" => new(Ground.Free),
            _ when int.TryParse(code, out var hp) && hp > 0 => new(Ground.Balloon, hp),
            _ => throw new FormatException($"\"{code}\" is no cell."),
        };
}
