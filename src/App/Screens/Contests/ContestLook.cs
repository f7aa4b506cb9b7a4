namespace Brelvox.UI.Rivozora;

/// <summary>The contests' own pictures, and the small parts that several of their windows have.</summary>
internal static class ContestLook
{
    public static Picture Art(string name) => Pictures.Get("App/Screens/Contests/art/" + name);

    /// <summary>At the size it was drawn; taps go through it.</summary>
    public static Image Picture(Node parent, string name, Vector2 at, float zoom = 1)
    {
        var picture = Art(name);
        var image = Make.Picture(parent, picture, name, picture.Size * zoom, at);
        image.CatchesPointer = false;
        return image;
    }

    /// <summary>One line in the dark blue of the panels.</summary>
    /// <param name="name">Of its object; null for words that never change.</param>
    public static Label Line(Node parent, string text, float size, float width, Vector2 at, string? name = null)
    {
        var label = Make.Text(parent, text, size, new Vector2(width, size * 1.5f), at, Make.Ink).OneLine();
        label.Node.Name = name ?? label.Node.Name;
        return label;
    }
}
