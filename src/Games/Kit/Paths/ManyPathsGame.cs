using Games.Kit.Dots;

namespace Games.Kit.Paths;

/// <summary>A game in which the child pulls several paths from cell to cell. Each question gets a new pen, so a stroke never runs on into the next one.</summary>
public abstract class ManyPathsGame : DrawingGame, IPlaysMoves
{
    private const float SecondsPerStep = 0.12f;

    /// <summary>Null while there is no board.</summary>
    public CellPen? Pen { get; private set; }

    public virtual bool IsReady => Pen is not null && !answering;

    public override void LoadQuestion(JsonMap question)
    {
        LiftPen();
        base.LoadQuestion(question);
        Pen?.Node.Destroy();
        Pen = null;
        Build(question);
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        var points = Array.ConvertAll(Stroke.Parse(move), cell => Pen!.Field.ToCanvas(Pen.Cells.At(cell.X, cell.Y)));
        return [Gesture.Stroke(SecondsPerStep * (points.Length - 1), points)];
    }

    /// <summary>Reads the question, calls <see cref="Spread"/> and makes the pieces.</summary>
    protected abstract void Build(JsonMap question);

    /// <summary>Lays out an empty board that fills the panel, with the pen on it. A wide one covers all but the outer 115 units of the scenery.</summary>
    /// <param name="rim">Room around the cells.</param>
    protected CellPen Spread(CellGrid grid, float rim)
    {
        Pen = CellPen.Spread(Screen, new CellField(grid), rim);
        return Pen;
    }

    protected override void LiftPen() => Pen?.Break();
}
