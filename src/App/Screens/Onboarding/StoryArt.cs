/*
 * Supplies the opening's pictures and builds the backgrounds that its talk scene puts behind the
 * figures. HomePlanet lays the common ground, and StarShower or Celebration is added on top of it.
 * Positions at the sides come from Scenery.Across, so they follow the width of the screen.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.OnBoarding;

/// <summary>The pictures of the opening story: a box falls on Rindle's planet, the puzzle in it brings a train home, and friends come to see who did that.</summary>
internal static class StoryArt
{
    public static Picture Get(string name) => Pictures.Get("App/Screens/Onboarding/art/" + name);

    public static void HomePlanet(Node parent)
    {
        Scenery.Sky(parent);
        Effects.Sparkles(parent);
        Scenery.Prop(parent, "planets/planet_main", 330, new Vector2(Scenery.Across(0.68f), 320)).Node.Hover(16, 4);
        Scenery.Prop(parent, "planets/moon", 130, new Vector2(Scenery.Across(-0.72f), 390)).Node.Hover(12, 3);
        Scenery.Ground(parent, Get("home_planet"));
    }

    public static void StarShower(Node parent) =>
        Effects.FallingStars(Make.Box(parent, "star shower", new Vector2(parent.Size.X, 500), new Vector2(200, 290)));

    public static void Celebration(Node parent)
    {
        // The train is 560 wide and reaches 280 from its middle, so at 300 beyond the edge it is
        // out of sight.
        var beyondEdge = Scenery.Across(1) + 300;
        var train = Scenery.Prop(parent, Get("train"), 560, new Vector2(0, 370)).Node;
        // The first run starts within the screen, so the train is seen at once. The later ones
        // start hidden on the left and repeat without end, and the jump back happens out of sight.
        train
            .AnchoredXTo(beyondEdge, 9)
            .From(-Scenery.Across(0.8f))
            .Ease(Ease.Linear)
            .OnComplete(() => train.AnchoredXTo(beyondEdge, 11).From(-beyondEdge).Ease(Ease.Linear).Loop());
        train.Hover(26, 0.9f);
        Effects.Sparkles(train);
        FriendArrives(parent, 2, side: -1, delay: 0.6f);
        FriendArrives(parent, 3, side: 1, delay: 1.1f);
        Effects.Confetti(parent);
    }

    private static void FriendArrives(Node parent, int partnerId, int side, float delay)
    {
        // Waits 200 beyond the edge of its own side, more than half its size of 330, until the
        // delay is over.
        var friend = Scenery.Drone(parent, partnerId, 330, new Vector2(side * (Scenery.Across(1) + 200), 60));
        friend.AnchoredXTo(side * 420, 1.2f).Ease(Ease.OutBack).Delay(delay);
        // The delay also varies the hovering, 1.5 for 0.6 and 1.75 for 1.1, so the two friends
        // don't bob in step.
        friend.Hover(30, 1.2f + delay / 2);
    }
}
