/*
 * Checks the tower puzzles at three levels: the balance sums of a tower, the reading and checking
 * of hand-made questions, and a play with taps and drags. A piece is a string of cells, each
 * written as three digits for x, y and z with y upwards, and pieces are parted by a comma and a
 * space. Recipe splits such text into the form Tower.Read takes, and Question adds an answer for
 * the rules and the play. Expected values come from the centre of weight of what rests on a joint,
 * measured against the edge of its support.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Towers;

namespace Brelvox.Tests.Solids;

public class TowerTests
{
    // A beam on a red and a blue pillar; with its load, its weight lies over the red one.
    private const string Table = "100 110 120, 400 410 420, 030 130 230 330 430, 040 050 060 070 080";

    /// <summary>
    /// The sum and the simulated fall must give the same verdict. For the load on the tip, the
    /// seven cells above the foot have their centre at x = 11/7, about 1.57, just past the foot's
    /// edge at 1.5, so it falls.
    /// </summary>
    [Theory]
    [InlineData("a beam over its middle", "100, 010 110 210", true)]
    [InlineData("a beam on its end", "000, 010 110 210", false)]
    [InlineData("the same, away from the viewer", "000, 010 011 012", false)]
    [InlineData("a beam between two pillars", "000, 400, 010 110 210 310 410", true)]
    [InlineData("a counterweight holds it", "000, 010 110 210, 020 030 040 050 060", true)]
    [InlineData("a load on its tip brings it down", "100, 010 110 210, 220 230 240 250", false)]
    [InlineData("each lies well on the one below, but together they lean", "000 010, 020 120 030, 130 230 140", false)]
    [InlineData(
        "two feet across a corner leave the weight outside",
        "000, 404, 010 110 210 310 410 411 412 413 414, 420 430",
        false
    )]
    [InlineData("a piece in the air", "000, 220", false)]
    public void Balance_and_fall_agree(string what, string pieces, bool stands)
    {
        var tower = Tower.Read(Recipe(pieces));
        // The case's name is part of both tuples so that a failure says which tower it was.
        Assert.Equal((what, stands, stands), (what, tower.Stands, TowerFall.Watch(tower).Way < 0.1f));
    }

    /// <summary>
    /// The margin is the distance from the centre of weight to the nearest edge of the support,
    /// negative once outside. The counterweighted beam has its centre at 3/8 = 0.375 and the foot
    /// ends at 0.5, which leaves 0.125. Between two pillars the beam itself has 2.5 to spare, so
    /// the 0.5 is that of a one-cell pillar on the ground.
    /// </summary>
    [Theory]
    [InlineData("a beam over its middle", "100, 010 110 210", 0.5, false)]
    [InlineData("a beam on its end", "000, 010 110 210", -0.5, true)]
    [InlineData("a counterweight holds it", "000, 010 110 210, 020 030 040 050 060", 0.125, true)]
    [InlineData("each lies well on the one below, but together they lean", "000 010, 020 120 030, 130 230 140", -0.3333, false)]
    [InlineData("a beam between two pillars", "000, 400, 010 110 210 310 410", 0.5, false)]
    public void The_weakest_joint_tells_how_near_a_tower_is_to_tipping(
        string what,
        string pieces,
        double margin,
        bool hasOverhang
    )
    {
        var tower = Tower.Read(Recipe(pieces));
        Assert.Equal((what, margin, hasOverhang), (what, Math.Round(tower.WeakestJoint.Margin, 4), tower.HasOverhang));
    }

    /// <summary>
    /// Reading must fail with a FormatException, whether the name leads out of its folder, the
    /// answer has the wrong type or the question is incomplete.
    /// </summary>
    [Theory]
    [InlineData("taoreru", """{"name": "../taoreru_001_1", "ans": true}""")]
    [InlineData("taoreru", """{"name": "taoreru_001_1", "ans": "yes"}""")]
    [InlineData("unbalance", """{"recipe": {"pieces": ["000", "000"]}}""")]
    [InlineData("unbalance", """{"recipe": {"pieces": ["000"]}}""")]
    public void Says_what_cannot_be_read(string qtype, string question) =>
        Assert.Throws<FormatException>(() => HandMade.Solution(qtype, question));

    /// <summary>
    /// An answer naming no piece of the tower gives "none" and does not throw.
    /// </summary>
    [Theory]
    [InlineData("taoreru", """{"recipe": {"pieces": ["000"]}, "ans": true}""", "True")]
    [InlineData("unbalance", """{"recipe": {"pieces": ["000", "010"]}, "ans": "red"}""", "red")]
    [InlineData("unbalance", """{"recipe": {"pieces": ["000", "010"]}, "ans": "green"}""", "none")]
    public void The_solution_is_what_a_play_accepts(string qtype, string question, string solution) =>
        Assert.Equal(solution, HandMade.Solution(qtype, question));

    /// <summary>
    /// In taoreru the answer true means that the tower falls, which the first tower, resting under
    /// its middle, contradicts.
    /// </summary>
    [Theory]
    [InlineData("an answer that the tower does not bear out", "taoreru", "100, 010 110 210", true, "\"ans\"")]
    [InlineData(
        "a top that sinks into the gap and stands there as if it had held",
        "unbalance",
        "200 300 310, 110 210 120, 000 100 010, 130 040 140",
        "red",
        "does not show"
    )]
    public void The_check_finds(string what, string qtype, string pieces, object ans, string fault) =>
        Assert.True(GameRules.All[qtype].Check(Question(pieces, ans)).Any(found => found.Contains(fault)), what);

    /// <summary>
    /// What is shown follows the tower, not the button: "falls" on a standing tower is wrong, yet
    /// nothing drops. In Table, beam and load have their centre at 10/10 = 1, over the pillar at x
    /// = 1, so the one at x = 4 can go.
    /// </summary>
    [Theory]
    [InlineData("unbalance", Table, "blue", "blue", true, false)]
    [InlineData("unbalance", Table, "blue", "red", false, true)]
    [InlineData("taoreru", "000 010 020, 030 130 230", true, "stands", false, true)]
    [InlineData("taoreru", "100 110 120, 030 130 230", false, "falls", false, false)]
    public void The_tower_shows_the_truth_and_cannot_be_turned_meanwhile(
        string qtype,
        string pieces,
        object ans,
        string button,
        bool right,
        bool falls
    )
    {
        using var play = new HandPlay<TowerGame>(qtype, Question(pieces, ans));
        var (game, player) = (play.Game, play.Player);
        player.WaitUntil(() => ((IPlaysMoves)game).IsReady);
        var beam = game.Block!.Pieces[^1];
        var unturned = beam.WorldRotation;
        Drag(game);
        // Proves that dragging turns the tower before the answer; without it, the unchanged
        // rotation below would mean nothing.
        Assert.NotEqual(unturned, beam.WorldRotation);

        // Taken after the first drag, so that the later comparisons see just what the answer and
        // the second drag do.
        var (place, turn) = (beam.WorldPosition, game.Block.Node.WorldRotation);
        Do(Gesture.Tap(game.Node.Find(button)!.CanvasCentre));
        Drag(game);
        // A fall needs time to sink by more than half a cell.
        player.Steps(falls ? 30 : 6);
        Assert.Equal(turn, game.Block.Node.WorldRotation);
        Assert.Equal(falls, beam.WorldPosition.Y < place.Y - 0.5f);
        Assert.Equal(qtype == "taoreru" || button != "red", game.Node.Find("Block0") is not null);
        player.WaitUntil(() => player.Right + player.Wrong > 0);
        Assert.Equal(right ? 1 : 0, player.Right);
    }

    [Fact]
    public void After_a_restart_the_buttons_wait_until_the_tower_has_turned_in_and_it_stands_on_the_lawn_unmirrored()
    {
        using var play = new HandPlay<TowerGame>("unbalance", Question(Table, "blue"));
        var (game, player) = (play.Game, play.Player);
        player.Steps(90);
        game.Restart();
        // Blue is the right answer here, so a tap that got through would be counted.
        Do(Gesture.Tap(game.Node.Find("blue")!.CanvasCentre));
        player.Steps(60);
        Assert.Equal(0, player.Right);
        var seen = game.Block!.Pieces.Select(piece => game.Space.ToCanvas(piece.WorldPosition)).ToList();
        // The first pillar is three cells high and stands at height 0, which puts its middle at
        // 1.5.
        Assert.Equal(1.5f, game.Block.Pieces[0].WorldPosition.Y, 3);
        // The pillar with the smaller x must appear further left, and the beam higher up on the
        // canvas.
        Assert.True(seen[0].X < seen[1].X && seen[2].Y > seen[0].Y);
    }

    private static void Drag(TowerGame game) =>
        Do(Gesture.Stroke(0.2f, game.Space.Node.CanvasCentre, game.Space.Node.CanvasCentre + new Vector2(200, 0)));

    private static void Do(Gesture gesture) => gesture.Make(World.Current.Input, World.Current.Step);

    private static JsonMap Recipe(string pieces) => new() { ["pieces"] = pieces.Split(", ").ToList<object?>() };

    private static JsonMap Question(string pieces, object ans) => new() { ["ans"] = ans, [Recipes.DraftKey] = Recipe(pieces) };
}
