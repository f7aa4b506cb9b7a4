using Games.Kit.Solids;

namespace Games.Kit;

/// <summary>A maze in space through which the pads steer a <see cref="FreeWalker"/> to a prize. Its solver's moves are <see cref="Leg"/>s.</summary>
public abstract class WalkerGame<TWalker> : MiniGame, IPlaysMoves
    where TWalker : FreeWalker
{
    /// <summary>Over the far row there must be room for what stands on it.</summary>
    private const float Headroom = 0.6f;

    /// <summary>On a large board the prize outgrows its cell, so that it is still the first thing seen.</summary>
    private const float LeastPrizeSize = 96;

    private readonly Dictionary<int, (Node Prize, Node Glow)> goals = [];

    /// <summary>Null while there is no board that could be read.</summary>
    public TWalker? Player { get; private set; }

    bool IPlaysMoves.IsReady => gameReady && !answering && Player is { IsSettled: true };

    /// <summary>What a cell measures on the canvas; known after <see cref="CameraSetup"/>.</summary>
    protected float Unit { get; private set; }

    protected virtual SoundClip? GoalClip => GameSounds.Get(this, "goal");

    /// <summary>Also puts the four pads below the partner.</summary>
    protected override void Furnish(GameScreen screen, bool smallBuddy = true)
    {
        base.Furnish(screen, smallBuddy);
        useRestart = true;
        var pads = GamePads.Arrows(screen, PointerEnter, way => Player?.PointerExit(way));
        foreach (var pad in pads.AllBelow<LongPressButton>(alsoInactive: true))
            pad.Node.Add<SlidingFinger>();
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        Screen.Board.DestroyChildren();
        goals.Clear();
        Player?.Stop();
        Player = null;
        Player = MakeMaze(question);
        if (gameReady)
            Player.LetPointerFade();
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        Player?.LetPointerFade();
    }

    /// <summary>The pads go dead without being let go.</summary>
    public override void OnGameFinished()
    {
        base.OnGameFinished();
        Player?.Stop();
    }

    /// <summary>The walker has touched the goal.</summary>
    public async Task LoadNextMeiro()
    {
        if (answering || model.IsTimeUp())
            return;
        Player!.Stop();
        OnClickAnswer();
        PlayAudio(GoalClip);
        Player.Cheer();
        Buddy.Cheer();
        var (goal, glow) = goals[Player.Body.Cell];
        glow.FadeTo(0, 0.2f);
        goal.MoveBy(new Vector2(0, goal.Size.Y * 0.7f), 0.3f).Ease(Ease.OutBack);
        Effects.Sparkles(goal);
        await ReachGoal(goal);
        await SubmitAnswer(true, null);
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move) => Gestures(Leg.Parse(move));

    /// <summary>Reads the question and builds all that belongs to it.</summary>
    /// <exception cref="FormatException">The question cannot be read.</exception>
    protected abstract TWalker MakeMaze(JsonMap puzzle);

    /// <summary>The game's own joy at the prize. All buttons are locked; the answer is handed in when this ends.</summary>
    protected virtual Task ReachGoal(Node prize) => Task.CompletedTask;

    /// <summary>First into the middle of the lane, then along it.</summary>
    protected virtual IEnumerable<Gesture> Gestures(Leg leg)
    {
        var body = Player!.Body;
        var from = body.Terrain.Grid.InSpace(body.Cell);
        return WalkTo(from, leg.Way.IsVertical() ? Direction.Right : Direction.Up)
            .Concat(WalkTo(from + leg.Way.InSpace() * leg.Cells, leg.Way));
    }

    /// <summary>Holds a pad until the walker is level with a place, or is carried off. Ladders and drops delay it, so it may take a few holds.</summary>
    protected IEnumerable<Gesture> WalkTo(Vector3 place, Direction axis)
    {
        const int MostHolds = 20;
        var player = Player!;
        var trips = player.Trips;
        for (var hold = 0; hold < MostHolds && player == Player && player.Trips == trips && !answering; hold++)
        {
            var frames = (int)
                MathF.Round(Vector3.Dot(place - player.Body.Position, axis.InSpace()) / (player.Body.Speed * GameTime.FrameStep));
            if (frames == 0)
                yield break;
            yield return Gesture.Hold(
                GamePads.PlaceOf(Node, frames > 0 ? axis : axis.Opposite()),
                (Math.Abs(frames) + 0.5f) * GameTime.FrameStep
            );
        }
    }

    /// <summary>Fits a camera to the stage.</summary>
    /// <returns>The root for everything in its view.</returns>
    protected Node CameraSetup(BlockStage stage, float pitch)
    {
        var space = Make.Space(Screen.Board, Screen.Board.Size, default, new Vector3(pitch, 0, 0), fieldOfView: 0);
        var (min, max) = StageMeshes.Bounds(stage);
        space.Frame(min, max with { Y = max.Y + Headroom }, fill: 1);
        Unit = space.Node.Size.Y / space.ViewHeight;
        return new Node("Maze", space.Node);
    }

    protected void MakeGoals(Node maze, BlockStage stage, Picture prize)
    {
        var size = new Vector2(MathF.Max(Unit * 1.15f, LeastPrizeSize));
        var above = new Vector2(0, Unit * 0.25f);
        foreach (var cell in stage.All(BlockStage.Goal))
        {
            var marker = SpaceMarker.Over(StageMeshes.Pedestal(maze, stage, cell, MazePictures.Art("goal_ring")));
            var glow = Make.Picture(marker, "effects/glow", size * 2.2f, above).Node;
            glow.Pulse(0.8f, 0.7f);
            var goal = Make.Picture(marker, prize, "Goal", size, above).Node;
            goals[cell] = (goal, glow);
            goal.Rock(8, 0.7f);
        }
    }

    private void PointerEnter(Direction way)
    {
        if (!answering)
            Player?.PointerEnter(way);
    }
}
