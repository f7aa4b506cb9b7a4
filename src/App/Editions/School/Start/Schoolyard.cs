using Brelvox.UI.Start;

namespace Brelvox.UI.School;

/// <summary>The scenery of the school's start: a school on its planet in the morning, its sports field, and a blackboard for forms.</summary>
internal static class Schoolyard
{
    /// <summary>One for each slot.</summary>
    public static readonly Colour[] SlotColours =
    [
        .. "#ff9aa2 #ffc078 #ffe870 #a9ea80 #7fe6d6 #8fd0ff #c7adff #ffb3de".Split(' ').Select(Colour.Hex),
    ];

    public static Picture Art(string name) => Pictures.Get("App/Editions/School/Start/art/" + name);

    public static void Sky(Node parent)
    {
        Make.BareSky(parent, Art("morning"));
        Scenery.Prop(parent, "scenery/cloud_1", 300, new Vector2(Scenery.Across(-0.68f), 200));
        Scenery.Prop(parent, "scenery/cloud_2", 260, new Vector2(Scenery.Across(0.86f), 150));
    }

    public static Node Logo(Node parent)
    {
        var logo = TitleArt.Logo(parent, new Vector2(0, 365));
        logo.Zoom = 0.72f;
        return logo;
    }

    /// <summary>The yard with the three partners, who wait for the bell.</summary>
    public static void Title(Node page)
    {
        Scenery.Prop(page, "planets/planet_main", 190, new Vector2(Scenery.Across(-0.83f), 330)).Node.Hover(16, 3.4f);
        var bus = Scenery.Prop(page, Art("bus"), 300, new Vector2(Scenery.Across(0.76f), 330)).Node;
        bus.Hover(26, 2.1f);
        bus.Rock(4, 2.8f);
        Scenery.Ground(page, Art("yard"));
        var bell = Scenery.Prop(page, Art("bell"), 64, new Vector2(0, 118)).Node;
        bell.MovePivot(new Vector2(0.5f, 0.95f));
        bell.Rock(16, 0.6f);
        TitleArt.Hop(Scenery.Partner(page, 2, 210, new Vector2(-400, -235), EyesDirection.Right).Node, angle: 6, delay: 1.0f);
        TitleArt.Hop(Scenery.Partner(page, 1, 200, new Vector2(-200, -205)).Node, angle: 0, delay: 1.2f);
        TitleArt.Hop(Scenery.Partner(page, 3, 210, new Vector2(330, -230), EyesDirection.Left).Node, angle: -6, delay: 1.4f);
        var logo = Logo(page);
        Effects.Sparkles(Make.Box(logo, "glitter", new Vector2(1140, 200), new Vector2(0, 110)));
    }

    /// <summary>Makes a blackboard of a page, with a partner who looks over its edge.</summary>
    /// <returns>The board, to put the form on.</returns>
    public static Node Blackboard(Node page, string titleKey, int partnerId, Action onClose)
    {
        Make.Cover(page, "shade").Add<Fill>().Colour = Make.Ink.WithAlpha(0.55f);
        Scenery.Partner(page, partnerId, 220, new Vector2(-450, 425), EyesDirection.Right).Node.Hover(8, 1.6f);
        var board = Make.Picture(page, Art("blackboard"), "blackboard", new Vector2(1280, 860), new Vector2(0, -60)).Node;
        var title = Make.Text(board, LocalText.Get(titleKey), 60, new Vector2(860, 96), new Vector2(0, 320)).OneLine();
        if (LocalText.Language == "Khmer")
            SchoolKhmerTextHelper.KhmerFontCheck(title);
        Make.CloseButton(board, onClose);
        return board;
    }

    /// <summary>Each slot has a rocket of its own.</summary>
    public static void SetForSlot(this RocketPicture rocket, int slot) =>
        rocket.Set(slot + 1, slot % RocketPicture.ColourCount + 1);

    /// <summary>A child's name is shown as it was typed.</summary>
    public static Label Name(Node parent, Vector2 box, Vector2 at)
    {
        var label = Make.Text(parent, "", 42, box, at, Make.Ink);
        label.Style = label.Style with { HasTags = false, Wraps = false, MinSize = 14 };
        label.Node.Name = "TextName";
        return label;
    }
}
