/*
 * Draws one faint line for each pair of neighbouring cells that both hold a node, all in the
 * constructor. A refused move later gets a short-lived line of its own. Both kinds come from Draw
 * and hang under the same holder, whose drawing order is the ground.
 */
using Games.Kit.Dots;

namespace Games.MonoMaze;

/// <summary>The faint ways between neighbouring nodes. The lit ones are drawn over them by the path's line.</summary>
public sealed class NodeTrails
{
    private const float Width = 12,
        MissWidth = 26;

    private static readonly Colour Unlit = Colour.Hex("#bfe9ff").WithAlpha(0.25f),
        Miss = Colour.Hex("#c9d2ec");

    private readonly Node holder;
    private readonly CellField cells;

    public NodeTrails(Node parent, MonoMazeBoard board)
    {
        cells = new CellField(board.Grid);
        holder = new Node("trails", parent);
        holder.Add<DrawOrder>().Order = InkLine.Ground;
        // Two neighbours would meet twice, once from each side, so only next > cell is drawn:
        // cells 4 and 5 give one line, from 4. A second translucent line on top would look
        // brighter.
        foreach (var cell in board.Grid.Cells.Where(cell => board[cell] is not null))
        foreach (var next in board.Neighbours(cell).Where(next => next > cell && board[next] is not null))
            Draw(cell, next, Width, Unlit);
    }

    /// <summary>A pale light runs out towards the refused node, and dies away.</summary>
    public void PlayMiss(int head, int refused)
    {
        // Both ends start at the head, so the line has no length until the tween moves its second
        // point, index 1, 65% of the way to the refused node.
        var trail = Draw(head, head, MissWidth, Miss);
        Tween
            .Sequence(trail)
            .Append(
                Tween.To(
                    trail,
                    () => trail[1],
                    end => trail[1] = end,
                    Vector2.Lerp(cells.At(head), cells.At(refused), 0.65f),
                    0.1f
                )
            )
            .Append(trail.FadeTo(0, 0.35f))
            .OnComplete(trail.Node.Destroy);
    }

    private Line Draw(int from, int to, float width, Colour colour)
    {
        var line = new Node("trail", holder).Add(new Line { Width = width, Colour = colour });
        line.Set(cells.At(from), cells.At(to));
        return line;
    }
}
