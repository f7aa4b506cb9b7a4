using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.SpotDiff;

/// <summary>How the three figures are turned when the child may turn them too.</summary>
public static class SpotDiffPoses
{
    /// <summary>A figure that looks the same from everywhere can't be shown in two poses.</summary>
    private const int MostTries = 50;

    private static readonly float[] ChoiceAngle = [0, 90, 180, -90];

    public static Vector3 Any() => AnglesOf(AnyTurns());

    /// <summary>The twins differ in their turn about every axis, and never look as if they stood alike.</summary>
    public static (Vector3 First, Vector3 Second) ForTwins(CubeFigure twin)
    {
        for (var tries = 1; ; tries++)
        {
            var turns = AnyTurns();
            var (first, second) = (AnglesOf(turns), AnglesOf(Array.ConvertAll(turns, Another)));
            if (tries == MostTries || LookOf(twin, first) != LookOf(twin, second))
                return (first, second);
        }
    }

    /// <summary>Equal for poses in which nobody can tell the figure from itself.</summary>
    public static string LookOf(CubeFigure figure, Vector3 angles)
    {
        var turn = Turns.FromAngles(angles);
        Cube Turned(Cube cube)
        {
            var place = Vector3.Round(Vector3.Transform(new Vector3(cube.X, cube.Y, cube.Z), turn));
            return new Cube((int)place.X, (int)place.Y, (int)place.Z);
        }
        return new CubeFigure(figure.Cubes.Select(Turned)).Key;
    }

    private static int[] AnyTurns() => [.. Enumerable.Range(0, 3).Select(_ => Chance.Below(ChoiceAngle.Length))];

    private static int Another(int turn) => (turn + 1 + Chance.Below(ChoiceAngle.Length - 1)) % ChoiceAngle.Length;

    private static Vector3 AnglesOf(int[] turns) => new(ChoiceAngle[turns[0]], ChoiceAngle[turns[1]], ChoiceAngle[turns[2]]);
}
