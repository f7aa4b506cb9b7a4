using Brelvox.Engine.Space;

namespace Games.WaterMaze;

/// <summary>A bridge, or a raft that lies a little faint on the ground until the water lifts it.</summary>
public sealed class WaterMazePiece : Component
{
    private const float Stranded = 0.02f,
        Faint = 0.85f,
        HalfWidth = 0.42f;

    private static readonly Colour Rail = Colour.Hex("#58c878"),
        Rope = Colour.Hex("#fff3d0");

    private MeshView deck = null!;
    private Node bridgeWalls = null!;

    public static WaterMazePiece Create(Node parent, WaterMazeStage stage, Piece piece)
    {
        var (first, last) = (stage.TopOf(piece.Cells[0]), stage.TopOf(piece.Cells[^1]));
        var length = Vector3.Distance(first, last) + 1;
        var node = new Node("piece", parent)
        {
            Position = (first + last) / 2,
            Angles = new Vector3(0, piece.IsVertical ? 90 : 0, 0),
        };
        var view = node.Add<WaterMazePiece>();
        var planks = new MeshBuilder();
        for (var x = -length / 2; x < length / 2; x++)
            planks.Ground(new Vector3(x + 0.5f, 0, 0), HalfWidth);
        view.deck = Make.Solid(node, planks.Build(), Colour.White);
        view.deck.Texture = GameArt.Get(view, piece.IsRaft ? "raft" : "bridge");
        view.bridgeWalls = Make.Solid(node, Rails(length, piece.IsRaft ? Rope : Rail), Colour.White).Node;
        if (!piece.IsRaft)
            return view;
        node.Y = Stranded;
        view.bridgeWalls.SetActive(false);
        view.Fade();
        return view;
    }

    public void Float(bool isUpwater)
    {
        Node.KillTweens();
        bridgeWalls.SetActive(isUpwater);
        if (isUpwater)
            deck.Alpha = 1;
        if (isUpwater)
            Node.MoveYTo(StageSpace.BlockHeight, 0.4f).Ease(Ease.OutExpo);
        else
            Node.MoveYTo(Stranded, 1.45f).Ease(Ease.OutQuad);
    }

    public void Fade() => deck.Alpha = Faint;

    private static Mesh Rails(float length, Colour colour)
    {
        const float Height = 0.24f,
            Thickness = 0.08f;
        var mesh = new MeshBuilder { Colour = colour };
        var end = length / 2 - Thickness;
        foreach (var z in (float[])[-HalfWidth, HalfWidth])
        {
            mesh.Rod(new Vector3(-end, Height, z), new Vector3(end, Height, z), Thickness, 6);
            for (var post = 0; post <= length; post++)
            {
                var x = float.Lerp(-end, end, post / length);
                mesh.Rod(
                    new Vector3(x, -StageSpace.DeckThickness, z),
                    new Vector3(x, Height + Thickness, z),
                    Thickness * 1.3f,
                    6
                );
            }
        }
        return mesh.Outline(Make.Ink, 0.018f).Build();
    }
}
