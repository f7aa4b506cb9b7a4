using System.Collections.Concurrent;
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Tools;
using Core;
using Games.Kit;

namespace Brelvox.Desktop;

/// <summary>Lets a monkey loose, and prints each fault that it meets with the actions that led there; at the end, where it has been.</summary>
/// <param name="photograph">Keeps a picture of the window, and tells its file.</param>
public sealed class MonkeyRun(Monkey monkey, TextWriter report, Func<string> photograph)
{
    private const int ActionsTold = 16,
        SecondsTold = 2;

    /// <summary>What the log rightly says of the nonsense that a monkey types.</summary>
    private static readonly string[] Deserved =
    [
        "No installed font has the letter U+1F",
        "HttpRequestError: ",
        "unknown account or wrong password",
        " is too long",
        // In the developers' launcher anyone can ask for a tower that there isn't.
        "the tower is not open yet",
        "The server gave no questions",
        "No address for error reports",
    ];

    /// <summary>What it says of replies that the monkey has spoiled.</summary>
    private static readonly string[] Spoiled =
    [
        "- Body: HTTP/1.1 ",
        "- Body:  - Timeout: True",
        "- Body: Request timeout",
        "Could not load Serif model",
        "OLS ERR: ",
    ];

    private readonly string[] expected = monkey.Troubles.Length > 0 ? [.. Deserved, .. Spoiled] : Deserved;

    private readonly Queue<string> lastActions = new();
    private readonly ConcurrentQueue<string> complaints = new();
    private readonly HashSet<string> faults = [];
    private readonly SortedDictionary<string, int> actionsIn = [];
    private readonly SortedSet<string> games = [];

    private static string KindOfPlay =>
        Scenes.Current != SceneName.SCENE_GAME ? ""
        : GameLoader.IsMonthly() || GameLoader.IsWorldCup() ? ":contest"
        : GameLoader.IsVazirorerez() ? ":weekly"
        : "";

    /// <returns>Null, or how many faults there were.</returns>
    public string? Run(int actions, Func<bool> isClosing)
    {
        var watch = new DeadScreenWatch();
        var isDead = false;
        Log.Written += Hear;
        for (var action = 1; action <= actions && !isDead && !isClosing(); action++)
        {
            var scene = Scenes.Current + KindOfPlay;
            actionsIn[scene] = actionsIn.GetValueOrDefault(scene) + 1;
            if (SolvingFinger.Game is { } game)
                games.Add(game.Node.Name);
            var deed = $"{action, 8} {GameTime.Real, 9:0.00} {scene}: {monkey.Act(watch.ActionsHere)}";
            // What killed a screen was done before the long row of taps that reached nothing.
            if (watch.SecondsBlocked < SecondsTold)
                lastActions.Enqueue(deed);
            if (lastActions.Count > ActionsTold)
                lastActions.Dequeue();
            World.Current.StayOpen();

            while (complaints.TryDequeue(out var complaint))
                Tell(complaint);
            if (watch.Look() is { } why)
                isDead = Tell($"dead screen in {Scenes.Current}: {why}; within reach: {string.Join(", ", OnScreen.Touchable())}");
        }
        Log.Written -= Hear;
        foreach (var (scene, count) in actionsIn)
            report.WriteLine($"actions {count} {scene}");
        report.WriteLine($"games {string.Join(' ', games)}");
        return faults.Count == 0 ? null : $"the monkey met {faults.Count} faults";
    }

    /// <summary>The server logs on its own threads, and knows no levels.</summary>
    private void Hear(LogLevel level, string text)
    {
        if (Array.Exists(expected, text.Contains))
            return;
        // The error that follows this line says nothing but that there was one.
        var isRefusal = text.Contains("Error Response Received - Code");
        if (isRefusal || level >= LogLevel.Warning || (text.Contains("Server: ") && text.Contains(" failed: ")))
            complaints.Enqueue(text);
    }

    /// <returns>False when it has been told before.</returns>
    private bool Tell(string fault)
    {
        if (!faults.Add(fault))
            return false;
        report.WriteLine(
            $"FAULT {fault}\n{string.Join('\n', lastActions)}\n  {GameTime.LocalNow:yyyy-MM-dd HH:mm} {photograph()}"
        );
        return true;
    }
}
