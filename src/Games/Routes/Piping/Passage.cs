namespace Games.Piping;

/// <summary>One panel of a route, and the ways the train heads as it enters and leaves.</summary>
public readonly record struct Passage(int Id, Direction In, Direction Out)
{
    /// <summary>Where a train on the rails is, and how it is turned, when it has come this share of the way across.</summary>
    public (Vector2 Place, float Degrees) Pose(CellField cells, float share)
    {
        var (wayIn, wayOut) = (CellField.Way(In), CellField.Way(Out));
        var (sin, cos) = MathF.SinCos(share * MathF.PI / 2);
        var isStraight = In == Out;
        var fromMiddle = isStraight ? wayIn * (2 * share - 1) : wayIn * (sin - 1) + wayOut * (1 - cos);
        var heading = isStraight ? wayIn : wayIn * cos + wayOut * sin;
        return (cells.At(Id - 1) + fromMiddle * cells.Cell / 2, heading.Degrees());
    }
}
