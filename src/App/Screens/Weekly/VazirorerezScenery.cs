namespace Brelvox.UI.Vazirorerez;

/// <summary>The weekly planet from the ground up to the stars, two screens high.</summary>
internal static class VazirorerezScenery
{
    public static Picture Art(string name) => Pictures.Get("App/Screens/Weekly/art/" + name);

    public static void Build(Node background)
    {
        var edge = background.Size.X / 2;
        Make.BareSky(background, Art("weekly_sky"));
        Make.Stars(Make.Box(background, "night", background.Size with { Y = 900 }, new Vector2(0, 630)), near: true);
        Make.Ornament(background, "planets/moon", 150, new Vector2(edge * 0.84f, 950)).Node.Hover(16, 4);
        Make.Ornament(background, "planets/planet_small_pink", 100, new Vector2(edge * -0.66f, 960)).Node.Hover(-12, 5);
        Put(background, "rainbow", new Vector2(0, -540));
        Drift(Make.Ornament(background, "scenery/cloud_1", 300, new Vector2(edge * -0.86f, -380)).Node, 70, 13);
        Drift(Make.Ornament(background, "scenery/cloud_2", 260, new Vector2(edge * 0.86f, -250)).Node, -70, 17);
        Put(background, "bead_garden", new Vector2(0, -830));
        Drift(Put(background, "cloud_sea", new Vector2(-40, 110)), 80, 12);
    }

    private static Node Put(Node parent, string name, Vector2 at) =>
        Make.Picture(parent, Art(name), name, Art(name).Size, at).Node;

    private static void Drift(Node node, float by, float seconds) =>
        node.MoveBy(new Vector2(by, 0), seconds).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps();
}
