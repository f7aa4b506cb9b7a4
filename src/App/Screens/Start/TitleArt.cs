/*
 * Builds the title picture and supplies pieces for the pages that stand on it. TitleScreen calls
 * Build on a fresh page before it adds its own buttons, so the picture lies below them. The class
 * keeps no state: each method adds nodes under the parent it is given or sets a node moving, and
 * the loops then run by themselves. Seasonal pieces are named after their Target and handed to
 * DesignChanger.
 */
using Brelvox.UI.SeasonalDesign;
using static Brelvox.UI.SeasonalDesign.DesignTemplete;

namespace Brelvox.UI.Start;

/// <summary>The title picture: the game's name in the sky, and the three partners who wait on their planet.</summary>
internal static class TitleArt
{
    public static void Build(Node page)
    {
        // The calls run from the back layer to the front one, so moving a line changes what covers
        // what.
        Decoration(page, Target.TopParticle);
        Scenery.Prop(page, "planets/planet_premium", 230, new Vector2(Scenery.Across(-0.84f), 230)).Node.Hover(22, 3.4f);
        Scenery.Prop(page, "planets/moon", 120, new Vector2(Scenery.Across(0.87f), 400)).Node.Hover(14, 2.7f);
        FlyPast(
            page,
            Target.FlyingObjectA,
            size: 170,
            from: new Vector2(-1, -60),
            to: new Vector2(1, 330),
            seconds: 5,
            rest: 20,
            angle: -78
        );
        FlyPast(
            page,
            Target.FlyingObjectB,
            size: 140,
            from: new Vector2(1, 130),
            to: new Vector2(-1, 400),
            seconds: 9,
            rest: 26,
            angle: 8
        );
        Decoration(page, Target.TopFrame);
        // Partners 2 and 3 lean by opposite angles, and the three delays differ by 0.2 seconds so
        // that they don't hop in step.
        Hop(Scenery.Partner(page, 2, 250, new Vector2(-290, -60), EyesDirection.Right).Node, angle: 6, delay: 1.0f);
        Hop(Scenery.Partner(page, 3, 250, new Vector2(290, -60), EyesDirection.Left).Node, angle: -6, delay: 1.4f);
        Hop(Scenery.Partner(page, 1, 290, new Vector2(0, -50)).Node, angle: 0, delay: 1.2f);

        var logo = Logo(page, new Vector2(0, 300));
        logo.ScaleTo(1, 0.7f).From(0.7f).Ease(Ease.OutBackBy(2.5f));
        logo.Hover(10, 4);
        // The glitter is a child of the logo, so it grows and hovers with it.
        Effects.Sparkles(Make.Box(logo, "glitter", new Vector2(1140, 200), new Vector2(0, 110)));
    }

    public static Node Logo(Node parent, Vector2 at)
    {
        var logo = Make.Picture(parent, null, "logo", new Vector2(1090, 404), at);
        logo.CatchesPointer = false;
        DesignChanger.Add(logo.Node, Target.TopTitleLogo);
        return logo.Node;
    }

    /// <summary>A button for grown-ups, with its name below it.</summary>
    /// <param name="place">1 and 2 count from the right edge, -1 and -2 from the left one.</param>
    public static ButtonEventListener SideButton(Node page, Picture sign, string key, int place, Action? onClick)
    {
        // Step is the distance between neighbouring buttons. The text below is 6 narrower, which
        // keeps two names apart.
        const float Step = 196,
            Size = 136;
        // The sign picks the side and the amount counts inwards. With the edge at 980, place 1
        // gives 980 + 84 - 196 = 868, place 2 gives 672 and -1 gives -868. The cap of 980 stops
        // the buttons from drifting outwards on wider screens.
        var x = MathF.Sign(place) * (MathF.Min(Scenery.Across(1), 980) + 84 - Step * Math.Abs(place));
        var button = Make.Picture(page, "panels/round_white", new Vector2(Size), new Vector2(x, -378)).Node;
        Scenery.Prop(button, sign, Size * 0.66f, new Vector2(0, 5));
        Make.Text(button, LocalText.Get(key), 28, new Vector2(Step - 6, 44), new Vector2(0, -94)).Outlined().Node.Add<HitArea>();
        button.Add<HitArea>().Margin = 24;
        button.Name = key;
        return button.Press(onClick);
    }

    /// <summary>A line of small print in the upper left corner.</summary>
    public static Label SmallPrint(Node page, int line) =>
        Make.Text(
                page,
                "",
                26,
                new Vector2(300, 36),
                new Vector2(Scenery.Across(-1) + 178, 510 - line * 36),
                Colour.White.WithAlpha(0.75f),
                bold: false
            )
            .AlignLeft();

    private static void Decoration(Node page, Target target) =>
        DesignChanger.Add(Make.Cover(page, $"{target}"), target, destroyOnAwake: true);

    /// <param name="from">Its x is a side of the screen, -1 or 1; so is that of <paramref name="to"/>.</param>
    private static void FlyPast(
        Node page,
        Target target,
        float size,
        Vector2 from,
        Vector2 to,
        float seconds,
        float rest,
        float angle
    )
    {
        // Multiplying by this turns a side of -1 or 1 into a point one full picture size past the
        // edge, while the 1 leaves the height as it was given.
        var beyondEdge = new Vector2(Scenery.Across(1) + size, 1);
        var flyer = Make.Picture(page, null, $"{target}", new Vector2(size));
        flyer.CatchesPointer = false;
        flyer.Node.Angle = angle;
        DesignChanger.Add(flyer.Node, target);
        var flight = flyer.Node.AnchoredTo(to * beyondEdge, seconds).From(from * beyondEdge).Ease(Ease.Linear);
        Tween.Sequence(flyer).Append(flight).Wait(rest).Loop();
    }

    public static void Hop(Node partner, float angle, float delay)
    {
        // The pivot moves near the feet before the tweens are built, so the squash presses the
        // partner down onto the ground, and Position, read afterwards, lets the hop land where it
        // began.
        partner.Angle = angle;
        partner.MovePivot(new Vector2(0.5f, 0.08f));
        Tween
            .Sequence(partner)
            .Append(partner.ScaleYTo(0.88f, 0.12f))
            .Append(partner.ScaleYTo(1, 0.15f))
            .Join(partner.HopTo(partner.Position, 46, 0.45f).Ease(Ease.Linear))
            .Wait(5)
            .Delay(delay)
            .Loop();
    }
}
