namespace Core;

/// <summary>What happens inside a preview: a play of one question without a clock, so it never ends, saves or reports.</summary>
internal sealed class PreviewPlay : QuietView
{
    public static readonly Colour Ground = Colour.Hex("#2b3f86");

    /// <summary>No game gives a lesson of its own there.</summary>
    private const Stage Played = Stage.hard;
    private const float FadeSeconds = 0.3f,
        LookSeconds = 1.4f,
        PraiseSeconds = 1.6f,
        MarkSize = 260;

    private static readonly Lazy<PreviewSolver?> Solver = new(() => Subclasses.Of<PreviewSolver>().FirstOrDefault());

    private readonly Fill ground;
    private readonly Node veil,
        mark;
    private readonly PreviewFinger finger;
    private readonly GameModel model;
    private AbstractGameController game = null!;
    private Routine? solving;

    private PreviewPlay(World world)
    {
        // Larger than the canvas, for a window of any shape.
        var everywhere = world.CanvasSize * 3;
        ground = Make.Box(world.Scene, "ground", everywhere).Add(new Fill { Colour = Ground, CatchesPointer = false });
        model = new Node("play").Add<GameModel>();
        world.Kept.Group().CatchesPointer = false;
        finger = PreviewFinger.Create(world.Kept);
        mark = Make.Ornament(world.Kept, "panels/round_green", MarkSize).Node;
        Make.Ornament(mark, "icons/check", 170, new Vector2(0, 8));
        mark.Zoom = 0;
        veil = Make.Box(world.Kept, "veil", everywhere);
        veil.Add<Fill>().Colour = Ground;
    }

    public int Rounds { get; private set; }

    /// <summary>In the current world, which must be one aside.</summary>
    /// <returns>Null when the game can't be built or its question can't be read; the log says why.</returns>
    public static PreviewPlay? Start(string qtype, JsonMap question)
    {
        var play = new PreviewPlay(World.Current);
        if (KnownGame.Create(qtype, World.Current.Scene) is not { } game)
            return null;
        try
        {
            play.Load(qtype, game, question);
            return play;
        }
        catch (Exception error)
        {
            Log.Error($"The preview of \"{qtype}\" could not be started", error);
            return null;
        }
    }

    public override void SetBackgroundColor(Colour? colour) =>
        ground.Colour = colour is { } given ? Colour.Lerp(Ground, given.WithAlpha(1), given.A) : Ground;

    /// <summary>When this ends, the game loads its one question again.</summary>
    public override async Task ChangeScore(
        bool correct,
        int newscore,
        int points,
        int correctCount,
        int targetScore,
        bool isBonusQuestion
    )
    {
        solving?.Stop();
        // The answer may have come in mid-stroke.
        World.Current.Input.PointerLeft();
        finger.Leave();
        if (correct)
            Praise();
        await Wait.Seconds(PraiseSeconds);
        await veil.FadeTo(1, FadeSeconds);
        mark.Zoom = 0;
        solving = model.Run(Solve);
    }

    /// <summary>The mark takes the partner's place: anywhere else it might seem to point at an answer.</summary>
    private void Praise()
    {
        Rounds++;
        if (game.Node.GetBelow<PartnerFaceController>()?.Node is not { } partner)
            return;
        mark.Anchored = partner.CanvasCentre;
        mark.ScaleTo(partner.Size.X / MarkSize, FadeSeconds).Ease(Ease.OutBack);
    }

    private void Load(string qtype, AbstractGameController controller, JsonMap question)
    {
        game = controller;
        var source = new QuietSource(qtype, Played, new JsonMap { ["questions"] = new List<object?> { question } });
        new PlayStart(new PlayPlan(qtype, Played, source), model, this, game).Connect();
        game.NeedsReadableStart = true;
        game.Load();
        solving = model.Run(async () =>
        {
            // The game's start hooks come first, as they do during a countdown.
            await Wait.Frame();
            game.OnStartedGame();
            await Solve();
        });
    }

    private async Task Solve()
    {
        await veil.FadeTo(0, FadeSeconds);
        await Wait.Seconds(LookSeconds);
        if (Solver.Value is { } solver)
            await solver.Solve(game, finger);
        finger.Leave();
    }
}

/// <summary>Knows the moves of a question and where they are made. Rules belong to the games, so their kit has the one subclass.</summary>
public abstract class PreviewSolver
{
    public abstract Task Solve(AbstractGameController game, PreviewFinger finger);
}
