using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;

namespace Brelvox.Engine.Pointer;

/// <summary>Something that decides by itself what of the objects below it a point touches, such as a view into space.</summary>
public interface IOwnHitTest
{
    bool IsActive { get; }

    /// <summary>Adds what is hit, backmost first.</summary>
    void Hit(Vector2 canvasPoint, List<Node> hits);
}

/// <summary>Finds what lies under a point, in the same order in which it is drawn.</summary>
internal sealed class HitTest
{
    private readonly List<(Node Node, int Order)> found = [];
    private readonly List<Node> own = [];
    private Vector2 point;

    /// <summary>Foremost first.</summary>
    public void At(Node root, Vector2 canvasPoint, List<Node> hits)
    {
        found.Clear();
        hits.Clear();
        point = canvasPoint;
        Visit(root, Matrix4x4.Identity, 0, true);
        for (var i = found.Count - 1; i >= 0; i--)
            hits.Add(found[i].Node);
    }

    private void Visit(Node node, in Matrix4x4 above, int order, bool catches)
    {
        if (!node.ActiveSelf)
            return;
        var matrix = node.Local * above;
        var outside = order;
        var layerStart = -1;
        var components = node.Components;
        var clipped = false;
        for (var i = 0; i < components.Count; i++)
        {
            if (!components[i].IsActive)
                continue;
            switch (components[i])
            {
                case CanvasGroup group:
                    catches = group.CatchesPointer && (catches || group.IgnoresParents);
                    break;
                case DrawOrder own:
                    order = own.Order;
                    break;
                case Layer:
                    (layerStart, order) = (found.Count, 0);
                    break;
                case ClipBox:
                    clipped |= !Painter.BoundsOf(node.Box, matrix).Contains(point);
                    break;
                case ClipShape shape:
                    clipped |= !IsVisible(matrix) || !shape.Contains(ToLocal(matrix));
                    break;
            }
        }
        if (catches)
        {
            for (var i = 0; i < components.Count; i++)
            {
                if (
                    components[i] is Graphic { IsActive: true, CatchesPointer: true } graphic
                    && IsVisible(matrix)
                    && graphic.Covers(ToLocal(matrix))
                )
                {
                    found.Add((node, order));
                    break;
                }
                if (components[i] is not IOwnHitTest { IsActive: true } test)
                    continue;
                own.Clear();
                test.Hit(point, own);
                foreach (var hit in own)
                    found.Add((hit, order));
            }
        }
        if (!clipped && !node.IsSpaceOfItsOwn)
        {
            var children = node.Children;
            for (var i = 0; i < children.Count; i++)
                Visit(children[i], matrix, order, catches);
        }
        if (layerStart >= 0)
            CloseLayer(layerStart, outside);
    }

    /// <summary>A thing scaled to nothing must never be hit: that is how hidden buttons are protected.</summary>
    private static bool IsVisible(in Matrix4x4 m) => MathF.Abs(m.M11 * m.M22 - m.M12 * m.M21) > 1e-9f;

    private Vector2 ToLocal(in Matrix4x4 m)
    {
        var area = m.M11 * m.M22 - m.M12 * m.M21;
        float x = point.X - m.M41,
            y = point.Y - m.M42;
        return new Vector2(x * m.M22 - y * m.M21, y * m.M11 - x * m.M12) / area;
    }

    private void CloseLayer(int start, int orderOutside)
    {
        for (var i = start + 1; i < found.Count; i++)
        for (var at = i; at > start && found[at - 1].Order > found[at].Order; at--)
            (found[at - 1], found[at]) = (found[at], found[at - 1]);
        for (var i = start; i < found.Count; i++)
            found[i] = (found[i].Node, orderOutside);
    }
}
