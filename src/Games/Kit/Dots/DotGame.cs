namespace Games.Kit.Dots;

/// <summary>
/// A game in which the child draws between dots until the board is right. Each question gets a new board and a new <see cref="DotPen"/>,
/// so a stroke never runs on into the next one. Its moves are written as <see cref="Stroke"/>s.
/// </summary>
public abstract class DotGame : DrawingGame, IPlaysMoves
{
    private const float SecondsPerStep = 0.12f;

    private Node? field;

    /// <summary>Null while there is no board.</summary>
    public DotPen? Pen { get; private set; }

    protected DotMap Map => Pen!.Map;

    public virtual bool IsReady => Pen is not null && !answering;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        field?.Destroy();
        field = null;
        Pen = null;
        Build(question);
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        var points = Array.ConvertAll(Stroke.Parse(move), dot => Pen!.Node.ToCanvas(Map[dot]));
        return [Gesture.Stroke(SecondsPerStep * (points.Length - 1), points)];
    }

    /// <summary>Reads the question, calls <see cref="Spread"/> and makes the pieces.</summary>
    protected abstract void Build(JsonMap question);

    /// <summary>Lays out an empty board that fills the panel, with the pen on it.</summary>
    /// <param name="rim">Room around the outermost dots, in the map's units.</param>
    /// <param name="mostZoom">Small boards must not grow without end.</param>
    /// <returns>Where the pieces go, at their places of the map. They take no taps: the pen does.</returns>
    protected Node Spread(DotMap map, float rim, float mostZoom, float penWidth, Colour penColour)
    {
        field?.Destroy();
        field = Make.Box(Screen.Board, "field", map.Size + new Vector2(rim * 2));
        field.Zoom = Screen.FillScale(field.Size, mostZoom);
        field.Add<Layer>();
        field.Add<HitArea>().Margin = map.Spacing / 4;
        var pieces = Make.Cover(field, "pieces");
        pieces.Group().CatchesPointer = false;
        Pen = field.Add<DotPen>(pen =>
        {
            pen.Map = map;
            pen.Band = InkLine.Create(pieces, Vector2.Zero, Vector2.Zero, penWidth, penColour);
        });
        return pieces;
    }

    protected override void LiftPen() => Pen!.Break();
}
