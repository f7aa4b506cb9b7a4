/*
 * Checks how Options.Parse reads the words of a command line and how ScriptFile.Read reads a
 * script. Good input is compared by the values it yields, bad input by a piece of the
 * UsageException's message. The script tests write their lines to a temporary file that belongs to
 * the test instance and goes with it.
 */
using Brelvox.Desktop;

namespace Brelvox.Tests;

public sealed class CommandLineTests : IDisposable
{
    /// <summary>
    /// GetTempFileName creates the file at once, so there is one to delete even after a test that
    /// wrote no script.
    /// </summary>
    private readonly string script = Path.GetTempFileName();

    public void Dispose() => File.Delete(script);

    /// <summary>
    /// The words are split at blanks, so "--lang xx" arrives as two arguments and "--data=" as one.
    /// </summary>
    [Theory]
    [InlineData("--fulscreen", "Did you mean --fullscreen?")]
    [InlineData("--lang xx", "There are: ja, en, zh, km.")]
    [InlineData("--edition japan", "There are: japanclassroom, pellak, america, dravel, cambodia, velmontkids, monitor.")]
    [InlineData("--lang", "--lang needs ja|en|zh|km after it.")]
    [InlineData("--data=", "--data needs DIR after it.")]
    [InlineData("--fullscreen=false", "--fullscreen takes no value.")]
    [InlineData("--size 12x7", "no size like 1280x720")]
    [InlineData("--server file:///etc/passwd", "no address like")]
    public void A_bad_option_is_told_in_one_sentence(string words, string told) =>
        Assert.Contains(told, Assert.Throws<UsageException>(() => Options.Parse(words.Split(' '))).Message);

    [Fact]
    public void Values_follow_a_blank_or_an_equals_sign()
    {
        // The value begins after the first equals sign, so "--server-fault=/check=slow" yields
        // "/check=slow". Repeating this option adds to the list in the order given.
        var options = Options.Parse(["--size=960x720", "--server-fault", "/play/finish=503", "--server-fault=/check=slow"]);
        Assert.Equal((960, 720), options.Size);
        Assert.Equal(["/play/finish=503", "/check=slow"], options.ServerFaults);
    }

    /// <summary>
    /// In the second case --link is the last word and has no value: Link stays null and AsksForLink
    /// is set instead.
    /// </summary>
    [Theory]
    [InlineData("--link brelvox://applink/x", "brelvox://applink/x", false)]
    [InlineData("--lang en --link", null, true)]
    public void Only_a_link_that_is_not_there_is_asked_for(string words, string? link, bool isAsked)
    {
        var options = Options.Parse(words.Split(' '));
        Assert.Equal((link, isAsked), (options.Link, options.AsksForLink));
    }

    /// <summary>
    /// A bare number counts from the start, a plus from the line before, and no time at all means 0
    /// after the line before. The verb is not part of the rest.
    /// </summary>
    [Theory]
    [InlineData("1.5 tap 640 360", 1.5, false, "640 360")]
    [InlineData("+2   press Tweens and drag", 2, true, "Tweens and drag")]
    [InlineData("text たろう", 0, true, "たろう")]
    public void A_script_line_counts_from_the_start_or_from_the_line_before(
        string text,
        double seconds,
        bool afterLast,
        string rest
    )
    {
        // Assert.Single also proves that the remark and the blank line yield no entry.
        File.WriteAllLines(script, ["# a remark", "", text]);
        var line = Assert.Single(ScriptFile.Read(script));
        Assert.Equal((seconds, afterLast, rest), (line.Seconds, line.AfterLast, line.Text));
    }

    /// <summary>
    /// A number at the end is the count of columns, 3 if there is none; what stands before it is
    /// the file, blanks included.
    /// </summary>
    [Theory]
    [InlineData("sheet my games/all.png 2", "my games/all.png", 2)]
    [InlineData("sheet all.png", "all.png", 3)]
    public void A_sheet_may_lie_in_a_folder_with_a_blank_in_its_name(string text, string file, int columns)
    {
        File.WriteAllLines(script, [text]);
        Assert.Equal((file, columns), Assert.Single(ScriptFile.Read(script)).Sheet);
    }

    [Theory]
    [InlineData("1 tap 640")]
    [InlineData("1 drag 1 2 3 4")]
    [InlineData("-1 quit")]
    [InlineData("2 key Sideways")]
    [InlineData("monkey 7")]
    [InlineData("sheet all.png 0")]
    [InlineData("3")]
    public void A_bad_script_line_is_named_before_anything_is_played(string text)
    {
        // The good first line makes sure that the number in the message is counted and not fixed.
        File.WriteAllLines(script, ["0 shot", text]);
        Assert.Contains("line 2", Assert.Throws<UsageException>(() => ScriptFile.Read(script)).Message);
    }
}
