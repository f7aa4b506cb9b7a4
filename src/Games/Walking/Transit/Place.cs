/*
 * Shows one stop of the map in one of four looks: waiting, passed, stay or reached. Initialize
 * builds the pictures and has to come before any of them. Each look first goes through Rest, which
 * stops the running blink and hides the halo and the rider, and then adds what it needs, so no
 * look depends on the one before. A click is handed to the callback given to Initialize.
 */
namespace Games.Transit;

/// <summary>A station with the vehicle that waits there, or the goal.</summary>
public sealed class Place : Component, IPointerClick
{
    public const float Size = 150;

    private const float BlinkSeconds = 0.25f,
        WaitingZoom = 0.86f;

    private Image halo = null!,
        picture = null!;
    private Node rider = null!;
    private Action onClick = null!;

    public PlaceType PlaceType { get; private set; }

    /// <summary>The name of its picture and of its sound.</summary>
    public string Art => PlaceType.ToString().ToLowerInvariant();

    public void Initialize(PlaceType type, Action onClick)
    {
        // Set before any picture is made, because Art is derived from it.
        PlaceType = type;
        this.onClick = onClick;
        halo = Show("halo", Size * 1.4f, 0);
        Show("pad_" + Art, Size, 0);
        rider = Vehicle.Seat(this).Node;
        picture = Show(Art, Vehicle.Size, type == PlaceType.Goal ? 24 : Vehicle.Lift);
        Node.Add<HitArea>().Margin = 12;
        // Has to come before the goal's blink, because Rest stops all routines.
        ShowWaiting();
        if (type == PlaceType.Goal)
            Blink(second => picture.Picture = GameArt.Get(this, second ? "goal_2" : "goal"));
    }

    public void OnPointerClick(PointerEvent e) => onClick();

    public void ShowWaiting() => Rest(alpha: 1, zoom: PlaceType == PlaceType.Goal ? 1.15f : WaitingZoom);

    /// <summary>The vehicle has gone, and only its trace tells what kind of place this is.</summary>
    public void ShowPassed() => Rest(alpha: 0.45f, zoom: WaitingZoom);

    /// <summary>The traveller is here.</summary>
    public void ShowStay()
    {
        Rest(alpha: 1, zoom: 1);
        rider.SetActive(true);
        Blink(second => halo.Alpha = second ? 1 : 0.55f);
    }

    public void ShowReached()
    {
        Rest(alpha: 1, zoom: 1.15f);
        // Rest has ended the goal's own blink, which would otherwise put one of its two pictures
        // back over this one.
        picture.Picture = GameArt.Get(this, "goal_reached");
        Blink(second => halo.Alpha = second ? 1 : 0.55f);
        Node.PunchScale(0.2f, 0.4f, 4);
        Effects.Stars(Node);
    }

    private void Rest(float alpha, float zoom)
    {
        StopAllRoutines();
        halo.Alpha = 0;
        rider.SetActive(false);
        picture.Alpha = alpha;
        picture.Node.Zoom = zoom;
    }

    /// <summary>
    /// Calls show with true, then with the opposite every 0.25 seconds. The loop has no end of its
    /// own and runs until Rest stops it, so a new look needs Rest first, or two blinks would run
    /// together.
    /// </summary>
    private void Blink(Action<bool> show) =>
        Run(async () =>
        {
            for (var second = true; ; second = !second)
            {
                show(second);
                await Wait.Seconds(BlinkSeconds);
            }
        });

    private Image Show(string art, float size, float y)
    {
        var image = Make.Picture(Node, GameArt.Get(this, art), art, new Vector2(size), new Vector2(0, y));
        // The pictures let the pointer through, so that the place's HitArea with its margin takes
        // the tap.
        image.CatchesPointer = false;
        return image;
    }
}
