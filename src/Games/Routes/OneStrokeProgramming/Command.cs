using Games.Kit.Dots;

namespace Games.OneStrokeProgramming;

public enum PuzzlePieceTypes
{
    Start = -1,
    MoveUp,
    MoveRight,
    MoveDown,
    MoveLeft,
    Loop,
}

/// <summary>What a piece tells the robot.</summary>
public readonly record struct Command(PuzzlePieceTypes Type, int LoopCount = 0)
{
    /// <summary>The codes of the moves, clockwise and in the order of their types.</summary>
    public const string MoveCodes = "urdl";

    private const int MostRounds = 9;

    /// <exception cref="FormatException">The code is neither a move nor a number.</exception>
    public static Command Parse(string code)
    {
        if (GetPuzzlePieceType(code) is var type and not PuzzlePieceTypes.Loop)
            return new(type);
        return int.TryParse(code, out var count)
            ? new(PuzzlePieceTypes.Loop, Math.Clamp(count, 0, MostRounds))
            : throw new FormatException($"\"{code}\" is no piece.");
    }

    /// <summary>All that is no move is a loop.</summary>
    private static PuzzlePieceTypes GetPuzzlePieceType(string code) =>
        code is [var letter] && MoveCodes.IndexOf(char.ToLowerInvariant(letter)) is var move and >= 0
            ? (PuzzlePieceTypes)move
            : PuzzlePieceTypes.Loop;

    /// <summary>Where this takes the robot; only moves take it anywhere.</summary>
    public Dot From(Dot cell) =>
        Type switch
        {
            PuzzlePieceTypes.MoveUp => new(cell.X, cell.Y - 1),
            PuzzlePieceTypes.MoveRight => new(cell.X + 1, cell.Y),
            PuzzlePieceTypes.MoveDown => new(cell.X, cell.Y + 1),
            PuzzlePieceTypes.MoveLeft => new(cell.X - 1, cell.Y),
            _ => cell,
        };

    public override string ToString() => Type == PuzzlePieceTypes.Loop ? $"{LoopCount}" : $"{MoveCodes[(int)Type]}";
}
