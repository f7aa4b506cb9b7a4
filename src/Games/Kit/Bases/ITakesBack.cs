namespace Games.Kit;

/// <summary>A game with undo, as the common play sees it: when all moves are taken back, the board must be the first one again.</summary>
public interface ITakesBack
{
    /// <summary>Null where the child has none.</summary>
    LongPressButton? UndoButton { get; }

    int UndoSteps { get; }

    /// <summary>Equal for equal boards.</summary>
    string BoardKey { get; }

    /// <summary>Where undo takes back only some moves (a broken wall, but no step): all that those change. Else null.</summary>
    string? DeedsKey => null;
}
