using Games.Kit.Solids;

namespace Games.Kit;

/// <summary>A figure in space that walks while a pad is held. The buttons above the board are locked meanwhile.</summary>
public abstract class FreeWalker(AbstractGameController game) : Component
{
    private const float TurnSeconds = 0.5f,
        StepsPerSecond = 7,
        StepLift = 0.06f,
        WaddleDegrees = 8;
    private const float FigureZoom = 1.3f,
        RingWidth = 1.1f,
        PointerSize = 72;

    /// <summary>So much farther than its body the figure reaches. Beside a wall it is shown that much aside, or it would be half inside.</summary>
    private const float Overhang = 0.2f;

    /// <summary>Once the child has found the walker, the pointer only hides what lies on the cell behind it.</summary>
    private const float PointerFadesAfter = 2,
        PointerFadeSeconds = 0.3f;

    private Node figure = null!,
        model = null!,
        pointer = null!;
    private int? touched;
    private bool firstCall = true,
        isFound,
        showsPointer = true;
    private Vector3 aside;

    public abstract WalkerBody Body { get; }

    /// <summary>What it has set off has come to an end.</summary>
    public virtual bool IsSettled => !IsCarried;

    /// <summary>How often it has been picked up.</summary>
    public int Trips { get; private set; }

    /// <summary>The sum of the held ways.</summary>
    protected Vector3 Held { get; private set; }

    /// <summary>Where its feet are seen.</summary>
    protected virtual Vector3 ShownAt => Body.Position;

    private bool IsCarried { get; set; }

    private bool IsUnderBridge
    {
        get
        {
            foreach (var obstacle in Body.Terrain.Near(Body.Position))
            {
                if (obstacle.Min.Y > Body.Position.Y && obstacle.Covers(Body.Position))
                    return true;
            }
            return false;
        }
    }

    /// <summary>A held pad calls it again and again.</summary>
    public abstract void PointerEnter(Direction way);

    public virtual void PointerExit(Direction way)
    {
        Held *= way.Across();
        if (Held != default || firstCall)
            return;
        firstCall = true;
        game.Free();
    }

    public void Stop()
    {
        Held = default;
        firstCall = true;
    }

    public void Cheer()
    {
        pointer.SetActive(false);
        Turn(Direction.Down);
        figure.HopTo(Vector3.Zero, 0.6f, 0.8f, 2);
    }

    /// <param name="unit">What a cell measures on the canvas.</param>
    public void Dress(Mesh mesh, float unit)
    {
        Node.Position = Body.Position;
        // From behind a child would not know who it is.
        figure = new Node("figure", Node) { Angles = Direction.Down.Heading() };
        model = Make.Solid(figure, mesh, Colour.White).Node;
        // Only broader: its ears must still fit under a bridge.
        model.Scale = new Vector3(FigureZoom, 1, FigureZoom);
        StageMeshes.Decal(Node, MazePictures.Art("walker_ring"), RingWidth, new Vector3(0, 0.04f, 0));
        pointer = Make.Picture(
            SpaceMarker.Over(Node),
            MazePictures.Art("walker_pointer"),
            "pointer",
            new Vector2(PointerSize),
            new Vector2(0, unit * 0.7f + PointerSize / 2)
        ).Node;
        pointer.Hover(10, 0.5f);
    }

    /// <summary>The child sees the board now. From then on the pointer is only needed where a bridge hides the walker.</summary>
    public void LetPointerFade() => After(PointerFadesAfter, () => isFound = true);

    /// <summary>It has reached the middle of a trigger cell, or left it (null).</summary>
    protected abstract void Touch(int? cell);

    /// <summary>Walks this way from now on; the other axis keeps its motion.</summary>
    protected void Hold(Direction way)
    {
        if (firstCall)
            game.Busy();
        firstCall = false;
        Held = Held * way.Across() + way.InSpace();
    }

    protected void Turn(Direction way)
    {
        figure.KillTweens();
        figure.TurnTo(way.Heading(), TurnSeconds).Ease(Ease.OutQuart);
    }

    /// <summary>No pad moves it until it is <see cref="PutDown"/>.</summary>
    protected void PickUp()
    {
        IsCarried = true;
        Trips++;
    }

    /// <summary>A trigger there answers only when it has stepped off and on again.</summary>
    protected void PutDown(Vector3 feet)
    {
        Body.Place(feet);
        Node.Position = feet;
        aside = default;
        touched = Body.Touched;
        IsCarried = false;
    }

    protected override void OnFrame()
    {
        ShowPointer(!isFound || IsUnderBridge);
        if (GameTime.Scale == 0 || IsCarried)
            return;
        Body.Move(Held, GameTime.FrameStep * GameTime.Scale);
        aside = (aside + OutOfWalls()) / 2;
        Node.Position = ShownAt + aside;
        var swing = Held == default ? 0 : (float)Math.Sin(GameTime.Now * StepsPerSecond * Math.PI);
        model.Y = MathF.Abs(swing) * StepLift;
        model.Angle = swing * WaddleDegrees;
        if (touched == Body.Touched)
            return;
        touched = Body.Touched;
        Touch(touched);
    }

    private void ShowPointer(bool isShown)
    {
        if (showsPointer == isShown)
            return;
        showsPointer = isShown;
        pointer.FadeTo(isShown ? 1 : 0, PointerFadeSeconds);
    }

    private Vector3 OutOfWalls()
    {
        var sum = Vector3.Zero;
        for (var way = Direction.Up; way <= Direction.Right; way++)
            sum += way.InSpace() * (Body.Room(way.InSpace(), Overhang) - Overhang);
        return sum;
    }
}
