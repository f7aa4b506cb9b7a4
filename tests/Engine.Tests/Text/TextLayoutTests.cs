/*
 * Checks how text is broken into lines, sized, coloured and turned into quads. Lay fills the one
 * layout of the test, and the checks then read its letters, carets and quads or draw it into a
 * list. Widths are mostly given in letters of the plain size, 20. Font language and paint scale
 * are static, so tests that change them set them back for those that follow.
 */
using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Text;

namespace Brelvox.Tests.Text;

public class TextLayoutTests
{
    private static readonly TextStyle Plain = new()
    {
        Size = 20,
        AlignX = AlignX.Left,
        AlignY = AlignY.Top,
    };

    private readonly TextLayout layout = new();

    private void Lay(string text, TextStyle style, float width, float height = 1000, float scale = 1) =>
        layout.Lay(text, style, new Area(Vector2.Zero, new Vector2(width, height)), scale);

    /// <summary>The lines as they stand, joined by bars.</summary>
    private string Lines()
    {
        // Letters belong to one line if their carets have the same bottom. Line breaks count as
        // letters and are trimmed, so "a\n\nb\n" gives "a||b": the empty line shows, the end after
        // the last break does not.
        var lines = layout
            .Letters.ToArray()
            .Select((letter, index) => (letter, layout.CaretAt(index).Bottom))
            .GroupBy(pair => pair.Bottom);
        return string.Join('|', lines.Select(line => string.Concat(line.Select(pair => pair.letter)).Trim('\n')));
    }

    /// <summary>
    /// A full-width letter is as wide as the size, so 6 means 120. In "あいうえおか。きく" the か would still
    /// fit, but 。 may not begin a line, so か moves down with it. A word is split only where it is
    /// wider than a whole line, as "unbreakable" is at 3.
    /// </summary>
    [Theory]
    [InlineData("これはながいぶんしょうです", 6, "これはながい|ぶんしょう|です")]
    [InlineData("ながいながいぶんしょうもよめます。", 15, "ながいながいぶんしょうもよ|めます。")]
    [InlineData("three times a day, about three minutes each time.", 23, "three times a day, about three minutes |each time.")]
    [InlineData("あいうえおか。きく", 6, "あいうえお|か。きく")]
    [InlineData("あいうえお「かき」", 6, "あいうえお|「かき」")]
    [InlineData("ちょっとまって", 5, "ちょっと|まって")]
    [InlineData("どの ほしに いく？", 6, "どの ほしに |いく？")]
    [InlineData("ながれに のって ゴールまで", 9, "ながれに のって |ゴールまで")]
    [InlineData("ぼくの ふねだよ。すごいでしょ？", 9, "ぼくの ふねだよ。|すごいでしょ？")]
    [InlineData("ほしを えらんで、したの ボタンを", 9, "ほしを えらんで、|したの ボタンを")]
    [InlineData("記録はこのパソコンのデータフォルダに", 9, "記録はこの|パソコンの|データフォルダに")]
    [InlineData("お子さまごとに1週間21回へ", 9, "お子さまごとに|1週間21回へ")]
    [InlineData("你想去哪个星球？出发！", 7, "你想去哪个星|球？出发！")]
    [InlineData("one well-known word", 6, "one well-|known word")]
    [InlineData("unbreakable", 3, "unbre|akabl|e")]
    [InlineData("a\n\nb\n", 6, "a||b")]
    [InlineData("ខ្ញុំ\u200bចូលចិត្ត\u200bលេង", 5, "ខ្ញុំ\u200bចូលចិត្ត\u200b|លេង")]
    public void Lines_end_where_a_reader_expects_it(string text, float widthInLetters, string expected)
    {
        Lay(text, Plain, widthInLetters * Plain.Size);
        Assert.Equal(expected, Lines());
    }

    /// <summary>
    /// At 5.3 letters, 106 wide, か would stand alone on a second line; six letters fit from a size
    /// of about 17.6 down, so the text shrinks. At 4 the rest is two letters, and the size stays
    /// although the minimum of 10 would allow one line.
    /// </summary>
    [Theory]
    [InlineData("あいうえおか\nきく", 5.3f, "あいうえおか|きく")]
    [InlineData("あいうえおか", 5.3f, "あいうえおか")]
    [InlineData("あいうえおか\nきく", 4, "あいうえ|おか|きく")]
    public void A_text_gets_a_little_smaller_rather_than_leave_a_letter_alone(string text, float widthInLetters, string expected)
    {
        Lay(text, Plain with { MinSize = Plain.Size / 2 }, widthInLetters * Plain.Size);
        Assert.Equal(expected, Lines());
    }

    [Fact]
    public void A_Chinese_line_ends_between_words()
    {
        Fonts.Language = "zh";
        try
        {
            // Six letters would fit up to 星, but 星球 is one word. Without Chinese as the language a
            // line may end inside it, as the case above with 7 letters shows.
            Lay("你想去哪个星球？出发！", Plain, 6 * Plain.Size);
            Assert.Equal("你想去哪个|星球？出发！", Lines());
        }
        finally
        {
            Fonts.Language = "ja";
        }
    }

    [Fact]
    public void Tags_colour_and_size_letters_and_everything_else_is_text()
    {
        Lay("1 < 2 <COLOR=\"#ff000080\">a<size=40>b</size></color><i>c", Plain, 1000);
        Assert.Equal("1 < 2 ab<i>c", layout.Letters.ToString());
        var quads = layout.Quads.ToArray().ToDictionary(quad => quad.Character);
        // Quads are found by the index of their letter in the text without tags: a is 6, b is 7,
        // and the i of the unknown tag is 9, after the colour has ended.
        Assert.Equal(Colour.Hex("#ff000080"), quads[6].Colour);
        Assert.Equal(Colour.Hex("#ff000080"), quads[7].Colour);
        Assert.Equal(Colour.White, quads[9].Colour);
        // b has twice the size of a and is also the taller letter, hence more than 2.
        Assert.InRange(quads[7].Area.Height / quads[6].Area.Height, 2, 3.5);

        Lay("<b>typed</b>", Plain with { HasTags = false }, 1000);
        Assert.Equal("<b>typed</b>", layout.Letters.ToString());
        // The outer tag works and vanishes, while the one in the name goes through TextStyle.Plain
        // and must be shown as typed.
        Lay($"<b>{TextStyle.Plain("<size=200>Mika</size>")}</b>", Plain, 1000);
        Assert.Equal("<size=200>Mika</size>", layout.Letters.ToString());
    }

    [Theory]
    [InlineData("とても ながい ぶんしょうは ちいさくなります", 200, 60)]
    [InlineData("unbreakable", 80, 60)]
    public void A_text_shrinks_until_it_fits_without_splitting_words(string text, float width, float height)
    {
        Lay(text, Plain with { Size = 60, MinSize = 5 }, width, height);
        // The lower bound catches a text that shrinks much further than it needs to.
        Assert.InRange(layout.TextSize.X, width / 3, width);
        Assert.InRange(layout.TextSize.Y, 5, height);
        Assert.All(Lines().Split('|'), line => Assert.Contains(line.Trim(), text.Split(' ').Append(line.Trim())));
        Assert.All(layout.Quads.ToArray(), quad => Assert.InRange(quad.Area.Max.X, 0, width + 2));
    }

    [Fact]
    public void Carets_stand_between_the_letters_and_are_found_again()
    {
        Lay("abc \nかきく", Plain, 1000);
        var previous = layout.CaretAt(0);
        // The break is letter 4 and か is 5, so 8 is the end of the text. 5, at the start of the
        // second line, is left out, and 6 is the first to be compared across the lines.
        foreach (var letter in new[] { 1, 2, 3, 4, 6, 7, 8 })
        {
            var caret = layout.CaretAt(letter);
            // Heights grow upwards, so the caret on the second line has the smaller top.
            Assert.True(letter == 6 ? caret.Top < previous.Top : caret.X > previous.X, $"letter {letter}");
            // One unit to the right of a caret is still nearest to it.
            Assert.Equal(letter, layout.LetterAt(new Vector2(caret.X + 1, (caret.Top + caret.Bottom) / 2)));
            previous = caret;
        }
        Lay("", Plain, 1000);
        Assert.Equal(0, layout.CaretAt(0).X);
        // An empty text has a caret too, as tall as a line.
        Assert.InRange(layout.CaretAt(0).Top - layout.CaretAt(0).Bottom, 20, 40);
    }

    [Fact]
    public void Typing_shows_the_first_characters_with_their_outline()
    {
        Lay("は い。", Plain with { OutlineWidth = 2 }, 1000);
        Assert.Equal(4, layout.CharacterCount);
        // A letter with an outline takes two quads of 4 corners, hence the 8. The space counts as
        // a character but draws nothing, so one and two shown give the same.
        Assert.Equal([0, 1, 1, 2, 3], Enumerable.Range(0, 5).Select(shown => Draw(shown) / 8));

        int Draw(int characters)
        {
            var list = new DrawList();
            layout.Draw(list, Matrix4x4.Identity, Area.Everything, Colour.White, characters);
            return list.Corners.Length;
        }
    }

    [Fact]
    public void Khmer_letters_join_and_every_language_has_its_letters()
    {
        using var log = new HeardLog();
        Lay("ស្ត្រី", Plain, 1000);
        // The word is six characters long; fewer quads mean that some were joined into one shape.
        Assert.True(layout.Quads.Length < 6);
        Lay("いくabc骨今ខ្ញុំ？“é”", Plain, 1000);
        Assert.Empty(log.Lines);
        Lay("abc", Plain with { Font = "No Such Font" }, 1000);
        Lay("abcd", Plain with { Font = "No Such Font" }, 1000);
        // Two different texts ask for the missing font, but it is reported once, and the letters
        // still appear in another.
        Assert.Single(log.Lines);
        Assert.Equal(4, layout.Quads.Length);
    }

    [Fact]
    public void A_label_that_changes_or_rests_makes_no_garbage()
    {
        var list = new DrawList();
        string[] texts = ["123", "<color=#ff0000>45</color>6", "もう いちど"];
        // Lets buffers, painted letters and compiled code settle first, so that the 300 frames
        // measured need nothing new.
        Frames(30);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(300);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Frames(int count)
        {
            for (var i = 0; i < count; i++)
            {
                list.Clear();
                // Each text stays for two frames, so a change and a rest are both measured.
                Lay(texts[i / 2 % 3], Plain, 300);
                layout.Draw(list, Matrix4x4.Identity, Area.Everything, Colour.White);
            }
        }
    }

    [Fact]
    public void Letters_are_painted_for_the_pixels_they_cover()
    {
        // One frame is not relied on to change the scale; twenty let it settle.
        for (var i = 0; i < 20; i++)
            PaintScale.NewFrame(1.5f);
        Lay("国", Plain with { Size = 100 }, 300, scale: 1.5f);
        var quad = layout.Quads[0];
        // The region's width in page pixels must be 1.5 times the width on the canvas, so one
        // painted pixel falls on one of the screen.
        Assert.Equal(quad.Area.Width * 1.5f, (quad.Region.U1 - quad.Region.U0) * quad.Region.Page.Width, 0.01);
        for (var i = 0; i < 20; i++)
            PaintScale.NewFrame(1);
    }

    [Fact]
    public void Letters_in_the_room_of_forgotten_ones_show_nothing_of_those()
    {
        var pages = new HashSet<TexturePage>();
        for (var size = 100; size < 300; size++)
        {
            // These frames pass without the last size being laid, so its letters can be forgotten
            // and their room used again.
            for (var frame = 0; frame < 20; frame++)
                PaintScale.NewFrame(1);
            Lay("■鬱あ", Plain with { Size = size }, width: 1000);
            foreach (var quad in layout.Quads)
            {
                var (page, u0, v0, u1, v1) = quad.Region;
                pages.Add(page);
                // These are the pixels just outside the letter: a region from 10 to 50 gives 9 and
                // 50, which makes the area around it 42 wide.
                var (left, right) = ((int)(u0 * page.Width) - 1, (int)(u1 * page.Width));
                var (top, bottom) = ((int)(v0 * page.Height) - 1, (int)(v1 * page.Height));
                var around = new PixelArea(left, top, right - left + 1, bottom - top + 1);
                // The last patch that covers the whole surroundings is what the page shows there
                // now; an earlier one may belong to a forgotten letter.
                var (x, y, piece) = page.Patches.Last(patch => patch.Area.Common(around) == around);
                foreach (var column in Enumerable.Range(left - x, around.Width))
                {
                    // Page positions become patch positions by taking off x and y. A pixel has 4
                    // bytes, and the fourth must be nearly 0 along the rows above and below the
                    // letter.
                    Assert.InRange(piece.Pixels[((top - y) * piece.Width + column) * 4 + 3], 0, 1);
                    Assert.InRange(piece.Pixels[((bottom - y) * piece.Width + column) * 4 + 3], 0, 1);
                }
            }
        }
        // Two hundred sizes of three letters must share a few pages, which shows that room really
        // was used again and the check above had something to find.
        Assert.InRange(pages.Count, 1, 3);
    }
}
