namespace Games.DemonsOut;

/// <summary>A question writes a cell as the number or as the name.</summary>
public enum TileTypes
{
    Empty,
    Post,
    Animal,
    Villain,
    MergePoint,
    MergePointAndAnimal,
}
