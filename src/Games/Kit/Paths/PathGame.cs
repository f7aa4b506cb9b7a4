using Games.Kit.Dots;

namespace Games.Kit.Paths;

/// <summary>
/// A game in which the child draws one path from cell to cell until the board is solved. It keeps pen, line and board in step and hands in the answer;
/// a game says how its cells look and sound. Each question gets a new pen, so a stroke never runs on into the next one.
/// </summary>
public abstract class PathGame<TBoard> : DrawingGame, IPlaysMoves
    where TBoard : PathBoard
{
    /// <summary>Room around the cells, for the rider.</summary>
    private const float Rim = 22;

    /// <summary>The time that the joy takes from the first cell of a finished path to the last.</summary>
    private const float WaveSeconds = 0.45f;

    private CellPen? pen;
    private PathRider rider = null!;

    public TBoard Board { get; private set; } = null!;

    protected CellField Cells => new(Board.Grid);

    protected PathLine Line { get; private set; } = null!;

    /// <summary>The name of the <see cref="PathRider"/>'s pictures.</summary>
    protected abstract string Rider { get; }

    /// <summary>In a cell of <see cref="CellField.UsualCell"/>.</summary>
    protected abstract float LineWidth { get; }

    protected abstract Colour LineColour { get; }

    /// <summary>The only cell that a path can begin on, if there is but one. The rider waits there.</summary>
    protected virtual int? Start => null;

    bool IPlaysMoves.IsReady => pen is not null && !answering;

    public override void LoadQuestion(JsonMap question)
    {
        LiftPen();
        base.LoadQuestion(question);
        pen?.Node.Destroy();
        pen = null;
        Board = Read(question);
        pen = CellPen.Spread(Screen, Cells, Rim);
        pen.IsLikely = cell => Board.IsLikely(cell);
        Line = PathLine.Create(pen.Field, Cells, LineWidth, LineColour);
        Line.Show(Board.Path);
        rider = PathRider.Create(pen.Field, Line, Rider);
        rider.Home = Start is { } start ? Cells.At(start) : null;
        Build(pen.Field, pen);
    }

    /// <param name="move">One cell, or several with blanks between them for one stroke.</param>
    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        const float StepSeconds = 0.1f;
        var places = move.Split(' ').Select(Dot.Parse).Select(cell => Cells.At(cell.X, cell.Y)).ToList();
        if (Board.Head is { } head)
            places.Insert(0, Cells.At(head));
        return [Gesture.Stroke(StepSeconds * (places.Count - 1), [.. places.Select(pen!.Field.ToCanvas)])];
    }

    /// <exception cref="FormatException">The question cannot be read.</exception>
    protected abstract TBoard Read(JsonMap question);

    /// <summary>Makes the pieces at their places of <see cref="Cells"/>, and listens to the pen. The pieces take no taps: the pen does.</summary>
    protected abstract void Build(Node field, CellPen pen);

    /// <summary>The path has grown to this cell.</summary>
    protected abstract void OnSelected(int cell);

    /// <summary>The path has been cut back, and has lost these cells.</summary>
    protected abstract void OnBacked(IReadOnlyList<int> released);

    /// <summary>Gives a cell of the finished path its look. The answer is handed in meanwhile.</summary>
    /// <param name="delay">Until the wave of joy comes to this cell.</param>
    protected abstract void Celebrate(int cell, float delay);

    /// <summary>A finished path on an <see cref="ExampleCard"/>.</summary>
    /// <returns>Where further pieces go, at their places of <paramref name="cells"/>.</returns>
    protected Node ShowExample(Node card, CellField cells, int[] path)
    {
        var example = ExampleCard.Frame(card, cells.Size);
        PathLine.Create(example, cells, LineWidth, LineColour).Show(path);
        return example;
    }

    /// <summary>Makes a move and shows what came of it.</summary>
    /// <returns>False when the path is as it was.</returns>
    protected bool Enter(int cell)
    {
        var before = Board.Path.ToList();
        var changed = Board.Apply(cell);
        Line.Show(Board.Path);
        if (Board.Path.Count > before.Count)
            OnSelected(cell);
        else if (changed)
            OnBacked(before[Board.Path.Count..]);
        if (Board.IsSolved)
            Win(Cheer);
        return changed;
    }

    protected override void LiftPen() => pen?.Break();

    protected override void OnFrame()
    {
        base.OnFrame();
        if (pen is not null)
            Line.Reach(pen.Held is not null && pen.Held == Board.Head ? pen.Tip : null);
    }

    /// <summary>The answer is handed in when this ends.</summary>
    protected virtual Task Cheer()
    {
        rider.Cheer();
        foreach (var (place, cell) in Board.Path.Index())
            Celebrate(cell, WaveSeconds * place / Board.Path.Count);
        return Task.CompletedTask;
    }
}
