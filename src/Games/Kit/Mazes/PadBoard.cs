namespace Games.Kit;

/// <summary>
/// A board whose moves are the four pads. It is copied field by field, so whatever a move changes must be a value
/// (a number, a text, a <see cref="CellSet"/>) or be replaced whole.
/// </summary>
public abstract class PadBoard : Board<Direction>
{
    public override IEnumerable<Direction> Moves() => Ways.All;

    public override PadBoard Copy() => (PadBoard)MemberwiseClone();
}
