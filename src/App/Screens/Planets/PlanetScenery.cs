/*
 * Builds the backdrops of the two planets from pictures placed by Put, some of them set swaying in
 * endless loops. What is added later covers what came before, so both builders go from the sky
 * through the distant things to the ground and what stands on it. Positions across depend on the
 * canvas width at the time of building.
 */
using Brelvox.UI.SeasonalDesign;

namespace Brelvox.UI.GamePlanets;

/// <summary>The landscapes behind the tiles. Things stand at shares of the screen's width, from -1 at the left edge to 1 at the right.</summary>
public static class PlanetScenery
{
    private const float GroundHeight = 400;

    /// <summary>A village in the meadows.</summary>
    public static void BuildMain(Node root)
    {
        Make.BareSky(root, Make.Art("scenery/sky_dawn")).InSlot(DesignTemplete.Target.ZuvaruvideBackground);
        Sway(Put(root, Make.Art("planets/planet_premium"), 0.9f, 0.82f, 420), new Vector2(0, 16), 4);
        Sway(Cloud(root, 1, 1.2f, -0.72f, 320), new Vector2(90, 0), 14);
        Sway(Cloud(root, 2, 1.1f, 0.5f, 300), new Vector2(-90, 0), 18);
        Sway(Cloud(root, 3, 1, -0.1f, -150), new Vector2(140, 0), 22);
        Sway(Put(root, Art("balloon"), 0.7f, -0.56f, 410), new Vector2(-30, 50), 6);
        Ground(root, Make.Art("scenery/meadow")).InSlot(DesignTemplete.Target.ZuvaruvideGround);
        Put(root, Art("houses"), 0.7f, -0.84f, -350);
        var mill = Put(root, Art("mill"), 0.85f, 0.85f, -300);
        // The wings are a child of the mill, so their place is measured from the mill and not from
        // the screen.
        Make.Picture(mill, Art("mill_wings"), "wings", new Vector2(196), new Vector2(0, 48)).Node.KeepTurning(12);
        DesignChanger.Add(Make.Cover(root, "weather"), DesignTemplete.Target.ZuvaruvideParticle);
    }

    /// <summary>A castle among golden dunes and crystals.</summary>
    public static void BuildPremium(Node root)
    {
        Make.BareSky(root, Art("sky_royal"));
        Make.Stars(root);
        Sway(Put(root, Make.Art("planets/planet_main"), 0.9f, 0.82f, 410), new Vector2(0, 16), 4);
        Sway(Put(root, Make.Art("planets/moon"), 0.6f, -0.6f, 370), new Vector2(0, -14), 5);
        Ground(root, Art("dunes"));
        Put(root, Art("castle"), 0.9f, 0.8f, -250);
        Effects.Sparkles(root);
    }

    private static Picture Art(string name) => Pictures.Get("App/Screens/Planets/art/" + name);

    /// <summary>
    /// On a canvas 2000 wide, -0.84 puts the middle of the picture at x = -840.
    /// </summary>
    private static Node Put(Node root, Picture picture, float zoom, float across, float y) =>
        Make.Picture(root, picture, "scenery", picture.Size * zoom, new Vector2(across * World.Current.CanvasSize.X / 2, y)).Node;

    private static Node Cloud(Node root, int number, float zoom, float across, float y) =>
        Put(root, Make.Art($"scenery/cloud_{number}"), zoom, across, y)
            .Get<Image>()!
            .InSlot(DesignTemplete.Target.ZuvaruvideCloud)
            .Node;

    /// <summary>
    /// The node swings between its present place and that place plus the given offset, so it must
    /// stand right beforehand. The seconds are for one way: 14 means 28 there and back.
    /// </summary>
    private static void Sway(Node node, Vector2 by, float seconds) =>
        node.AnchoredTo(node.Anchored + by, seconds).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps();

    /// <summary>A narrow screen shows only its middle, so that trees stay round.</summary>
    private static Image Ground(Node root, Picture picture)
    {
        // A picture of 2000 by 500 is 1600 wide at the ground's height of 400. A canvas of 1400
        // cuts 100 off at either side, while one of 1920 stretches it to 1920. The Y value sets
        // its lower edge on the canvas's.
        var canvas = World.Current.CanvasSize;
        var size = new Vector2(MathF.Max(canvas.X, picture.Size.X * GroundHeight / picture.Size.Y), GroundHeight);
        return Make.Picture(root, picture, "ground", size, new Vector2(0, (GroundHeight - canvas.Y) / 2));
    }
}
