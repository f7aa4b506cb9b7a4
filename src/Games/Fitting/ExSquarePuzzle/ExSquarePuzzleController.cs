using Games.SquarePuzzle;

namespace Games.ExSquarePuzzle;

/// <summary>The rectangles are towels on a beach with rock pools, and more of their numbers are hidden.</summary>
[Game("exsquarepuzzle", Preview = 9)]
public sealed class ExSquarePuzzleController : SquarePuzzleController
{
    private static readonly Colour Surf = Colour.Hex("#f2fdff"),
        SurfEdge = Colour.Hex("#2e9fd0");

    public override void Furnish()
    {
        Furnish("panel_blue", hidesNumber: true);
        Screen.Tint(Colour.Hex("#6fdcf0"));
    }

    public override Picture Crop(int look) => Art($"guest_{look}");

    protected override void BuildGround(Node field) => AddCells(field, "sand", Surf, SurfEdge);
}
