using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;
using Brelvox.Engine.Tweens;

namespace Brelvox.Tests.Time;

public class IdlePaceTests
{
    private readonly World world = new();
    private readonly Node node = new("balloon");

    [Fact]
    public void A_game_that_is_left_alone_moves_half_as_often_until_the_first_touch_and_says_so_once()
    {
        var timesLeftAlone = 0;
        world.LeftAlone += () => timesLeftAlone++;
        Touch();
        node.MoveXTo(1000, 1000).Ease(Ease.Linear).InSteps();
        world.Steps(3);
        Assert.Equal(10, MovesInASecond());

        world.Steps(25 * 30);
        Assert.Equal((5, 1), (MovesInASecond(), timesLeftAlone));

        Touch();
        Assert.Equal((10, 1), (MovesInASecond(), timesLeftAlone));
    }

    private void Touch()
    {
        world.Input.PointerMoved(default);
        world.Steps(1);
    }

    private int MovesInASecond()
    {
        var moves = 0;
        for (var frame = 0; frame < 30; frame++)
        {
            var before = node.X;
            world.Steps(1);
            moves += node.X == before ? 0 : 1;
        }
        return moves;
    }
}
