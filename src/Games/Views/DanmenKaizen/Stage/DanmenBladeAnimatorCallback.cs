using Brelvox.Engine.Space;

namespace Games.DanmenKaizen;

/// <summary>
/// The cake knife, with the triggers "Preview", "Stop" and "Cut", and the pane of light that shows its way through the cake.
/// The knife stays where it cuts; the pane turns with the cake, so that the child can look at the cut from all sides.
/// </summary>
public sealed class DanmenBladeAnimatorCallback : Component
{
    /// <summary>Of the knife's edge, above the middle of the cut.</summary>
    private const float RestHeight = 1.7f,
        EndHeight = -1.4f;

    private const float PaneHalf = 1.7f,
        PaneAlpha = 0.42f;

    private Node knife = null!,
        paneHolder = null!;

    public ClipPlayer animator { get; private set; } = null!;
    public Action? onBladeCutDone { get; set; }
    public Action? onPlaySE { get; set; }

    /// <summary>Carries the cake.</summary>
    public required Node Turntable { get; init; }

    public void SetOnPlaySE(Action? callback) => onPlaySE = callback;

    public void SetOnAnimationEnded(Action? callback) => onBladeCutDone = callback;

    public ClipPlayer GetAnimator() => animator;

    public void OnPlaySE() => onPlaySE?.Invoke();

    public void OnBladeCutDone() => onBladeCutDone?.Invoke();

    /// <summary>Brings knife and pane back after a cut, or takes them out of the way.</summary>
    public void SetShown(bool isShown)
    {
        Node.Zoom = isShown ? 1 : 0;
        knife.Y = RestHeight;
    }

    protected override void OnCreated()
    {
        knife = Make.Solid(Node, Knife(), Colour.White, Vector3.UnitY * RestHeight).Node;
        paneHolder = new Node("pane", Turntable);
        Vector3[] corners = [.. RoundedSquare().Select(point => new Vector3(0, point.Y, point.X))];
        var pane = Make.Solid(paneHolder, new MeshBuilder().Face(corners).Build(), Colour.Hex("#5fd0ff"));
        var paneRim = Make.Solid(
            paneHolder,
            new MeshBuilder().Line(0.04f, [.. corners, corners[0]]).Build(),
            Colour.Hex("#1f9bea")
        );
        pane.DoubleSided = pane.SeeThrough = true;
        pane.Alpha = PaneAlpha;
        pane.Lit = paneRim.Lit = false;
        animator = Node.Add<ClipPlayer>()
            .Add("Preview", Preview, next: "Preview")
            .Add("Stop", clip => clip.Append(knife.MoveYTo(RestHeight, 0.05f)))
            .Add("Cut", Cut);
    }

    protected override void OnLateFrame()
    {
        var blade = Node.Parent!;
        paneHolder.Position = blade.Position + Vector3.Transform(Node.Position, blade.Rotation);
        paneHolder.Rotation = blade.Rotation;
        paneHolder.Zoom = Node.Zoom;
    }

    private static IEnumerable<Vector2> RoundedSquare() =>
        from quarter in Enumerable.Range(0, 4)
        let middle = new Vector2(quarter is 0 or 3 ? 1 : -1, quarter < 2 ? 1 : -1) * (PaneHalf - 0.4f)
        from way in FlatShapes.Arc(quarter / 4f, (quarter + 1) / 4f, 4)
        select middle + way * 0.4f;

    private static Mesh Knife()
    {
        Vector3[] edge =
        [
            .. FlatShapes
                .Points(-1.1f, 0.55f, -1.1f, 0, 0.6f, 0, 1.05f, 0.08f, 1.4f, 0.27f, 1.65f, 0.55f)
                .Select(point => new Vector3(0, point.Y, point.X)),
        ];
        var builder = new MeshBuilder { Colour = Colour.Hex("#ff8a4c") }
            .RoundedBox(new Vector3(-0.11f, 0.22f, -2.05f), new Vector3(0.11f, 0.6f, -1.08f), new Vector3(0.1f))
            .Outline(Make.Ink, 0.035f);
        builder.Colour = Colour.Hex("#f4f9ff");
        builder.Face(edge).Face([.. Enumerable.Reverse(edge)]);
        builder.Colour = Make.Ink;
        return builder.Line(0.05f, [.. edge, edge[0]]).Build();
    }

    /// <summary>Two little nods towards the cake, then a rest.</summary>
    private void Preview(Sequence clip) =>
        clip.Append(knife.MoveYTo(RestHeight - 0.3f, 0.25f).Ease(Ease.InOutSine).Loop(4, Loops.Yoyo)).Wait(1.6f);

    private void Cut(Sequence clip) =>
        clip.Append(knife.MoveYTo(RestHeight + 0.35f, 0.15f))
            .Call(OnPlaySE)
            .Append(knife.MoveYTo(EndHeight, 0.2f).Ease(Ease.InCubic))
            .Append(Node.ScaleTo(0, 0.1f))
            .Call(OnBladeCutDone);
}
