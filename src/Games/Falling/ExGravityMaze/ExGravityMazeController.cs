/*
 * Plays the moves of the rock-pushing maze. The base game applies a move to Board first and then
 * asks for the animation, so MovePlayer compares the board before with the board now to learn
 * which rock was pushed and where it landed. Fall animates one rock's share of a reversal, for
 * real ones as well as for a crush that is afterwards taken back.
 */
using Games.GravityMaze;

namespace Games.ExGravityMaze;

/// <summary>A little gorilla punches its way through a topsy-turvy temple to the bananas.</summary>
[Game("exgravitymaze", Preview = 10)]
public sealed class ExGravityMazeController : GravityGame<ExGravityMazePlayer>
{
    private const int GoalFrames = 5;
    private const float GoalFrameSeconds = 0.2f;

    protected override Colour Frame { get; } = Colour.Hex("#8fd47a");

    protected override GravityLook Look { get; } = new("#ffffff", "#fbe3ae", "#d9793f", "#8fc4c9");

    protected override GravityBoard Read(JsonMap question) => new ExGravityMazeBoard(question);

    protected override void Build()
    {
        base.Build();
        Room.Goals.ForEach(DimGoalImage);
    }

    protected override async Task MovePlayer(GravityBoard before, Direction way, int target)
    {
        // Looked up in the old board, since the pushed rock has already left this cell in the new
        // one. The index is the same in both and in rockList.
        var pushed = Array.IndexOf(before.Rocks, target);
        // The rock finds its place by itself: the next step need not wait for it.
        if (pushed >= 0)
            MoveBlock(pushed, Board.Grid.Next(target, way)!.Value);
        Log.Info($"hasFloor: {Board.HasFloor(target, Board.Gravity)}");
        // The punch only suits a player who stays on the row; one who drops after the push gets
        // the usual walk and fall.
        if (pushed >= 0 && Board.Player == target)
        {
            Log.Info("isPunch入ったよーーーー");
            await player.PunchBlockMoveAnimation(Cells.At(target), way, Board.gravityReversed);
        }
        else
            await base.MovePlayer(before, way, target);
    }

    protected override Tween Fall(int rock, GravityFlip flip, int fallCount, Vector2 pull)
    {
        var to = Cells.At(flip.Rocks[rock]);
        Log.Info(FormattableString.Invariant($"toPosY: {to.Y}, fallCount: {fallCount}"));
        rockList[rock].KillTweens();
        // A harmless fall is timed for two rows at most, so five rows take 0.4 seconds and not 1.
        if (!flip.Crushing.Contains(rock))
            return rockList[rock].MoveTo(to, fallSpeed * Math.Min(fallCount, 2)).Ease(Ease.InSine);
        // Rocks behind the player go on into its cell; where one has got there first, it makes room instead of sinking into the floor.
        var squeeze = flip.Rocks.Contains(flip.Player) ? -pull / 2 : pull / 2;
        return rockList[rock].MoveTo(to + squeeze, fallSpeed * (fallCount + 2)).Ease(Ease.OutBounce);
    }

    protected override int CrushRows(int longestRockFall)
    {
        Log.Info($"actions: {UndoSteps + 1}");
        // One row more than the fall keeps the crush on view after the bounce: for 3 rows the base
        // waits 0.4 + 0.2 * 4 = 1.2 seconds, while the rock needs 0.2 * 5 = 1.
        return longestRockFall + 1;
    }

    private void MoveBlock(int rock, int beyond)
    {
        Log.Info($"block to: {Board.Grid.Column(beyond)}, {Board.Grid.Row(beyond)}");
        Play("punch");
        var (node, landing) = (rockList[rock], Board.Rocks[rock]);
        node.KillTweens();
        var slide = Tween.Sequence(node).Append(node.MoveTo(Cells.At(beyond), GravityMazePlayer.moveSpeed).Ease(Ease.Linear));
        // No fall follows, so there is no landing sound either.
        if (landing == beyond)
            return;
        var seconds = fallSpeed * Board.RowsBetween(beyond, landing);
        slide.Append(node.MoveTo(Cells.At(landing), seconds).Ease(Ease.InSine)).Call(() => Play("landing"));
    }

    private void DimGoalImage(Node goal)
    {
        var glitter = Make.Picture(goal, null, "glitter", goal.Size);
        GameArt.Loop(this, glitter, GoalFrameSeconds, [.. Enumerable.Range(0, GoalFrames).Select(frame => $"goal_{frame}")]);
    }
}
