/*
 * Shows the climbing maze and plays its moves. Build stacks the pyramid from the board and sets
 * the goal and the player on it; ShowBoard then puts the player on the current cell and marks the
 * cells in reach. Animate shows a step and Bump a refused one, both through WithoutGuides, which
 * takes the marks away during the movement. Celebrate sends the goal picture off with the player
 * hidden.
 */
namespace Games.PyramidMaze;

/// <summary>A desert fox climbs a crumbled pyramid to a flying carpet.</summary>
[Game("pyramidmaze")]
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

    protected Pyramid Pyramid { get; private set; } = null!;

    protected PyramidMazePlayer Player { get; private set; } = null!;

    protected Image Goal { get; private set; } = null!;

    protected override bool HasUndo => false;

    protected override bool WalksOn => true;

    protected virtual Look Colours => Looks[question.sortingnum];

    protected virtual (string Plinth, string Stone) Rock => ("#d99b52", "#b97a45");

    protected virtual string Prize => "carpet";

    /// <summary>Hands in a right answer at once, as if the goal had been reached.</summary>
    public void NextChangedQuestion()
    {
        // Before the game is ready the call does nothing.
        if (!IsReady)
            return;
        OnClickAnswer();
        Run(Win);
    }

    protected override Node Pads() => GamePads.SlantedArrows(Screen, Move);

    protected override PyramidMazeBoard Read(JsonMap question) => new(question);

    protected virtual PyramidMazePlayer CreatePlayer(Node node) => node.Add<PyramidMazePlayer>();

    /// <summary>From the ground upwards, and then over again.</summary>
    protected virtual Colour ColourOf(int cell, int layer) => Colour.Hex(Colours.Blocks[layer % Colours.Blocks.Length]);

    protected override void Build()
    {
        Screen.Tint(Colour.Hex(Colours.Backdrop));
        // The pyramid comes first, because the zoom is taken from its size and the light, the goal
        // and the player are placed on its nodes.
        Pyramid = new Pyramid(Field, Board.Grid, Board.TileFloorLayer, ColourOf, Colour.Hex(Rock.Plinth), Colour.Hex(Rock.Stone));
        Field.Zoom = Screen.FillScale(Pyramid.Size, LargestZoom);
        Make.Picture(Pyramid.On(Board.GoalTile), Art("goal_light"), "light", new Vector2(292, 290), new Vector2(0, 60));
        var summit = Make.Box(Pyramid.Front, "summit", Vector2.Zero, Pyramid.TopOf(Board.GoalTile));
        Goal = Make.Picture(summit, Art(Prize), "goal", new Vector2(280), new Vector2(0, 85));
        Goal.Node.Hover(20, 0.9f);
        Player = CreatePlayer(new Node("player", Pyramid.Front));
    }

    protected override void ShowBoard()
    {
        Player.Node.Anchored = Pyramid.TopOf(Board.CurrentTile);
        Player.Face(Direction.Down);
        Pyramid.MovableGuideAnim(Board.Movable);
    }

    /// <summary>
    /// The jump ends at the board's current cell, so the board must already have made the move when
    /// this runs.
    /// </summary>
    protected override Task Animate(PyramidMazeBoard before, Direction way) => WithoutGuides(Jump(way));

    protected override Task Bump(Direction way)
    {
        // A neighbour that is too high, say 5 seen from 3, gets a jump that lands on the same
        // cell, because the board has not moved. A drop of two or more, say from 3 to 1, or the
        // rim of the grid gets the crash sound and the teetering instead.
        if (Board.Grid.Next(Board.CurrentTile, way) is { } next && !Board.CheckPlayerGetStuckFromHigh(Board.CurrentTile, next))
            return WithoutGuides(Jump(way));
        PlayAudio(SoundFiles.Effect(AudioName.SE_MAZE_CRASH));
        return WithoutGuides(Player.Bump(way, Pyramid.Step(way)));
    }

    /// <summary>The fox is on the carpet, and the carpet takes off.</summary>
    protected override Task Celebrate()
    {
        Play("match");
        Player.Node.SetActive(false);
        Goal.Picture = Art("carpet_ridden");
        var carpet = Goal.Node;
        // Ends the hovering begun in Build, which would otherwise work against the tweens below.
        carpet.KillTweens();
        Effects.Stars(carpet);
        carpet.PunchScale(0.25f, 0.3f, 1, 0);
        carpet.TurnTo(8, 0.4f);
        // Dividing by the zoom keeps the sideways flight equally long on the screen: at zoom 0.5
        // it is 660 units in the field.
        carpet.MoveBy(new Vector2(330 / Field.Zoom, 20), 1).Ease(Ease.InBack);
        return Task.CompletedTask;
    }

    private Tween Jump(Direction way)
    {
        Play("jump");
        return Player.JumpAnim(way, Pyramid.TopOf(Board.CurrentTile));
    }

    private async Task WithoutGuides(Tween movement)
    {
        Pyramid.MovableGuideAnim([]);
        await movement;
        // The marks are worked out anew after the movement, and stay away once the goal is
        // reached.
        if (!Board.IsSolved)
            Pyramid.MovableGuideAnim(Board.Movable);
    }

    /// <summary>
    /// The first colour of a band is the backdrop and the other four are for the blocks, so
    /// ColourOf gives layer 5 the colour of layer 1.
    /// </summary>
    protected sealed record Look(string Backdrop, params string[] Blocks);
}
