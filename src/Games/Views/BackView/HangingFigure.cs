namespace Games.BackView;

/// <summary>The paper figure in space. Each part has a holder of its own at the figure's middle, so that it can come in alone.</summary>
public sealed class HangingFigure
{
    private const float LayerGap = 0.16f,
        PartSeconds = 0.2f,
        PopZoom = 1.13f;

    private const float WobbleDegrees = 40,
        WobbleSeconds = 0.15f;

    /// <summary>The farthest first.</summary>
    private readonly List<Node> mainObjs = [];

    /// <param name="model">As seen from behind; it is hung up turned away, and hidden.</param>
    public HangingFigure(Node space, PaperFigure model)
    {
        Node = new Node("figure", space);
        foreach (var (layer, part) in model.Parts.Index())
        {
            var holder = new Node(part.Shape, Node) { Angles = new Vector3(0, 180, 0) };
            var depth = (layer - (model.Parts.Count - 1) / 2f) * LayerGap;
            var paper = Make.Sprite(holder, part.Picture, part.Size, new Vector3(part.At, depth));
            paper.Node.Scale *= new Vector3(part.IsFlipped ? -1 : 1, 1, 1);
            paper.Colour = PaperPart.Colours[part.Colour];
            paper.DoubleSided = true;
            // See-through things are sorted by their middles, which goes wrong in mid-turn.
            paper.SeeThrough = false;
            holder.SetActive(false);
            mainObjs.Add(holder);
        }
    }

    public Node Node { get; }

    /// <summary>The parts come one by one, from the back.</summary>
    public async Task BuildUp(Action onPart)
    {
        foreach (var holder in mainObjs)
        {
            onPart();
            holder.SetActive(true);
            await holder.ScaleTo(new Vector3(PopZoom, PopZoom, 1), PartSeconds).Ease(Ease.OutCubic);
        }
        await Wait.Seconds(PartSeconds);
    }

    /// <summary>All parts are there, at their true size.</summary>
    public void Join()
    {
        foreach (var holder in mainObjs)
        {
            holder.SetActive(true);
            holder.Zoom = 1;
        }
    }

    /// <summary>Shows that there is depth between the parts.</summary>
    public Tween Wobble() => Node.SpinTo(new Vector3(0, WobbleDegrees, 0), WobbleSeconds).Ease(Ease.Linear).Loop(4, Loops.Yoyo);

    /// <summary>Half a turn: it winds up, swings too far, and comes back.</summary>
    public Tween TurnRound(Action onSwing)
    {
        Node.Rotation = Quaternion.Identity;
        return Tween
            .Sequence(Node)
            .Append(Node.TurnBy(Vector3.UnitY, -40, 0.3f).Ease(Ease.OutCubic))
            .Call(onSwing)
            // Soft edges blend only with what was drawn before them.
            .Call(() => mainObjs.ForEach(holder => holder.MoveFirst()))
            .Append(Node.TurnBy(Vector3.UnitY, 260, 0.5f).Ease(Ease.OutQuad))
            .Append(Node.TurnBy(Vector3.UnitY, -40, 0.3f).Ease(Ease.InCubic));
    }
}
