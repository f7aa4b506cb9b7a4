namespace Brelvox.UI.OnBoarding;

/// <summary>
/// The puzzles that a new child helps with, outside any play: no time, no score. They have one subclass among the games; it is found by itself.
/// It fills the screen, sky and talk window included, and starts with its first frame.
/// </summary>
public abstract class OpeningPuzzle : Component
{
    /// <summary>To be called once, after the last puzzle.</summary>
    protected Action OnCompleted { get; private set; } = null!;

    /// <param name="parent">As large as the canvas.</param>
    /// <returns>Null when the program has no games; the log says so.</returns>
    public static OpeningPuzzle? Create(Node parent, Action onCompleted)
    {
        if (Subclasses.Of<OpeningPuzzle>().FirstOrDefault() is not { } puzzle)
        {
            Log.Error("There is no opening puzzle.");
            return null;
        }
        puzzle.OnCompleted = onCompleted;
        return Make.Cover(parent, "opening puzzle").Add(puzzle);
    }
}
