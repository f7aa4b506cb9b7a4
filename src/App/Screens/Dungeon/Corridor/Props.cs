using Brelvox.Engine.Space;

namespace Brelvox.UI.Dungeon;

/// <summary>The painted things that stand and hang between the stones.</summary>
internal static class Props
{
    public static readonly Colour Warm = Colour.Hex("#ffd27a");

    /// <param name="turn">About the upright axis; 90 lays it against a wall on the right.</param>
    public static MeshView Put(Node parent, Picture picture, float width, Vector3 at, float turn = 0)
    {
        var view = Make.Sprite(parent, picture, width, at);
        view.Node.Angles = new Vector3(0, turn, 0);
        view.FixedSharpness = 1;
        view.DoubleSided = true;
        return view;
    }

    public static MeshView Put(Node parent, string art, float width, Vector3 at, float turn = 0) =>
        Put(parent, DungeonArt.Get(art), width, at, turn);

    /// <summary>With its lower edge on the floor.</summary>
    public static MeshView Stand(Node parent, Picture picture, float width, float x, float z) =>
        Put(parent, picture, width, new Vector3(x, Mason.FloorY + width * picture.Size.Y / picture.Size.X / 2, z));

    public static MeshView Glow(Node parent, float width, Vector3 at, Colour colour)
    {
        var glow = Put(parent, "glow", width, at);
        glow.Colour = colour;
        glow.FacesCamera = true;
        return glow;
    }

    public static void Lantern(Node parent, Vector3 at)
    {
        // The picture is mostly chain; the light hangs at its lower end.
        Put(parent, "lantern", 2.2f, at + new Vector3(0, 3.9f, 0)).FacesCamera = true;
        Glow(parent, 7, at + new Vector3(0, -0.3f, 0.5f), Colour.Hex("#fff3c0").WithAlpha(0.8f));
    }

    /// <summary>A flickering flame whose foot is at this place.</summary>
    public static Node Flame(Node parent, Vector3 at)
    {
        var fire = new Node("fire", parent) { Position = at };
        var tongue = new Node("tongue", fire);
        Put(tongue, "flame", 2.6f, new Vector3(0, 1.7f, 0));
        Glow(fire, 8, new Vector3(0, 1.4f, 0.3f), Colour.Hex("#fff3c0"));
        tongue.ScaleTo(new Vector3(0.9f, 1.14f, 1), at.X < 0 ? 0.17f : 0.21f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        tongue.Rock(5, 0.33f);
        return fire;
    }
}
