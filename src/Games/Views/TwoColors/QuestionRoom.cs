/*
 * Shows the cut object in a space of its own and plays its two scenes, the cut and the opening.
 * Show must come first: it measures the object, builds both halves, the plate and the blade under
 * one room node, and sets the camera. PlayCut then drives the blade, and ShowAns slides the halves
 * apart. Both animate the camera through Frame, which keeps the current apart and back in fields,
 * so that either tween can run while the other's value stands.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.TwoColors;

/// <summary>The object on its plate, the line along which it is cut, and the blade.</summary>
public sealed class QuestionRoom : Component
{
    private const float BladeDelay = 1,
        BladeSeconds = 1.5f;

    /// <summary>
    /// NearSide and FarSide are x positions in the room: one half moves only 0.7 aside, the other
    /// 3, and Frame widens the picture by the same amounts.
    /// </summary>
    private const float ApartSeconds = 2,
        NearSide = -0.7f,
        FarSide = 3,
        BladeEnd = -2.25f,
        FadeSeconds = 0.3f;
    private const float PlateRim = 0.45f,
        PlateHeight = 0.3f,
        CutLineWidth = 0.15f,
        HandleLength = 1,
        Fill = 0.86f;

    private Diorama space = null!;
    /// <summary>
    /// Parent of the halves, the plate and the blade, so a drag or a change of scale takes them all
    /// along.
    /// </summary>
    private Node room = null!,
        upperObj = null!,
        lowerObj = null!;
    private DragTurn turning = null!;
    /// <summary>
    /// Its node is destroyed when the cut is over, so later users have to check that it still
    /// exists.
    /// </summary>
    private MeshView cutterObj = null!;

    /// <summary>Its corners while it waits.</summary>
    private Vector3[] waitingBlade = [];
    private TwoColorsPuzzle puzzle = null!;
    private float radius,
        halfHeight;

    /// <summary>From 0 for the whole object to 1 for both halves.</summary>
    private float apart;

    /// <summary>1 while the camera stands back for the waiting blade, 0 once it has come close.</summary>
    private float back;

    /// <summary>Whether a drag turns the object.</summary>
    public bool IsShowingHint
    {
        get => turning.Enabled;
        set => turning.Enabled = value;
    }

    public static QuestionRoom Create(Node parent, Vector2 size, Vector2 at)
    {
        var space = Make.Space(parent, size, at, new Vector3(TwoColorsPuzzle.Tilt, 0, 0));
        var room = new Node("room", space.Node);
        var touch = Make.Cover(parent, "touch area");
        touch.Add<HitArea>();
        return space.Node.Add(
            new QuestionRoom
            {
                space = space,
                room = room,
                turning = touch.Add(new DragTurn { Target = room, DegreesPerUnit = 0.35f }),
            }
        );
    }

    /// <param name="colours">Of the two units.</param>
    public void Show(TwoColorsPuzzle shown, IReadOnlyList<Colour> colours, float scale)
    {
        puzzle = shown;
        var whole = puzzle.Solid.Whole;
        // Half the diagonal of the footprint, so the object stays on the plate however it is
        // turned. A footprint of 3 by 4 has the diagonal 5, which gives 2.5 + 0.45 = 2.95.
        radius = new Vector2(whole.Size.X, whole.Size.Z).Length() / 2 + PlateRim;
        halfHeight = whole.Size.Y / 2f;
        IsShowingHint = false;
        room.DestroyChildren();
        // The last question may have left the room turned by a drag.
        room.Rotation = Quaternion.Identity;
        room.Zoom = scale;
        upperObj = AddHalf("upper", isUpper: true, colours);
        lowerObj = AddHalf("lower", isUpper: false, colours);
        // The plate's mesh starts at height 0 and is PlateHeight high, so this puts its top
        // against the object's underside. As a child of the lower half it slides away with it.
        Make.Solid(lowerObj, Plate(), Colour.White, new Vector3(0, -halfHeight - PlateHeight, 0));
        cutterObj = AddBlade();
        // Taken before the blade moves, since Frame needs the waiting place until the camera has
        // come close.
        waitingBlade = Array.ConvertAll(cutterObj.Mesh!.Positions, corner => Vector3.Transform(corner, cutterObj.Node.Matrix));
        Frame(apart: 0, back: 1);
    }

    /// <summary>The blade waits, then goes through the object and is gone.</summary>
    public void PlayCut()
    {
        var blade = cutterObj.Node;
        // Only the coordinate along the stroke changes: a level cut runs sideways along x, an
        // upright one down along y.
        var end = puzzle.Solid.IsHorizontal ? blade.Position with { X = BladeEnd } : blade.Position with { Y = BladeEnd };
        cutterObj.FadeTo(1, FadeSeconds);
        blade.MoveTo(end, BladeSeconds).Delay(BladeDelay).Ease(Ease.OutExpo).OnComplete(blade.Destroy);
        // Starts at 1.3 s and lasts 1.2 s, so the blade has faded out at 2.5 s, just when its move
        // ends and it is destroyed.
        cutterObj.FadeTo(0, BladeSeconds - FadeSeconds).Delay(BladeDelay + FadeSeconds).Ease(Ease.OutCubic);
        // Reads the field apart afresh at each step, so a ShowAns that begins meanwhile is not
        // undone.
        Tween.Count(Node, 1f, 0f, BladeSeconds, share => Frame(apart, share)).Delay(BladeDelay).Ease(Ease.InOutSine);
    }

    /// <summary>The halves slide apart, each to the side that lays the lower one's face open.</summary>
    public void ShowAns()
    {
        var upperGoesRight = !puzzle.Solid.IsHorizontal && puzzle.YRotation == 45;
        IsShowingHint = false;
        // The blade may be gone already, or still under way if the answer came early.
        cutterObj.OrNull()?.Node.SetActive(false);
        // The slide runs along the room's x, so a turn made by dragging has to be taken back for
        // the halves to part sideways in the picture.
        room.TurnTo(Vector3.Zero, FadeSeconds);
        upperObj.MoveXTo(upperGoesRight ? FarSide : NearSide, ApartSeconds).Ease(Ease.OutExpo);
        lowerObj.MoveXTo(upperGoesRight ? NearSide : FarSide, ApartSeconds).Ease(Ease.OutExpo);
        Tween.Count(Node, 0f, 1f, ApartSeconds, share => Frame(share, back)).Ease(Ease.OutExpo);
    }

    private void Frame(float apart, float back)
    {
        (this.apart, this.back) = (apart, back);
        // At apart 0 this is the plate's width, from -radius to radius; at 1 it runs from -0.7 -
        // radius to 3 + radius.
        var (left, right) = (NearSide * apart - radius, FarSide * apart + radius);
        var foot = -halfHeight - PlateHeight;
        Vector3[] corners =
        [
            new(left, foot, 0),
            new(right, foot, 0),
            new(0, foot, -radius),
            new(0, halfHeight + 1, radius - PlateRim),
        ];
        space.Frame(corners, Fill);
        if (back == 0)
            return;
        // Both framings set the camera, so the close position is saved before the wider one
        // replaces it, and back then picks a point between the two.
        var close = space.CameraPosition;
        space.Frame([.. corners, .. waitingBlade], Fill);
        space.CameraPosition = Vector3.Lerp(close, space.CameraPosition, back);
    }

    /// <returns>Still unseen, beside or above the object.</returns>
    private MeshView AddBlade()
    {
        var solid = puzzle.Solid;
        var across = solid.Across.Centre;
        // Cubes are centred on whole numbers, so the cut lies half a unit below layer Cut, here
        // measured from the object's middle. With layers 0 to 2, middle 1 and Cut 1 it is 1 - 0.5
        // - 1 = -0.5.
        var cut = solid.Cut - 0.5f - Vector3.Dot(solid.Whole.Middle, across);
        // An upright blade turns with the object to stay in the plane of the cut. A level one fits
        // at any turn and is left unturned, so that it comes in from the picture's side.
        var holder = new Node("blade", room) { Angles = new Vector3(0, solid.IsHorizontal ? 0 : puzzle.YRotation, 0) };
        var start =
            across * cut + (solid.IsHorizontal ? new Vector3(4, 0, 0) : new Vector3(0, MathF.Max(2, halfHeight + 0.7f), 0));
        var blade = Make.Sprite(holder, GameArt.Get(this, "knife"), 2 * radius + HandleLength, start);
        blade.DoubleSided = true;
        blade.Alpha = 0;
        blade.Node.Angles = solid.IsHorizontal ? new Vector3(90, 90, 0) : new Vector3(0, -90, 0);
        return blade;
    }

    private Node AddHalf(string name, bool isUpper, IReadOnlyList<Colour> colours)
    {
        var solid = puzzle.Solid;
        var middle = solid.Whole.Middle;
        // IsUpper splits the cubes so that each lands in exactly one half.
        var half = new CubeFigure(solid.Units.Keys.Where(cube => solid.IsUpper(cube) == isUpper));
        var node = new Node(name, room) { Angles = new Vector3(0, puzzle.YRotation, 0) };
        // Both halves are placed relative to the middle of the whole, so they fit together without
        // a gap while their nodes stand at the same point.
        Make.Cubes(node, CubeMesh.Build(half, cube => colours[solid.Units[cube]]), Colour.White, half.Middle - middle);
        if (!isUpper)
            Make.Solid(node, CutLine(solid), Colour.White, -middle).Lit = false;
        return node;
    }

    /// <summary>A white cord with a dark edge around the face.</summary>
    private static Mesh CutLine(TwoColorSolid solid)
    {
        var builder = new MeshBuilder();
        var face = solid.AtCut.ToHashSet();
        foreach (var cube in face)
        {
            foreach (var way in Cube.Ways)
            {
                // Half the edge as a vector. It is zero when way runs along the cut's normal,
                // where the face has no edge. For across (0, 1, 0) and way (1, 0, 0) it is (0, 0,
                // 0.5), and the rod of cube (0, 0, 0) goes from (0.5, 0.5, -0.5) to (0.5, 0.5,
                // 0.5). Edges between two cubes of the face are left out, so only the outline
                // remains, holes included.
                var along = Vector3.Cross(way.Centre, solid.Across.Centre) / 2;
                var edge = cube.Centre + (way + solid.Across).Centre / 2;
                if (along != Vector3.Zero && !face.Contains(cube + way))
                    builder.Rod(edge - along, edge + along, CutLineWidth / 2);
            }
        }
        return builder.Outline(Colour.Hex("#e0315f"), CutLineWidth / 4).Build();
    }

    private Mesh Plate()
    {
        Vector2 Rim(float inset, float share) => new(radius - inset, PlateHeight * share);
        // Goes from the axis along the underside, up the rim and back to the axis, so the turned
        // shape is closed.
        Vector2[] profile =
        [
            Rim(radius, 0),
            Rim(0.3f, 0),
            Rim(0, 0.6f),
            Rim(0, 0.85f),
            Rim(0.1f, 1),
            Rim(0.2f, 1),
            Rim(radius, 1),
        ];
        return new MeshBuilder().Turned(profile, Matrix4x4.Identity, 48).Outline(Make.Ink, 0.04f).Build();
    }
}
