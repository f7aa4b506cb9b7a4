/*
 * Checks the text helpers: dates, months and ordinals by language, refused words, mail addresses,
 * impossible dates, cleaning, text width and colours. Most tests feed one static helper a table of
 * inputs. The date and month tests first set the shared LocalText.Language where they need a
 * certain language.
 */
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Storage;
using Brelvox.Utils;

namespace Brelvox.Tests.Foundation;

public sealed class TextHelperTests
{
    /// <summary>
    /// The child's form drops the year, and Japanese then uses full-width digits and hiragana. The
    /// short form shortens the English month, while Japanese stays as it is. Khmer has no form of
    /// its own here and gets the English one.
    /// </summary>
    [Theory]
    [InlineData("Japanese", false, true, "2024.12.1")]
    [InlineData("Japanese", true, false, "１２がつ１にち")]
    [InlineData("Chinese", false, false, "2024.12.1")]
    [InlineData("Chinese", true, false, "12月1日")]
    [InlineData("English", false, false, "December 1, 2024")]
    [InlineData("English", false, true, "Dec. 1, 2024")]
    [InlineData("Khmer", true, false, "December 1")]
    [InlineData("English", true, true, "Dec. 1")]
    public void Dates_are_written_as_the_language_does(string language, bool isChild, bool isShort, string expected)
    {
        LocalText.Language = language;
        Assert.Equal(expected, Converter.ConvertDateFormat("2024-12-01", isChild, isShort));
        // A time after the date must not change the result.
        Assert.Equal(expected, Converter.ConvertDateFormat("2024-12-01 10:00:00", isChild, isShort));
    }

    [Fact]
    public void Months_and_ordinal_numbers_follow_the_language()
    {
        // No language has been set yet, so these values belong to the one in force at the start,
        // where ConvertMonth and ConvertNumber return the number untouched.
        Assert.Equal(
            ("9月", "1", "1"),
            (Converter.ConvertMonthFormat(9, true), StringConverter.ConvertMonth("1"), StringConverter.ConvertNumber("1"))
        );
        LocalText.Language = "English";
        Assert.Equal(
            ("Sep", "May", "September"),
            (Converter.ConvertMonthFormat(9, true), Converter.ConvertMonthFormat(5, true), Converter.ConvertMonthFormat(9, false))
        );
        // What is no month from 1 to 12 comes back unchanged instead of failing.
        Assert.Equal(["January", "December", "13", "x"], new[] { "1", "12", "13", "x" }.Select(StringConverter.ConvertMonth));
        // 11, 12 and 13 take "th" despite their last digit, while 21, 22 and 23 go by it again.
        Assert.Equal(
            ["1st", "2nd", "3rd", "4th", "11th", "12th", "13th", "21st", "22nd", "23rd", "31st"],
            new[] { "1", "2", "3", "4", "11", "12", "13", "21", "22", "23", "31" }.Select(StringConverter.ConvertNumber)
        );
    }

    /// <summary>
    /// A word in Latin letters must stand alone, so "abc" and "cab" pass; case and doubled letters
    /// don't hide it, so "aabb" is refused as "ab". The Japanese word is found inside a longer
    /// name.
    /// </summary>
    [Theory]
    [InlineData("Ab", true)]
    [InlineData("aabb", true)]
    [InlineData("my ab", true)]
    [InlineData("abc", false)]
    [InlineData("cab", false)]
    [InlineData("あab", false)]
    [InlineData("ばかたろう", true)]
    [InlineData("たろう", false)]
    [InlineData("٣", false)]
    public void Refused_words_are_found_in_names(string name, bool refused)
    {
        // The empty entry must not match every name, and the dot in "a.c" is a plain dot: "abc"
        // passes.
        var blacklist = Json.TryParseMap("""{"en_US": ["ab", "", "a.c"], "ja_JP": ["ばか"]}""");
        Assert.Equal(refused, Validation.IsUsernameInvalid(name, blacklist));
        Assert.False(Validation.IsUsernameInvalid(name, null));
    }

    /// <summary>
    /// The last part may have two letters, as in jp, or four, as in INFO, but not one or five. The
    /// closing newline is tested because $ in a .NET pattern also matches just before one.
    /// </summary>
    [Theory]
    [InlineData("a@b.jp", true)]
    [InlineData("A.b+c@D-e.INFO", true)]
    [InlineData("a@b.c", false)]
    [InlineData("a@b.kyoto", false)]
    [InlineData("a@b", false)]
    [InlineData("a@b.jp\n", false)]
    public void Email_addresses_are_checked(string address, bool valid) => Assert.Equal(valid, Validation.IsEmail(address));

    /// <summary>
    /// Month 13, day 0 and year 0 would make the DateTime constructor throw; here they must simply
    /// give false.
    /// </summary>
    [Theory]
    [InlineData(2024, 2, 29, true)]
    [InlineData(2023, 2, 29, false)]
    [InlineData(2023, 13, 1, false)]
    [InlineData(2023, 1, 0, false)]
    [InlineData(0, 1, 1, false)]
    public void Impossible_dates_are_refused(int year, int month, int day, bool valid) =>
        Assert.Equal(valid, Validation.IsDate(year, month, day));

    [Theory]
    [InlineData("たろう漢字 Ab1!+", "たろう漢字 Ab1!+")]
    [InlineData("a🐸b①c\u0301", "abc")]
    public void Emoji_and_the_like_are_taken_out(string text, string clean)
    {
        Assert.Equal(clean, Validation.Sanitize(text));
        // IsClean has to agree with Sanitize: true just when nothing would be taken out.
        Assert.Equal(text == clean, Validation.IsClean(text));
    }

    /// <summary>
    /// Half-width katakana count one. Left goes on taking letters until the budget is reached, so
    /// the last one may overshoot: with budget 2, "a" uses 1, "あ" brings it to 3, and both are
    /// kept.
    /// </summary>
    [Theory]
    [InlineData("ｱｲ", 2, 2, "ｱｲ")]
    [InlineData("あい", 4, 2, "あ")]
    [InlineData("aあい", 5, 2, "aあ")]
    [InlineData("ab", 2, 0, "")]
    public void Width_counts_full_width_letters_twice(string text, int width, int budget, string left) =>
        Assert.Equal((width, left), (text.GetByteCount(), text.Left(budget)));

    [Fact]
    public void Colours_keep_their_own_values()
    {
        Assert.Equal(Colour.Hex("#808080"), Colors.Gray);
        // This differs from the CSS colour of the same name, which is 220, 20, 60, so the two
        // can't be exchanged.
        Assert.Equal(Colors.rgb(188, 6, 12), Colors.Crimson);
        Assert.Equal(new Colour(1, 1, 1, 0.5f), Colors.Alpha(Colors.White, 0.5f));
    }
}
