using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.DivideSame;
using Games.Kit;

namespace Brelvox.Tests;

public class SceneryTests
{
    private const string Square = """["1,1,1","1,1,1","2,2,2","2,2,2"]""",
        Stairs = """["1,0,0,0","1,1,0,0","0,1,2,0","0,0,2,2","0,0,0,2"]""",
        Row = """["1,1,1,2,2,2"]""";

    [Theory]
    [InlineData(Square, 4f / 3)]
    [InlineData(Stairs, 4f / 3)]
    [InlineData(Stairs, 4f / 3, true)]
    [InlineData(Row, 4f / 3)]
    [InlineData(Row, 16f / 9)]
    [InlineData(Square, 2.17f)]
    public void Figures_stand_around_the_board_in_every_window_and_clear_of_it(string blocks, float aspect, bool isLefty = false)
    {
        var question = Json.TryParseMap($$"""{"blocks": {{blocks}}, "hint": [""], "name": "by hand", "sortingnum": 2}""")!;
        var player = new TestPlayer("dividesame", [question], Stage.normal, isLefty: isLefty, windowAspect: aspect);
        player.Steps(45);
        var game = (DivideSameController)player.Game;
        var figures = game.Screen.Panel.Child("scenery")!.Children.Select(BoxOf).ToList();
        var panel = BoxOf(game.Screen.Panel);
        Assert.InRange(figures.Count, 6, 60);
        Assert.All(figures, figure => Assert.Equal(figure, figure.Common(panel)));
        Assert.All(game.Node.AllBelow<DivideSameBlock>(), block => Assert.DoesNotContain(figures, BoxOf(block.Node).Overlaps));
        player.End();
        Assert.Empty(player.Faults);
    }

    private static Area BoxOf(Node node) => Area.Around(node.ToCanvas(node.Box.Min), node.ToCanvas(node.Box.Max));
}
