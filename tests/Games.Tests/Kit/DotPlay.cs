/*
 * Plays dot games by strokes whose steps count in spacings from the place with the lowest key; the
 * game's Pen must exist by then.
 */
using System.Numerics;
using Games.Kit.Dots;

namespace Brelvox.Tests;

public sealed class DotPlay(string qtype, string keys, int sortingnum = 1, float seconds = 1000)
    : StrokePlay<DotGame>(qtype, keys, sortingnum, seconds)
{
    protected override Vector2 OnCanvas(Vector2 steps)
    {
        var map = Game.Pen!.Map;
        return Game.Pen.Node.ToCanvas(map[map.Places.Keys.Min()] + steps * map.Spacing);
    }
}
