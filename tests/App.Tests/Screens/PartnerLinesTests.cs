/*
 * Checks which lines the partner on the main menu speaks and how taps move through them. Each test
 * hands its lines to Visit, which registers them with a bare /menu reply and opens the scene, and
 * then reads the speech label and taps the partner. Line builds an entry that passes every filter
 * these tests rely on, so a test switches off just the one it is about.
 */
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Models.MasterData;

namespace Brelvox.Tests.Screens;

public sealed class PartnerLinesTests() : ScreenTest(SceneName.MAIN_MENU)
{
    /// <summary>
    /// Looked up anew on each read. It needs a visible speech bubble, so the silent case asks Shows
    /// instead.
    /// </summary>
    private static Label Speech => Find("speech")!.GetBelow<Label>()!;

    [Fact]
    public async Task The_partner_says_its_own_lines_by_priority_and_begins_again()
    {
        var forOthers = Line(8, "not mine");
        // With this flag off the line no longer belongs to the child's partner, despite its high
        // priority of 8.
        forOthers.use_rindle = false;
        var inEnglish = Line(7, "not in Japanese");
        inEnglish.use_ja = false;
        Answer(
            "/text_main_menu_serifs.json",
            new
            {
                data = new[]
                {
                    new
                    {
                        key = "hello",
                        ja = "やあ、<user_name>！",
                        en = "Hi!",
                    },
                },
            }
        );
        await Visit(
            Line(5, "閉じる", "asset"),
            Line(9, "hello", "master"),
            forOthers,
            inEnglish,
            Line(1, "plain"),
            Line(0, "lost", "master")
        );

        // Priorities 9, 5, 1 and 0 speak in turn, and 8 and 7 are filtered out. "lost" has no
        // master text and comes out empty, and the next tap starts again at the top.
        foreach (var text in (string[])["やあ、ミカ！", "とじる", "plain", "", "やあ、ミカ！"])
        {
            Assert.Equal(text, Speech.Text);
            await Tap("partner");
        }
    }

    [Theory]
    [InlineData(1, "Rindle's")]
    [InlineData(2, "Kestle's")]
    [InlineData(3, "Wobin's")]
    public async Task Each_partner_has_lines_of_its_own(int partner, string line)
    {
        Child.partner_id = partner;
        await Visit(
            new()
            {
                detail = "Rindle's",
                use_rindle = true,
                use_ja = true,
            },
            new()
            {
                detail = "Kestle's",
                use_kestle = true,
                use_ja = true,
            },
            new()
            {
                detail = "Wobin's",
                use_wobin = true,
                use_ja = true,
            }
        );
        Assert.Equal(line, Speech.Text);
    }

    [Fact]
    public async Task A_tap_on_a_partner_who_is_still_speaking_completes_the_line()
    {
        var lengthy = new string('あ', 400);
        await Visit(Line(2, lengthy), Line(1, "next"));
        // Of 400 characters only some are out yet, so the line is still being spoken.
        Assert.InRange(Speech.ShownCharacters, 1, 399);

        await Tap("partner");

        // int.MaxValue lifts the limit on shown characters. The text is still the first line, so
        // the tap did not skip to "next".
        Assert.Equal((lengthy, int.MaxValue), (Speech.Text, Speech.ShownCharacters));
    }

    [Fact]
    public async Task Without_lines_the_partner_keeps_silent()
    {
        await Visit();
        await Tap("partner");

        Assert.True(Shows("partner 1"));
        Assert.False(Shows("speech"));
    }

    private static MasterDataMainMenuSerif Line(int priority, string detail, string type = "") =>
        new()
        {
            priority = priority,
            detail = detail,
            text_type = type,
            animation_type = "happy",
            use_ja = true,
            use_en = true,
            use_rindle = true,
            use_wobin = true,
        };

    private Task Visit(params MasterDataMainMenuSerif[] lines)
    {
        Answer("/menu", new { user = Child });
        Answer("/main_menu_serifs.json", new { data = lines });
        return Open(SceneName.MAIN_MENU);
    }
}
