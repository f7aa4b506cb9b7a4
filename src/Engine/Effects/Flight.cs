using System.Numerics;
using Brelvox.Engine.Time;

namespace Brelvox.Engine.Effects;

/// <summary>How the pieces of an effect fly. Lengths in canvas units, times in seconds, angles in degrees; of a pair, each piece gets a value in between.</summary>
public sealed record Flight
{
    /// <summary>Falls gently over the whole width of the object's box, swaying and turning over like paper.</summary>
    public static readonly Flight Confetti = new()
    {
        PerSecond = 34,
        Life = new(3.4f, 4.4f),
        Start = FlightStart.TopEdge,
        Direction = -90,
        Spread = 24,
        Speed = new(230, 340),
        Sway = 30,
        Spin = new(-160, 160),
        Tumbles = true,
        Size = new(0.8f, 1.3f),
    };

    /// <summary>Confetti that pops up from the middle and rains down.</summary>
    public static readonly Flight Popper = new()
    {
        Burst = 60,
        Life = new(1.8f, 3),
        Direction = 90,
        Spread = 130,
        Speed = new(700, 2600),
        Gravity = -900,
        Drag = 2.6f,
        Sway = 16,
        Spin = new(-300, 300),
        Tumbles = true,
        Size = new(0.8f, 1.3f),
    };

    /// <summary>A ring of stars that flies apart and shrinks.</summary>
    public static readonly Flight Stars = new()
    {
        Burst = 11,
        Life = new(0.7f, 1),
        Evenly = true,
        Speed = new(900, 1150),
        Drag = 4,
        Spin = new(-140, 140),
        Size = new(0.4f, 0.7f),
        EndSize = 0.3f,
    };

    /// <summary>A puff that rises, swells and is gone.</summary>
    public static readonly Flight Smoke = new()
    {
        Burst = 9,
        Life = new(0.6f, 1.1f),
        Evenly = true,
        Speed = new(160, 300),
        Gravity = 120,
        Drag = 2.8f,
        Spin = new(-40, 40),
        Size = new(0.3f, 0.6f),
        EndSize = 1.7f,
    };

    /// <summary>Lights up here and there in the box.</summary>
    public static readonly Flight Sparkles = new()
    {
        PerSecond = 6,
        Life = new(0.8f, 1.5f),
        Start = FlightStart.Anywhere,
        Spin = new(-30, 30),
        Size = new(0.4f, 1.1f),
        Twinkles = true,
        StepsPerSecond = IdlePace.StepsPerSecond,
    };

    /// <summary>Crosses the box from the upper right to the lower left.</summary>
    public static readonly Flight FallingStars = new()
    {
        PerSecond = 2.5f,
        Life = new(1.5f, 2.2f),
        Start = FlightStart.TopEdge,
        Direction = -125,
        Spread = 6,
        Speed = new(480, 760),
        Spin = new(60, 160),
        Size = new(0.35f, 0.7f),
        EndSize = 0.4f,
    };

    /// <summary>New pieces while the object is shown.</summary>
    public float PerSecond { get; init; }

    /// <summary>Pieces that start together when the object appears.</summary>
    public int Burst { get; init; }

    public FlightStart Start { get; init; }
    public Vector2 Life { get; init; } = new(1, 1);

    /// <summary>Counter-clockwise from the right: 90 is up.</summary>
    public float Direction { get; init; }

    /// <summary>Width of the fan around <see cref="Direction"/>.</summary>
    public float Spread { get; init; } = 360;

    /// <summary>A burst fills the fan in even steps.</summary>
    public bool Evenly { get; init; }

    public Vector2 Speed { get; init; }

    /// <summary>Upward pull.</summary>
    public float Gravity { get; init; }

    /// <summary>How fast the air slows it down; 1 takes about two thirds of the speed in a second.</summary>
    public float Drag { get; init; }

    /// <summary>How far it drifts to both sides.</summary>
    public float Sway { get; init; }

    public Vector2 Spin { get; init; }

    /// <summary>Turns over, showing its edge.</summary>
    public bool Tumbles { get; init; }

    /// <summary>Share of the picture's natural size.</summary>
    public Vector2 Size { get; init; } = new(1, 1);

    /// <summary>Size at the end as a share of the one at the start.</summary>
    public float EndSize { get; init; } = 1;

    /// <summary>Grows from nothing and shrinks to nothing.</summary>
    public bool Twinkles { get; init; }

    /// <summary>Fewer are enough for what hardly moves (see <see cref="IdlePace"/>).</summary>
    public float StepsPerSecond { get; init; } = 30;
}

/// <summary>Where in the object's box a piece begins.</summary>
public enum FlightStart
{
    Middle,
    Anywhere,
    TopEdge,
}
