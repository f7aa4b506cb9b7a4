/*
 * Draws one link between two stones and, for a river, animates its current. Initialize has to run
 * first: it lays out a bridge or a river, and fills the list of flow marks only for a river.
 * ChangeFlowDirection works on that list, so on a bridge it does nothing.
 */
using Games.Tiles;

namespace Games.RiverMaze;

/// <summary>Joins two stones: side by side a river that flows one way, one above the other a bridge.</summary>
public sealed class RiverMazePath : Component
{
    private const float RiverWidth = 84,
        BridgeWidth = 104,
        FlowStep = 62;

    private readonly List<Node> flowMarks = [];

    public void Initialize(Vector2 start, Vector2 end, Level level)
    {
        Node.Position = new Vector3((start + end) / 2, 0);
        var way = end - start;
        var length = way.Length();
        // Ends less than half a unit apart in X count as one above the other.
        if (MathF.Abs(way.X) < 0.5f)
        {
            var bridge = Make.Picture(
                Node,
                GameArt.Get(this, $"bridge_{(int)level}"),
                "bridge",
                new Vector2(BridgeWidth, length)
            );
            (bridge.Tiled, bridge.CatchesPointer) = (true, false);
            return;
        }
        TilePath.Span(Node, start, end, RiverWidth);
        var river = Make.Picture(Node, GameArt.Get(this, "river"), "river", new Vector2(length, RiverWidth));
        river.CatchesPointer = false;
        var marks = new Node("flow", Node) { Size = new Vector2(length, RiverWidth) };
        marks.Add<ClipBox>();
        // The marks overhang both ends by up to one step, so that sliding a whole step leaves no
        // gap, and the clip box hides the rest. A length of 250 gives seven marks, from -187 to
        // 185.
        for (var x = -length / 2 - FlowStep; x <= length / 2 + FlowStep; x += FlowStep)
        {
            var mark = Make.Picture(marks, GameArt.Get(this, "flow"), "mark", new Vector2(40), new Vector2(x, 3));
            mark.CatchesPointer = false;
            flowMarks.Add(mark.Node);
        }
    }

    public void ChangeFlowDirection(RiverDirection riverDir)
    {
        if (flowMarks.Count == 0)
            return;
        var way = riverDir == RiverDirection.Right ? 1 : -1;
        foreach (var mark in flowMarks)
        {
            // The old loop is ended before X is read, because home has to be the mark's resting
            // place; a value read in mid-slide would shift the mark for good.
            mark.KillTweens(complete: true);
            mark.Scale = new Vector3(way, 1, 1);
            var home = mark.X;
            mark.MoveXTo(home + way * FlowStep, 1.1f).Ease(Ease.Linear).Loop().OnEnd(() => mark.X = home);
        }
    }
}
