/*
 * Draws one block as a solid mesh for its dry cells, a see-through one for those over open water,
 * and a face. Lay must come first, as it sets the tray and the water test that the other methods
 * use; the meshes stay empty until ReturnState or SlideTo fills them. The node stands on the main
 * cell and the meshes are built from offsets to it, so moving the node moves the whole body. After
 * a slide the caller plays either Wobble or AnimateOnGoal.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.ShapeDrop;

/// <summary>A jelly of one or more cells with a face on its main cell. What hangs over water is see-through.</summary>
public class ShapeDropMovingBlock : Component
{
    protected const float Height = 0.46f;

    /// <summary>
    /// A slab is 0.88 wide, which leaves a gap of 0.12 between different blocks in neighbouring
    /// cells.
    /// </summary>
    private const float HalfWidth = 0.44f,
        SeeThrough = 0.68f;

    private static readonly Colour[] Colours = Array.ConvertAll(
        ["#ff8fa8", "#ffd34d", "#86e07f", "#c4a2ff", "#ffa75c", "#6fe3cf", "#f79cf0", "#c9e85f", "#d9a77c"],
        hex => Colour.Hex(hex)
    );

    private ShapeDropTray tray = null!;
    private Predicate<int> isOpenWater = null!;
    private MeshView dry = null!,
        wet = null!,
        face = null!;

    /// <summary>Puts the block on the tray.</summary>
    /// <param name="isOpenWater">Asked anew after each move.</param>
    public virtual ShapeDropMovingBlock Lay(Node parent, ShapeDropTray tray, Shape shape, Predicate<int> isOpenWater)
    {
        (this.tray, this.isOpenWater) = (tray, isOpenWater);
        new Node("block " + shape.Id, parent).Add(this);
        dry = Make.Solid(Node, Meshes.Cube, Colour.White);
        wet = Make.Solid(Node, Meshes.Cube, Colour.White.WithAlpha(SeeThrough));
        // Lies 0.01 above the jelly's top, so that the two surfaces don't coincide.
        face = Make.Sprite(Node, GameArt.Get(this, "face"), 0.86f, new Vector3(0, Height + 0.01f, 0));
        face.Node.Angles = new Vector3(90, 0, 0);
        return this;
    }

    /// <summary>Stands there at once; a sinking that is under way ends.</summary>
    public virtual void ReturnState(Shape shape)
    {
        Node.KillTweens();
        Node.Position = tray.At(shape.Cells[0]);
        // Sink leaves the height scaled to 0 and the node switched off; both must be undone when a
        // block comes back.
        Node.Scale = Vector3.One;
        Node.SetActive(!shape.HasSunk);
        ToggleTransparency(shape);
    }

    public Tween SlideTo(Shape shape, float seconds)
    {
        // Completing a wobble, and not just cutting it, brings the scale back to rest before the
        // block moves on.
        Node.KillTweens(complete: true);
        // The look is that of the place where the slide ends, and the block wears it from the
        // first step.
        ToggleTransparency(shape);
        return Node.MoveTo(tray.At(shape.Cells[0]), seconds).Ease(Ease.Linear);
    }

    public void Wobble(Direction way) =>
        Node.PunchScale(way.IsVertical() ? new Vector3(0, 0.3f, -0.04f) : new Vector3(-0.04f, 0.3f, 0), 0.3f, 6);

    public void AnimateOnGoal()
    {
        var ripple = Make.Picture(SpaceMarker.Over(Node), GameArt.Get(this, "splash"), "splash", new Vector2(260));
        ripple.Node.ScaleTo(1.3f, 0.5f).From(0.3f);
        ripple.FadeTo(0, 0.5f).Ease(Ease.InQuad).OnComplete(ripple.Node.Parent!.Destroy);
        Sink();
    }

    protected virtual Colour ColourOf(Shape shape) => Colours[shape.Id - 1];

    protected virtual void Sink()
    {
        // Takes 0.15 + 0.1 = 0.25 s. The sequence belongs to the node, so that ReturnState can end
        // it.
        Tween
            .Sequence(Node)
            .Append(Node.MoveYTo(ShapeDropTray.WaterLevel, 0.15f).Ease(Ease.InCubic))
            .Append(Node.ScaleYTo(0, 0.1f).Ease(Ease.Linear))
            .Call(() => Node.SetActive(false));
    }

    private void ToggleTransparency(Shape shape)
    {
        var colour = ColourOf(shape);
        // Splits the cells into wet (true) and dry (false). A sunk block counts as dry and is
        // drawn solid. A key without cells gives an empty group, so a block with no wet cell just
        // gets an empty wet mesh.
        var places = shape.Cells.ToLookup(
            cell => isOpenWater(cell) && !shape.HasSunk,
            cell => tray.At(cell) - tray.At(shape.Cells[0])
        );
        dry.Mesh = Jelly([.. places[false]], colour);
        var glass = new MeshBuilder { Colour = colour };
        foreach (var place in places[true])
            AddSlab(glass, place, place, 0.5f);
        wet.Mesh = glass.Build();
        face.Texture = GameArt.Get(
            this,
            shape.HasSunk ? "face_proud"
                : places[true].Any() ? "face_surprised"
                : "face"
        );
    }

    /// <summary>Slabs over each cell, each pair of neighbours and each square of four melt into one body.</summary>
    private static Mesh Jelly(HashSet<Vector3> places, Colour colour)
    {
        var mesh = new MeshBuilder { Colour = colour };
        foreach (var place in places)
        {
            // Looking only right and away finds each pair once, from its lower end. Places are
            // compared exactly, which works because cells lie whole units apart.
            var (right, away) = (place + Vector3.UnitX, place + Vector3.UnitZ);
            AddSlab(mesh, place, places.Contains(right) ? right : place);
            if (!places.Contains(away))
                continue;
            // In a full square of four the slab reaches the opposite corner and fills the middle.
            // In an L of three cells that corner is missing, so the slab only joins the two cells
            // and the notch stays open.
            var across = right + Vector3.UnitZ;
            AddSlab(mesh, place, places.Contains(right) && places.Contains(across) ? across : away);
        }
        return mesh.Outline(MazeColours.Shade(colour, 0.75f), ShapeDropTray.OutlineWidth).Build();
    }

    /// <summary>
    /// Neither X nor Z of the first place may exceed that of the second. Equal places give a slab
    /// over one cell.
    /// </summary>
    private static void AddSlab(MeshBuilder mesh, Vector3 from, Vector3 to, float halfWidth = HalfWidth) =>
        mesh.RoundedBox(
            from - new Vector3(halfWidth, 0, halfWidth),
            to + new Vector3(halfWidth, Height, halfWidth),
            new Vector3(0.17f, 0.13f, 0.17f)
        );
}
