using Brelvox.Engine.Time;
using Brelvox.Engine.Tweens;

namespace Brelvox.Engine.Objects;

// A second world beside the game's own, with its own objects, clocks, routines, tweens and pointer. A WorldView shows it.
public sealed partial class World
{
    private readonly bool isAside;

    /// <summary>As they stood when another world became the current one.</summary>
    private (float Scale, double Now, double Real, long Frame) clocks = (1, 0, 0, 0);

    /// <summary>The code that is running belongs to a world aside: it must leave alone whatever the whole program shares.</summary>
    public static bool IsAside => Current is { isAside: true };

    /// <summary>The current world stays the current one. Nothing may touch the new one outside <see cref="Visit"/>.</summary>
    public static World CreateAside(float aspect)
    {
        using var back = new Visiting(Current);
        return new World(isAside: true, aspect);
    }

    /// <summary>Makes this the current world until the result is disposed of. Never wait in between.</summary>
    public Visiting Visit()
    {
        var visiting = new Visiting(Current);
        MakeCurrent();
        SynchronizationContext.SetSynchronizationContext(routines.Free);
        return visiting;
    }

    /// <summary>Destroys all its objects at once.</summary>
    public void End()
    {
        using var visit = Visit();
        Root.DestroyChildren();
        Remove();
    }

    private void MakeCurrent()
    {
        Current?.clocks = GameTime.Clocks;
        Current = this;
        GameTime.Clocks = clocks;
        Routines.Current = routines;
        TweenRunner.Current = Tweens;
    }

    /// <summary>The way back to the world, and the routine, that a visit set out from.</summary>
    public readonly ref struct Visiting(World home)
    {
        private readonly SynchronizationContext? context = SynchronizationContext.Current;

        public void Dispose()
        {
            home.MakeCurrent();
            SynchronizationContext.SetSynchronizationContext(context);
        }
    }
}
