namespace Games.NumberSlime;

/// <summary>For the card: a team of three and a king who stays alone, with floor between them.</summary>
public sealed class TeamExample : Component
{
    public static readonly CellField Cells = new(3, 2, CellField.UsualCell);

    private const int Corner = 3;

    private static readonly (int Cell, int? Number)[] Slimes = [(Corner, null), (4, null), (0, 3), (2, 1)];
    private static readonly Vector2 Size = new(Cells.Cell);

    protected override void OnStart()
    {
        foreach (var cell in Cells.Grid.Cells)
            Make.Picture(Node, GameArt.Get(this, "tile"), "tile", Size, Cells.At(cell));
        AddNecks("neck_outer_tint");
        foreach (var (cell, number) in Slimes)
            Make.Box(Node, "slime", Size, Cells.At(cell))
                .Add(new Slime { Number = number })
                .Show(SlimeLook.Gold, NumberSlimeController.GoldColour);
        AddNecks("neck_tint");
    }

    private void AddNecks(string art)
    {
        foreach (var way in (Direction[])[Direction.Up, Direction.Right])
        {
            var neck = Make.Picture(Node, GameArt.Get(this, art), art, Size, Cells.Side(Corner, way));
            neck.Node.Angle = way.IsVertical() ? 90 : 0;
            neck.Colour = NumberSlimeController.GoldColour;
        }
    }
}
