namespace Brelvox.UI.Dungeon;

/// <summary>The pictures that the map and the play share.</summary>
internal static class DungeonArt
{
    /// <summary>The dark of the dungeon: behind its walls, and of its veil.</summary>
    public static readonly Colour Night = Colour.Hex("#21074f");

    public static Picture Get(string name) => Pictures.Get("App/Screens/Dungeon/art/" + name);

    /// <summary>In its natural shape. Taps go through it.</summary>
    public static Image Put(Node parent, string name, Vector2 at = default, float zoom = 1) =>
        Stretch(parent, name, Get(name).Size * zoom, at);

    public static Image Stretch(Node parent, string name, Vector2 size, Vector2 at = default)
    {
        var image = Make.Picture(parent, Get(name), name, size, at);
        image.CatchesPointer = false;
        return image;
    }

    public static Node Hidden(this Node node)
    {
        node.SetActive(false);
        return node;
    }
}
