namespace Games.KazuKazoeMichi;

/// <summary>The side on which a tile joins the road before it.</summary>
public enum Direction
{
    Left,
    Top,
    Right,
    Bottom,
}
