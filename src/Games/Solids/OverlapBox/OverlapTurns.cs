namespace Games.OverlapBox;

/// <summary>For the ways in which an overlap may look out of the folded solid, the angles that show it to the viewer.</summary>
public static class OverlapTurns
{
    private const float Third = 1f / 3,
        Across = 0.8164966f,
        Short = 0.4714045f,
        Long = 0.942809f;

    private static readonly Dictionary<(int Faces, int Parity), (Vector3 Way, Vector3 Angles)[]> Turns = new()
    {
        [(6, 0)] = [(new(0, 0, -1), new(40, 30, -3)), (new(0, -1, 0), new(135, 35, 5)), (new(1, 0, 0), new(135, 35, -85))],
        [(4, 0)] =
        [
            (new(0, -Long, -Third), new(40, 20, 0)),
            (new(Across, Short, -Third), new(40, 20, -120)),
            (new(-Across, Short, -Third), new(40, 20, 120)),
        ],
        [(4, 1)] =
        [
            (new(0, Long, -Third), new(40, 20, -120)),
            (new(Across, -Short, -Third), new(40, 20, 0)),
            (new(-Across, -Short, -Third), new(40, 20, 120)),
        ],
        [(8, 0)] = [(new(0, 0, -1), new(40, 20, 0)), (new(Across, -Short, -Third), new(351.56f, 75.63f, 77.88f))],
        [(8, 1)] = [(new(0, 0, -1), new(40, 20, 0)), (new(0, -Long, -Third), new(35.13f, 286.66f, 234.21f))],
    };

    /// <returns>Those of the nearest way, of equally near ones the first; null for a solid that is not known.</returns>
    public static Vector3? For(int numFaces, int parity, Vector3 outwards) =>
        Turns.GetValueOrDefault((numFaces, parity))?.MinBy(turn => CalcDistance(turn.Way, outwards)).Angles;

    /// <summary>Rounded, so that the folding's noise decides no tie.</summary>
    private static float CalcDistance(Vector3 one, Vector3 other) => MathF.Round(Vector3.Sum(Vector3.Abs(one - other)), 3);
}
