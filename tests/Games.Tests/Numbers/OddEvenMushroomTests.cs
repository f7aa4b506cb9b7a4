/*
 * Tests whether a group of mushrooms is odd in number, where "True" means odd. Pairing compares
 * the solver's answer with the pairs that MushroomField would show, and the other test plays the
 * show after an answer. The answer comes from the sizes in the maze, the pairs from the letters.
 */
using Brelvox.Engine.Storage;
using Games.OddEvenMushroom;

namespace Brelvox.Tests.Numbers;

public sealed class OddEvenMushroomTests
{
    /// <summary>
    /// A small letter pairs with its capital, and a 2 counts double. With "a,A,c,C" the missing b
    /// ends the show after one pair, yet the total of 4 still answers "False".
    /// </summary>
    [Theory]
    [InlineData("poison counts nothing", "1,1,0", "a,A,.", "False", "0+1", null)]
    [InlineData("a double hugs twice", "1,2,1", "a,AB,b", "False", "0+1 | 2+1", null)]
    [InlineData("a single is left over", "1,1,1", "a,A,.", "True", "0+1", 2)]
    [InlineData("half a double is left over", "2,1", "a,A", "True", "0+1", 0)]
    [InlineData("a gap in the passes ends the show", "1,1,1,1", "a,A,c,C", "False", "0+1", null)]
    [InlineData("roles pair in reading order", "1,1,.,1,1", "A,A,a,a,a", "False", "2+0 | 3+1", null)]
    public void Pairing(string rule, string maze, string anim, string answer, string pairs, int? odd)
    {
        var question = "{" + Keys(maze, anim) + "}";
        var field = new MushroomField(Json.TryParseMap(question)!);
        var all = field.Mushrooms.ToList();
        // Pairs are written as small+big, by place among the mushrooms and not among the cells;
        // the bar parts pairs, not passes.
        var shown = field.Passes().SelectMany(pass => pass).Select(pair => $"{all.IndexOf(pair.Small)}+{all.IndexOf(pair.Big)}");
        Assert.Equal((rule, answer, pairs), (rule, HandMade.Solution("oddevenmushroom", question), string.Join(" | ", shown)));
        Assert.Equal(odd is { } place ? all[place] : null, field.OddMushroom);
    }

    [Fact]
    public void The_first_press_is_the_answer_and_only_the_odd_one_keeps_its_cap()
    {
        using var play = new SolidPlay<OddEvenMushroomController>("oddevenmushroom", Keys("1,2,1,1", "a,AB,b,."));
        var mushrooms = play.Game.mainMaze.AllBelow<OddEvenMushroomMroomController>().ToList();
        play.Press("false true", 0.1f);
        play.WaitForAnswer();
        Assert.Equal(["Incorrect False"], play.Answers);
        // 1 + 2 + 1 + 1 = 5 is odd. The double is used up by its two partners, and the last one
        // has none.
        Assert.Equal([0, 0, 0, 1], mushrooms.Select(mushroom => mushroom.usedTimes));
    }

    private static string Keys(string maze, string anim) =>
        $"\"mazepos\": [\"h\"], \"maze\": [[\"{maze}\"]], \"anim\": [[\"{anim}\"]]";
}
