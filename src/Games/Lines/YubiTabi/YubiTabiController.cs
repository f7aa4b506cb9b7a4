/*
 * Sets up the wide meadow once and puts a new YubiTabiMazeField on the board for each question.
 * The field handles the drags, asks IsReady before it moves the walker, and calls GoalProcess on
 * arrival, which cheers and submits the answer as right.
 */
namespace Games.YubiTabi;

/// <summary>A duckling follows the finger along the road to its mother.</summary>
[Game("yubitabi", Preview = 4)]
public sealed class YubiTabiController : MiniGame, IPlaysMoves
{
    private static readonly ColourBands<Colour> Greens = new(
        (1, Colour.Hex("#8fdc7c")),
        (9, Colour.Hex("#6fd39a")),
        (17, Colour.Hex("#a9cf62"))
    );

    private Fill grass = null!;
    private YubiTabiMazeField? maze;

    public bool IsReady => maze is { GoalFlag: false } && TakesInput;

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWide(Node));
        useRestart = true;
        grass = Screen.AddLandscape(Colour.Hex("#ffe7ae"), Art("meadow")).AddGround();
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        PlayAssist.Finish();
        Screen.Board.DestroyChildren();
        // The old field has just been destroyed; with null here IsReady stays false until
        // CreateMaze has set the new one.
        maze = null;
        grass.Colour = Greens[question.Int("sortingnum")];
        CreateMaze(RoadMaze.Of(question));
    }

    public void GoalProcess()
    {
        OnClickAnswer();
        Buddy.Cheer();
        Run(() => SubmitAnswer(true, null));
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        var way = Array.ConvertAll(maze!.Roads.Way, maze.Node.ToCanvas);
        // Both halves contain the middle point, so the second stroke starts where the first ended:
        // of 11 points, the first takes 0 to 5 and the second 5 to 10.
        var half = way.Length / 2;
        yield return Gesture.Stroke(0, move == YubiTabiRules.FirstHalf ? way[..(half + 1)] : way[half..]);
    }

    private void CreateMaze(RoadMaze roads)
    {
        var node = new Node("maze", Screen.Board) { Zoom = Screen.FillScale(RoadMaze.Size, 1) };
        // Divided by the zoom so that the node still covers the whole board: at a zoom of 1.2, a
        // board 1800 wide gives a node 1500 wide.
        node.Size = Screen.Board.Size / node.Zoom;
        maze = node.Add<YubiTabiMazeField>(field => field.Initialize(this, roads));
        if (isSortingNumOne)
            PlayAssist.Move(Node, Node.ToLocal(node.ToCanvas(roads.Start)), Node.ToLocal(node.ToCanvas(roads.Goal)));
    }
}
