namespace Games.Transit;

/// <summary>The penguin on its way. It shows only during a trip or a lurch; in between the place shows it.</summary>
public sealed class Vehicle : Component
{
    public const float Size = 140,
        Lift = 8;

    private const float TripSeconds = 0.2f,
        LurchSeconds = 0.1f;

    private Image body = null!,
        rider = null!;

    /// <summary>The penguin, where it looks out of any vehicle that is drawn over it.</summary>
    public static Image Seat(Component carrier)
    {
        var rider = Make.Picture(carrier.Node, GameArt.Get(carrier, "penguin"), "penguin", new Vector2(100), new Vector2(-4, 62));
        rider.CatchesPointer = false;
        return rider;
    }

    public async Task Travel(Place from, Place to)
    {
        Appear(from, to, "penguin");
        await Node.MoveTo(to.Node.Anchored, TripSeconds).Ease(Ease.Linear);
        await Wait.FixedStep();
        Hide();
    }

    public async Task Lurch(Place from, Place towards)
    {
        Appear(from, towards, "penguin_surprised");
        await Node.MoveTo(Vector2.Lerp(from.Node.Anchored, towards.Node.Anchored, 0.2f), LurchSeconds);
        await Node.MoveTo(from.Node.Anchored, LurchSeconds);
        Hide();
    }

    protected override void OnCreated()
    {
        Node.Group().CatchesPointer = false;
        rider = Seat(this);
        body = Make.Picture(Node, null, "vehicle", new Vector2(Size), new Vector2(0, Lift));
        Hide();
    }

    private void Hide() => Node.Group().Alpha = 0;

    private void Appear(Place from, Place to, string feeling)
    {
        Node.Anchored = from.Node.Anchored;
        Node.Group().Alpha = 1;
        rider.Picture = GameArt.Get(this, feeling);
        body.Picture = GameArt.Get(this, from.Art);
        body.Mirrored = to.Node.X < from.Node.X;
    }
}
