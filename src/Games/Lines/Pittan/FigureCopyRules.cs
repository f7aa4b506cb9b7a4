using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>The rules of copying a model. The model doesn't show where on the board the figure belongs, nor which way round: the given lines must.</summary>
public abstract class FigureCopyRules : TracingRules
{
    /// <summary>The last number of a segment.</summary>
    public static ConnectionStates StateOf(int number) =>
        number is 0 or 1 ? (ConnectionStates)number : throw new FormatException($"A line cannot have the state {number}.");

    /// <summary>Every drawing that would be a true copy of the model.</summary>
    public abstract IEnumerable<HashSet<DotLine>> Copies(JsonMap question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        var given = board.Given.ToList();
        var fitting = Copies(question).Where(copy => copy.IsSupersetOf(given)).ToList();
        if (!fitting.Exists(copy => copy.SetEquals(board.Figure.Keys)))
            yield return "asks for a figure that is no copy of its model";
        else if (!fitting.TrueForAll(copy => copy.SetEquals(board.Figure.Keys)))
            yield return "can be completed in more than one way";
    }
}
