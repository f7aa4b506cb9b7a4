/*
 * Draws one deck with its rails and, for a raft, moves it with the water. Create leaves a bridge
 * as built, but lays a raft on the ground without its ropes. Float then raises or sinks it, and
 * the controller calls Fade separately while it sinks.
 */
using Brelvox.Engine.Space;

namespace Games.WaterMaze;

/// <summary>A bridge, or a raft that lies a little faint on the ground until the water lifts it.</summary>
public sealed class WaterMazePiece : Component
{
    private const float Stranded = 0.02f,
        Faint = 0.85f;

    private static readonly Colour Rail = Colour.Hex("#58c878"),
        Rope = Colour.Hex("#fff3d0");

    private MeshView deck = null!;
    private Node bridgeWalls = null!;

    public static WaterMazePiece Create(Node parent, WaterMazeStage stage, Piece piece)
    {
        var node = StageMeshes.DeckNode(parent, stage, piece);
        var view = node.Add<WaterMazePiece>();
        view.deck = Make.Solid(node, StageMeshes.Planks(piece), Colour.White);
        view.deck.Texture = GameArt.Get(view, piece.IsRaft ? "raft" : "bridge");
        view.bridgeWalls = Make.Solid(node, StageMeshes.Rails(piece, piece.IsRaft ? Rope : Rail), Colour.White).Node;
        if (!piece.IsRaft)
            return view;
        node.Y = Stranded;
        view.bridgeWalls.SetActive(false);
        view.Fade();
        return view;
    }

    public void Float(bool isUpwater)
    {
        // A rise can begin while the slower sinking of 1.45 s still runs; without this both tweens
        // would pull at Y.
        Node.KillTweens();
        bridgeWalls.SetActive(isUpwater);
        if (!isUpwater)
        {
            Node.MoveYTo(Stranded, 1.45f).Ease(Ease.OutQuad);
            return;
        }
        deck.Alpha = 1;
        Node.MoveYTo(StageSpace.BlockHeight, 0.4f).Ease(Ease.OutExpo);
    }

    public void Fade() => deck.Alpha = Faint;
}
