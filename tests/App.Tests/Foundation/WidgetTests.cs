/*
 * Checks the canvas widgets by acting on them as a player would: pressing, dragging, tapping,
 * turning the wheel and letting time pass. Tests build a widget in the base class's World, run its
 * frames and then read the widget's state. The page tests share the helper Pages, which makes a
 * paged view with buttons and dots.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;
using Brelvox.Models;
using Brelvox.UI;
using Brelvox.Utils;
using Core;

namespace Brelvox.Tests.Foundation;

public sealed class WidgetTests : AppTest
{
    /// <summary>
    /// Width of one page and of the view itself, so page n lies at offset n times 400.
    /// </summary>
    private const float Page = 400;

    /// <summary>
    /// Drags are given in page widths. 0.08 springs back and 0.2 turns; 1.7 still turns a single
    /// page, and neither a drag back from the first page nor one on a lone page moves anything.
    /// </summary>
    [Theory]
    [InlineData(3, 0.08f, 0)]
    [InlineData(3, 0.2f, 1)]
    [InlineData(3, 1.7f, 1)]
    [InlineData(3, -1, 0)]
    [InlineData(1, 1, 0)]
    public void A_drag_turns_one_page_at_most_and_never_beyond_the_ends(int pages, float drag, int page)
    {
        var view = Pages(pages);
        // A drag to the left shows the next page: 0.2 of a page moves the pointer from 190 to 110.
        World.Press(190);
        World.Drag(190 - drag * Page, frames: 5);
        World.Release(190 - drag * Page);
        // Gives the view time to glide to its resting place before the offset is read.
        Pass(1.5);
        Assert.Equal((page, page * Page), (view.GetIndex(), MathF.Round(view.Offset.X)));
    }

    [Fact]
    public void Buttons_and_dots_turn_the_pages_and_show_where_it_stands()
    {
        var view = Pages(3);
        var turns = new List<int>();
        view.AddListener(turns.Add);
        // Five taps but three turns: back on the first page and forward on the last do nothing and
        // aren't reported. The third dot jumps straight to page 2.
        foreach (
            var button in (Node[])
                [view.prevBtn!.Node, view.nextBtn!.Node, view.circleParent!.Children[2], view.nextBtn.Node, view.prevBtn.Node]
        )
            Tap(button);
        Assert.Equal([1, 2, 1], turns);
        Assert.Equal(
            [false, true, false],
            view.circleParent.Children.Select(dot => dot.Get<Graphic>()!.Colour == view.circleHoverColor)
        );
    }

    /// <summary>
    /// Resting places are 100 apart here, so 130 goes back to 100 and 160 on to 200.
    /// </summary>
    [Theory]
    [InlineData(130, 100)]
    [InlineData(160, 200)]
    public void A_list_settles_on_the_nearer_item(float from, float to)
    {
        var view = Make.Box(World.Scene, "list", new Vector2(300)).Add<ScrollView>();
        view.Content.Size = new Vector2(300, 1000);
        view.Node.Add<FixedScrollRect>();
        view.Offset = new Vector2(0, from);
        Pass(2);
        Assert.Equal(to, view.Offset.Y, 0.5f);
    }

    /// <summary>
    /// The step is cell plus spacing, and a place lies at column × step - spacing, and as far down
    /// by its row. With 66 and -33 the step is 33 and nine overlapping cells fill 330, so the tenth
    /// thing starts row 1 at 33, -66. A width smaller than one cell still holds one column.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 300, 5, 200, -100)]
    [InlineData(66, -33, 330, 9, 33, -66)]
    [InlineData(100, 10, 50, 1, -10, -100)]
    public void The_grid_fills_its_rows_from_the_upper_left(float cell, float spacing, float size, int empty, float x, float y)
    {
        var grid = new Node("grid").Add<CustomGridLayoutGroup>();
        grid.Setup(new Vector2(cell), new Vector2(spacing), new Vector2(size));
        for (var i = 0; i < empty; i++)
            grid.AddEmptySpace();
        var thing = new Node("thing");
        grid.AddObject(thing);
        Assert.Equal(new Vector2(x, y), thing.Anchored);
    }

    /// <summary>
    /// At a height of 1080, an aspect of 1.85 gives 1998 and is left alone, while 2.1 would give
    /// 2268 and is cut to 1920, still centred.
    /// </summary>
    [Theory]
    [InlineData(2.1f, 1920)]
    [InlineData(1.85f, 1998)]
    public void Only_a_very_wide_screen_is_narrowed(float aspect, float width)
    {
        // Set before the scene opens, so that its canvas is laid out for this window.
        World.WindowAspect = aspect;
        Open("_Start");
        var area = Make.Cover(World.Scene, "area").Add<SafeAreaBounds>().Node;
        Assert.Equal((width, 0), (MathF.Round(area.Size.X), MathF.Round(area.CanvasCentre.X)));
    }

    [Fact]
    public void A_radar_chart_starts_at_the_top_goes_clockwise_and_stays_in_its_box()
    {
        // Four corners lie at the top, right, bottom and left, and the two volumes given fill the
        // first two. So just the upper right is covered, and the 3 is cut to the edge: 110 lies
        // outside a box that reaches 100.
        var chart = Make.Box(World.Scene, "chart", new Vector2(200))
            .Add(new RadarChartPolygonGraphic { VerticesCount = 4, Volumes = [3, 1] });
        Assert.Equal(
            [true, false, false, false],
            ((Vector2[])[new(40, 40), new(-40, 40), new(40, -40), new(5, 110)]).Select(chart.Covers)
        );
    }

    [Fact]
    public void A_kept_survey_answer_comes_back_and_counts_only_with_its_words()
    {
        new SurveyTemporarySaveData
        {
            survey_id = "s1",
            choice_id = 2,
            free_test = "ともだち",
        }.Save();
        // An answer kept for one survey must not turn up in another.
        Assert.Null(SurveyTemporarySaveData.Load("s2"));
        var cell = SurveyChoiceCell.Create(World.Scene, 800);
        var choice = new SurveyModel.Choice
        {
            choice_id = 2,
            conclusion = "そのほか",
            is_free_text = true,
        };
        // Collects what the cell says of itself whenever it reports a change: at first not on,
        // then on once the kept words are back.
        var verdicts = new List<bool>();
        cell.SetData(
            choice,
            "ひと",
            World.Scene.Add<ToggleGroup>(group => group.AllowsNone = true),
            SurveyTemporarySaveData.Load("s1"),
            () => verdicts.Add(cell.IsOn())
        );
        World.Step();
        Assert.Equal([false, true], verdicts);
        Assert.Equal(("そのほか", "ともだち", "ひと"), (cell.GetAnswer().data1, cell.GetAnswer().data2, cell.GetAnswer().data3));
    }

    [Fact]
    public void An_answer_button_reports_at_most_once_a_second()
    {
        // The first tap reports, the second falls within the same second and is swallowed, and the
        // third is late enough again. This relies on Tap itself letting time pass.
        var button = Make.Picture(World.Scene, "panels/button_blue", new Vector2(200)).Node.Add<ButtonAnimator>();
        var reports = 0;
        button.OnPointerClickFinished += () => reports++;
        for (var tap = 0; tap < 3; tap++)
            Tap(button.Node);
        Assert.Equal(2, reports);
    }

    [Fact]
    public void A_flip_book_turns_its_pages_again_and_again_also_during_a_pause()
    {
        var pages = ((string[])["icons/star", "icons/life", "icons/new"]).Select(Make.Art).ToArray();
        var image = new Node("book").Add<Image>();
        image.Node.Add(new GifTexture { sprites = pages, changeFrameSecond = 0.09f });
        // Stops game time, so the book has to go by real frame time to turn at all.
        GameTime.Scale = 0;
        var seen = new List<int>();
        for (var frame = 0; frame < 10; frame++)
        {
            World.Step();
            seen.Add(Array.IndexOf(pages, image.Picture));
        }
        // A page lasts 0.09 seconds and turns at each third step. The first shows in just two
        // entries because the third step already completes its time. After the last page the first
        // returns.
        Assert.Equal([0, 0, 1, 1, 1, 2, 2, 2, 0, 0], seen);
    }

    [Fact]
    public void A_bar_of_buttons_hands_each_press_to_the_first_who_asked_while_it_can_be_used()
    {
        var bar = new Node("bar").Add<ButtonManager>();
        var heard = "";
        // The first listener for a button keeps it and the second is ignored. Switching the hint
        // off silences its next press but not skip, and a restart that nobody asked for does
        // nothing.
        bar.AddHintEvent(() => heard += "first ");
        bar.AddHintEvent(() => heard += "second ");
        bar.AddSkipEvent(() => heard += "skip ");
        bar.Hint();
        bar.ToggleHintUsable(false);
        bar.Hint();
        bar.Skip();
        bar.Restart();
        Assert.Equal("first skip ", heard);
    }

    /// <summary>
    /// Parts of a notch add up: 0.4 four times passes 1 at the third and makes one turn. Further
    /// notches at either end are lost, so four forward stop at page 2 and 1, -1, -1 ends at 0.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1f }, 1)]
    [InlineData(new[] { 1f, 1, 1, 1 }, 2)]
    [InlineData(new[] { 1f, -1, -1 }, 0)]
    [InlineData(new[] { 0.4f, 0.4f, 0.4f, 0.4f }, 1)]
    public void The_wheel_turns_a_page_for_each_whole_notch(float[] notches, int page)
    {
        var view = Pages(3);
        // Brings the pointer onto the view, so that the wheel has something to turn.
        Tap(view.Node);
        foreach (var notch in notches)
        {
            World.Input.WheelTurned(notch);
            World.Step();
        }
        Assert.Equal(page, view.GetIndex());
    }

    /// <summary>
    /// Makes a view of the given number of pages, standing at the first. The buttons get no action
    /// of their own, as the view itself reacts to them. Each dot is placed by the number of dots
    /// already there, 80 apart.
    /// </summary>
    private SnapScrollRect Pages(int count)
    {
        var view = Make.Box(World.Scene, "pages", new Vector2(Page))
            .Add(
                new SnapScrollRect
                {
                    Horizontal = true,
                    isValuable = true,
                    prevBtn = Make.RoundButton(World.Scene, "blue", "arrow_left", 100, new Vector2(-700, 0), null),
                    nextBtn = Make.RoundButton(World.Scene, "blue", "arrow_right", 100, new Vector2(700, 0), null),
                    circleParent = Make.Box(World.Scene, "dots", Vector2.Zero, new Vector2(0, -400)),
                    circleBtn = dots =>
                        Make.Picture(dots, "icons/circle", new Vector2(60), new Vector2(80 * dots.Children.Count, 0)),
                }
            );
        // The content must be as wide as all pages together before SetUp, and the step afterwards
        // lets the view settle before a test touches it.
        view.Content.Size = new Vector2(Page * count, Page);
        view.SetUp(count);
        World.Step();
        return view;
    }
}
