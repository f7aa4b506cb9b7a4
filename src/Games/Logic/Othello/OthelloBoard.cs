using Games.Logic;

namespace Games.Othello;

public enum CellType
{
    NONE = -1,
    EMPTY,
    YELLOW,
    BLUE,
}

/// <summary>A straight run of blue pieces, and the yellow one that closes it.</summary>
public sealed record Capture(IReadOnlyList<int> TurnPieces, int BorderPiece);

/// <summary>A move is the cell on which a yellow piece is put. All pieces must be put, and no blue one may remain.</summary>
public sealed class OthelloBoard : Board<int>
{
    private const int LargestSide = 6;

    private CellType[] board;

    public OthelloBoard(JsonMap question)
    {
        (Grid, var values, PieceCnt) = NumberBoard.Read(question, LargestSide);
        board = Array.ConvertAll(values, value => (CellType)value);
    }

    public static IReadOnlyList<(int X, int Y)> Directions { get; } =
    [(1, 0), (-1, 0), (0, -1), (0, 1), (1, -1), (1, 1), (-1, -1), (-1, 1)];

    public CellGrid Grid { get; }

    /// <summary>The pieces that are left to put.</summary>
    public int PieceCnt { get; private set; }

    public int BlueCount => board.Count(piece => piece == CellType.BLUE);

    public override bool IsSolved => PieceCnt == 0 && BlueCount == 0;

    public override string Key => new(Array.ConvertAll(board, piece => (char)('1' + (int)piece)));

    public CellType this[int cell] => board[cell];

    /// <summary>The cells that follow one in a direction, up to the edge.</summary>
    public static IEnumerable<int> Beyond(CellGrid grid, int cell, (int X, int Y) way)
    {
        for (var step = 1; grid.At(grid.Column(cell) + step * way.X, grid.Row(cell) + step * way.Y) is { } next; step++)
            yield return next;
    }

    public bool CanPut(int cell) => PieceCnt > 0 && board[cell] == CellType.EMPTY;

    /// <summary>What a piece on this cell would turn.</summary>
    public List<Capture> Captures(int cell)
    {
        var captures = new List<Capture>();
        foreach (var way in Directions)
        {
            var count = CountPiece(cell, way);
            if (count > 0 && Beyond(Grid, cell, way).ToArray() is var line)
                captures.Add(new Capture(line[..count], line[count]));
        }
        return captures;
    }

    public override IEnumerable<int> Moves() => Grid.Cells.Where(CanPut);

    public override bool Apply(int move)
    {
        if (!CanPut(move))
            return false;
        var captures = Captures(move);
        board = [.. board];
        foreach (var cell in captures.SelectMany(capture => capture.TurnPieces).Append(move))
            board[cell] = CellType.YELLOW;
        PieceCnt--;
        return true;
    }

    public override OthelloBoard Copy() => (OthelloBoard)MemberwiseClone();

    private int CountPiece(int cell, (int X, int Y) way)
    {
        bool CheckCell(int steps, CellType piece) =>
            Grid.At(Grid.Column(cell) + steps * way.X, Grid.Row(cell) + steps * way.Y) is { } there && board[there] == piece;
        var count = 0;
        while (CheckCell(count + 1, CellType.BLUE))
            count++;
        return CheckCell(count + 1, CellType.YELLOW) ? count : 0;
    }
}
