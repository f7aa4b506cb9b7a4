namespace Games.PyramidMaze;

/// <summary>A desert fox climbs a crumbled pyramid to a flying carpet.</summary>
public class PyramidMazeController : PadMaze<PyramidMazeBoard>
{
    private const float LargestZoom = 1.2f;

    private static readonly ColourBands<Look> Looks = new(
        (1, new("#ffe3a1", "#ffe07f", "#ffb39c", "#a5e6d8", "#c6c2ff")),
        (20, new("#ffd9a8", "#9fe3c4", "#fff0a0", "#a8d4ff", "#ffb8c6")),
        (40, new("#ffcdb0", "#a8dcff", "#ffe596", "#e3bcff", "#b9eba5")),
        (60, new("#e9b7d6", "#ffe08f", "#a6e8e0", "#ffb9a0", "#bcc6ff")),
        (80, new("#8f86d9", "#ffdf85", "#a9d8ff", "#ffb6d5", "#b0efc4"))
    );

    private Pyramid pyramid = null!;
    private PyramidMazePlayer player = null!;
    private Image goal = null!;

    /// <summary>Hands in a right answer at once, as if the goal had been reached.</summary>
    public void NextChangedQuestion()
    {
        if (!IsReady)
            return;
        OnClickAnswer();
        Run(Win);
    }

    protected override PyramidMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var look = Looks[question.sortingnum];
        Screen.Tint(Colour.Hex(look.Desert));
        pyramid = new Pyramid(Field, Board.Grid, Board.TileFloorLayer, Array.ConvertAll(look.Blocks, Colour.Hex));
        Field.Zoom = Screen.FillScale(pyramid.Size, LargestZoom);
        Make.Picture(pyramid.On(Board.GoalTile), Art("goal_light"), "light", new Vector2(292, 290), new Vector2(0, 60));
        var summit = Make.Box(pyramid.Front, "summit", Vector2.Zero, pyramid.TopOf(Board.GoalTile));
        goal = Make.Picture(summit, Art("carpet"), "goal", new Vector2(280), new Vector2(0, 85));
        goal.Node.MoveYTo(105, 0.9f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        player = new Node("player", pyramid.Front).Add<PyramidMazePlayer>();
    }

    protected override void ShowBoard()
    {
        player.Node.Anchored = pyramid.TopOf(Board.CurrentTile);
        player.Face(Direction.Down);
        pyramid.MovableGuideAnim(Board.Movable);
    }

    protected override Task Animate(PyramidMazeBoard before, Direction way) => WithoutGuides(Jump(way));

    protected override Task Bump(Direction way)
    {
        if (Board.Grid.Next(Board.CurrentTile, way) is { } next && !Board.CheckPlayerGetStuckFromHigh(Board.CurrentTile, next))
            return WithoutGuides(Jump(way));
        PlayAudio(SoundFiles.Effect(AudioName.SE_MAZE_CRASH));
        return WithoutGuides(player.Bump(way, pyramid.Step(way)));
    }

    /// <summary>The fox is on the carpet, and the carpet takes off.</summary>
    protected override Task Celebrate()
    {
        Play("match");
        player.Node.SetActive(false);
        goal.Picture = Art("carpet_ridden");
        var carpet = goal.Node;
        carpet.KillTweens();
        Effects.Stars(carpet);
        carpet.PunchScale(0.25f, 0.3f, 1, 0);
        carpet.TurnTo(8, 0.4f);
        carpet.MoveBy(new Vector2(330 / Field.Zoom, 20), 1).Ease(Ease.InBack);
        return Task.CompletedTask;
    }

    private Tween Jump(Direction way)
    {
        Play("jump");
        return player.JumpAnim(way, pyramid.TopOf(Board.CurrentTile));
    }

    private async Task WithoutGuides(Tween movement)
    {
        pyramid.MovableGuideAnim([]);
        await movement;
        if (!Board.IsSolved)
            pyramid.MovableGuideAnim(Board.Movable);
    }

    private sealed record Look(string Desert, params string[] Blocks);
}
