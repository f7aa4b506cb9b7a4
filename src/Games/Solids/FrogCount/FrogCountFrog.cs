/*
 * Draws a frog and moves it by short clips. SetSkin has to come before the first frame, because it
 * makes the body that Pose moves. OnFrame then picks a new clip by chance whenever the last has
 * run its 1.6 seconds, and Pose works out scale, turn and height from the time since clipStart.
 * The wave is zero at both ends of a clip, so one passes into the next without a jump.
 */
using Brelvox.Engine.Space;

namespace Games.FrogCount;

/// <summary>A frog that sits on its object's place, faces the front view and never keeps quite still.</summary>
public sealed class FrogCountFrog(Random random) : Component
{
    private const float ClipSeconds = 1.6f,
        OutlineWidth = 0.022f;

    /// <summary>A breath grows by steps too small to be seen: a frog that has not changed needs no drawing.</summary>
    private const float BreathStep = 0.01f;

    private const int NumbersPerSkin = 20,
        Sides = 12;

    private static readonly Mesh[] skins = [.. new[] { "#5fdc4f", "#45b8ff", "#ff6a55", "#ff7fc4", "#a883ff" }.Select(Model)];

    private Node body = null!;
    private Clip clip;
    /// <summary>
    /// Set back by up to 1.6 seconds, so that frogs made together are out of step.
    /// </summary>
    private double clipStart = GameTime.Now - random.NextSingle() * ClipSeconds;

    private enum Clip
    {
        /// <summary>Looks left and right.</summary>
        FrogCountAnimation1,

        /// <summary>Breathes.</summary>
        FrogCountAnimation2,

        /// <summary>Croaks.</summary>
        FrogCountAnimation3,

        /// <summary>Hops on the spot.</summary>
        FrogCountAnimation4,
    }

    public void SetSkin(int sortingNum)
    {
        // Twenty numbers share a skin: 45 / 20 gives skin 2, while 100 / 20 gives 5 and is held to
        // the last, 4.
        body = Make.Solid(Node, skins[Math.Clamp(sortingNum / NumbersPerSkin, 0, skins.Length - 1)], Colour.White).Node;
        Pose();
    }

    protected override void OnFrame()
    {
        if (GameTime.Now - clipStart >= ClipSeconds)
            OnComplete();
        Pose();
    }

    private void Pose()
    {
        var wave = MathF.Sin((float)(GameTime.Now - clipStart) / ClipSeconds * MathF.Tau);
        // A breath at wave 0.7 gives 0.028, rounded to 0.03. The hop crouches by up to 0.12 in the
        // first half of its wave; in the second it stretches while body.Y rises by up to 0.18.
        var stretch = clip switch
        {
            Clip.FrogCountAnimation2 => MathF.Round(0.04f * wave / BreathStep) * BreathStep,
            Clip.FrogCountAnimation3 => -0.12f * wave * wave,
            Clip.FrogCountAnimation4 => -0.12f * wave,
            _ => 0,
        };
        body.Scale = new Vector3(1 - stretch / 2, 1 + stretch, 1 - stretch / 2);
        // Glance is at its full 28 degrees once the wave passes 1/3, about 0.09 seconds into the
        // clip, and holds it until about 0.71; then comes the other side.
        body.Angles = new Vector3(0, clip == Clip.FrogCountAnimation1 ? 28 * Glance(wave) : 0, 0);
        body.Y = clip == Clip.FrogCountAnimation4 ? 0.18f * MathF.Max(0, -wave) : 0;
    }

    /// <summary>Quickly to one side, and there it stays for a while.</summary>
    private static float Glance(float wave) => MathF.Sin(MathF.PI / 2 * Math.Clamp(3 * wave, -1, 1));

    private void OnComplete()
    {
        clipStart = GameTime.Now;
        // The first arm that fits wins, so the chances are 55% breathing, 10% croaking, 5% hopping
        // and 30% looking round.
        clip = random.NextSingle() switch
        {
            >= 0.45f => Clip.FrogCountAnimation2,
            >= 0.35f => Clip.FrogCountAnimation3,
            >= 0.3f => Clip.FrogCountAnimation4,
            _ => Clip.FrogCountAnimation1,
        };
    }

    private static Mesh Model(string hex)
    {
        var skin = Colour.Hex(hex);
        var frog = new MeshBuilder { Colour = skin };
        frog.Ball(new(0.06f, 0.18f, 0), new(0.27f, 0.22f, 0.25f), Sides);
        frog.Ball(new(-0.07f, 0.39f, 0), new(0.25f, 0.19f, 0.32f));
        Pair(new(-0.1f, 0.57f, 0.17f), new(0.125f));
        Pair(new(0.12f, 0.11f, 0.27f), new(0.19f, 0.14f, 0.11f));
        Pair(new(-0.21f, 0, 0.19f), new(0.12f, 0.05f, 0.09f));
        frog.Outline(Make.Ink, OutlineWidth);
        frog.Colour = Colour.Hex("#fffbe0");
        frog.Ball(new(-0.08f, 0.14f, 0), new(0.16f, 0.15f, 0.17f), Sides);
        frog.Colour = Colour.White;
        Pair(new(-0.15f, 0.58f, 0.17f), new(0.1f));
        Pair(new(-0.27f, 0.61f, 0.155f), new(0.018f));
        frog.Colour = Colour.Hex("#ffb3c4");
        Pair(new(-0.22f, 0.39f, 0.21f), new(0.05f, 0.04f, 0.06f));
        frog.Colour = Make.Ink;
        // The face points along -x. The white of the eye ends at -0.25 and the pupil at -0.275, so
        // the pupil stands out in front.
        Pair(new(-0.22f, 0.585f, 0.17f), new(0.055f));
        frog.Line(
            0.025f,
            new(-0.3f, 0.41f, -0.13f),
            new(-0.32f, 0.36f, -0.06f),
            new(-0.32f, 0.36f, 0.06f),
            new(-0.3f, 0.41f, 0.13f)
        );
        return frog.Build();

        void Pair(Vector3 left, Vector3 radii) => frog.Ball(left, radii, Sides).Ball(left with { Z = -left.Z }, radii, Sides);
    }
}
