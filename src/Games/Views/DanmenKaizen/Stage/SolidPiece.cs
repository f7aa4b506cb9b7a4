using Brelvox.Engine.Space;

namespace Games.DanmenKaizen;

/// <summary>A cake on the stage, whole or a piece of one: icing, piped edges, and sponge where it was cut.</summary>
public sealed class SolidPiece : Component
{
    private const float EdgeWidth = 0.05f,
        ContourWidth = 0.03f;

    private static readonly Colour EdgeShade = new(0.45f, 0.36f, 0.5f);

    public required SolidMesh Mesh { get; init; }
    public required IReadOnlyList<Segment> Edges { get; init; }
    public required Colour Icing { get; init; }
    public required bool IsRound { get; init; }

    /// <summary>The middle of its box, in the stage's space.</summary>
    public Vector3 Centre => Vector3.Transform(Bounds.Of(Mesh.Positions).Centre, Node.Matrix);

    public static SolidPiece Create(Node parent, SolidTemplate template, Colour icing) =>
        new Node(template.Name, parent) { Position = template.Position }.Add(
            new SolidPiece
            {
                Mesh = template.Mesh,
                Edges = template.Edges,
                Icing = icing,
                IsRound = template.IsRound,
            }
        );

    /// <param name="submesh">Without it, all of them.</param>
    public static Mesh ToMesh(SolidMesh mesh, int? submesh = null) =>
        new(
            mesh.Positions,
            mesh.Normals,
            new Vector2[mesh.Positions.Length],
            submesh is { } one ? mesh.Submeshes[one] : [.. mesh.Submeshes.SelectMany(indices => indices)]
        );

    /// <summary>Lets rays meet it.</summary>
    public void AddCollider() => Node.Add(new SolidShape { Mesh = ToMesh(Mesh), CatchesPointer = false });

    /// <summary>Makes two new objects in its place; this one stays as it is.</summary>
    /// <param name="point">In the stage's space, like the normal.</param>
    public (SolidPiece[] Pieces, List<Vector3> CutVertices) Cut(Vector3 point, Vector3 normal, SharedMaterial capMaterial)
    {
        var plane = new CuttingPlane(
            Turns.Back(Node.Matrix, point),
            Vector3.Normalize(Vector3.TransformNormal(normal, Matrix4x4.Transpose(Node.Matrix)))
        );
        var cut = MeshCutter.Cut(Mesh, plane);
        return ([Piece(0), Piece(1)], cut.CutVertices);

        SolidPiece Piece(int side)
        {
            var node = new Node($"piece {side}", Node.Parent)
            {
                Position = Node.Position,
                Rotation = Node.Rotation,
                Scale = Node.Scale,
            };
            var mesh = cut.Pieces[side];
            capMaterial.Wear(Make.Solid(node, ToMesh(mesh, mesh.Submeshes.Count - 1), Colour.Clear));
            return node.Add(
                new SolidPiece
                {
                    Mesh = mesh,
                    Edges = [.. Edges.SelectMany(edge => plane.Clip(edge, side))],
                    Icing = Icing,
                    IsRound = IsRound,
                }
            );
        }
    }

    protected override void OnCreated()
    {
        Make.Solid(Node, ToMesh(Mesh, 0), Icing);
        var edges = new MeshBuilder();
        foreach (var edge in Edges)
            edges.Line(EdgeWidth, edge.From, edge.To);
        Make.Solid(Node, edges.Build(), Icing * EdgeShade).Lit = false;
        if (IsRound)
            Make.Solid(Node, Contour(), Icing * EdgeShade).Lit = false;
    }

    /// <summary>A slightly larger skin, inside out, of which only the rim is seen.</summary>
    private Mesh Contour() =>
        new(
            [.. Mesh.Positions.Zip(Mesh.Normals, (position, normal) => position + normal * ContourWidth)],
            Mesh.Normals,
            new Vector2[Mesh.Positions.Length],
            [.. Enumerable.Reverse(Mesh.Submeshes[0])]
        );
}
