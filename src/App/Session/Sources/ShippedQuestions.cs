namespace DataController;

/// <summary>The content of a play without a server, made from the question files in the games' folders.</summary>
internal static class ShippedQuestions
{
    private const int GamesOfAMix = 3;

    private static readonly long[] MixPoints = [10, 5, 0, 10, 5];

    /// <returns>Null when there is no such game, or its file is missing or damaged.</returns>
    public static JsonMap? Of(string qtype)
    {
        var content = Const.Qtypes.IsMixGame(qtype) ? Mix() : Read(qtype);
        content?.TryAdd("bgm", AudioName.BGM_2D_PROBLEM);
        return content;
    }

    private static JsonMap? Read(string qtype)
    {
        var file = GameTemplate.Find(qtype) is { } game ? Path.Combine(Content.Root, game.Folder, "questions.json") : "";
        return File.Exists(file) ? Json.TryParseMap(File.ReadAllText(file)) : null;
    }

    /// <summary>Other games each time.</summary>
    private static JsonMap Mix()
    {
        var games = GameTemplate
            .Qtypes.Where(qtype =>
                !Const.Qtypes.IsMixGame(qtype) && qtype is not (Const.Qtypes.COINMAZEBATTLE or Const.Qtypes.BLACKWHITETICTACTOE)
            )
            .OrderBy(_ => Chance.Share())
            .Select(PartOfMix)
            .OfType<object?>()
            .Take(GamesOfAMix);
        return new JsonMap { ["questions"] = games.ToList() };
    }

    private static JsonMap? PartOfMix(string qtype) =>
        Read(qtype) is not { } game
            ? null
            : new JsonMap
            {
                ["sortingnum"] = 1L,
                ["q_type"] = qtype,
                ["points"] = MixPoints.Cast<object?>().ToList(),
                ["questions"] = game.List("questions"),
            };
}
