/*
 * Checks that a preview can run on top of a paused play without disturbing it. Run pauses a play,
 * notes its state and the next random draw, and lets Watch tap about while the preview goes
 * through its rounds. It then compares state and draw, resumes the play and solves it to see that
 * it still works. Game time and the random source are global, so the order of pausing, seeding and
 * comparing matters.
 */
using System.Numerics;
using BoardGame;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Sound;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.UI;
using Brelvox.UI.InGame;
using Core;
using DataController;
using Games.Kit;

namespace Brelvox.Questions.Play;

/// <summary>Runs a game's preview over a paused play of the same game, while a child taps on it.</summary>
internal static class PreviewTest
{
    private const int Rounds = 2,
        MostSecondsEach = 25,
        Seed = 5;

    /// <returns>The number of faults, which are printed.</returns>
    public static int Report(string qtype)
    {
        Log.ConsoleLevel = LogLevel.Off;
        var faults = Run(qtype);
        Console.WriteLine($"{qtype}: {(faults.Count == 0 ? "shows well" : string.Join("; ", faults))}");
        return faults.Count;
    }

    /// <returns>What went wrong, in words.</returns>
    public static List<string> Run(string qtype)
    {
        var faults = new List<string>();
        var player = new TestPlayer(qtype, [QuestionFile.Read(Project.QuestionsOf(GameRules.All[qtype])).First()], Stage.normal);
        player.WaitUntil(() => SolvingFinger.Game is IPlaysMoves { IsReady: true });
        GameTime.Scale = 0;
        player.Steps(2);
        // Effects still ringing from the play would otherwise be taken for the preview's sound.
        AudioManager.Instance!.StopSE();
        var before = StateOf(player);
        // Seeding, drawing once and seeding again tells what the next draw must be. If the preview
        // draws from Chance in between, the draw in the comparison below comes out different.
        Chance.Seed(Seed);
        var nextDraw = Chance.Share();
        Chance.Seed(Seed);

        var window = Make.Cover(World.Current.Kept, "window");
        window.Add<HitArea>();
        // Watch is lazy; AddRange runs it to its end here, while the window still exists.
        faults.AddRange(Watch(GamePreview.Create(window, qtype)!));
        window.Destroy();
        player.Steps(2);

        if (StateOf(player) != before || Chance.Share() != nextDraw)
            faults.Add("it changed the paused play");
        GameTime.Scale = 1;
        // A game for two ends with a decided match instead of a right answer, so either will do.
        if (player.Solve() && !player.WaitUntil(() => player.Right == 1 || player.Game is IMultiplayerGame { IsDecided: true }))
            faults.Add("the paused play could not be solved afterwards");
        player.End();
        return [.. faults.Concat(player.Faults).Distinct().Select(fault => $"the preview: {fault}")];
    }

    private static IEnumerable<string> Watch(GamePreview preview)
    {
        var world = World.Current;
        var samples = new float[2 * (int)(SoundMixer.Rate * GameTime.FrameStep)];
        var random = new Random(Seed);
        // Measured in real time, since game time is paused: two rounds of 25 seconds give 50 in
        // all.
        var end = GameTime.Real + Rounds * MostSecondsEach;
        while (preview.Rounds < Rounds && GameTime.Real < end)
        {
            // Each share lies between -0.5 and 0.5, so taps spread over a canvas whose origin is
            // its centre: 0.75 becomes 0.25 of the width.
            var somewhere = new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * world.CanvasSize;
            Gesture.Tap(somewhere).Make(world.Input, world.Step);
            AudioManager.Instance!.Mixer.Fill(samples);
            // Watching goes on after a sound, so the same fault may come many times; Run keeps
            // one.
            if (samples.AsSpan().ContainsAnyExcept(0))
                yield return "it made a sound";
        }
        if (preview.Rounds < Rounds)
            yield return $"it came to its answer {preview.Rounds} times in {Rounds * MostSecondsEach} s";
    }

    /// <summary>
    /// Compares names and order of the scene's nodes, not their positions, so a node that merely
    /// moved goes unnoticed.
    /// </summary>
    private static string StateOf(TestPlayer player)
    {
        var objects = World.Current.Scene.WithAllBelow().Select(node => node.Name);
        return $"{GameTime.Now} {GameTime.Scale} {player.Right} {player.Wrong} {PlayAssist.IsShown} {string.Join(' ', objects)}";
    }
}
