using Games.DivideSame;
using Games.InGameEditor;
using Games.Kit.Dots;
using Games.Kit.Paths;
using Games.Kit.Polyominoes;
using Games.Painting;

namespace Games.ExDivideSame;

/// <summary>The figure is a kite of paper triangles.</summary>
[Game("exdividesame")]
public sealed class ExDivideSameController : DivideSameController, IPointerDown
{
    /// <summary>A triangle's picture points to the right and has the triangle's centre in its middle.</summary>
    private const float PictureSize = 320;

    private const float MostZoom = 1.1f;

    /// <summary>A wide kite leaves some sky to the scenery, where the screen is wide enough to have any.</summary>
    private static Vector2 WithSky => new(GameScreen.HasRoomForWhole ? 1.36f : 1, 1);

    public InGameLevelEditor EditorSet { get; private set; } = null!;

    /// <summary>Null unless the game runs as a level editor.</summary>
    public ExDivideSameEditor? Editor { get; private set; }

    protected override Lattice Lattice => TriangleLattice.Triangles;

    protected override Colour Ground => Colour.Hex("#a9e2ff");

    public override void Furnish()
    {
        base.Furnish();
        EditorSet = InGameLevelEditor.Create(Node);
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        if (!EditorSet.IsLiveEditing())
            return;
        Editor = new ExDivideSameEditor(EditorSet, Spread, () => Board);
        Editor.OnClickChangeGrid(0);
    }

    void IPointerDown.OnPointerDown(PointerEvent e) => Log.Info("exdividesame: a press beside the board");

    protected override void SetUp(CellPen pen)
    {
        base.SetUp(pen);
        pen.HitTest = CellAt;
        pen.Field.Size = SizeOf(Figure) + new Vector2(Rim * 2);
        pen.Field.Zoom = Screen.FillScale(pen.Field.Size * WithSky, MostZoom);
    }

    protected override Vector2 PlaceIn(Polyomino shape, Dot cell) => TriangleLattice.PlaceIn(shape, cell);

    protected override Vector2 SizeOf(Polyomino shape) => TriangleLattice.SizeOf(shape);

    protected override int? CellAt(Vector2 point)
    {
        for (var index = 0; index < Figure.Squares.Count; index++)
        {
            var cell = Figure.Squares[index];
            if (RayCastMask.IsRaycastLocationValid(point - PlaceOf(cell), TriangleLattice.PointsUp(cell)))
                return Cells.Grid.At(cell.X, cell.Y);
        }
        return null;
    }

    protected override void AddBacking(Node field)
    {
        foreach (var layer in (string[])["frame_edge", "frame"])
        foreach (var cell in Figure.Squares)
            Make.Picture(field, Art(layer), layer, new Vector2(PictureSize), PlaceOf(cell)).Node.Angle = AngleChanger(cell);
    }

    protected override DivideSameBlock CreateBlock(Node parent, Dot cell, Vector2 at)
    {
        var block = DivideSameBlock.Create(parent, at, Art("paper_tint"), PictureSize, printSize: 72);
        block.SetBlockRectRotation(AngleChanger(cell));
        return block;
    }

    /// <summary>A kite is there at once.</summary>
    protected override void Appear() { }

    /// <summary>The wind takes the paper.</summary>
    protected override void Shine(DivideSameBlock block) => block.Node.PunchAngles(new Vector3(0, 0, 9), 0.6f, 5);

    private static float AngleChanger(Dot cell) => TriangleLattice.PointsUp(cell) ? 90 : -90;
}
