/*
 * Shapes left and right samples in place, frame by frame: a low-pass, then the echo, then the
 * room, which therefore rings with the echoes too. Filter memories, delay lines and the frame
 * counter carry over between calls to Apply, so one instance serves one sound, whose blocks must
 * come in order.
 */
namespace Brelvox.Engine.Sound;

/// <summary>What a recipe does to its voices together: softening, a short echo from side to side, a small room.</summary>
internal sealed class Effects
{
    private const float RoomSeconds = 0.9f;
    private static readonly int[] RoomLines = [1237, 1559, 1811, 2129];

    private readonly float room,
        echo,
        keep;
    private readonly float[][] lines = [.. RoomLines.Select(length => new float[length])];
    /// <summary>
    /// Gain per pass that takes each line down 60 dB in RoomSeconds, whatever its length: over
    /// RoomSeconds * Rate / length passes it multiplies up to 10^-3.
    /// </summary>
    private readonly float[] returns =
    [
        .. RoomLines.Select(length => MathF.Pow(10, -3f * length / (RoomSeconds * SoundMixer.Rate))),
    ];
    private readonly float[] dull = new float[4];
    private readonly float[] echoLeft,
        echoRight;
    private float softLeft,
        softRight,
        darkLeft,
        darkRight;
    private int time;

    public Effects(SoundRecipe recipe)
    {
        (room, echo) = (recipe.Room, recipe.Echo.Share);
        // Soften is a corner in hertz: the higher it is, the nearer keep comes to 1 and the less
        // is softened.
        keep = 1 - MathF.Exp(-MathF.Tau * recipe.Soften / SoundMixer.Rate);
        var length = Math.Max((int)(recipe.Echo.Seconds * SoundMixer.Rate), 1);
        (echoLeft, echoRight) = (new float[length], new float[length]);
    }

    /// <summary>Seconds that the effects ring on after the last note.</summary>
    public static float Tail(SoundRecipe recipe)
    {
        // Rounds until the share has shrunk to 0.003: for 0.5 that is 8.4, so 9, and echoes 0.25 s
        // apart last 2.25 s.
        var echoes =
            recipe.Echo.Share > 0 ? recipe.Echo.Seconds * MathF.Ceiling(MathF.Log(0.003f) / MathF.Log(recipe.Echo.Share)) : 0;
        return echoes + (recipe.Room > 0 ? RoomSeconds : 0);
    }

    public void Apply(Span<float> left, Span<float> right)
    {
        for (var i = 0; i < left.Length; i++, time++)
        {
            softLeft += (left[i] - softLeft) * keep;
            softRight += (right[i] - softRight) * keep;
            var (l, r) = (softLeft, softRight);
            if (echo > 0)
                Echo(ref l, ref r);
            if (room > 0)
                Room(ref l, ref r);
            (left[i], right[i]) = (l, r);
        }
    }

    /// <summary>
    /// Storing the sides swapped, echo included, makes each repeat change sides: a sound on the
    /// left returns first on the right.
    /// </summary>
    private void Echo(ref float left, ref float right)
    {
        var at = time % echoLeft.Length;
        darkLeft += (echoLeft[at] - darkLeft) * 0.35f;
        darkRight += (echoRight[at] - darkRight) * 0.35f;
        left += darkLeft * echo;
        right += darkRight * echo;
        (echoLeft[at], echoRight[at]) = (right, left);
    }

    /// <summary>Four delays that feed each other; each round a bit softer and darker.</summary>
    private void Room(ref float left, ref float right)
    {
        Span<float> back = stackalloc float[4];
        for (var i = 0; i < 4; i++)
        {
            dull[i] += (lines[i][time % lines[i].Length] * returns[i] - dull[i]) * 0.45f;
            back[i] = dull[i];
        }
        // Taking half the sum from each line mixes all four yet keeps their energy: 1, 0, 0, 0
        // becomes 0.5, -0.5, -0.5, -0.5. Only returns and dull make it fade.
        var half = (back[0] + back[1] + back[2] + back[3]) * 0.5f;
        for (var i = 0; i < 4; i++)
            lines[i][time % lines[i].Length] = (i % 2 == 0 ? left : right) + back[i] - half;
        left += (back[0] - back[2]) * room;
        right += (back[1] - back[3]) * room;
    }
}
