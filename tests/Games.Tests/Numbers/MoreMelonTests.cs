/*
 * Tests the melon count through the solver, with scenes built from a list of names or named by a
 * stored picture. The answer is the number to enter, or "none" if it cannot be entered.
 */
namespace Brelvox.Tests.Numbers;

public sealed class MoreMelonTests
{
    /// <summary>
    /// In the first case one of four names is to delete and cancels one melon, which leaves 2.
    /// </summary>
    [Theory]
    [InlineData("pairs cancel out", "melon melon melontodelete watermelon", "2")]
    [InlineData("a melon to delete without a partner counts", "melon melontodelete melontodelete watermelon", "2")]
    [InlineData("ornaments do not", "melon chick crab", "1")]
    [InlineData("the counter cannot say 0", "melontodelete watermelon", "none")]
    public void Counting(string rule, string names, string answer)
    {
        // Each name gets its own column in row 0, so repeated names stay separate objects.
        var children = string.Join(',', names.Split(' ').Select((name, column) => $"\"{name} {column} 0\""));
        var question = $$"""{"recipe": {"scene": "field", "children": [{{children}}]}, "level": 10}""";
        Assert.Equal((rule, answer), (rule, HandMade.Solution("moremelon", question)));
    }

    [Theory]
    [InlineData("""{"name": "../ShareCherries/questions", "level": 10}""")]
    [InlineData("""{"name": "moremelon_001_1", "level": 11}""")]
    public void An_unknown_picture_or_level_cannot_be_read(string question) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("moremelon", question));
}
