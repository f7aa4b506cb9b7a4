using Games.Kit.Dots;
using Games.Kit.Paths;
using Games.Kit.Polyominoes;

namespace Games.Painting;

/// <summary>A game in which strokes change cells until the board is right. Each question gets a new pen, so a stroke never runs on into the next one.</summary>
public abstract class PaintingGame : DrawingGame, IPlaysMoves
{
    /// <summary>Room around the cells, for their plate.</summary>
    protected const float Rim = 44;

    private const float SolverSecondsPerCell = 0.14f;

    private CellPen? pen;
    private bool isInStroke;

    public virtual bool IsReady => pen is not null && !answering;

    protected virtual Lattice Lattice => Lattice.Squares;

    protected CellField Cells { get; private set; }

    public override void LoadQuestion(JsonMap question)
    {
        LiftPen();
        base.LoadQuestion(question);
        Spread(question);
    }

    /// <summary>A new sheet. An editor calls it by itself, to show a board that is not the question.</summary>
    protected void Spread(JsonMap question)
    {
        pen?.Node.Destroy();
        pen = null;
        isInStroke = false;
        Cells = new CellField(Read(question));
        pen = CellPen.Spread(Screen, Cells, Rim);
        pen.Entered += Reach;
        pen.Lifted += EndStroke;
        SetUp(pen);
        Build(pen.Field);
    }

    /// <summary>One stroke through all squares of a <see cref="Polyomino"/>, never leaving it.</summary>
    public virtual IEnumerable<Gesture> Show(string move)
    {
        var piece = Polyomino.Parse(move);
        var open = piece.Squares.ToHashSet();
        List<Dot> way = [];
        Visit(piece.Squares[0]);
        return [Stroke(way)];

        void Visit(Dot square)
        {
            open.Remove(square);
            way.Add(square);
            foreach (var next in Lattice.Neighbours(square).Where(open.Contains))
            {
                Visit(next);
                if (open.Count > 0)
                    way.Add(square);
            }
        }
    }

    /// <summary>Reads the question into the game's board.</summary>
    /// <exception cref="FormatException">The question cannot be read.</exception>
    protected abstract CellGrid Read(JsonMap question);

    /// <summary>Makes the pieces at their places of <see cref="Cells"/>. They take no taps: the pen does.</summary>
    protected abstract void Build(Node field);

    /// <summary>Before <see cref="Build"/>: for a hit test or listeners of the game's own.</summary>
    protected virtual void SetUp(CellPen pen) { }

    protected virtual Vector2 PlaceOf(Dot cell) => Cells.At(cell);

    /// <summary>The first cell of a stroke.</summary>
    protected abstract void OnPress(int cell);

    /// <summary>Each further one.</summary>
    protected abstract void OnEnter(int cell);

    protected abstract void OnRelease();

    protected Gesture Stroke(IReadOnlyList<Dot> way) =>
        Gesture.Stroke(SolverSecondsPerCell * (way.Count - 1), [.. way.Select(square => pen!.Field.ToCanvas(PlaceOf(square)))]);

    protected override void LiftPen() => pen?.Break();

    private void Reach(int cell)
    {
        if (answering)
            return;
        if (isInStroke)
            OnEnter(cell);
        else
            OnPress(cell);
        isInStroke = true;
    }

    private void EndStroke()
    {
        isInStroke = false;
        if (!answering)
            OnRelease();
    }
}
