namespace DataController;

/// <summary>The table that leads from score to difficulty: for each level the least score, in one column for each kind of play.</summary>
internal static class LevelTable
{
    public const string Name = "LevelTable",
        Member = "question_levels";

    /// <summary>The table that comes with the game.</summary>
    public static JsonMap Read(string member = Member) =>
        BuiltInJson.Read(Name)?.Map(member) ?? throw new InvalidOperationException($"The level table has no \"{member}\".");

    /// <returns>Entry i is the least score of level i + 1.</returns>
    public static int[] Scores(JsonMap levels, Stage stage)
    {
        var column = Column(stage);
        return [.. Enumerable.Range(1, levels.Count).Select(level => levels.Ints($"{level}")[column])];
    }

    private static int Column(Stage stage) =>
        stage switch
        {
            Stage.normal or Stage.ex_normal => 1,
            Stage.hard or Stage.ex_hard => 2,
            Stage.veryhard or Stage.ex_veryhard => 3,
            Stage.challengex or Stage.challengey or Stage.challengez => 4,
            Stage.monthly1 => 5,
            Stage.monthly2 => 6,
            Stage.monthly3 => 7,
            _ => 0,
        };
}
