using Brelvox.Engine.Effects;
using Brelvox.Engine.Space;

namespace Games.Kit;

/// <summary>
/// Fills what a board leaves of its panel. Beside it stand the game's art/scenery_left and art/scenery_right, as they were drawn;
/// where one has no room, its single figures go wherever they fit. The trifles in art/scenery_small fill the gaps.
/// </summary>
internal sealed class Scenery : Component
{
    /// <summary>What the panel's rim takes, and the frame around a landscape.</summary>
    private static readonly Vector2 Rim = new(12, 24),
        Frame = new(40, 52);

    private static readonly Vector2 PanelCentre = new(0, 6);

    /// <summary>They shrink a little before they stay away.</summary>
    private static readonly float[] FigureZooms = [1, 0.85f, 0.7f, 0.6f],
        TrifleZooms = [1.8f, 1.5f, 1.25f, 1.1f, 1, 0.85f, 0.75f];

    private readonly List<Vector2> places = [];
    private Picture?[] strips = [];
    private FreeRoom room = null!;
    private FreeRoom? aroundBoard;
    private bool isNew;

    /// <summary>Boards that are more than their pieces: nothing stands within their boxes.</summary>
    public Node[] Fields { get; set; } = [];

    /// <summary>What fills the gaps. A question may bring others.</summary>
    public Picture? Trifles
    {
        get;
        set
        {
            if (field != value)
                aroundBoard = null;
            field = value;
        }
    }

    /// <param name="folder">The game's.</param>
    /// <param name="trifles">The name of their picture.</param>
    /// <returns>Null when it has none of the pictures.</returns>
    public static Scenery? Create(Node panel, string folder, string trifles)
    {
        var (left, right, small) = (Find("left"), Find("right"), Find(trifles));
        if (left is null && right is null && small is null)
            return null;
        var node = Make.Box(panel, "scenery", panel.Size);
        node.MoveFirst();
        return node.Add(new Scenery { strips = [left, right], Trifles = small });

        Picture? Find(string name) =>
            Pictures.Exists($"{folder}/art/scenery_{name}") ? Pictures.Get($"{folder}/art/scenery_{name}") : null;
    }

    protected override void OnCreated()
    {
        Node.OutlivesQuestions = true;
        JsonMap? current = null;
        // The same one comes again after a restart, a wrong answer or a move: then nothing moves.
        Node.GetAbove<AbstractGameController>()
            ?.AddOnQuestionLoadedEvent(
                (question, _) =>
                {
                    isNew |= question != current;
                    current = question;
                }
            );
    }

    /// <summary>
    /// A board is built after its question is announced, and its figures take their places at the end of that frame.
    /// A routine that begins as late as this one goes on after them, before anything is drawn.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (!isNew)
            return;
        isNew = false;
        Run(async () =>
        {
            await Wait.EndOfFrame();
            Arrange();
        });
    }

    private void Arrange()
    {
        MeasureRoom();
        if (aroundBoard?.IsLike(room) == true)
            return;
        aroundBoard = room.Copy();
        Node.DestroyChildren();
        places.Clear();
        places.Add(PanelCentre);
        foreach (var strip in strips)
            if (strip is not null)
                AddStrip(strip, strip == strips[0] ? -1 : 1);
        if (Trifles is not null)
            AddTrifles(Trifles);
    }

    /// <summary>What can be seen of the panel from the front.</summary>
    private Area Face => Area.At(PanelCentre, Node.Size - (HasLandscape ? Landscape.Rim : new Vector2(0, 2 * PanelCentre.Y)));

    /// <summary>It lies below, and hides the panel's middle.</summary>
    private bool HasLandscape => Node.Parent!.Get<Image>() is { IsHollow: true };

    private void MeasureRoom()
    {
        var edge = HasLandscape ? Frame : Rim;
        room = new FreeRoom(Area.At(PanelCentre, Node.Size - edge));
        foreach (var sibling in Node.Parent!.Children.Skip(Node.Index + 1))
            Take(sibling, Area.At(PanelCentre, Node.Size));
        foreach (var field in Fields.Where(field => field.IsAlive()))
            room.Take(AreaOf(field));
        room.TakeGaps();
        TakeCorners(Node.Size - edge);
    }

    /// <param name="seen">What no clip box around it hides.</param>
    private void Take(Node node, Area seen)
    {
        if (!node.IsActive)
            return;
        if (node.Get<Diorama>() is { } space)
        {
            TakeMeshes(space, seen);
            return;
        }
        foreach (var part in node.Components)
            if (part is Line { Alpha: > 0 } line)
                TakeLine(line, seen);
            else if (part is Graphic { Alpha: > 0 } and not (HitArea or Particles))
                TakeFlat((Graphic)part, seen);
        if (node.Get<ClipBox>() is not null)
            seen = seen.Common(AreaOf(node));
        foreach (var child in node.Children)
            Take(child, seen);
    }

    private void TakeFlat(Graphic part, Area seen)
    {
        const float Gap = 2,
            LeastWheel = 500;
        var box = part.Node.Box;
        var area = AreaOf(part.Node);
        Func<Vector2, bool>? covers =
            area.Width < LeastWheel
                ? null
                : part switch
                {
                    Image { Picture: { } picture } when picture.Border == default => point =>
                        picture.Covers((point - box.Min) / box.Size),
                    RoundBox { Radius: float.MaxValue } => part.Covers,
                    _ => null,
                };
        if (covers is null)
        {
            room.Take(area.Grow(Gap).Common(seen));
            return;
        }
        // Around a wheel there is room in all corners.
        Matrix4x4.Invert(part.Node.Matrix, out var back);
        var toPart = Node.Matrix * back;
        room.Take(area.Common(seen), point => covers(Vector2.Transform(point, toPart)));
    }

    /// <summary>It leaves its node's box, as the hull around a raft does.</summary>
    private void TakeLine(Line line, Area seen)
    {
        var half = new Vector2(line.Width / 2);
        for (var i = line.IsClosed ? 0 : 1; i < line.Count; i++)
        {
            var (from, to) = (line[i], line[i == 0 ? line.Count - 1 : i - 1]);
            room.Take(AreaOf(line.Node, Vector2.Min(from, to) - half, Vector2.Max(from, to) + half).Common(seen));
        }
    }

    private Area AreaOf(Node node) => AreaOf(node, node.Box.Min, node.Box.Max);

    /// <param name="least">Two corners of a box, in the node's own coordinates.</param>
    private Area AreaOf(Node node, Vector2 least, Vector2 most)
    {
        Vector2[] corners = [least, new(least.X, most.Y), most, new(most.X, least.Y)];
        return Area.Around(corners.Select(corner => Node.ToLocal(node.ToCanvas(corner))));
    }

    private void TakeMeshes(Diorama space, Area seen)
    {
        foreach (var view in space.Node.AllBelow<MeshView>())
        {
            if (view.Mesh is not { Positions: { Length: > 0 } corners })
                continue;
            var place = view.Node.Matrix;
            var box = Area.Around(corners.Select(corner => space.ToCanvas(Vector3.Transform(corner, place))));
            room.Take(new Area(Node.ToLocal(box.Min), Node.ToLocal(box.Max)).Common(seen));
        }
    }

    /// <summary>The panel's corners are round.</summary>
    private void TakeCorners(Vector2 size)
    {
        const float Size = 44;
        foreach (var x in new[] { -0.5f, 0.5f })
        foreach (var y in new[] { -0.5f, 0.5f })
            room.Take(Area.At(PanelCentre + size * new Vector2(x, y), new Vector2(Size)));
    }

    /// <param name="side">-1 is left, 1 right.</param>
    private void AddStrip(Picture strip, int side)
    {
        // Its outermost figures stand so far from its edge.
        const float Margin = 24,
            LeastFigure = 44;
        var area = Area.At(new Vector2(side * (Node.Size.X - strip.Size.X) / 2, 0), strip.Size);
        // So in very wide windows; elsewhere it would reach into the panel's round corners.
        if (room.IsFree(area.Grow(-Margin)))
        {
            Make.Picture(Node, strip, "figure", area.Size, area.Centre).CatchesPointer = false;
            Claim(area);
            return;
        }
        foreach (var figure in strip.FiguresIn(LeastFigure))
        {
            var home = area.Min + figure.Body.Centre;
            foreach (var zoom in FigureZooms)
            {
                if (room.PlaceNear(home, figure.Body.Size * zoom) is not { } place)
                    continue;
                Add(figure, place, zoom);
                break;
            }
        }
    }

    /// <summary>Each goes as far from all others as it can, and farthest from its like. They are as large as the places allow.</summary>
    private void AddTrifles(Picture picture)
    {
        const int Enough = 8;
        const float LeastSize = 14,
            LeastDistance = 90,
            DistanceBySize = 45;
        var kinds = picture.FiguresIn(LeastSize).ToList();
        var largest = kinds.Max(kind => MathF.Max(kind.Body.Width, kind.Body.Height));
        var placed = new List<(PictureFigure Kind, Vector2 Place)>();
        foreach (var zoom in TrifleZooms.TakeWhile(_ => placed.Count < Enough))
        {
            var least = LeastDistance + DistanceBySize * zoom;
            var free = room.PlacesFor(new Vector2(largest * zoom))
                .Select(place => (Place: place, Distance: places.Min(other => Vector2.Distance(other, place))))
                .ToList();
            while (free.Count > 0 && free.MaxBy(at => at.Distance) is var (place, distance) && distance > least)
            {
                var kind = kinds.MaxBy(kind => DistanceToNext(kind, place))!;
                placed.Add((kind, place));
                Add(kind, place, zoom);
                for (var i = 0; i < free.Count; i++)
                    free[i] = free[i] with { Distance = MathF.Min(free[i].Distance, Vector2.Distance(free[i].Place, place)) };
            }
        }

        float DistanceToNext(PictureFigure kind, Vector2 place) =>
            placed
                .Where(other => other.Kind == kind)
                .Select(other => Vector2.Distance(other.Place, place))
                .DefaultIfEmpty(float.MaxValue)
                .Min();
    }

    private void Add(PictureFigure figure, Vector2 place, float zoom)
    {
        var size = figure.Body.Size * zoom;
        var body = Area.At(room.Settle(place, size), size);
        figure.Show(Node, body, Face);
        Claim(body);
    }

    private void Claim(Area area)
    {
        room.Take(area);
        places.Add(area.Centre);
    }
}
