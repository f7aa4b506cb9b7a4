using Games.Kit.Solids;

namespace Games.LadybugMaze;

/// <summary>A pad tips the cube so that the rod on its side of the ladybug stands up. She climbs for as long as a rod rises above her.</summary>
public sealed class LadybugMazeBoard(RodStage stage) : PadBoard
{
    private readonly HashSet<Rod> rods = [.. stage.Rods];

    public RodStage Stage => stage;

    /// <summary>The ladybug's point in the unturned cube.</summary>
    public Cube Place { get; private set; } = stage.Start;

    public CubeTurn Turn { get; private set; } = CubeTurn.None;

    /// <summary>Rods climbed in the last move.</summary>
    public int Climbed { get; private set; }

    /// <summary>Of these, how many lie below the flower's; null until she has come to it.</summary>
    public int? RodsBelowGoal { get; private set; }

    public override bool IsSolved => RodsBelowGoal != null;

    /// <summary>A turn about the upright axis only deals the same four moves out to other pads, so it makes no new position.</summary>
    public override string Key => $"{Place.Centre}{Up.Centre}{IsSolved}";

    private Cube Up => Turn.Back().Apply(new Cube(0, 1, 0));

    public static CubeTurn TurnOf(Direction pad) =>
        pad switch
        {
            Direction.Down => CubeTurn.AboutX,
            Direction.Left => CubeTurn.AboutZ.Back(),
            Direction.Up => CubeTurn.AboutX.Back(),
            _ => CubeTurn.AboutZ,
        };

    public override bool Apply(Direction pad)
    {
        Turn = Turn.Then(TurnOf(pad));
        for (Climbed = 0; Rod.Between(Place, Place + Up) is var rod && rods.Contains(rod); Climbed++)
        {
            if (rod == stage.Goal)
                RodsBelowGoal = Climbed;
            Place += Up;
        }
        return true;
    }
}
