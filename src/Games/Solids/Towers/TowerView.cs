using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.Towers;

/// <summary>A tower on the ground, inside a ring that turns with it. Its object is the upright axis through the tower's middle.</summary>
public sealed class TowerView : Component
{
    private const float RingGap = 0.35f,
        RoomToFall = 0.8f,
        LeastHeight = 4;

    private readonly List<Node> pieces = [];
    private Node stack = null!;
    private TowerFall? fall;

    /// <summary>What is still there.</summary>
    public Tower Tower { get; private set; } = null!;

    /// <summary>The corners of the room that it needs however it is turned.</summary>
    public IReadOnlyList<Vector3> Room { get; private set; } = [];

    /// <summary>The pieces, in the tower's order. Each has its place of rest as its origin.</summary>
    public IReadOnlyList<Node> Pieces => pieces;

    /// <param name="dress">Gives the piece of this number its look.</param>
    /// <param name="shade">The colour of the ground in shadow.</param>
    public static TowerView Create(Node parent, Tower tower, Action<int, MeshView> dress, Colour shade)
    {
        var whole = tower.Whole;
        var view = new Node("tower", parent).Add(new TowerView { Tower = tower });
        view.stack = new Node("stack", view.Node) { Position = -(whole.Middle with { Y = TowerFall.Ground }) };
        foreach (var (index, piece) in tower.Pieces.Index())
        {
            var cubes = Make.Cubes(view.stack, CubeMesh.Build(piece), Colour.White, piece.Middle);
            cubes.Node.Name = "Block" + index;
            cubes.Node.Add(new HardShadow { Colour = shade });
            dress(index, cubes);
            view.pieces.Add(cubes.Node);
        }
        var radius = MathF.Max(2, new Vector2(whole.Size.X, whole.Size.Z).Length() / 2) + RingGap;
        Make.Sprite(view.Node, Pictures.Get("Games/Solids/Towers/art/ring"), radius * 2, new Vector3(0, 0.02f, 0)).Node.Angles =
            new Vector3(90, 0, 0);
        view.Room = [.. Circle(radius + RoomToFall, 0), .. Circle(radius - RingGap, MathF.Max(whole.Size.Y, LeastHeight))];
        return view;
    }

    /// <summary>It goes up in a puff.</summary>
    public void Remove(int piece)
    {
        var marker = SpaceMarker.Over(new Node("gap", stack) { Position = pieces[piece].Position });
        Effects.Smoke(marker);
        pieces[piece].Destroy();
        pieces.RemoveAt(piece);
        Tower = Tower.Without(piece);
    }

    public void AddPhysicalEffect() => fall ??= new TowerFall(Tower);

    protected override void OnFrame()
    {
        if (fall is null || GameTime.Scale == 0)
            return;
        fall.NextFrame();
        for (var i = 0; i < pieces.Count; i++)
        {
            pieces[i].Position = fall.PlaceOf(i, Tower.Pieces[i].Middle);
            pieces[i].Rotation = fall.TurnOf(i);
        }
    }

    protected override void OnDestroyed() => fall?.Dispose();

    private static IEnumerable<Vector3> Circle(float radius, float height) =>
        Enumerable
            .Range(0, 16)
            .Select(i => MathF.SinCos(MathF.Tau * i / 16))
            .Select(at => new Vector3(at.Cos * radius, height, at.Sin * radius));
}
