using Brelvox.Engine.Effects;

namespace Brelvox.UI.Dungeon;

/// <summary>A rocket that climbs to its place and bursts there, again and again.</summary>
internal sealed class DungeonFirework : Component
{
    private const float Round = 2.6f,
        Climb = 0.5f;

    /// <summary>After so many bursts it goes on without a sound, since the child may stay as long as it likes.</summary>
    private const int LoudBursts = 3;

    private static readonly Flight Sparks = new()
    {
        Life = new(1.1f, 1.5f),
        Evenly = true,
        Speed = new(220, 640),
        Drag = 2.2f,
        Gravity = -110,
        Spin = new(-90, 90),
        Size = new(0.7f, 1.2f),
        EndSize = 0.3f,
    };

    private int bursts;

    public DungeonFirework(Node parent, Vector2 at, Colour colour, float delay)
    {
        new Node("firework", parent) { Anchored = at }.Add(this);
        var rocket = DungeonArt.Put(Node, "spark", zoom: 0.5f);
        var flash = DungeonArt.Put(Node, "glow", zoom: 2.2f);
        var sparks = new Node("sparks", Node).Add(new Particles { Flight = Sparks, Pictures = [DungeonArt.Get("spark")] });
        sparks.Colour = colour;
        flash.Colour = rocket.Colour = colour.WithAlpha(0);
        Run(async () =>
        {
            await Wait.Seconds(delay);
            while (true)
            {
                rocket.Alpha = 1;
                await rocket.Node.AnchoredYTo(0, Climb).From(-360);
                rocket.Alpha = 0;
                flash.FadeTo(0, 0.6f).From(0.8f);
                sparks.Burst(64);
                PlayClip();
                await Wait.Seconds(Round - Climb);
            }
        });
    }

    private void PlayClip()
    {
        if (bursts++ < LoudBursts)
            DungeonAudio.Firework.Play();
    }
}
