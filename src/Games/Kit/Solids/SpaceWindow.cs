using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>A view for a camera that moves: the scene may run out at its edges, since a frame lies over them.</summary>
public static class SpaceWindow
{
    /// <summary>The room for the view in a window; the frame covers its square corners.</summary>
    public static Vector2 Inside(Node window) => window.Size - new Vector2(40);

    public static Diorama Create(Node window, float fieldOfView)
    {
        var space = Make.Space(window, Inside(window), default, default, fieldOfView);
        Make.Picture(window, Pictures.Get("Games/Kit/Solids/art/window"), "rim", window.Size);
        return space;
    }
}
