namespace Games.MoaiMaze;

/// <param name="FirstPos">The cell in which the question writes it.</param>
public readonly record struct Statue(int FirstPos, int Pos);

/// <summary>A walker between walls. It pushes one statue at a time one cell ahead, but never onto the goal.</summary>
public sealed class MoaiMazeBoard : PadBoard
{
    private Statue[] moaiList;

    public MoaiMazeBoard(JsonMap question)
    {
        Codes = CellCodes.ByCommas(question.Texts("maze").Select(row => row.ToLowerInvariant()), cutsLongRows: true);
        Walls = new EdgeWalls(Codes);
        Player = FirstPos = Codes.Last("start", code => code.Contains('s'));
        GoalPos = Codes.Last("goal", code => code.Contains('g'));
        moaiList = [.. Codes.With('o').Select(cell => new Statue(cell, cell))];
    }

    public CellCodes Codes { get; }

    public CellGrid Grid => Codes.Grid;

    public EdgeWalls Walls { get; }

    public int FirstPos { get; }

    public int GoalPos { get; }

    public int Player { get; private set; }

    /// <summary>Where the walker looks after an undo.</summary>
    public Direction BeforeMoveDir { get; private set; } = Direction.Down;

    public IReadOnlyList<Statue> MoaiList => moaiList;

    public override bool IsSolved => Player == GoalPos;

    public override string Key =>
        string.Create(
            moaiList.Length + 1,
            this,
            static (key, board) =>
            {
                for (var i = 0; i < board.moaiList.Length; i++)
                    key[i] = (char)board.moaiList[i].Pos;
                // One statue is as good as another.
                key[..^1].Sort();
                key[^1] = (char)board.Player;
            }
        );

    /// <returns>The statue's place in <see cref="MoaiList"/>, or null.</returns>
    public int? SearchMoai(int cell)
    {
        for (var i = 0; i < moaiList.Length; i++)
            if (moaiList[i].Pos == cell)
                return i;
        return null;
    }

    /// <summary>The statue that a press would push against.</summary>
    public int? MoaiAhead(Direction way) => Walls.Through(Player, way) is { } next ? SearchMoai(next) : null;

    public override bool Apply(Direction move)
    {
        if (Walls.Through(Player, move) is not { } next)
            return false;
        if (SearchMoai(next) is { } pushed)
        {
            if (Walls.Through(next, move) is not { } beyond || beyond == GoalPos || SearchMoai(beyond) is not null)
                return false;
            moaiList = [.. moaiList];
            moaiList[pushed] = moaiList[pushed] with { Pos = beyond };
        }
        Player = next;
        BeforeMoveDir = move;
        return true;
    }

    /// <summary>After an edit: whatever was on the earlier board too stays where it had been moved.</summary>
    public void GoOnFrom(MoaiMazeBoard earlier)
    {
        if (FirstPos == earlier.FirstPos)
            (Player, BeforeMoveDir) = (earlier.Player, earlier.BeforeMoveDir);
        moaiList = Array.ConvertAll(
            moaiList,
            moai => earlier.moaiList.FirstOrDefault(old => old.FirstPos == moai.FirstPos, moai)
        );
    }
}
