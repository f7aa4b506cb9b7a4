using Games.Kit.Solids;

namespace Games.RotateDice;

/// <summary>The numbers of a die by the way their sides look. It may be of either hand.</summary>
public sealed class Dice
{
    /// <summary>Of two opposite sides.</summary>
    public const int Sum = 7;

    private readonly int[] nums;

    private Dice(int[] nums) => this.nums = nums;

    public int this[Face face] => nums[(int)face];

    /// <param name="initPos">Begins with the numbers on top, in front and on the right.</param>
    /// <exception cref="FormatException">No die shows these three at once.</exception>
    public static Dice Parse(string initPos)
    {
        if (initPos.Select(digit => digit - '0').ToArray() is not [var top, var front, var right, ..])
            throw new FormatException("\"initPos\" must have three digits.");
        int[] nums = [top, Sum - right, front, right, Sum - front, Sum - top];
        return nums.Order().SequenceEqual(Enumerable.Range(1, 6))
            ? new Dice(nums)
            : throw new FormatException($"No die shows \"{initPos}\".");
    }

    public Dice Rotate(Direction way)
    {
        var rolled = new int[nums.Length];
        foreach (var face in Enum.GetValues<Face>())
            rolled[(int)RollingCube.After(face, way)] = this[face];
        return new Dice(rolled);
    }
}
