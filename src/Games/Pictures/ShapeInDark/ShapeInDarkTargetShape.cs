namespace Games.ShapeInDark;

/// <summary>The hidden shape. It lies under the finder's lens, which cuts it off, and holds still on the screen while the lens moves.</summary>
/// <param name="place">Where it is seen.</param>
public sealed class ShapeInDarkTargetShape(Node place) : Component
{
    public const float Radius = 255,
        Edge = 9;

    private Contour? outline;
    private float diffY;

    /// <summary>Where on the canvas a finger makes the lens show the shape's middle, which is always solid.</summary>
    public Vector2 Grip => place.ToCanvas(new Vector2(0, -diffY));

    /// <param name="diffY">The lens stands so far above the finger: by this much the shape is felt lower than it is seen.</param>
    public void SetImage(Contour shape, Colour colour, float diffY)
    {
        (outline, this.diffY) = (shape, diffY);
        Node.DestroyChildren();
        shape.Fill(Node, Radius, colour, edge: Edge);
    }

    /// <param name="finger">On the canvas.</param>
    public bool IsHitBy(Vector2 finger) => outline?.Contains((place.ToLocal(finger) + new Vector2(0, diffY)) / Radius) == true;

    protected override void OnLateFrame()
    {
        Node.Anchored = Node.Parent!.ToLocal(place.CanvasCentre);
        Node.Zoom = place.WorldScale.X / Node.Parent.WorldScale.X;
    }
}
