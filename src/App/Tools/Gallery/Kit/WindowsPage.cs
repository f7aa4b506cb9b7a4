/*
 * Build makes the grid before it calls AddWindows, because Offer, which subclasses call from
 * there, puts its buttons into that grid; until then the field is null.
 */
namespace Brelvox.Tools;

/// <summary>A page of buttons that each open a window.</summary>
public abstract class WindowsPage : GalleryPage
{
    private static readonly Vector2 ButtonSize = new(400, 110);

    private Node buttons = null!;

    public sealed override void Build(Node page)
    {
        buttons = Grid(page, ButtonSize);
        AddWindows(page);
    }

    protected abstract void AddWindows(Node page);

    protected void Offer(string name, Action open) => Make.Button(buttons, "white", name, ButtonSize, default, open);
}
