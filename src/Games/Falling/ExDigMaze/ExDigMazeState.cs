/*
 * Holds the state of one mine and what a step does to it. The miner is kept apart as the Player
 * cell, and joins the other bodies only for a fall, through WithMiner. Fall lets the simulator
 * settle everything, takes the miner out again, and looks for rocks that rest on him. Only if
 * there are none does AfterFall pick up a pickaxe or reach the goal.
 */
using Games.DigMaze;

namespace Games.ExDigMaze;

/// <summary>A mine with pickaxes to collect, whose stands stay and hold rocks. The miner is a body like the others, and may also dig upwards.</summary>
public sealed class ExDigMazeState : DigBoard
{
    /// <summary>All but the miner.</summary>
    private Body[] bodies;

    public ExDigMazeState(JsonMap question)
        : base(question)
    {
        Player = Codes.Last("start", code => code.StartsWith('s'));
        bodies = Array.FindAll(Body.Read(Codes), body => body.Name[0] != 's');
        foreach (var rock in bodies.Where(body => body.IsRock))
            RockNumber(rock.Name[1..]);
        Begin();
    }

    private bool IsGoaled { get; set; }

    public override bool IsSolved => IsGoaled;

    /// <summary>
    /// Bodies never change shape, so the first cell is enough to place one. A taken pickaxe has
    /// another name and so gives another key, as in "5 False 0 r1@3g@20" for a mine without any.
    /// </summary>
    public override string Key =>
        $"{Player} {IsGoaled} {Crushers.Count} {string.Concat(bodies.Select(body => $"{body.Name}@{body.FirstCell}"))}";

    public override IEnumerable<DigTile> Tiles =>
        bodies.Select(body => new DigTile(body.Name, StateOf(body), [.. Grid.Cells.Where(body.Covers)]));

    /// <summary>
    /// The fixed block r0 is a rock too, but cannot be broken.
    /// </summary>
    public override bool CanBreakActionTile(int cell) => RockKey(cell) is not (null or Body.FixedBlock);

    public void PrintState() => WithMiner().Print();

    protected override bool CanMoveActionTile(int cell) => RockKey(cell) is null;

    protected override void DestroyRock(int cell)
    {
        var name = RockKey(cell);
        bodies = Array.FindAll(bodies, body => body.Name != name);
    }

    protected override void Fall()
    {
        var mine = WithMiner();
        mine.Fall();
        Player = Array.Find(mine.after_tiles, body => body.Name == Body.Miner).FirstCell;
        mine.Dig(Body.Miner);
        // The simulator works on its own copy, so this array still has the places from before the
        // fall, which RocksHeldByMiner needs. Player must already be his new cell by then.
        var before = bodies;
        bodies = mine.after_tiles;
        Crushers = RocksHeldByMiner(before);
        if (Crushers.Count == 0)
            AfterFall();
    }

    private static TileState StateOf(Body body) =>
        body.Name switch
        {
            Body.FixedBlock => TileState.Block,
            Body.Goal => TileState.Goal,
            ['p', ..] => TileState.Pickaxe,
            ['u', ..] => TileState.NoPickaxe,
            _ => TileState.Rock,
        };

    private DigMazeFallSimulator WithMiner() => new(Grid, [.. bodies, new Body(Body.Miner, Body.Bit(Player))]);

    /// <summary>
    /// Where no rock covers the cell, Find gives a default Body, whose Name is null.
    /// </summary>
    private string? RockKey(int cell) => Array.Find(bodies, body => body.IsRock && body.Covers(cell)).Name;

    /// <summary>Those that would lie in his cell if he were not there.</summary>
    private string[] RocksHeldByMiner(Body[] before)
    {
        // With the top edge, no rock or the fixed block above him, nothing can be resting on him,
        // and the second fall is spared.
        if (Grid.Next(Player, Direction.Up) is not { } above || !CanBreakActionTile(above))
            return [];
        // The same fall is run without him. A rock that now covers his cell was stopped only by
        // him.
        var without = new DigMazeFallSimulator(Grid, before);
        without.Fall();
        return [.. without.after_tiles.Where(body => body.IsRock && body.Covers(Player)).Select(body => body.Name)];
    }

    /// <summary>One step finds one thing, a pickaxe before the goal.</summary>
    private void AfterFall()
    {
        var found = Array.FindLastIndex(bodies, body => body.Name[0] == 'p' && body.Covers(Player));
        if (found < 0)
            IsGoaled = Array.Exists(bodies, body => body.Name == Body.Goal && body.Covers(Player));
        else
            PickUpPickel(ref bodies[found]);
    }

    private void PickUpPickel(ref Body pickaxe)
    {
        // The mark changes the first letter, so AfterFall does not find this pickaxe again. The
        // body stays in the mine and goes on falling and holding rocks.
        pickaxe = pickaxe with { Name = DigTile.TakenMark + pickaxe.Name };
        PickelCount++;
    }
}
