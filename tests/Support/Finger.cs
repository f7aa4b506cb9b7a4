/*
 * Feeds pointer events into a world's input and steps the world after each one, so that no two
 * events share a frame. A drag starts where the pointer is, so it belongs between a press and a
 * release.
 */
using System.Numerics;
using Brelvox.Engine.Objects;

namespace Brelvox.Tests;

/// <summary>Touches a world as a player does, a frame for each movement.</summary>
public static class Finger
{
    public static void Tap(this World world, float x, float y = 0)
    {
        world.Press(x, y);
        world.Release(x, y);
    }

    public static void Press(this World world, float x, float y = 0)
    {
        world.Input.PointerPressed(new Vector2(x, y));
        world.Step();
    }

    public static void Drag(this World world, float x, float y = 0, int frames = 1)
    {
        var from = world.Pointer.At;
        for (var i = 1; i <= frames; i++)
        {
            // From x 0 to 10 in 4 frames the pointer visits 2.5, 5, 7.5 and 10; with 0 frames it
            // doesn't move.
            world.Input.PointerMoved(Vector2.Lerp(from, new Vector2(x, y), (float)i / frames));
            world.Step();
        }
    }

    public static void Release(this World world, float x, float y = 0)
    {
        world.Input.PointerReleased(new Vector2(x, y));
        world.Step();
    }

    public static void Steps(this World world, int count)
    {
        for (var i = 0; i < count; i++)
            world.Step();
    }
}
