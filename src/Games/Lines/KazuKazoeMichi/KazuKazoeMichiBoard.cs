using Games.Kit.Paths;

namespace Games.KazuKazoeMichi;

/// <summary>A road that counts its tiles from 1 to the end number. A count that is preset belongs to its tile alone; free tiles may be left over.</summary>
public sealed class KazuKazoeMichiBoard : PathBoard
{
    private readonly Lazy<Predicate<PathBoard>> hasRoom;

    public KazuKazoeMichiBoard(LevelData level)
        : base(level.Grid)
    {
        Level = level;
        // A map of usual size fits into a plain number, which is many times faster.
        hasRoom = new(() => Grid.Count <= 128 ? new RoadRoom<UInt128>(level).Fits : new RoadRoom<BigInteger>(level).Fits);
        Apply(level.startTileIndex);
    }

    public LevelData Level { get; }

    public int CurrentSelectedNumber => Path.Count;

    /// <summary>The preset tiles that show the next count.</summary>
    public IEnumerable<int> DueTiles => Level.PresetsByNumber[CurrentSelectedNumber + 1];

    public override bool IsSolved => CurrentSelectedNumber == Level.endNumberTile;

    public override int? FewestCellsToGo() =>
        Level.endNumberTile <= Grid.Count && hasRoom.Value(this) ? Level.endNumberTile - CurrentSelectedNumber : null;

    protected override bool CanStartOn(int tile) => tile == Level.startTileIndex;

    protected override bool CanFollow(int tile) =>
        Level.IsPreset(tile) ? Level.tileNums[tile] == CurrentSelectedNumber + 1 : !DueTiles.Any();
}
