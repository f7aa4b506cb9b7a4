/*
 * Checks which picture, colour or decoration a node takes from the seasonal designs on a given
 * day. The constructor puts a hand-set clock behind GameTime.Calendar, standing at 10 December
 * 2026, so a test that leaves it alone runs inside the Christmas season. Dress hangs a
 * DesignChanger with a chosen target and table on a new node, and the tests read that node
 * straight away. A table takes the usual look first, then the seasons, then the events, and the
 * order matters to the last two tests.
 */
using System.Globalization;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;
using Brelvox.Models;
using Brelvox.UI;
using Brelvox.UI.SeasonalDesign;
using Brelvox.UI.Start;
using static Brelvox.UI.SeasonalDesign.DesignTemplete;

namespace Brelvox.Tests.Start;

public sealed class DesignChangerTests
{
    private const string Today = "2026-12-10";

    private readonly HandClock clock = new(new DateTime(2026, 12, 10, 9, 0, 0));
    private readonly Node screen = Hand.NewScreen();

    public DesignChangerTests() => GameTime.Calendar = clock;

    [Fact]
    public void A_slot_that_no_season_fills_keeps_its_picture_and_a_design_tells_what_it_has()
    {
        var icon = Make.Picture(screen, null, "icon", default);
        icon.ShowPartnerIcon(2);
        Assert.EndsWith("partner_2_icon", icon.Picture!.Name);
        Assert.Same(Designs.Christmas.Get<Engine.Art.Picture>(Target.WobbaBody), icon.InSlot(Target.WobbaBody).Picture);
        // Get answers by kind as well as by target: TopParticle holds an action, while WobbaBody
        // holds a picture, so asking WobbaBody for an action gives null.
        Assert.NotNull(Designs.Christmas.Get<Action<Node>>(Target.TopParticle));
        Assert.Null(Designs.Christmas.Get<Action<Node>>(Target.WobbaBody));
        Assert.Equal(Colour.White, Designs.Christmas.Get<Colour>(Target.ZuvaruvideBackground));
    }

    /// <summary>
    /// The season runs from 1 December 00:00 to 25 December 23:59, and the 2027 row shows that it
    /// comes back in another year. Chinese has no logo of its own here and gets the one ending in
    /// _en. The folder is part of the expected ending, so a Christmas logo cannot pass for the
    /// usual one.
    /// </summary>
    [Theory]
    [InlineData("2026-11-30 23:59", "Japanese", false, "art/logo_ja")]
    [InlineData("2026-12-01 00:00", "Japanese", false, "art/christmas/logo_ja")]
    [InlineData("2027-12-25 23:59", "Chinese", false, "art/christmas/logo_en")]
    [InlineData("2026-12-26 00:00", "English", false, "art/logo_en")]
    [InlineData("2026-12-24 12:00", "Japanese", true, "art/logo_ja")]
    public void Christmas_lasts_through_its_last_day_but_not_into_the_tutorial(
        string now,
        string language,
        bool isInTutorial,
        string logo
    )
    {
        clock.Now = DateTime.Parse(now, CultureInfo.InvariantCulture);
        LocalText.Language = language;
        if (isInTutorial)
            TutorialStatus.Progress = TutorialStatus.Status.Finished_Entry;
        Assert.EndsWith(logo, Dress(Target.TopTitleLogo, Designs.Table).Get<Image>()!.Picture!.Name);
        // The title music may change under the same conditions as the logo, tutorial included.
        Assert.Equal(logo.Contains("christmas"), StartMenu.CanChangeBGM());
    }

    [Fact]
    public void Later_looks_win_where_they_say_something_and_an_unreadable_date_is_never_in_season()
    {
        var red = Colour.Hex("#ff0000");
        DesignTemplete first = new() { StartDate = Today, EndDate = Today };
        first.Pictures[Target.RindleBody] = first.Pictures[Target.KestleBody] = Make.Art("icons/star");
        DesignTemplete second = new()
        {
            StartDate = Today,
            EndDate = Today,
            Pictures = { [Target.KestleBody] = Make.Art("icons/gift") },
        };
        // The start date cannot be parsed, so the lock must not replace the star that the first
        // season gives to RindleBody.
        DesignTemplete broken = new()
        {
            StartDate = "next week",
            EndDate = Today,
            Pictures = { [Target.RindleBody] = Make.Art("icons/lock") },
        };
        first.Colours[Target.ZuvaruvideBackground] = red;
        // White counts as saying nothing: the second season comes later, yet the red of the first
        // one stays.
        second.Colours[Target.ZuvaruvideBackground] = Colour.White;
        var table = new DesignTempleteTable(new(), [first, second], [broken]);
        Assert.Same(Make.Art("icons/star"), Dress(Target.RindleBody, table).Get<Image>()!.Picture);
        Assert.Same(Make.Art("icons/gift"), Dress(Target.KestleBody, table).Get<Image>()!.Picture);
        Assert.Equal(red, Dress(Target.ZuvaruvideBackground, table).Get<Image>()!.Colour);
    }

    /// <summary>
    /// The decoration does nothing itself, so the single child that is counted comes from the
    /// changer. The same bare design keeps that child when listed as a season and loses it when
    /// listed as an event.
    /// </summary>
    [Fact]
    public void An_event_without_a_decoration_takes_it_away_and_a_season_leaves_it()
    {
        DesignTemplete usual = new() { Decorations = { [Target.TopParticle] = _ => { } } };
        DesignTemplete bare = new() { StartDate = Today, EndDate = Today };
        Assert.Single(Dress(Target.TopParticle, new(usual, [bare], [])).Children);
        Assert.Empty(Dress(Target.TopParticle, new(usual, [], [bare])).Children);
    }

    private Node Dress(Target target, DesignTempleteTable table)
    {
        // The Image and the changer's fields must be in place before the changer is added, because
        // the callers read the result without letting time pass.
        var node = Make.Cover(screen, "thing");
        node.Add<Image>();
        return node.Add(
            new DesignChanger
            {
                templeteTable = table,
                target = target,
                destroyOnAwake = true,
            }
        ).Node;
    }
}
