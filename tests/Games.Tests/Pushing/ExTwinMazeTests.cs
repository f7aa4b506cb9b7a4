/*
 * Checks the maze in which one press moves all players at once, on two boards side by side. s goes
 * the way pressed, S goes the other way for left and right, g is a goal and t a tornado. The
 * solver tests the rules, the board the left-handed variant, and a played game the sounds and what
 * a tornado does to input and undo.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Core;
using Games.ExTwinMaze;
using Games.Kit;

namespace Brelvox.Tests.Pushing;

public class ExTwinMazeTests
{
    /// <summary>
    /// If one player cannot go, nobody does. In the fifth case the first Right leaves S on a goal
    /// but s on plain floor, so a second Right is needed before all stand on one.
    /// </summary>
    [Theory]
    [InlineData("left and right are mirrored", """[["g.S"], ["s.g"]]""", "Right Right")]
    [InlineData("up and down are not", """[["S", "g"], ["s", "g"]]""", "Down")]
    [InlineData("one player's edge stops both", """[["Sg"], ["sg"]]""", "none")]
    [InlineData("so does one player's tornado", """[["gtS", "..."], ["s.g", "..."]]""", "Down Right Right Up")]
    [InlineData("a goal is floor until all stand on one", """[["ggS"], ["s.g"]]""", "Right Right")]
    [InlineData("players pass through each other", """[["gsSg"], ["s.g"]]""", "Right Right")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("extwinmaze", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void For_the_left_hand_the_kinds_change_places()
    {
        var board = new ExTwinMazeBoard(Json.TryParseMap("""{"maze": [["gS."], [".sg"]]}""")!, isLefty: true);
        // Left takes S from cell 1 to 0 and s from 1 to 2. With the kinds unchanged both would go
        // the opposite way and miss their goals.
        board.Apply(Direction.Left);
        Assert.Equal((true, TileType.NormalPlayer), (board.IsSolved, board.KindOf(0)));
    }

    [Fact]
    public void Every_step_is_heard_also_the_first()
    {
        using var play = new MazePlay<ExTwinMazeController>("extwinmaze", """[["...S", "g..."], ["s...", "...g"]]""");
        var ear = new Ear();
        // The gesture advances time through ear.Step, so sounds that start while the arrow is held
        // are counted too.
        Gesture.Hold(play.Game.Node.Find("arrow_left")!.CanvasCentre, 0.8f).Make(World.Current.Input, ear.Step);
        Assert.Equal(3, ear.Onsets);
    }

    [Fact]
    public void A_tornado_swallows_presses_and_is_no_step_to_undo()
    {
        using var play = new MazePlay<ExTwinMazeController>("extwinmaze", """[["t.S", "g.."], ["s..", "..g"]]""");
        play.Press("right");
        // Right would lead S into the tornado in cell 0, so both stay in cell 1. Down comes while
        // that is being shown and is dropped; otherwise both would be in cell 4.
        play.Press("right down", pause: 0.3f);
        play.Wait(1);
        Assert.Equal([1, 1], play.Game.Board.PlayerList.Select(twin => twin.Pos));
        play.Press("undo");
        Assert.Equal([2, 0], play.Game.Board.PlayerList.Select(twin => twin.Pos));
    }
}
