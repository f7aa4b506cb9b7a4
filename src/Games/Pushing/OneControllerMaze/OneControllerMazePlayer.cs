/*
 * Draws and moves one crab of the maze. Its look follows from the goal number passed with each
 * placement or step: SwitchPlayersAnimationState sets the shell, works out the state and hands it
 * to SwitchAnimationState for pose and pupils. MovePlayer and CantMove both end in Settle, which
 * centres the eyes and plays the slip into the shell on the crab's own goal. The opening animation
 * lies over those poses through the override component and returns to the state of goalNum when it
 * ends.
 */
namespace Games.OneControllerMaze;

public enum AnimationStateType
{
    Normal,

    /// <summary>On another one's goal, in a shell that does not fit.</summary>
    WrongGoal,
    /// <summary>
    /// Its goal has the same number as the crab. Settle leaves this state for the slip into the
    /// shell and comes back to it.
    /// </summary>
    CorrectGoal,

    /// <summary>Slipping into its own shell.</summary>
    GoIntoSell,
}

/// <summary>One hermit crab. Its eyes look where it is going, and it wears the shell of the goal that it stands on.</summary>
public sealed class OneControllerMazePlayer : Component
{
    /// <summary>
    /// Durations are in seconds. Size is the side of the crab's box, from which its shadow, shell,
    /// hop and bump are scaled.
    /// </summary>
    private const float MoveDuration = 0.24f,
        GoIntoShellSeconds = 0.2f,
        IntroDelay = 0.2f,
        Size = 184;

    /// <summary>It rattles in a shell that it has outgrown, and bursts out of it.</summary>
    private static readonly (int Frame, float Seconds)[] FirstAnimationList =
    [
        (1, 0.2f),
        (2, 0.2f),
        (3, 0.2f),
        (2, 0.2f),
        (3, 0.2f),
        (4, 0.05f),
        (5, 0.2f),
    ];

    private static readonly Vector2 EyeReach = new(6, 6);

    private Node body = null!;
    private Image charaImage = null!,
        shell = null!,
        pupils = null!;
    /// <summary>
    /// While it holds a texture, that picture replaces whatever pose SwitchAnimationState has set,
    /// late in each frame.
    /// </summary>
    private OneControllerOverrideSprite intro = null!;
    private int playerNum;

    /// <summary>The number, from 0, of the goal that it stands on.</summary>
    private int? goalNum;

    public AnimationStateType State { get; private set; }

    /// <param name="playerNum">From 0.</param>
    public static OneControllerMazePlayer Create(Node parent, int playerNum)
    {
        var size = new Vector2(Size);
        var player = Make.Box(parent, "player", size).Add<OneControllerMazePlayer>();
        player.playerNum = playerNum;
        Make.Picture(
            player.Node,
            MazePictures.Art("shadow"),
            "shadow",
            new Vector2(0.8f, 0.18f) * Size,
            new Vector2(0, -0.36f * Size)
        );
        // Steps tilt, squash and hop the body, while breathing runs on the figure inside it, so
        // the two do not animate the same node. The shadow hangs on the outer node and stays down
        // during a hop.
        player.body = new Node("body", player.Node);
        var figure = new Node("figure", player.body);
        figure.Breathe(seconds: 0.6f + 0.1f * playerNum);
        // Shell and crab start without a picture. They get one with the first UndoMove or
        // MovePlayer.
        player.shell = Make.Picture(figure, null, "shell", size * 0.86f, new Vector2(0, Size * 0.14f));
        player.charaImage = Make.Picture(figure, null, "image", size);
        player.intro = player.charaImage.Node.Add(new OneControllerOverrideSprite(player.charaImage));
        player.pupils = Make.Picture(figure, GameArt.Get(player, "pupils"), "pupils", size);
        return player;
    }

    /// <summary>Stands there at once.</summary>
    public void UndoMove(Vector2 at, int? goal)
    {
        Node.Anchored = at;
        SwitchPlayersAnimationState(goal);
    }

    /// <param name="goal">The goal on the cell that it steps to.</param>
    public async Task MovePlayer(Direction way, Vector2 to, int? goal)
    {
        // Comes before the walk, so the crab already wears the look of the cell ahead, and Settle
        // finds the new state.
        SwitchPlayersAnimationState(goal);
        ChangeWalkDir(way);
        // Not awaited: the wobble runs alongside the walk and lasts as long.
        body.PunchAngles(new Vector3(0, 0, 9), MoveDuration);
        await Node.AnchoredTo(to, MoveDuration).Ease(Ease.Linear);
        await Settle();
    }

    public async Task CantMove(Direction way)
    {
        // Read before the tween starts, since the tween changes this very value.
        var home = Node.Anchored;
        ChangeWalkDir(way);
        // Lunges a third of its size, about 61 units, in 0.12 seconds.
        await Node.AnchoredTo(home + CellField.Way(way) * Size / 3, MoveDuration / 2).Ease(Ease.Linear);
        // On its own goal it jumps back at once, and the slip into the shell in Settle takes the
        // place of the walk back.
        if (State == AnimationStateType.CorrectGoal)
            Node.Anchored = home;
        else
            await Node.AnchoredTo(home, MoveDuration / 2).Ease(Ease.Linear);
        await Settle();
    }

    public async Task ChangeSpriteFirstAnimation()
    {
        await Wait.Seconds(IntroDelay);
        // The switch at the end of this method brings the pupils back.
        pupils.Node.SetActive(false);
        foreach (var (frame, seconds) in FirstAnimationList)
        {
            intro.OverrideTexture = Art($"intro{frame}");
            await Wait.Seconds(seconds);
        }
        // Clearing the override only stops it from writing. The last intro frame would stay in the
        // image if the next call did not set the pose again.
        intro.OverrideTexture = null;
        SwitchPlayersAnimationState(goalNum);
    }

    public void Cheer()
    {
        // Crabs hop one after another: number 0 at once, number 1 after 0.08 seconds, number 2
        // after 0.16.
        body.HopTo(Vector2.Zero, Size * 0.25f, 0.7f, 2).Delay(0.08f * playerNum);
        Effects.Stars(Node);
    }

    /// <summary>
    /// Art is numbered from 1: player 0 in pose "walk" uses "crab1_walk".
    /// </summary>
    private Picture Art(string pose) => GameArt.Get(this, $"crab{playerNum + 1}_{pose}");

    /// <summary>
    /// Null puts the pupils back in the middle.
    /// </summary>
    private void ChangeWalkDir(Direction? way) =>
        pupils.Node.Anchored = way is { } to ? CellField.Way(to) * EyeReach : Vector2.Zero;

    private async Task Settle()
    {
        ChangeWalkDir(null);
        if (State != AnimationStateType.CorrectGoal)
            return;
        SwitchAnimationState(AnimationStateType.GoIntoSell);
        await body.PunchScale(new Vector3(0.18f, -0.18f, 0), GoIntoShellSeconds, 1, 0);
        SwitchAnimationState(AnimationStateType.CorrectGoal);
    }

    /// <summary>
    /// For player 1, goal 1 gives "shell2" upright and CorrectGoal, goal 0 gives "shell1" tilted by
    /// -24 degrees and WrongGoal, and null hides the shell and gives Normal.
    /// </summary>
    private void SwitchPlayersAnimationState(int? goal)
    {
        goalNum = goal;
        shell.Picture = goal is null ? null : GameArt.Get(this, $"shell{goal + 1}");
        shell.Node.SetActive(goal is not null);
        shell.Node.Angle = goal == playerNum ? 0 : -24;
        SwitchAnimationState(
            goal is null ? AnimationStateType.Normal
            : goal == playerNum ? AnimationStateType.CorrectGoal
            : AnimationStateType.WrongGoal
        );
    }

    /// <summary>
    /// Leaves goalNum and the shell alone, so Settle can change the pose for a moment without
    /// losing the goal.
    /// </summary>
    private void SwitchAnimationState(AnimationStateType state)
    {
        State = state;
        pupils.Node.SetActive(state != AnimationStateType.GoIntoSell);
        charaImage.Picture = Art(
            state switch
            {
                AnimationStateType.Normal => "walk",
                AnimationStateType.WrongGoal => "wrong",
                AnimationStateType.CorrectGoal => "home",
                _ => "snug",
            }
        );
    }
}
