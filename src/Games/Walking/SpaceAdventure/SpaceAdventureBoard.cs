/*
 * Holds the puzzle's rules and state: a fixed map, the ship's cell and the kind of the next hop.
 * Moves looks along four directions with FirstTarget; Apply accepts only a cell found there and
 * then changes the kind of hop.
 */
namespace Games.SpaceAdventure;

/// <summary>The ship hops to a black hole or the treasure that it can see: straight and diagonally by turns. A move is the cell hopped to.</summary>
public sealed class SpaceAdventureBoard : Board<int>
{
    private static readonly (int Columns, int Rows)[] Straight = [(0, -1), (-1, 0), (1, 0), (0, 1)],
        Diagonal = [(-1, -1), (1, -1), (-1, 1), (1, 1)];

    private readonly CellCodes mazeDataSet;

    public SpaceAdventureBoard(JsonMap question)
    {
        mazeDataSet = CellCodes.ByCommas(question.Texts("maze"));
        currentTile = mazeDataSet.Last("start", code => code == "s");
        goalTile = mazeDataSet.Last("treasure", code => code == "g");
    }

    public CellGrid Grid => mazeDataSet.Grid;
    public int goalTile { get; }
    public int currentTile { get; private set; }

    /// <summary>The next hop is a straight one.</summary>
    public bool is2DControllerBtn { get; private set; } = true;

    public override bool IsSolved => currentTile == goalTile;

    /// <summary>
    /// The kind of hop belongs in the key, because the same cell offers different moves by each
    /// kind.
    /// </summary>
    public override string Key => $"{currentTile} {is2DControllerBtn}";

    public bool IsBlock(int index) => mazeDataSet[index] == "b";

    public bool IsBlackHole(int index) => mazeDataSet[index] == "r";

    /// <summary>
    /// Directions without a target give null, which OfType drops.
    /// </summary>
    public override IEnumerable<int> Moves() =>
        IsSolved ? [] : (is2DControllerBtn ? Straight : Diagonal).Select(FirstTarget).OfType<int>().Order();

    public override bool Apply(int tile)
    {
        if (!Moves().Contains(tile))
            return false;
        currentTile = tile;
        // The winning hop leaves the kind as it was, so the celebration can still tilt the ship by
        // it.
        if (!IsSolved)
            is2DControllerBtn = !is2DControllerBtn;
        return true;
    }

    public override SpaceAdventureBoard Copy() => (SpaceAdventureBoard)MemberwiseClone();

    private int? FirstTarget((int Columns, int Rows) step)
    {
        var tile = currentTile;
        // Floor is passed over until a rock or the edge ends the search. The first black hole or
        // treasure hides what lies behind it: from s in a row "s,x,r,g" the hop right goes to r,
        // not g.
        while (Grid.At(Grid.Column(tile) + step.Columns, Grid.Row(tile) + step.Rows) is { } next && !IsBlock(next))
        {
            if (next == goalTile || IsBlackHole(next))
                return next;
            tile = next;
        }
        return null;
    }
}
