namespace Games.BlackWhiteTictactoe;

public enum PieceTypes
{
    None,
    WhiteNormal,
    WhitePermanent,
    BlackNormal,
    BlackPermanent,
}

public enum TurnState
{
    White,
    Black,
}

public enum GameOverState
{
    Loser,
    Winner,
    Draw,
}

/// <summary>Nine cells and a pool that both players share. A move drops a piece of the pool, or flips a normal one on the board.</summary>
public sealed class BlackWhiteTictactoeBoard(TurnState opener)
{
    public const int CellCount = 9;

    private const int Centre = 4;

    private static readonly int[][] Lines =
    [
        [0, 1, 2],
        [3, 4, 5],
        [6, 7, 8],
        [0, 3, 6],
        [1, 4, 7],
        [2, 5, 8],
        [0, 4, 8],
        [2, 4, 6],
    ];

    private readonly PieceTypes[] cells = new PieceTypes[CellCount];
    private int moveCount;

    /// <summary>A piece for every cell, so that nobody is ever left without a move.</summary>
    public static IReadOnlyList<PieceTypes> initialPieces { get; } =
    [PieceTypes.WhitePermanent, .. Enumerable.Repeat(PieceTypes.WhiteNormal, CellCount - 2), PieceTypes.BlackPermanent];

    /// <summary>The side to move; after the end, the side that moved last.</summary>
    public TurnState currentTurnState { get; private set; } = opener;

    /// <summary>The cell that the last move flipped: it cannot be flipped straight back.</summary>
    public int? previouslyFlippedTile { get; private set; }

    /// <summary>The colour with a line, whoever made it.</summary>
    public TurnState? Winner =>
        IsGameOver(TurnState.White) ? TurnState.White
        : IsGameOver(TurnState.Black) ? TurnState.Black
        : null;

    public bool HasEnded => Winner is not null || IsGameTie;

    private bool IsGameTie => !cells.Contains(PieceTypes.None);

    public PieceTypes this[int cell] => cells[cell];

    public static bool IsWhite(PieceTypes type) => type is PieceTypes.WhiteNormal or PieceTypes.WhitePermanent;

    public static bool IsBlack(PieceTypes type) => type is PieceTypes.BlackNormal or PieceTypes.BlackPermanent;

    public static bool IsPermanent(PieceTypes type) => type is PieceTypes.WhitePermanent or PieceTypes.BlackPermanent;

    public static bool IsNormal(PieceTypes type) => type is PieceTypes.WhiteNormal or PieceTypes.BlackNormal;

    /// <summary>A normal piece of the pool has the colour of the side to move.</summary>
    public PieceTypes Choice(int index) =>
        IsPermanent(initialPieces[index]) ? initialPieces[index]
        : currentTurnState == TurnState.White ? PieceTypes.WhiteNormal
        : PieceTypes.BlackNormal;

    /// <summary>The cells of all this colour's lines.</summary>
    public IEnumerable<int> LineOf(TurnState side) =>
        Lines
            .Where(line => line.All(cell => side == TurnState.White ? IsWhite(cells[cell]) : IsBlack(cells[cell])))
            .SelectMany(line => line)
            .Distinct();

    public GameOverState ResultOf(TurnState side) =>
        Winner is null ? GameOverState.Draw
        : Winner == side ? GameOverState.Winner
        : GameOverState.Loser;

    public bool CanDrop(int choice, int cell) =>
        cells[cell] == PieceTypes.None && !(cell == Centre && moveCount == 0 && IsPermanent(Choice(choice)));

    /// <returns>False when the rules refuse it.</returns>
    public bool Drop(int choice, int cell)
    {
        if (!CanDrop(choice, cell))
            return false;
        cells[cell] = Choice(choice);
        previouslyFlippedTile = null;
        UpdateTurnState();
        return true;
    }

    /// <returns>False when the rules refuse it.</returns>
    public bool Flip(int cell)
    {
        if (!IsNormal(cells[cell]) || cell == previouslyFlippedTile)
            return false;
        cells[cell] = IsWhite(cells[cell]) ? PieceTypes.BlackNormal : PieceTypes.WhiteNormal;
        previouslyFlippedTile = cell;
        UpdateTurnState();
        return true;
    }

    private bool IsGameOver(TurnState side) => LineOf(side).Any();

    private void UpdateTurnState()
    {
        if (HasEnded)
            return;
        currentTurnState = currentTurnState == TurnState.White ? TurnState.Black : TurnState.White;
        moveCount++;
    }
}
