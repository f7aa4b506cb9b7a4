/*
 * Holds the looks that DesignChanger lays over one another when an object is created. It applies
 * the all-year look first and Christmas after it on days in season, so Christmas lists just the
 * slots it changes: the rocket of FlyingObjectA stays, while the ufo gives way to a gift.
 * Decorations are functions, run later on a holder that DesignChanger makes, so the start label is
 * looked up at that moment and not when the look is built.
 */
using Brelvox.Engine.Effects;
using Brelvox.UI.Start;
using static Brelvox.UI.SeasonalDesign.DesignTemplete;

namespace Brelvox.UI.SeasonalDesign;

/// <summary>The looks that come with the game. A season returns every year.</summary>
public static class Designs
{
    private static readonly Flight Snowfall = new()
    {
        PerSecond = 4,
        Life = new(11, 15),
        Start = FlightStart.TopEdge,
        Direction = -90,
        Spread = 20,
        Speed = new(65, 100),
        Sway = 36,
        Spin = new(-50, 50),
        Size = new(0.4f, 1),
    };

    private static readonly DesignTemplete AllYear = new()
    {
        GradientBackground = (Colour.Hex("#1f2a66"), Colour.Hex("#9274e6")),
        TopTitleLogoEN = Scenery.Art("logo_en"),
        Pictures =
        {
            [Target.TopTitleLogo] = Scenery.Art("logo_ja"),
            [Target.FlyingObjectA] = Scenery.Art("flying_rocket"),
            [Target.FlyingObjectB] = Make.Art("planets/ufo"),
        },
        Decorations =
        {
            [Target.TopStartButton] = holder => StartButtonFace(holder, "orange"),
            [Target.TopParticle] = holder => Effects.Sparkles(holder),
            [Target.TopFrame] = holder => Scenery.Ground(holder, Scenery.Art("ground")),
        },
    };

    /// <summary>
    /// Built anew at each read, and Christmas with it, so the dates follow the year of
    /// GameTime.Today even if the game runs past new year. AllYear is one shared object.
    /// </summary>
    public static DesignTempleteTable Table => new(AllYear, [Christmas], []);

    /// <summary>
    /// Both ends take the same year, so a season written this way can't cross new year. EndDate
    /// counts as a whole day: IsInSeason holds from 1 December 00:00 until just before 26 December
    /// 00:00.
    /// </summary>
    public static DesignTemplete Christmas =>
        new()
        {
            StartDate = $"{GameTime.Today.Year}-12-01",
            EndDate = $"{GameTime.Today.Year}-12-25",
            GradientBackground = (Colour.Hex("#10204f"), Colour.Hex("#3f86c9")),
            TopTitleLogoEN = Scenery.Art("christmas/logo_en"),
            Pictures =
            {
                [Target.TopTitleLogo] = Scenery.Art("christmas/logo_ja"),
                [Target.FlyingObjectB] = Scenery.Art("christmas/flying_gift"),
                [Target.RindleBody] = Scenery.Art("christmas/partner_1_body"),
                [Target.KestleBody] = Scenery.Art("christmas/partner_2_body"),
                [Target.WobbaBody] = Scenery.Art("christmas/partner_3_body"),
                [Target.RindleDrone] = Scenery.Art("christmas/partner_1_drone"),
                [Target.KestleDrone] = Scenery.Art("christmas/partner_2_drone"),
                [Target.WobbaDrone] = Scenery.Art("christmas/partner_3_drone"),
            },
            Decorations =
            {
                [Target.TopStartButton] = holder => StartButtonFace(holder, "pink"),
                [Target.TopParticle] = Snow,
                [Target.ZuvaruvideParticle] = Snow,
                [Target.TopFrame] = holder => Scenery.Ground(holder, Scenery.Art("christmas/ground")),
            },
        };

    private static void StartButtonFace(Node holder, string colour)
    {
        // The border grows with the height: a holder 170 high gives 1.7. The same colour name
        // picks the panel and the ink on it.
        Make.Picture(holder, "panels/button_" + colour, holder.Size).BorderScale = holder.Size.Y / 100;
        Make.Text(holder, LocalText.Get("start"), 80, holder.Size - new Vector2(110, 40), new Vector2(0, 8), Make.InkOn(colour));
    }

    private static void Snow(Node holder) =>
        holder.Add<Particles>(snow =>
        {
            snow.Flight = Snowfall;
            snow.Pictures = [Scenery.Art("christmas/snowflake")];
        });
}
