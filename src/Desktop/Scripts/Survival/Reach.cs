using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Tools;

namespace Brelvox.Desktop;

/// <summary>What on the screen would hear of a finger, whatever it is called.</summary>
internal static class Reach
{
    /// <summary>Some of them may be covered.</summary>
    public static List<Node> Takers() =>
        [.. World.Current.Root.WithAllBelow().Where(node => Takes(node) && node.IsInteractable())];

    /// <summary>A place in the window where a finger reaches it: one by chance, or else its middle.</summary>
    public static Vector2? PlaceOn(Node node, Random dice)
    {
        var share = new Vector2(dice.NextSingle(), dice.NextSingle()) - new Vector2(0.5f);
        var anywhere = node.ToCanvas(node.Box.Centre + share * node.Size);
        return Hits(node, anywhere) ? anywhere
            : Hits(node, node.CanvasCentre) ? node.CanvasCentre
            : null;
    }

    /// <summary>Not while it is flying in from outside the window.</summary>
    public static Vector2? PlaceOf(string what) => OnScreen.PlaceToTouch(what) is { } at && IsInWindow(at) ? at : null;

    private static bool IsInWindow(Vector2 at) => Vector2.LessThanOrEqualAll(Vector2.Abs(at), World.Current.CanvasSize / 2);

    private static bool Hits(Node node, Vector2 at)
    {
        if (!IsInWindow(at) || World.Current.Pointer.AllAt(at) is not [var top, ..])
            return false;
        var taker = top;
        while (taker is not null && !Takes(taker))
            taker = taker.Parent;
        return taker == node;
    }

    private static bool Takes(Node node) =>
        node.Components.Any(part =>
            part.IsActive && part is (IPointerClick or IPointerDown or IDrag or IDragWhole or IDragBegin)
        );
}
