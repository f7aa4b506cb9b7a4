/*
 * Runs one command on a game's question file, or on the files of all games, and turns the outcome
 * into the exit code. The switch picks the command and looks the Qtype up in GameRules.All or
 * Maker.All; the local functions below do the longer work. The question file is what ties the
 * commands together: make writes it, measure adds the stages to it, and solve only reads it.
 * Complaints go through Fail, which prints to the error stream and gives 2.
 */
using Brelvox.Engine.Storage;
using Brelvox.Questions;
using Brelvox.Questions.Play;
using Brelvox.Server;
using Games.Kit;

const string Help = """
    ./questions make QTYPE|LevelTable    writes a game's questions.json, or the table that leads from score to difficulty
    ./questions measure [QTYPE]          plays a few questions and writes each stage's seconds and points; the questions stay
    ./questions check [QTYPE]            says what is wrong with one game's questions, or with all games'
    ./questions solve QTYPE [FILE]       prints each question's name, the moves of a shortest solution and their number
    ./questions play QTYPE               plays a game without a window, with the solver's moves and with random taps
    ./questions guess [QTYPE [STAGE]]    how often a child who presses anything wins three stars: a tenth of the plays at most
    ./questions preview [QTYPE]          runs one game's preview over a paused play, or all games'
    """;

// Order matters: the guarded cases come before the one that reports an unknown Qtype. LevelTable
// is no game, so below that case it would be turned away as one.
switch (args)
{
    case ["make", "LevelTable"]:
        File.WriteAllText(Project.LevelTable, LevelTable.Write());
        return 0;
    case ["make", var qtype] when Maker.All.TryGetValue(qtype, out var maker):
        return WriteQuestions(maker);
    case ["make", var qtype] when GameRules.All.ContainsKey(qtype):
        return Fail($"{qtype} has no maker: write one in src/Questions, beside the other games' of its family.");
    case ["measure"]:
        // Sum goes through every game even after one has failed, and whatever the codes add up to
        // becomes a plain 1.
        return GameRules.All.Values.Sum(Measure) == 0 ? 0 : 1;
    case ["measure", var qtype] when GameRules.All.TryGetValue(qtype, out var rules):
        return Measure(rules);
    case ["check"]:
        return GameRules.All.Values.Sum(Checker.Report) == 0 ? 0 : 1;
    case ["check", var qtype] when GameRules.All.TryGetValue(qtype, out var rules):
        return Checker.Report(rules);
    // The slice takes what follows the Qtype: nothing means the game's own file, one argument is a
    // path, and two or more fall through to the help.
    case ["solve", var qtype, .. var file] when file.Length < 2 && GameRules.All.TryGetValue(qtype, out var rules):
        return Solve(rules, file is [var path] ? path : Project.QuestionsOf(rules));
    case ["play", var qtype]:
        Log.ConsoleLevel = LogLevel.Off;
        var faults = new GameTest(qtype).Run();
        foreach (var fault in faults)
            Console.WriteLine($"{qtype}: {fault}");
        if (faults.Count == 0)
            Console.WriteLine($"{qtype}: plays well");
        return faults.Count == 0 ? 0 : 1;
    case ["guess"]:
        return GameRules.All.Values.Sum(rules => Guess(rules, null)) == 0 ? 0 : 1;
    case ["guess", var qtype] when GameRules.All.TryGetValue(qtype, out var rules):
        return Guess(rules, null);
    case ["guess", var qtype, var stage] when GameRules.All.TryGetValue(qtype, out var rules):
        // The first stage can't be asked for, as Stars.Judge does not hold lucky guesses against
        // it either.
        var stages = ServerRules.Stages.Skip(1).Select(rule => rule.Name).ToList();
        return stages.Contains(stage) ? Guess(rules, stage) : Fail($"A stage is one of {string.Join(", ", stages)}.");
    case ["preview"]:
        return GameRules.All.Keys.Sum(PreviewTest.Report) == 0 ? 0 : 1;
    case ["preview", var qtype] when GameRules.All.ContainsKey(qtype):
        return PreviewTest.Report(qtype) == 0 ? 0 : 1;
    // Reached with a known command whose Qtype is not in the table; a known Qtype with too many
    // arguments goes on to the help.
    case ["make" or "measure" or "check" or "solve" or "guess" or "preview", var qtype, ..]
        when !GameRules.All.ContainsKey(qtype):
        return Fail($"No rules class has the Qtype \"{qtype}\". There are: {string.Join(", ", GameRules.All.Keys)}.");
    case ["--help" or "-h"]:
        Console.WriteLine(Help);
        return 0;
    default:
        return Fail(Help);
}

// Makes, writes, measures and checks, in that order: Stars reads the questions back from the file,
// so they must be written before Measure. The exit code is the check's alone.
static int WriteQuestions(Maker maker)
{
    var rules = maker.Rules;
    List<JsonMap> made;
    try
    {
        made = maker.Make();
    }
    catch (InvalidOperationException tooFew) when (tooFew.Message.StartsWith(rules.Qtype))
    {
        // Only a message that begins with the Qtype is told as a plain failure; any other
        // InvalidOperationException passes the filter by and ends the program with its stack
        // trace.
        return Fail(tooFew.Message);
    }
    RecipeFile.SplitOff(made, Project.FolderOf(rules));
    QuestionFile.Write(Project.QuestionsOf(rules), rules.Qtype, made);
    Console.WriteLine($"{rules.Qtype}: {made.Count} questions");
    Measure(rules);
    return Checker.Report(rules);
}

static int Measure(GameRules rules)
{
    if (!File.Exists(Project.QuestionsOf(rules)))
        return Fail($"{rules.Qtype} has no questions.json yet: ./questions make {rules.Qtype}");
    Log.ConsoleLevel = LogLevel.Off;
    // Trouble does not mean the file is untouched: if it had no stages yet, Stars has written some
    // with the usual seconds.
    if (new Stars(rules).Measure() is { } trouble)
        return Fail(
            $"{rules.Qtype} can't be played yet, so its points are not measured: {trouble}. Once it can: ./questions measure {rules.Qtype}"
        );
    // Read back from the file, so the points printed are those that were stored.
    var stages = QuestionFile.ReadStages(Project.QuestionsOf(rules)).Values.OfType<JsonMap>();
    Console.WriteLine(
        $"{rules.Qtype}: a right answer brings {string.Join(", ", stages.Select(stage => stage.Int("add_point")))}"
    );
    return 0;
}

// Catching the exception here lets a run over all games go on to the next one when a game gets
// stuck.
static int Guess(GameRules rules, string? stage)
{
    Log.ConsoleLevel = LogLevel.Off;
    try
    {
        return new Luck(rules).Report(stage);
    }
    catch (UnplayableException stuck)
    {
        return Fail($"{rules.Qtype} can't be played: {stuck.Message}.");
    }
}

// Prints a line for each question: the name, the number of moves, then the moves. Two moves Up and
// Left for a question named 7 give "7 2 Up Left"; an empty list gives "7 0", with the trailing
// space trimmed. Questions without a solution print "none" and leave the exit code at 0.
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

// Null stands for two things, a solver that returns nothing and a question it can't read. The
// second also leaves a message on the error stream, and the remaining questions are still solved.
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
