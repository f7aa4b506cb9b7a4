using Brelvox.Engine.Storage;
using Brelvox.Questions;
using Brelvox.Questions.Play;
using Games.Kit;

const string Help = """
    ./questions make QTYPE|LevelTable    writes a game's questions.json, or the table that leads from score to difficulty
    ./questions check [QTYPE]            says what is wrong with one game's questions, or with all games'
    ./questions solve QTYPE FILE         prints each question's name, the moves of a shortest solution and their number
    ./questions play QTYPE               plays a game without a window, with the solver's moves and with random taps
    ./questions preview [QTYPE]          runs one game's preview over a paused play, or all games'
    """;

switch (args)
{
    case ["make", "LevelTable"]:
        File.WriteAllText(Project.LevelTable, LevelTable.Write());
        return 0;
    case ["make", var qtype] when Maker.All.TryGetValue(qtype, out var maker):
        var made = maker.Make();
        RecipeFile.SplitOff(made, Path.GetDirectoryName(Project.QuestionsOf(maker.Rules))!);
        File.WriteAllText(Project.QuestionsOf(maker.Rules), QuestionFile.Write(qtype, maker.Seconds, made));
        Console.WriteLine($"{qtype}: {made.Count} questions");
        return Checker.Report(maker.Rules);
    case ["check"]:
        return GameRules.All.Values.Sum(Checker.Report) == 0 ? 0 : 1;
    case ["check", var qtype] when GameRules.All.TryGetValue(qtype, out var rules):
        return Checker.Report(rules);
    case ["solve", var qtype, var file] when GameRules.All.TryGetValue(qtype, out var rules):
        return Solve(rules, file);
    case ["play", var qtype]:
        Log.ConsoleLevel = LogLevel.Off;
        var faults = new GameTest(qtype).Run();
        foreach (var fault in faults)
            Console.WriteLine($"{qtype}: {fault}");
        if (faults.Count == 0)
            Console.WriteLine($"{qtype}: plays well");
        return faults.Count == 0 ? 0 : 1;
    case ["preview"]:
        return GameRules.All.Keys.Sum(PreviewTest.Report) == 0 ? 0 : 1;
    case ["preview", var qtype] when GameRules.All.ContainsKey(qtype):
        return PreviewTest.Report(qtype) == 0 ? 0 : 1;
    case ["make" or "check" or "solve" or "preview", var qtype, ..]:
        return Fail($"There is no game \"{qtype}\" here. There are: {string.Join(", ", GameRules.All.Keys)}.");
    default:
        return Fail(Help);
}

static int Solve(GameRules rules, string file)
{
    if (!File.Exists(file))
        return Fail($"There is no file {file}.");
    if (Json.TryParseMap(File.ReadAllText(file)) is not { } content)
        return Fail($"{file} holds no JSON object.");
    foreach (var question in content.Maps("questions"))
    {
        var moves = Attempt(rules, question);
        Console.WriteLine(
            $"{question.Text("name")} {(moves == null ? "none" : $"{moves.Count} {string.Join(' ', moves)}")}".TrimEnd()
        );
    }
    return 0;
}

static IReadOnlyList<string>? Attempt(GameRules rules, JsonMap question)
{
    try
    {
        return rules.Solve(question)?.Moves;
    }
    catch (FormatException fault)
    {
        Console.Error.WriteLine($"{question.Text("name")}: {fault.Message}");
        return null;
    }
}

static int Fail(string why)
{
    Console.Error.WriteLine(why);
    return 2;
}
