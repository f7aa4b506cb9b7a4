/*
 * Judges questions of the counting game. Each method reads the stack afresh from the question:
 * Check names what makes it unplayable, Shortcuts what makes it too easy, and Plausible and Effort
 * put numbers on guessing and work. Hidden serves both Shortcuts and Effort.
 */
using Games.Kit.Solids;

namespace Games.Count;

public sealed class CountRules : CounterRules
{
    /// <summary>A glance tells the number to within a band of five: 3 to 7, 8 to 12, and so on.</summary>
    public const int Fewest = 3,
        Band = 5;

    public const int MostCount = 30;

    private const int HidesCubesFrom = 30;

    public override string Qtype => "count";

    public override string Form(JsonMap question) =>
        CubeForms.Standing(CountStack.Read(question).Cubes.Select(cube => (cube, "")));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var stack = CountStack.Read(question);
        if (stack.Cubes.Count > MostCount)
            yield return "has more cubes than the counter can show";
        if (stack.Size.Y > CountStack.Layers)
            yield return "has cubes too high to fly off";
        if (!Turntable.Reveals(stack))
            yield return "has a pit that can't be looked into";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        // Easier stacks, fully in sight, are accepted below this number.
        if (number >= HidesCubesFrom && Hidden(CountStack.Read(question)) == 0)
            yield return "shows all its cubes at a glance";
    }

    protected override int Count(JsonMap question) => CountStack.Read(question).Cubes.Count;

    /// <summary>
    /// Whole division finds the band: for 14 cubes, (14 - 3) / 5 * 5 is 10, so the guesses are 13
    /// to 17.
    /// </summary>
    protected override IEnumerable<int> Plausible(JsonMap question) =>
        Enumerable.Range(Fewest + (Count(question) - Fewest) / Band * Band, Band);

    /// <summary>
    /// A hidden cube weighs four times as much as a visible one: 10 cubes with 2 hidden give 16.
    /// </summary>
    protected override double Effort(JsonMap question)
    {
        var stack = CountStack.Read(question);
        return stack.Cubes.Count + 3 * Hidden(stack);
    }

    /// <summary>Cubes that are out of sight at first have to be inferred, or looked for.</summary>
    private static int Hidden(CubeFigure stack)
    {
        // Looks from the turntable's opening view, so a cube that only shows after turning counts
        // as hidden.
        var toViewer = Sight.ToViewer(new Vector3(Turntable.Tilt, Turntable.Yaw, 0));
        return stack.Cubes.Count(cube => !stack.Shows(cube, toViewer));
    }
}
