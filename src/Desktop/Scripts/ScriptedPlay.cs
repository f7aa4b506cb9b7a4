/*
 * Carries out the lines of a script one after another against the running game, on a clock that
 * counts frames. Run lets frames pass until a line is due and gives it to Do, which returns null
 * or the reason for a failure; Run throws that reason together with the path of a picture of the
 * window. NextFrame moves everything on: input, server replies, calendar, game and the actions
 * waiting in "later". Draw and Press only begin a stroke or a key and leave its end in "later",
 * while verbs that wait for something call NextFrame themselves, often through a SolvingFinger,
 * and return when they are done.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using BoardGame;
using Brelvox.Engine.Desktop;
using Brelvox.Engine.Net;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Server;
using Brelvox.Tools;
using Brelvox.UI;
using Core;
using DataController;
using Games.Kit;

namespace Brelvox.Desktop;

/// <summary>
/// Plays a script. Frames follow the game's own time and not the clock on the wall, so a slow machine gives the same pictures,
/// and only those frames are drawn that someone will see.
/// </summary>
public sealed class ScriptedPlay(DesktopWindow window, World game, ScriptCalendar calendar, LocalServer? server)
{
    private const double TapSeconds = 0.1,
        HoldSeconds = 3,
        LineSeconds = 0.5;
    private const long MostTroubleBytes = 20_000_000;

    /// <summary>
    /// Ends of strokes and keys that are still to come, each with its second of game time. It isn't
    /// sorted: what falls due in the same frame runs in the order in which it was added.
    /// </summary>
    private readonly List<(double At, Action Do)> later = [];
    private readonly Album album = new();
    private readonly FrameWatch watch = new(window, game);
    private readonly ScriptPost post = new();
    /// <summary>
    /// The only source of Now, so it may grow nowhere but in NextFrame.
    /// </summary>
    private int frames;

    /// <summary>So often the window shows where the script is; 0 is never.</summary>
    private int framesBetweenLooks = 90;
    /// <summary>
    /// While true, NextFrame leaves the playing of the frame to the watch.
    /// </summary>
    private bool isMeasuring;

    /// <summary>What a monkey may do to the server's replies.</summary>
    private string[] troubles = [];

    /// <summary>
    /// Multiplied and not summed up, so that rounding errors don't pile up over a long script.
    /// </summary>
    private double Now => frames * (double)GameTime.FrameStep;

    private bool IsOver => window.IsClosing || game.WantsToQuit;

    /// <summary>
    /// It gets NextFrame as its way to wait, so the clock, the replies and "later" go on while it
    /// works.
    /// </summary>
    private SolvingFinger Finger => new(NextFrame);

    /// <returns>False when the script came to its end without "quit": someone may go on by hand.</returns>
    /// <exception cref="UsageException">A line could not be carried out.</exception>
    public bool Run(IEnumerable<ScriptLine> lines)
    {
        // Disposed of on each way out, a fault included: the post then gives up the courier and
        // hands over the replies it still holds.
        using var _ = post;
        window.Hand.Sink = game.Input;
        foreach (var line in lines)
        {
            // Must come before Now is read below, or the wait would count from the start of a
            // stroke and not from its end. After a drag of 0.5 s begun at 2, "+1" is due at about
            // 3.5.
            if (line.AfterLast)
                LetGo();
            var due = line.Seconds + (line.AfterLast ? Now : 0);
            // A fixed second that has already passed is due at once: the line is late but not left
            // out.
            while (!IsOver && !IsDue(due))
                NextFrame();
            // Asked again because the wait above also ends when the window closes or the game
            // wants to quit.
            if (IsOver || line.Verb == "quit")
                return true;
            if (Do(line) is not { } fault)
                continue;
            throw line.Fault($"{fault}. The window then: {PhotographTrouble()}");
        }
        // Without this a key could stay pressed when someone goes on by hand.
        LetGo();
        return IsOver;
    }

    /// <returns>Null, or why it could not be done.</returns>
    private string? Do(ScriptLine line)
    {
        // Numbers is empty for verbs whose text is no list of numbers. IsSound has checked the
        // counts that the cases below rely on.
        var (words, numbers) = (line.Words, line.Numbers);
        switch (line.Verb)
        {
            case "tap":
                Draw(Points(numbers[..2]), numbers is [_, _, var held] ? held : TapSeconds);
                break;
            case "drag":
                // The last number is the duration, the ones before it are the points.
                Draw(Points(numbers[..^1]), numbers[^1]);
                break;
            case "key":
                Press(Enum.Parse<Key>(words[0]), words is [_, var seconds] ? ScriptLine.Number(seconds)!.Value : TapSeconds);
                break;
            case "text":
                window.Hand.Type(line.Text);
                break;
            case "press":
                return Touch(line.Text, TapSeconds);
            case "hold":
                return Touch(line.Text, HoldSeconds);
            case "await":
                return Await(line.Text);
            case "reach":
                return Reach(line.Text);
            case "solve":
                return Finger.Solve(numbers is [var share] ? share : 1);
            case "answer":
                return Answer();
            case "win":
                return Win();
            case "listen":
                return Listen(numbers is [var messages] ? (int)messages : 1);
            case "miss":
                return Finger.Miss();
            case "slip":
                return Finger.Slip();
            case "game":
                Launch.OpenGame(
                    words[0],
                    words.Length > 1 ? StageConverter.GetStage(words[1]) : Stage.easy,
                    words.ElementAtOrDefault(2) ?? ""
                );
                // The next line must not meet the game before.
                NextFrame();
                break;
            case "child":
                // Before the new account is begun, as the code belongs to the one being left.
                ScriptLinks.NoteQRCode();
                return Finger.WaitUntil(ScriptChild.Begin(words, server)) ? null : "the server did not take the child";
            case "link":
                return ScriptLinks.Follow(line.Text) ? null : "there is no such link yet";
            case "teacher":
                Teach(line.Text.Split('<', StringSplitOptions.TrimEntries));
                break;
            case "scene":
                Launch.OpenScene(line.Text);
                break;
            case "lang":
                Launch.Speak(line.Text);
                break;
            case "date":
                calendar.Set(DateTime.Parse(line.Text, CultureInfo.InvariantCulture));
                break;
            case "frames":
                Measure(numbers[0]);
                break;
            case "rest":
                Console.WriteLine(
                    $"{Scenes.Current, -28} {watch.CoresAtRest(numbers[0]):0.000} cores at rest, {Environment.WorkingSet >> 20} MB"
                );
                break;
            case "draw":
                // The fraction is cut off, so 0.5 counts as 0 and nothing is drawn.
                framesBetweenLooks = (int)numbers[0];
                break;
            case "lag":
                post.LagSeconds = numbers[0];
                break;
            case "trouble":
                // Only kept here; they take effect with the next monkey.
                troubles = words;
                break;
            case "monkey":
                return LetMonkeyLoose(words);
            case "ledger":
                post.Ledger = new Ledger(DataFiles.Saved.Folder!);
                break;
            case "audit":
                return new Audit(DataFiles.Saved.Folder!).Run();
            case "shot":
                album.Add(window.Photograph(game), line.Text);
                break;
            case "sheet":
                album.WriteSheet(line.Sheet.File, line.Sheet.Columns);
                break;
        }
        return null;
    }

    /// <summary>
    /// The order matters: replies come in before the game moves, and "later" is looked at after it.
    /// What "later" does to the finger or a key is therefore met by the game in the next frame.
    /// </summary>
    private void NextFrame()
    {
        window.Poll(isScripted: true);
        // Waits in real time while game time stands still, so a slow reply doesn't cost a varying
        // number of frames.
        while (Http.IsBusy && !window.IsClosing)
            window.Rest();
        post.Deliver();
        frames++;
        calendar.Advance(GameTime.FrameStep);
        if (isMeasuring)
            watch.NextFrame();
        else
        {
            game.Advance(GameTime.FrameStep);
            if (framesBetweenLooks > 0 && frames % framesBetweenLooks == 0)
                window.Show(game);
        }
        post.Ledger?.NoteScreen();
        // Stepping back after a removal keeps the entry that moves up from being skipped.
        for (var i = 0; i < later.Count; i++)
        {
            if (!IsDue(later[i].At))
                continue;
            later[i].Do();
            later.RemoveAt(i--);
        }
    }

    /// <summary>
    /// The words after seed and count are joined again and split at commas, so that names may have
    /// blanks: "start, slot 1" gives "start" and "slot 1". The monkey gets NextFrame and a way to
    /// move the calendar by hours without playing frames.
    /// </summary>
    private string? LetMonkeyLoose(string[] words)
    {
        var (seed, actions) = ((int)ScriptLine.Number(words[0])!, (int)ScriptLine.Number(words[1])!);
        var monkey = new Monkey(seed, NextFrame, hours => calendar.Advance(TimeSpan.FromHours(hours).TotalSeconds), SpoilReplies)
        {
            Troubles = troubles,
            Favourites = string.Join(' ', words[2..])
                .Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries),
        };
        var fault = new MonkeyRun(monkey, Console.Out, PhotographTrouble).Run(actions, () => window.IsClosing);
        // Otherwise the lines after the monkey would still get spoiled replies.
        SpoilReplies(null);
        return fault;
    }

    /// <summary>
    /// Null ends the spoiling. Without a server of its own the game has nothing to spoil, and the
    /// call does nothing.
    /// </summary>
    private void SpoilReplies(string? how)
    {
        const string EveryRoute = "*";
        if (how is null)
            server?.Faults.Clear(EveryRoute);
        else
            server?.Faults.Set(EveryRoute, how);
    }

    /// <summary>Nobody clears these pictures away, so only the newest stay.</summary>
    private string PhotographTrouble()
    {
        var folder = Path.Combine(Path.GetTempPath(), $"brelvox-stuck-{Environment.UserName}");
        // Process and frame in the name keep runs that go on side by side from overwriting each
        // other's pictures.
        var picture = Path.Combine(folder, $"{Environment.ProcessId}-{frames}.png");
        // Writing also creates the folder that is shrunk next. The picture joins the album too, so
        // it would appear on a later sheet.
        album.Add(window.Photograph(game), picture);
        new DataFiles(folder).Shrink(MostTroubleBytes);
        return picture;
    }

    /// <param name="parts">The words, and perhaps a password.</param>
    private void Teach(string[] parts)
    {
        // The password is what follows the "<", or null when the line has none.
        var teacher = new TeacherCommand(DataFiles.Saved.Folder!, () => parts.ElementAtOrDefault(1));
        Console.Write(teacher.Run(parts[0].Split(' ')));
        // The lesson's line runs in real time.
        for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < LineSeconds && !IsOver; )
            window.Rest();
    }

    /// <summary>
    /// Plays the given game time with each frame handed to the watch, then prints the scene and the
    /// costs it returns. The frames go through NextFrame as usual, so strokes, replies and the
    /// calendar keep running.
    /// </summary>
    private void Measure(double seconds)
    {
        // The frames before were not drawn, so the first one has all its pictures to paint.
        window.Show(game);
        var due = Now + seconds;
        isMeasuring = true;
        var costs = watch.During(() =>
        {
            while (!IsOver && !IsDue(due))
                NextFrame();
        });
        isMeasuring = false;
        Console.WriteLine($"{Scenes.Current, -28} {costs}");
    }

    /// <summary>A hair of tolerance, so that 0.1 s are three frames in spite of rounding.</summary>
    private bool IsDue(double at) => at <= Now + 1e-4;

    /// <summary>Until strokes and held keys have ended, and the game has seen it.</summary>
    private void LetGo()
    {
        // With nothing held no frame passes, so a line without a time follows in the very same
        // frame.
        if (later.Count == 0)
            return;
        while (later.Count > 0)
            NextFrame();
        // The last release came after the game had moved in its frame, so one more is needed for
        // the game to notice it.
        NextFrame();
    }

    private string? Touch(string what, double seconds)
    {
        // It must stand still: what is flying in would slip from under the finger.
        Vector2? place = null,
            before = null;
        // Compares the places of two looks in a row, so it takes at least two; if the thing
        // vanishes in between, the comparison starts afresh. A shift of less than 3 counts as
        // standing still.
        var isThere = Finger.WaitUntil(() =>
        {
            (before, place) = (place, OnScreen.PlaceToTouch(what));
            return place is { } now && before is { } then && Vector2.Distance(now, then) < 3;
        });
        if (!isThere)
            return $"it can't be touched in {Scenes.Current}; these can: {string.Join(", ", OnScreen.Touchable())}";
        // Unlike Draw, this plays the gesture through NextFrame here and leaves nothing in
        // "later".
        Gesture.Hold(place!.Value, (float)seconds).Make(game.Input, NextFrame);
        return null;
    }

    /// <summary>What comes over a socket keeps real time, and a busy machine is late with it: so a second wait goes at a child's pace.</summary>
    private string? Await(string what)
    {
        void NextRealFrame()
        {
            // Uses up the real length of a frame before game time may take one step.
            for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < GameTime.FrameStep && !IsOver; )
                window.Rest();
            NextFrame();
        }
        bool IsThere() => OnScreen.Shows(what);
        // The slow wait begins only after the fast one has failed, so a thing that comes in time
        // costs no real waiting.
        return Finger.WaitUntil(IsThere) || new SolvingFinger(NextRealFrame).WaitUntil(IsThere)
            ? null
            : $"it never came; the scene is {Scenes.Current}";
    }

    private string? Reach(string what)
    {
        const string Close = "閉じる";
        // Ends the loop when neither the goal nor a close button turns up in the time that
        // WaitUntil allows.
        while (Finger.WaitUntil(() => (OnScreen.PlaceToTouch(what) ?? OnScreen.PlaceToTouch(Close)) is not null))
        {
            // The goal is looked for first, so no further popup is closed once it can be touched.
            if (OnScreen.PlaceToTouch(what) is not null)
                return null;
            if (Touch(Close, TapSeconds) is { } fault)
                return fault;
            // Keeps the next round from tapping a popup that is already on its way out. The result
            // is ignored: if another popup shows the same button, the loop simply deals with that
            // one.
            Finger.WaitUntil(() => OnScreen.PlaceToTouch(Close) is null);
        }
        return $"it never came; the scene is {Scenes.Current}";
    }

    /// <summary>
    /// Null when the scene has no game. Callers take that as "not begun" or as a count of 0.
    /// </summary>
    private static GameModel? Model() => World.Current.Scene.GetBelow<GameModel>();

    /// <summary>Behind the countdown and its veil a board looks ready, but no tap reaches it.</summary>
    private string? AwaitPlay() =>
        Finger.WaitUntil(() => Model()?.StartIncomplete() == false && OnScreen.PlaceToTouch("pause") is not null)
            ? null
            : "no play began";

    private string? Answer()
    {
        static int Counted() => Model()?.GetCurrentCorrectCount() ?? 0;
        if (AwaitPlay() is { } trouble)
            return trouble;
        // Taken before the moves, since the count may rise while they are still being made.
        var before = Counted();
        if (Finger.Solve() is { } fault)
            return fault;
        // In a match of two, a decided match is enough, even if this side's count did not rise.
        return Finger.WaitUntil(() => Counted() > before || SolvingFinger.Game is IMultiplayerGame { IsDecided: true })
            ? null
            : "the moves were made, but no right answer was counted";
    }

    /// <summary>
    /// Solves question after question until a result shows. A question that can't be solved is a
    /// failure only if no result has appeared meanwhile, since the play may end in the middle of
    /// the moves.
    /// </summary>
    private string? Win()
    {
        const double LastMoveSeconds = 1;
        static bool HasResult() => OnScreen.Shows("もどる") || OnScreen.Shows("閉じる");
        if (AwaitPlay() is { } trouble)
            return trouble;
        // Some games still look ready for a move when their time is up.
        while (!HasResult())
        {
            if (Finger.Solve() is { } fault)
                return HasResult() ? null : fault;
            // Gives the last move a second of game time to bring the next question or the result,
            // before the loop looks again.
            var due = Now + LastMoveSeconds;
            Finger.WaitUntil(() => IsDue(due));
        }
        return null;
    }

    private string? Listen(int messages)
    {
        for (var i = 0; i < messages; i++)
        {
            // Waits for the sign that a message can be passed on; the tap itself goes to the
            // messenger.
            if (!Finger.WaitUntil(() => OnScreen.Shows("talk_next")))
                return $"the partner has no message {i + 1} in {Scenes.Current}";
            if (Touch(nameof(RadioMessenger), TapSeconds) is { } fault)
                return fault;
            // Lets the tap take effect before the sign is looked for again.
            NextFrame();
        }
        return null;
    }

    /// <summary>
    /// Returns with the key still down, so a line with a fixed second can act meanwhile: "2 key
    /// Right 3" and "2.5 tap 640 360" overlap.
    /// </summary>
    private void Press(Key key, double seconds)
    {
        window.Hand.PressKey(key);
        later.Add((Now + seconds, () => window.Hand.ReleaseKey(key)));
    }

    /// <summary>
    /// Puts the finger down now and plans the rest. 0.5 s make 60 moves; a very short drag still
    /// gets one, so that it reaches its end. A single point needs no moves, only the release.
    /// </summary>
    private void Draw(Vector2[] points, double seconds)
    {
        window.Hand.Press(points[0]);
        // As many looks at the finger as a real mouse gets.
        var moves = points.Length == 1 ? 0 : Math.Max(1, (int)(seconds * 120));
        for (var i = 1; i <= moves; i++)
        {
            // Worked out here and not inside the action, which would see the loop's i at its final
            // value.
            var to = Along(points, (float)i / moves);
            later.Add((Now + seconds * i / moves, () => window.Hand.Move(to)));
        }
        // Added last, so that it runs after the final move, which is due at the same second.
        later.Add((Now + seconds, () => window.Hand.Release(points[^1])));
    }

    /// <summary>
    /// Needs an even count, so callers cut off the duration first: 100 100 400 100 gives (100, 100)
    /// and (400, 100).
    /// </summary>
    private static Vector2[] Points(double[] numbers) =>
        [.. numbers.Chunk(2).Select(pair => new Vector2((float)pair[0], (float)pair[1]))];

    /// <summary>The point at this share of the whole way.</summary>
    private static Vector2 Along(Vector2[] points, float share)
    {
        // The length still to go. For (0, 0), (30, 0), (30, 10) the way is 40: share 0.5 leaves
        // 20, which lies on the first part at (20, 0); share 0.9 leaves 36, passes the first 30
        // and ends at (30, 6).
        var left = share * points.Zip(points.Skip(1), Vector2.Distance).Sum();
        for (var i = 1; i < points.Length; i++)
        {
            var part = Vector2.Distance(points[i - 1], points[i]);
            // Two equal points make a part of length 0, which must not be divided by.
            if (left <= part)
                return part == 0 ? points[i] : Vector2.Lerp(points[i - 1], points[i], left / part);
            left -= part;
        }
        // Reached when rounding leaves a tiny rest after the last part.
        return points[^1];
    }
}
