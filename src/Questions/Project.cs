/*
 * Finds the project's root folder by climbing from where the program runs, and derives the paths
 * of questions and tables from it. Root is looked up once, when the class is first used.
 */
using Games.Kit;

namespace Brelvox.Questions;

/// <summary>Where the files of this project lie.</summary>
public static class Project
{
    public static string Root { get; } = FindRoot();

    public static string LevelTable => Path.Combine(Root, "src/App/Session/data/LevelTable.json");

    /// <summary>A game's questions lie beside its rules.</summary>
    public static string QuestionsOf(GameRules rules)
    {
        // The file must bear the name of the rules class. Single throws when there is no such file
        // under src/Games, or more than one.
        var source = Directory
            .EnumerateFiles(Path.Combine(Root, "src/Games"), rules.GetType().Name + ".cs", SearchOption.AllDirectories)
            .Single();
        return Path.Combine(Path.GetDirectoryName(source)!, "questions.json");
    }

    public static string FolderOf(GameRules rules) => Path.GetDirectoryName(QuestionsOf(rules))!;

    /// <summary>Makers and checks leave most of the machine to other work.</summary>
    public static ParallelQuery<T> SideBySide<T>(this IEnumerable<T> work) =>
        work.AsParallel().AsOrdered().WithDegreeOfParallelism(Math.Max(1, Environment.ProcessorCount / 4));

    private static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        // At the top of the drive GetDirectoryName gives null, which ends the climb with the
        // exception.
        while (!File.Exists(Path.Combine(folder, "Brelvox.slnx")))
            folder =
                Path.GetDirectoryName(folder)
                ?? throw new DirectoryNotFoundException("This tool works inside the project's folder only.");
        return folder;
    }
}
