namespace Games.MoaiMaze;

/// <param name="FirstPos">The cell in which the question writes it.</param>
public readonly record struct Statue(int FirstPos, int Pos);

/// <param name="BeforeMoveDir">Where it looks after an undo.</param>
public readonly record struct Walker(int FirstPos, int Pos, Direction BeforeMoveDir = Direction.Down);

/// <summary>A walker between walls. It pushes one statue at a time one cell ahead, but never onto the goal or another walker.</summary>
public class MoaiMazeBoard : PadBoard
{
    private Statue[] moaiList;
    private Walker[] playerList;

    public MoaiMazeBoard(JsonMap question)
        : this(question, EditType.Start) { }

    /// <param name="starts">The mark of each walker.</param>
    protected MoaiMazeBoard(JsonMap question, params EditType[] starts)
    {
        Codes = CellCodes.ByCommas(question.Texts("maze").Select(row => row.ToLowerInvariant()), cutsLongRows: true);
        Walls = new EdgeWalls(Codes);
        playerList =
        [
            .. starts
                .Select(mark => Codes.Last("start", code => code.Contains((char)mark)))
                .Select(cell => new Walker(cell, cell)),
        ];
        GoalPos = Codes.Last("goal", code => code.Contains('g'));
        moaiList = [.. Codes.With('o').Select(cell => new Statue(cell, cell))];
    }

    public CellCodes Codes { get; }

    public CellGrid Grid => Codes.Grid;

    public EdgeWalls Walls { get; }

    public int GoalPos { get; }

    public IReadOnlyList<Walker> PlayerList => playerList;

    /// <summary>Which walker the pads move.</summary>
    public int PlayerNum { get; protected set; }

    /// <summary>That walker's cell.</summary>
    public int Player => playerList[PlayerNum].Pos;

    public Direction BeforeMoveDir => playerList[PlayerNum].BeforeMoveDir;

    public IReadOnlyList<Statue> MoaiList => moaiList;

    public override bool IsSolved => Player == GoalPos && WalkersOn(GoalPos) == playerList.Length;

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

    public int WalkersOn(int cell)
    {
        var count = 0;
        foreach (var walker in playerList)
            count += walker.Pos == cell ? 1 : 0;
        return count;
    }

    /// <summary>The statue that a press would push against.</summary>
    public int? MoaiAhead(Direction way) => Walls.Through(Player, way) is { } next ? SearchMoai(next) : null;

    public override bool Apply(Direction move)
    {
        if (Walls.Through(Player, move) is not { } next)
            return false;
        if (SearchMoai(next) is { } pushed)
        {
            if (Walls.Through(next, move) is not { } beyond || !TakesMoai(beyond))
                return false;
            moaiList = [.. moaiList];
            moaiList[pushed] = moaiList[pushed] with { Pos = beyond };
        }
        playerList = [.. playerList];
        playerList[PlayerNum] = playerList[PlayerNum] with { Pos = next, BeforeMoveDir = move };
        return true;
    }

    /// <summary>After an edit: whatever was on the earlier board too stays where it had been moved.</summary>
    public void GoOnFrom(MoaiMazeBoard earlier)
    {
        PlayerNum = earlier.PlayerNum;
        playerList = [.. playerList.Zip(earlier.playerList, (now, old) => now.FirstPos == old.FirstPos ? old : now)];
        moaiList = Array.ConvertAll(
            moaiList,
            moai => earlier.moaiList.FirstOrDefault(old => old.FirstPos == moai.FirstPos, moai)
        );
    }

    private bool TakesMoai(int cell) => cell != GoalPos && SearchMoai(cell) is null && WalkersOn(cell) == 0;
}
