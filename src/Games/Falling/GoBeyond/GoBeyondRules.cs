namespace Games.GoBeyond;

public sealed class GoBeyondRules : BoardRules<int>
{
    public override string Qtype => "gobeyond";

    public override Board<int> Read(JsonMap question) => new GoBeyondBoard(question);

    /// <summary>The groups' numbers do not matter.</summary>
    public override string Form(JsonMap question)
    {
        var rows = question.Texts("board").ConvertAll(row => row.Split(','));
        var heap = Forms.Of(
            rows,
            pose => pose,
            pose => pose.ConvertAll(row => Enumerable.Reverse(row).ToArray()),
            Write,
            Symmetry.Mirror
        );
        return $"{heap} {question.Int("count")}";
    }

    private static string Write(List<string[]> rows)
    {
        var groups = rows.SelectMany(row => row).Prepend("0").Distinct().ToList();
        return string.Join('/', rows.Select(row => string.Join(',', row.Select(group => groups.IndexOf(group)))));
    }
}
