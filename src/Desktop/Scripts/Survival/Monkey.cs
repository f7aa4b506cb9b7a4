using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Time;
using Brelvox.Tools;
using Brelvox.UI;
using Core;
using Games.Kit;

namespace Brelvox.Desktop;

/// <summary>Taps, drags and presses keys at random. It is curious: what it has seldom touched comes first, so it gets everywhere.</summary>
/// <param name="nextFrame">Lets one frame of the game pass.</param>
/// <param name="passHours">Turns the calendar while the window is minimised.</param>
/// <param name="spoilReplies">Spoils all that the server says in this way, or nothing.</param>
public sealed class Monkey(int seed, Action nextFrame, Action<double> passHours, Action<string?>? spoilReplies = null)
{
    private const float GateSeconds = 2.3f,
        CountdownSeconds = 8;

    /// <summary>After so many actions in one scene it looks for the way out.</summary>
    private const int Bored = 250;

    /// <summary>So many actions, on the average, until the server's line breaks down, and until it is well again.</summary>
    private const int ActionsOfGoodLine = 40,
        ActionsOfBadLine = 8;

    private static readonly Key[] Keys = Enum.GetValues<Key>();
    private static readonly int[] QuestionsToSolve = [0, 0, 1, 4, 14];
    private static readonly double[] HoursAway = [0, 0, 0.5, 2, 24, 24, 24, 24 * 6, 24 * 17];

    private static readonly string[] Texts =
    [
        "ミカ",
        "Max",
        "2018",
        "7",
        "1234",
        "-1",
        "0",
        " ",
        "mama@example.com",
        "99999999999999999999",
        "<color=#f00>{0}</size>",
        "'\";--%\\../,",
        "👩‍👩‍👧ខ្មែរ",
        new('あ', 300),
    ];

    private readonly Random dice = new(seed);
    private readonly Dictionary<string, int> touches = [];
    private GameModel? play;
    private int toSolve;
    private bool isLineBad;

    /// <summary>Texts, text keys or names of what it presses often: they lead it back to the place that it is meant for.</summary>
    public string[] Favourites { get; init; } = [];

    /// <summary>In these ways the server's line breaks down now and then.</summary>
    public string[] Troubles { get; init; } = [];

    private static World World => World.Current;

    private static IInputSink Input => World.Input;

    /// <summary>Does one thing, and waits a little or not at all.</summary>
    /// <param name="actionsHere">How long it has been in this scene.</param>
    /// <returns>What it did.</returns>
    public string Act(int actionsHere)
    {
        var deed = TurnLine() ?? Solve() ?? Choose(actionsHere > Bored);
        Pass(
            dice.Next(100) switch
            {
                < 35 => 0,
                < 60 => dice.NextDouble() * 0.2,
                < 95 => dice.NextDouble() * 0.8,
                < 99 => dice.NextDouble() * 4,
                _ => dice.NextDouble() * 30,
            }
        );
        return deed;
    }

    private string Choose(bool isBored)
    {
        if (World.Pointer.Focus is not null && OneIn(2))
            return Type();
        if (World.Scene.GetBelow<LongPressGate>() is not null && !OneIn(8))
            return Touch("hold", at => Gesture.Hold(at, GateSeconds));
        if (isBored && OneIn(4))
            return Strike(Key.Escape);
        if (!isBored && OneIn(2) && TapFavourite() is { } deed)
            return deed;
        return dice.Next(1000) switch
        {
            < 550 => Touch("tap", Gesture.Tap),
            < 610 => TapTwice(),
            < 670 => Make("tap", Gesture.Tap(Anywhere())),
            < 690 => Touch("hold", at => Gesture.Hold(at, dice.NextSingle() * GateSeconds)),
            < 780 => Touch("drag", StrokeFrom),
            < 820 => Make("drag", StrokeFrom(Anywhere())),
            < 845 => Interrupt(),
            < 865 => TurnWheel(),
            < 935 => Strike(Any(Keys)),
            < 945 => Type(),
            < 997 => Strike(Key.Escape),
            _ => Minimise(),
        };
    }

    private string? TurnLine()
    {
        if (Troubles.Length == 0 || !OneIn(isLineBad ? ActionsOfBadLine : ActionsOfGoodLine))
            return null;
        isLineBad = !isLineBad;
        var trouble = isLineBad ? Any(Troubles) : null;
        spoilReplies?.Invoke(trouble);
        return $"line {trouble ?? "good"}";
    }

    /// <summary>Chance alone wins no star and no room, so most plays begin with some right answers.</summary>
    private string? Solve()
    {
        if (World.Scene.GetBelow<GameModel>() is { } model && model != play)
        {
            (play, toSolve) = (model, Any(QuestionsToSolve));
            Pass(toSolve > 0 ? CountdownSeconds : 0);
        }
        if (toSolve == 0 || play is not { Alive: true } || play.IsTimeUp())
            return null;
        toSolve--;
        if (!TrySolve())
            toSolve = 0;
        Pass(2);
        return "solve";
    }

    /// <summary>The solver counts on an untouched board and a free way for its finger, and throws where that is not so.</summary>
    private bool TrySolve()
    {
        var isGamesTurn = false;
        var finger = new SolvingFinger(() =>
        {
            isGamesTurn = true;
            nextFrame();
            isGamesTurn = false;
        });
        try
        {
            return finger.Solve() is null;
        }
        catch (Exception) when (!isGamesTurn)
        {
            return false;
        }
    }

    private string Touch(string verb, Func<Vector2, Gesture> gesture)
    {
        var (name, at) = Aim();
        return Make($"{verb} {name}", gesture(at));
    }

    private string? TapFavourite()
    {
        foreach (var liked in Favourites.OrderBy(_ => dice.Next()))
            if (Reach.PlaceOf(liked) is { } place)
                return Make($"tap {liked}", Gesture.Tap(place));
        return null;
    }

    /// <summary>Two things, or one thing twice, before the first tap has had its effect.</summary>
    private string TapTwice()
    {
        var first = Aim();
        var second = OneIn(2) ? first : Aim();
        Gesture.Tap(first.At).Make(Input, nextFrame);
        return Make($"tap {first.Name}, then {second.Name}", Gesture.Tap(second.At));
    }

    /// <summary>Something happens while the finger is down.</summary>
    private string Interrupt()
    {
        var (name, at) = Aim();
        var to = OneIn(2) ? at : Near(at);
        Input.PointerPressed(at);
        nextFrame();
        Input.PointerMoved(to);
        var deed = Strike(OneIn(2) ? Key.Escape : Any(Keys));
        if (OneIn(4))
            Input.PointerLeft();
        else
            Input.PointerReleased(to);
        nextFrame();
        return $"press {name}, {deed}, let go";
    }

    private string TurnWheel()
    {
        var notches = dice.Next(-8, 9);
        Input.PointerMoved(Aim().At);
        Input.WheelTurned(notches);
        nextFrame();
        return $"wheel {notches}";
    }

    private string Strike(Key key)
    {
        Input.KeyPressed(key, withShift: OneIn(8));
        Pass(OneIn(6) ? dice.NextDouble() : GameTime.FrameStep);
        Input.KeyReleased(key);
        nextFrame();
        return $"key {key}";
    }

    private string Type()
    {
        var text = Any(Texts);
        Input.Typed(text);
        nextFrame();
        return $"text {text[..Math.Min(text.Length, 24)]}";
    }

    private string Minimise()
    {
        var hours = Any(HoursAway);
        World.GoToBackground();
        passHours(hours);
        World.ComeToForeground();
        nextFrame();
        return $"minimise for {hours} h";
    }

    private string Make(string deed, Gesture gesture)
    {
        gesture.Make(Input, nextFrame);
        return $"{deed} at {gesture.Points[0]:0}";
    }

    private Gesture StrokeFrom(Vector2 at)
    {
        List<Vector2> points = [at];
        do points.Add(OneIn(3) ? Anywhere() : Near(points[^1]));
        while (OneIn(2));
        return new Gesture(points, dice.NextSingle() * 0.5f);
    }

    /// <summary>Something within reach; where there is none, any place.</summary>
    private (string Name, Vector2 At) Aim()
    {
        static string KeyOf(Node node) => $"{Scenes.Current} {node.Parent?.Name} {OnScreen.NameOf(node)}";
        var byCuriosity = Reach.Takers().OrderBy(node => dice.NextDouble() * (1 + touches.GetValueOrDefault(KeyOf(node))));
        foreach (var node in byCuriosity)
        {
            if (Reach.PlaceOn(node, dice) is not { } at)
                continue;
            touches[KeyOf(node)] = touches.GetValueOrDefault(KeyOf(node)) + 1;
            return (OnScreen.NameOf(node), at);
        }
        return ("nothing", Anywhere());
    }

    private Vector2 Anywhere() => Scatter() * World.CanvasSize;

    private Vector2 Near(Vector2 at) => at + Scatter() * Painter.CanvasHeight / 2;

    private Vector2 Scatter() => new(dice.NextSingle() - 0.5f, dice.NextSingle() - 0.5f);

    private bool OneIn(int cases) => dice.Next(cases) == 0;

    private T Any<T>(T[] all) => all[dice.Next(all.Length)];

    private void Pass(double seconds)
    {
        for (var frame = 0; frame < Math.Round(seconds / GameTime.FrameStep); frame++)
            nextFrame();
    }
}
