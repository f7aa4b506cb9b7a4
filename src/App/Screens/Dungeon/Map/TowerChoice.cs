namespace Brelvox.UI.Dungeon;

/// <summary>A tower as it stood when the child tapped it.</summary>
/// <param name="Url">Of its picture.</param>
/// <param name="PlayCount">Rooms cleared in the present climb.</param>
/// <param name="Position">Where on the canvas the view closes in on it.</param>
/// <param name="PlayAfterReset">It was climbed to the top before.</param>
public sealed record TowerChoice(
    string Qtype,
    int DungeonNum,
    string Url,
    string GameName,
    int PlayCount,
    int TotalCount,
    ColorName Color,
    Vector2 Position,
    bool PlayAfterReset
);
