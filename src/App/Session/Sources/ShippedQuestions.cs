namespace DataController;

/// <summary>The content of a play without a server, made from the question files in the games' folders.</summary>
public static class ShippedQuestions
{
    private const int GamesOfAMix = 3;

    /// <summary>A row of a mix. There are no bonus questions, so the last two only fill their places.</summary>
    private static readonly string[] MixPoints = ["add_point", "hint_point", "remove_point", "add_point", "hint_point"];

    /// <param name="firstQuestion">The name of a question that is wanted even if the stage would not ask it.</param>
    /// <returns>Null when there is no such game, or its file is missing or damaged.</returns>
    public static JsonMap? Of(string qtype, Stage stage, string firstQuestion = "")
    {
        var content =
            Const.Qtypes.IsMixGame(qtype) ? Mix(stage)
            : Read(qtype) is { } file ? OnStage(file, stage, firstQuestion)
            : null;
        content?.TryAdd("bgm", AudioName.PLAY_BGMS[Chance.Below(AudioName.PLAY_BGMS.Length)]);
        return content;
    }

    public static JsonMap? ForPreview(string qtype) =>
        Read(qtype)
            ?.Maps("questions")
            .FirstOrDefault(question => question.Int("sortingnum") >= KnownGame.Find(qtype)!.PreviewNumber);

    /// <summary>The name of the question that stands so far into a game's file; empty when it has none.</summary>
    public static string NameAt(string qtype, int percent) =>
        Read(qtype)?.Maps("questions").ToList() is [_, ..] all ? all[(all.Count - 1) * percent / 100].Text("name") : "";

    public static bool IsJunior(string qtype) => Read(qtype)?.Map("stages")?.ContainsKey(nameof(Stage.junior)) == true;

    private static JsonMap? Read(string qtype)
    {
        var file = KnownGame.Find(qtype) is { } game ? Path.Combine(Content.Root, game.Folder, "questions.json") : "";
        return File.Exists(file) ? Brelvox.Engine.Storage.Json.TryParseMap(File.ReadAllText(file)) : null;
    }

    /// <summary>The stage's points and its range of questions. A kind of play that the file doesn't name has all questions, and the points of its first stage.</summary>
    private static JsonMap OnStage(JsonMap file, Stage stage, string firstQuestion)
    {
        var stages = file.Map("stages") ?? [];
        var own = stages.Map($"{(stage.IsExtra() ? stage - Stage.ex_easy + Stage.easy : stage)}");
        foreach (var (key, value) in own ?? stages.Values.OfType<JsonMap>().FirstOrDefault() ?? [])
            file[key] = value;
        if (own is null)
            return file;
        bool IsInRange(JsonMap question) =>
            question.Int("sortingnum") >= own.Int("from") && question.Int("sortingnum") <= own.Int("to");
        var all = file.Maps("questions").ToList();
        if (all.Exists(IsInRange))
            file["questions"] = all.Where(question => IsInRange(question) || question.Text("name") == firstQuestion)
                .ToList<object?>();
        return file;
    }

    /// <summary>Other games each time.</summary>
    private static JsonMap Mix(Stage stage)
    {
        var games = KnownGame
            .Qtypes.Where(qtype => !Const.Qtypes.IsMixGame(qtype))
            .OrderBy(_ => Chance.Share())
            .Select(qtype => PartOfMix(qtype, stage))
            .OfType<object?>()
            .Take(GamesOfAMix);
        return new JsonMap { ["questions"] = games.ToList() };
    }

    /// <returns>Null for a game without the usual stages (a junior game, or one for two players), and for one that only the launcher knows.</returns>
    public static JsonMap? PartOfMix(string qtype, Stage stage)
    {
        if (KnownGame.Find(qtype) is not { IsForLauncher: false })
            return null;
        if (Read(qtype) is not { } file || file.Map("stages")?.ContainsKey(nameof(Stage.easy)) != true)
            return null;
        var game = OnStage(file, stage, "");
        return new JsonMap
        {
            ["sortingnum"] = 1L,
            ["q_type"] = qtype,
            ["points"] = MixPoints.Select(key => (object?)game.Long(key)).ToList(),
            ["questions"] = game.List("questions"),
        };
    }
}
