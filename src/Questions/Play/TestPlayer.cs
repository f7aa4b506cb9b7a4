using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Core;
using DataController;
using Games.Kit;

namespace Brelvox.Questions.Play;

/// <summary>
/// Plays a game as a child would, without a window: the solver's moves are made by a finger where the buttons and cells really are,
/// so what is covered, misplaced or slow to wake up is found out.
/// </summary>
public sealed class TestPlayer
{
    private readonly SolvingFinger finger;
    private readonly List<string> faults = [];
    private readonly World world;
    private readonly SilentView view = new();
    private readonly GameModel model;
    private readonly AbstractGameController controller;
    private string? lastMove;

    /// <param name="mix">As the second game of a mix, after the same game.</param>
    /// <param name="build">Builds a game that is not among the known ones.</param>
    public TestPlayer(
        string qtype,
        IReadOnlyList<JsonMap> questions,
        Stage stage,
        bool mix = false,
        float seconds = 100_000,
        bool isLefty = false,
        float windowAspect = 16f / 9,
        Func<Node, AbstractGameController>? build = null
    )
    {
        world = new World(windowAspect);
        finger = new SolvingFinger(world.Step);
        PlayerData.Open(null);
        Chance.Seed(1);
        Log.Written += Listen;
        model = new Node("play").Add<GameModel>();
        var root = new Node("place", world.Scene) { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One };
        var parts = mix ? [PartOfMix(qtype, questions), PartOfMix(qtype, questions)] : questions;
        var content = new JsonMap
        {
            ["questions"] = parts.Cast<object?>().ToList(),
            ["add_point"] = 10L,
            ["hint_point"] = 5L,
        };
        var played = mix ? Const.Qtypes.MIX : qtype;
        controller =
            build?.Invoke(root) ?? KnownGame.Create(played, root) ?? throw new UnplayableException(string.Join('\n', faults));
        var plan = new PlayPlan(played, stage, new QuietSource(played, stage, content)) { Seconds = seconds, IsLefty = isLefty };
        new PlayStart(plan, model, view, controller).Connect();
        view.Game = controller;
        model.Run(controller.StartCountdown);
    }

    public IReadOnlyList<string> Faults => faults;

    /// <inheritdoc cref="SolvingFinger.Missed"/>
    public string? Missed => finger.Missed;

    public int Right => view.Right;

    public int Wrong => view.Wrong;

    /// <summary>Restart and skip could be pressed now: no answer is under way.</summary>
    public bool OffersButtons => view.OffersButtons;

    public bool IsOver => model.IsTimeUp();

    public AbstractGameController Game => SolvingFinger.Game!;

    public IPlaysMoves Moves => (IPlaysMoves)Game;

    /// <summary>The game takes a move now.</summary>
    public bool IsReady() => Game is IPlaysMoves { IsReady: true };

    public void Steps(int frames)
    {
        for (var i = 0; i < frames; i++)
            world.Step();
    }

    /// <summary>Makes the moves to the goal. The last ones can be left out.</summary>
    /// <returns>False when the game did not come to take a move; the faults then tell which.</returns>
    public bool Solve(double share = 1) => Note(finger.Solve(share));

    public bool Miss() => Note(finger.Miss());

    public bool WaitUntil(Func<bool> condition) => finger.WaitUntil(condition);

    /// <summary>Taps and drags anywhere, the same ones at each run.</summary>
    public void Scribble(int frames, int seed)
    {
        var random = new Random(seed);
        Vector2 Somewhere() => (new Vector2(random.NextSingle(), random.NextSingle()) - new Vector2(0.5f)) * world.CanvasSize;
        for (var i = 0; i < frames; i++)
        {
            switch (random.Next(6))
            {
                case 0:
                    Make(Gesture.Tap(Somewhere()));
                    break;
                case 1:
                    Make(Gesture.Stroke(random.NextSingle() * 0.4f, Somewhere(), Somewhere()));
                    break;
                case 2 when random.Next(20) == 0 && view.OffersButtons:
                    controller.Restart();
                    break;
                case 3 when random.Next(40) == 0 && view.OffersButtons:
                    controller.Skip();
                    break;
                default:
                    world.Step();
                    break;
            }
        }
    }

    /// <param name="move">As the solver writes it.</param>
    /// <exception cref="UnplayableException">The board offers no such move: it has missed one.</exception>
    public void Make(string move)
    {
        try
        {
            foreach (var gesture in Moves.Show(move))
                Make(gesture);
        }
        catch (InvalidOperationException) when (lastMove is not null)
        {
            throw new UnplayableException(
                $"\"{Game.GetQuestionInfo().name}\" has missed a press: after {lastMove} its board offers no {move}"
            );
        }
        lastMove = move;
    }

    public void Make(Gesture gesture) => gesture.Make(world.Input, world.Step);

    /// <summary>In the middle of the gesture the mouse leaves the window.</summary>
    public void BreakOff(Gesture gesture)
    {
        var half = 1 + (int)(gesture.Seconds / GameTime.FrameStep / 2);
        foreach (var _ in gesture.Frames(world.Input).Take(half))
            world.Step();
        world.Input.PointerLeft();
    }

    /// <summary>For a fault that was provoked.</summary>
    /// <returns>Whether it has come.</returns>
    public bool Forgive(string words) => faults.RemoveAll(fault => fault.Contains(words, StringComparison.Ordinal)) > 0;

    public void End() => Log.Written -= Listen;

    private static JsonMap PartOfMix(string qtype, IEnumerable<JsonMap> questions) =>
        new()
        {
            ["sortingnum"] = 1L,
            ["q_type"] = qtype,
            ["points"] = new List<object?> { 10L, 5L, 0L, 0L, 0L },
            ["questions"] = questions.Cast<object?>().ToList(),
        };

    private bool Note(string? fault)
    {
        if (fault is not null)
            faults.Add(fault);
        return fault is null;
    }

    /// <summary>A warning counts too: it names a missing picture, sound or text.</summary>
    private void Listen(LogLevel level, string text)
    {
        if (level >= LogLevel.Warning)
            faults.Add(text);
    }
}
