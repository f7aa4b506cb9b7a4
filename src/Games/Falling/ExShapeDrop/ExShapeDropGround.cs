/*
 * Builds a flower bed in the shape of one block, as a single node. The places are offsets from the
 * block's first cell, so moving the node moves the whole bed. The block creates it when laid,
 * shows or hides it on a state change, and calls Bloom once it has sunk.
 */
using Brelvox.Engine.Space;
using Games.ShapeDrop;

namespace Games.ExShapeDrop;

/// <summary>The flower bed that a sunken block leaves: level with the lawn, so that it is seen to be floor.</summary>
public sealed class ExShapeDropGround : Component
{
    private static readonly Colour Soil = Colour.Hex("#a9744c");

    private readonly List<Node> flowers = [];

    public static ExShapeDropGround Create(Node parent, Vector3[] places, Colour colour)
    {
        var bed = new Node("flower bed", parent).Add<ExShapeDropGround>();
        var soil = new MeshBuilder();
        foreach (var place in places)
        {
            ShapeDropTray.AddFloor(soil, place, Soil);
            var flower = Make.Sprite(bed.Node, GameArt.Get(bed, "flower"), 0.86f, place with { Y = 0.02f });
            flower.Colour = colour;
            flower.Node.Angles = new Vector3(90, 0, 0);
            bed.flowers.Add(flower.Node);
        }
        Make.Solid(bed.Node, soil.Build(), Colour.White);
        return bed;
    }

    public void Bloom(Vector3 at)
    {
        Node.Position = at;
        Node.SetActive(true);
        foreach (var flower in flowers)
        {
            // Finishing a running punch first brings the flower back to its full size; otherwise
            // the next punch would start from a swollen one.
            flower.KillTweens(complete: true);
            flower.PunchScale(0.4f, 0.4f, 3);
        }
    }
}
