using Games.Kit.Dots;

namespace Games.ShortCut;

/// <summary>A sandy road, with a stripe along it while the route takes it.</summary>
public sealed class ShortCutLineController : Component
{
    private const float RoadWidth = 44,
        StripeWidth = 28;

    private static readonly Colour Sand = Colour.Hex("#fff0c4"),
        Stripe = Colour.Hex("#ff7a45"),
        Shortest = Colour.Hex("#2fb3ff");

    private InkLine stripe = null!;
    private InkLine road = null!;

    public bool IsOnRoute { get; private set; }

    public static ShortCutLineController Create(Node parent, Vector2 from, Vector2 to)
    {
        var line = new Node("road", parent).Add<ShortCutLineController>();
        line.road = InkLine.Create(line.Node, from, to, RoadWidth, Sand);
        line.road.Show();
        line.stripe = InkLine.Create(line.Node, from, to, StripeWidth, Stripe);
        return line;
    }

    public void ResetIsActive(bool isOnRoute)
    {
        if (isOnRoute == IsOnRoute)
            return;
        IsOnRoute = isOnRoute;
        if (isOnRoute)
            stripe.Draw();
        else
            stripe.Erase();
    }

    /// <summary>After a wrong answer: this one belongs to the shortest way.</summary>
    public void Light()
    {
        road.Colour = Shortest;
        road.Draw();
    }
}
