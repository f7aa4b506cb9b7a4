/*
 * Gives the shared gravity game its maze board, its colours by question number and the way its
 * rocks fall. Where each rock goes and which ones crush comes from the flip that the board worked
 * out; Fall only turns that into a tween for one rock.
 */
namespace Games.GravityMaze;

/// <summary>An axolotl in a space suit looks for the hatch of its station, which is full of meteorites.</summary>
[Game("gravitymaze")]
public sealed class GravityMazeController : GravityGame<GravityMazePlayer>
{
    private const float BounceSeconds = 0.1f;

    private static readonly ColourBands<GravityLook> Levels = new(
        (1, new("#ffb347", "#cfe6ff", "#ffd34d", "#a996e8")),
        (21, new("#5fc8ff", "#d2f5e6", "#ff9d6e", "#c99a78")),
        (41, new("#7be08a", "#e6dcff", "#ff8fb8", "#7fa8d9")),
        (71, new("#b79cff", "#ffe9cf", "#4fd6c8", "#e58a7c"))
    );

    protected override Colour Frame { get; } = Colour.Hex("#9fb4f5");

    protected override GravityLook Look => Levels[question.sortingnum];

    protected override GravityBoard Read(JsonMap question) => new GravityMazeBoard(question);

    protected override Tween? Fall(int rock, GravityFlip flip, int fallCount, Vector2 pull)
    {
        // A rock that is already in place gets no tween.
        if (fallCount == 0)
            return null;
        var (node, to) = (rockList[rock], Cells.At(flip.Rocks[rock]));
        // The time stops growing at two rows: a fall of five takes as long as a fall of two.
        var seconds = fallSpeed * Math.Min(fallCount, 2);
        if (!flip.Crushing.Contains(rock))
            return node.MoveTo(to, seconds).Ease(Ease.Linear);
        // A crushing rock stops half a pull short of its cell, backs off to three quarters and
        // returns, so it does not cover what it hits.
        return Tween
            .Sequence(node)
            .Append(node.MoveTo(to - pull * 0.5f, seconds).Ease(Ease.Linear))
            .Append(node.MoveTo(to - pull * 0.75f, BounceSeconds).Ease(Ease.Linear))
            .Append(node.MoveTo(to - pull * 0.5f, BounceSeconds).Ease(Ease.Linear));
    }

    protected override int CrushRows(int longestRockFall) => longestRockFall;
}
