using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>The crayon or quill that jumps into the child's hand and draws with it. Between the strokes it waits beside the paper and fidgets.</summary>
public sealed class LivelyPen : Component
{
    private const string Idle = "Idle",
        Work = "Work",
        Joy = "Joy";
    private const float WorkLean = 32,
        WorkZoom = 0.75f,
        FidgetPause = 2.5f;

    /// <summary>How far its end may reach above the panel before the bar there would hide it.</summary>
    private const float RoomAbove = 5;

    /// <summary>It stays a moment where it was, since the next stroke mostly follows at once.</summary>
    private const float LingerSeconds = 0.25f;

    private static readonly Vector2 Size = new(90, 270);

    private Image body = null!,
        face = null!;
    private ClipPlayer clips = null!;
    private DotPen? pen;
    private Vector2 home;
    private bool isHeld;

    /// <summary>Whose art it wears.</summary>
    public required Component Game { get; init; }

    /// <summary>For a new question.</summary>
    public void Take(DotPen newPen, Colour colour, Vector2 newHome)
    {
        pen = newPen;
        home = newHome;
        isHeld = false;
        Tint(colour);
        face.Picture = GameArt.Get(Game, "pen_face");
        Node.Anchored = home;
        Node.Angle = 0;
        Node.Zoom = 1;
    }

    public void Tint(Colour colour) => body.Colour = colour;

    public void Cheer()
    {
        pen = null;
        face.Picture = GameArt.Get(Game, "pen_face_proud");
        GoHome(0);
        clips.Play(Joy);
    }

    protected override void OnCreated()
    {
        Node.Group().CatchesPointer = false;
        Node.Add<DrawOrder>().Order = 1;
        body = Make.Picture(Node, GameArt.Get(Game, "pen_tint"), "body", Size);
        var figure = body.Node;
        figure.Pivot = new Vector2(0.5f, 0.02f);
        face = Make.Picture(figure, null, "face", Size);
        clips = Node.Add<ClipPlayer>(player => player.Idle = Idle)
            .Add(Idle, clip => clip.Wait(FidgetPause).Call(() => RandomPattern.Enter(clips)))
            .Add("Hop", clip => clip.Append(figure.HopTo(Vector2.Zero, 30, 0.6f, 2)), Idle)
            .When(RandomPattern.Parameter, 0, "Hop")
            .Add("Sway", clip => clip.Append(figure.PunchAngles(new Vector3(0, 0, 9), 1.2f, 4)), Idle)
            .When(RandomPattern.Parameter, 1, "Sway")
            .Add("Stretch", clip => clip.Append(figure.PunchScale(new Vector3(-0.08f, 0.1f, 0), 0.9f, 3)), Idle)
            .When(RandomPattern.Parameter, 2, "Stretch")
            .Add(Work, _ => { })
            .Add(Joy, clip => clip.Append(figure.HopTo(Vector2.Zero, 70, 1.1f, 3)));
    }

    protected override void OnLateFrame()
    {
        if (pen.OrNull()?.Tip is { } tip)
            Follow(Node.Parent!.ToLocal(tip));
        else if (isHeld)
        {
            GoHome(LingerSeconds);
            clips.Play(Idle);
        }
    }

    private void Follow(Vector2 tip)
    {
        if (!isHeld)
        {
            isHeld = true;
            Node.KillTweens();
            clips.Play(Work);
            Node.Zoom = WorkZoom;
        }
        Node.Anchored = tip;
        Node.Angle = -LeanAt(tip.Y);
    }

    /// <summary>Near the upper edge it leans over more.</summary>
    private float LeanAt(float height)
    {
        var room = Node.Parent!.Box.Max.Y + RoomAbove - height;
        return MathF.Max(WorkLean, float.RadiansToDegrees(MathF.Acos(Math.Clamp(room / (Size.Y * WorkZoom), 0, 1))));
    }

    private void GoHome(float delay)
    {
        const float Seconds = 0.3f;
        isHeld = false;
        Node.KillTweens();
        Node.AnchoredTo(home, Seconds).Delay(delay).Ease(Ease.InOutQuad);
        Node.TurnTo(0, Seconds).Delay(delay);
        Node.ScaleTo(1, Seconds).Delay(delay);
    }
}
