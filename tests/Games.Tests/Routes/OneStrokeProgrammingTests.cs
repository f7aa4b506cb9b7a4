/*
 * Checks the one-stroke-programming puzzle in two ways: as questions handed to a solver and as a
 * game played by gestures. Question writes the JSON, Begin starts a TestPlayer on it, Do turns a
 * short step language into taps and drags, and Written puts the edited program back into text for
 * comparison. The player field is null until Begin has run, so Do and Game depend on that call.
 * Dispose ends the player and fails the test if faults are left over.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.Kit;
using Games.OneStrokeProgramming;

namespace Brelvox.Tests.Routes;

public sealed class OneStrokeProgrammingTests : IDisposable
{
    /// <summary>
    /// Maps are four cells wide, so this is a single row; three moves to the right from the 2 win
    /// on it.
    /// </summary>
    private const string Qtype = "onestrokeprogramming",
        ThreeInARow = "2,1,1,1";

    private TestPlayer? player;

    private OneStrokeProgrammingController Game => (OneStrokeProgrammingController)player!.Game;

    /// <summary>
    /// Solutions use the step language of Do: for "R 3", tap piece 1, the loop, drag piece 0 into
    /// it, then go. The rule is compared with itself only to name the case when it fails.
    /// </summary>
    [Theory]
    [InlineData("a loop", ThreeInARow, "R 3", "1 0>1 go")]
    [InlineData("a loop, then a step", "2,1,1,0, 0,0,1,0, 0,0,0,0", "r 2 d", "1 0>1 2 go")]
    [InlineData("off the path only where it has to be", "2,0,1", "r r", "0 1 go")]
    [InlineData("a loop of no rounds", ThreeInARow, "r -3", "none")]
    public void Solves(string rule, string map, string pieces, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution(Qtype, Question(map, pieces))));

    [Theory, InlineData("1,1", "r"), InlineData(ThreeInARow, "x"), InlineData("2,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1,1", "r")]
    public void Says_what_cannot_be_read(string map, string pieces) =>
        Assert.Throws<FormatException>(() => HandMade.Solution(Qtype, Question(map, pieces)));

    [Fact]
    public void A_question_without_pieces_is_refused()
    {
        var question = Json.TryParseMap(Question(ThreeInARow, "r"))!;
        question.Remove("pieces");
        Begin(question);
        // Dispose fails on faults that are left over, so the expected one is claimed here.
        Assert.True(player!.Forgive("has no \"pieces\""));
    }

    /// <summary>
    /// An end other than "won" is where the robot's ghost stands. With "d r 2 3", the loop of 2
    /// holds the loop of 3 around d, and then r, so 2 x (3 down + 1 right) ends on 2,6.
    /// </summary>
    [Theory]
    [InlineData("three steps", ThreeInARow, "r r r", "0 1 2", "won")]
    [InlineData("a double tap on Go is one", ThreeInARow, "r r r", "0 1 2 go", "won")]
    [InlineData("walking on off the map", ThreeInARow, "r 12", "1 0>1", "won")]
    [InlineData("a round too few", ThreeInARow, "r 2", "1 0>1", "2,0")]
    [InlineData("no rounds", ThreeInARow, "r -3", "1 0>1", "0,0")]
    [InlineData("a bulb counts once", ThreeInARow, "r l r r", "0 1 2 3", "2,0")]
    [InlineData("off the path and back", "2,0,1,0, 0,0,0,0", "d r r u", "0 1 2 3", "won")]
    [InlineData("loops multiply", ThreeInARow, "d r 2 3", "2 3>2 0>3 1>2", "2,6")]
    [InlineData("the start piece alone", ThreeInARow, "r", "", "0,0")]
    [InlineData("wins where there is no bulb", "2,5", "r", "", "won")]
    public void Runs(string rule, string map, string pieces, string steps, string end)
    {
        Begin(map, pieces);
        Do(steps + " go");
        player!.WaitUntil(() => Game.IsReady);
        Assert.Equal((rule, end, 0), (rule, player.Right == 1 ? "won" : $"{Game.Map.RobotGhost}", player.Wrong));
    }

    /// <summary>"0&lt;1" drops piece 0 on the corner of piece 1; "0-" drops it on the tray.</summary>
    [Theory]
    [InlineData("a tap appends, also a piece of the program", "0 1 2 0", "r d u")]
    [InlineData("a corner inserts before its piece", "0 1 2<1", "u d r")]
    [InlineData("also in a body", "3 0>3 1<0", "2(r u)")]
    [InlineData("a tap in a body changes nothing", "3 0>3 1>3 0", "2(u r)")]
    [InlineData("a piece from the tray can't stay there", "0-", "u")]
    [InlineData("a placed one goes back", "0 1 0-", "r")]
    [InlineData("a loop takes its body along", "3 0>3 1 3", "r 2(u)")]
    [InlineData("to the tray and back", "3 0>3 3- 1 3", "r 2(u)")]
    [InlineData("a loop can be filled in the tray", "0>3 1 3", "r 2(u)")]
    [InlineData("a loop is never dropped into itself", "3 4>3 0>4 3<0", "2(3(u))")]
    [InlineData("a restart empties the program", "0 1 restart 2", "d")]
    public void Edits(string rule, string steps, string program)
    {
        // By index, piece 0 is u, 1 is r, 2 is d, 3 is the loop of 2 and 4 the loop of 3.
        Begin(ThreeInARow, "u r d 2 3");
        Do(steps);
        // The first entry is the start piece, which is there after a restart too.
        Assert.Equal((rule, program), (rule, Written(Game.Program.Skip(1))));
    }

    [Fact]
    public void A_step_off_the_path_marks_its_piece_and_Stop_keeps_the_program()
    {
        Begin(ThreeInARow, "d r");
        Do("0 1 go");
        var down = (MovePuzzlePiece)Game.Pieces[0];
        // Stop puts the state back to Default, so the mark has to be caught while the run is on.
        Assert.True(player!.WaitUntil(() => down.State == PieceColorState.WrongAnswer));
        Do("stop");
        player.Steps(60);
        Assert.Equal(
            ("d r", PieceColorState.Default, null, true),
            (Written(Game.Program.Skip(1)), down.State, Game.Map.RobotGhost, Game.IsReady)
        );
    }

    [Fact]
    public void Stop_does_nothing_once_the_answer_is_being_handed_in()
    {
        Begin("2,1", "r");
        Do("0 go");
        Assert.True(player!.WaitUntil(() => !player.OffersButtons));
        // Called directly, because no buttons are offered by now for a tap to hit.
        Game.StopPlaying();
        Assert.Equal(WorkAreaState.Playing, Game.WorkArea.State);
        player.Steps(90);
        Assert.Equal((1, WorkAreaState.Hidden, true), (player.Right, Game.WorkArea.State, Game.IsReady));
    }

    [Fact]
    public void A_restart_ends_the_run()
    {
        Begin("2,1", "r");
        Do("0 go restart");
        player!.Steps(90);
        // The same program is a right answer when it is left to run, so 0 shows that the run was
        // cut off.
        Assert.Equal((0, true), (player.Right, Game.IsReady));
    }

    public void Dispose()
    {
        player?.End();
        Assert.Empty(player?.Faults ?? []);
    }

    private static string Question(string map, string pieces) =>
        $$"""{"name": "by hand", "sortingnum": 2, "map_dimensions": 4, "map": [{{map}}], "pieces": ["{{pieces.Replace(" ", "\", \"")}}"]}""";

    private static string Written(IEnumerable<BasePuzzlePiece> pieces) =>
        string.Join(
            ' ',
            pieces.Select(piece =>
                piece is LoopPuzzlePiece loop ? $"{loop.Command}({Written(loop.PuzzlePieces)})" : $"{piece.Command}"
            )
        );

    private void Begin(string map, string pieces) => Begin(Json.TryParseMap(Question(map, pieces))!);

    private void Begin(JsonMap question)
    {
        player = new TestPlayer(Qtype, [HandMade.Complete(question)], Stage.normal);
        player.Steps(40);
    }

    /// <summary>
    /// A piece is named by one character, which limits the steps to pieces 0 to 9. Whatever is not
    /// handled here, such as "0&gt;1" or "go", is left to Game.Show.
    /// </summary>
    private void Do(string steps)
    {
        // Looked up anew for each step, because earlier steps move the pieces.
        Vector2 Corner(char piece) => Game.Pieces[piece - '0'].CornerPuzzlePiece.Node.CanvasCentre;
        foreach (var step in steps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (step == "restart")
                Game.Restart();
            else if (step == "stop")
                player!.Make(Gesture.Tap(Game.WorkArea.StopButton.CanvasCentre));
            else if (step is [var piece, '<', var other])
                Drag(Corner(piece), Corner(other));
            else if (step is [var returned, '-'])
                Drag(Corner(returned), Game.WorkArea.Tray.Node.CanvasCentre + new Vector2(0, 140));
            else
                Game.Show(step).ToList().ForEach(player!.Make);
            player!.Steps(8);
        }
    }

    private void Drag(Vector2 from, Vector2 to)
    {
        // Leaves and arrives along y, 200 units off, instead of cutting straight across the pieces
        // in between.
        var above = new Vector2(0, 200);
        player!.Make(Gesture.Stroke(0.4f, from, from + above, to + above, to));
    }
}
