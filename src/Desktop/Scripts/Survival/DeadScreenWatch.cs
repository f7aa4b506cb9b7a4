using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;
using Brelvox.UI;

namespace Brelvox.Desktop;

/// <summary>Tells when a child would sit before a screen on which nothing goes on any more. It is asked after every action.</summary>
public sealed class DeadScreenWatch
{
    /// <summary>Longer than any show that takes no taps.</summary>
    public const int PatienceSeconds = 60;

    /// <summary>Enough for several whole plays, and for the way out of the deepest window.</summary>
    public const int PatienceActions = 1500;

    private readonly Random dice = new(0);
    private Node scene = World.Current.Scene;
    private double lastReachable = GameTime.Real,
        lastUnveiled = GameTime.Real;

    public int ActionsHere { get; private set; }

    public double SecondsBlocked => GameTime.Real - Math.Min(lastReachable, lastUnveiled);

    /// <returns>Null, or why the screen is dead.</returns>
    public string? Look()
    {
        var veil = World.Current.Kept.GetBelow<Veil>();
        if (scene != World.Current.Scene)
            (scene, ActionsHere, lastReachable, lastUnveiled) = (World.Current.Scene, 0, GameTime.Real, GameTime.Real);
        if (veil is null)
            lastUnveiled = GameTime.Real;
        if (Reach.Takers().Exists(node => Reach.PlaceOn(node, dice) is not null))
            lastReachable = GameTime.Real;
        return ++ActionsHere > PatienceActions ? $"{PatienceActions} actions found no way out"
            : GameTime.Real - lastUnveiled > PatienceSeconds ? $"{veil!.Node.Name} has covered it for {PatienceSeconds} s"
            : GameTime.Real - lastReachable > PatienceSeconds ? $"nothing has taken a finger for {PatienceSeconds} s"
            : null;
    }
}
