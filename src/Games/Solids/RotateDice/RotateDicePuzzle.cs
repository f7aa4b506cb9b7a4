using Games.Kit.Dots;
using Games.Kit.Solids;
using Games.Rolling;

namespace Games.RotateDice;

/// <summary>A die and the way it will roll. The child names the number that comes to rest on the goal.</summary>
/// <param name="ChooseFrom6">Without it there are three buttons, each for a pair of opposite sides.</param>
public sealed record RotateDicePuzzle(RollPath Path, Dice Dice, bool ChooseFrom6)
{
    /// <summary>The number that lies on the goal tile at the end.</summary>
    public int Resting => Path.Ways.Aggregate(Dice, (dice, way) => dice.Rotate(way))[Face.Bottom];

    /// <summary>The numbers that the buttons hand in; a pair's button hands in its smaller one.</summary>
    public IEnumerable<int> Choices => Enumerable.Range(1, ChooseFrom6 ? 6 : 3);

    public static RotateDicePuzzle Read(JsonMap question) =>
        new(RollPath.Read(question), Dice.Parse(question.Text("initPos")), !question.Truth("is_family_choices"));

    public bool IsRight(int number) => number == Resting || (!ChooseFrom6 && number == Dice.Sum - Resting);
}
