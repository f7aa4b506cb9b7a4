/*
 * Builds a tappable rocket and plays its flight. The root node takes taps and travels, a body
 * inside it bobs with the pilot, and a hull inside the body carries the flame and the rocket
 * picture. A caller listens to Clicked, then calls Crouch, which marks the rocket as launched, and
 * Launch, which flies it and reports the arrival.
 */
namespace Games.SpaceExploration;

/// <summary>A rocket with its pilot, who stays upright wherever it points.</summary>
public sealed class SpaceExplorationRocket : Component, IPointerDown
{
    private const float Size = 290,
        PilotSize = 118,
        IdleFlame = 0.55f,
        SmokeHeight = 64,
        SmokeFadeSeconds = 0.5f;

    private Node hull = null!,
        flame = null!;

    public RocketDirection Direction { get; private init; }

    public int PartnerId { get; private init; }

    /// <summary>It flies only once.</summary>
    public bool IsLaunched { get; private set; }

    public event Action? Clicked;

    /// <summary>One cell on, in the map's picture.</summary>
    public Vector2 Step => new(StarMap.Steps[(int)Direction].X, -StarMap.Steps[(int)Direction].Y);

    public static SpaceExplorationRocket Create(Node parent, Vector2 at, RocketDirection direction, int partnerId)
    {
        var node = Make.Box(parent, "rocket", new Vector2(CellField.UsualCell), at);
        node.Add<HitArea>().Margin = (Size - node.Size.X) / 2;
        node.Add<DrawOrder>().Order = 2;
        var rocket = node.Add(new SpaceExplorationRocket { Direction = direction, PartnerId = partnerId });
        var body = new Node("body", node);
        body.Group().CatchesPointer = false;
        // Bobbing moves the body, so it does not disturb the flight of the root. One swing lasts
        // 0.7 s for partner 0 and 0.94 s for partner 3, which keeps rockets out of step.
        body.MoveTo(rocket.Step * 5, 0.7f + 0.08f * partnerId).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        rocket.hull = new Node("hull", body);
        rocket.SetRotation();
        rocket.flame = Make.Picture(rocket.hull, GameArt.Get(rocket, "flame"), "flame", new Vector2(150)).Node;
        rocket.flame.Pivot = new Vector2(0, 0.5f);
        // The unturned hull points left, so its tail is on the right. The pivot on the flame's
        // left edge lets it grow away from the rocket.
        rocket.flame.Anchored = new Vector2(Size / 3, 0);
        rocket.flame.Zoom = IdleFlame;
        Make.Picture(rocket.hull, GameArt.Get(rocket, $"rocket_{partnerId}"), "rocket", new Vector2(Size));
        // Hung on the body, not the hull, so neither the rotation nor the crouch reaches the
        // pilot.
        Make.Picture(body, GameArt.Get(rocket, $"partner_{partnerId}"), "pilot", new Vector2(PilotSize), new Vector2(0, 6));
        return rocket;
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (!IsLaunched)
            Clicked?.Invoke();
    }

    public void Crouch(float seconds)
    {
        // Set before the flight begins, so that a second tap during the crouch raises no Clicked.
        IsLaunched = true;
        hull.ScaleTo(new Vector3(0.82f, 1.12f, 1), seconds);
    }

    /// <param name="onArrival">The rocket is gone by then.</param>
    public void Launch(Vector2 arrivalLocalPosition, float duration, Action onArrival)
    {
        var start = Node.Anchored;
        // A sibling of the rocket, so it shares the coordinates of the flight and can still fade
        // once the rocket's node is switched off.
        var smoke = Make.Picture(Node.Parent!, GameArt.Get(this, "smoke"), "smoke", new Vector2(0, SmokeHeight));
        smoke.CatchesPointer = Node.Group().CatchesPointer = false;
        smoke.Node.Pivot = new Vector2(1, 0.5f);
        smoke.Node.Anchored = start;
        smoke.Node.Angle = hull.Angle;
        smoke.Node.MoveFirst();
        hull.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
        flame.Zoom = 1;
        flame.ScaleTo(1.25f, 0.08f).Loop(Loops.Yoyo);
        Node.MoveTo(arrivalLocalPosition, duration)
            .Ease(Ease.Linear)
            .OnUpdate(() => smoke.Node.Size = new Vector2(Vector2.Distance(start, Node.Anchored), SmokeHeight))
            .OnComplete(() =>
            {
                smoke.FadeTo(0, SmokeFadeSeconds).Ease(Ease.Linear).OnComplete(smoke.Node.Destroy);
                Node.SetActive(false);
                onArrival();
            });
    }

    /// <summary>The pictures point left.</summary>
    private void SetRotation() => hull.Angle = (-Step).Degrees();
}
