namespace Games.MoaiMaze;

/// <summary>What the editor paints. Each value is its letter in a cell's text; only <see cref="Wall"/> never stands in one.</summary>
public enum EditType
{
    Floor = '.',
    Moai = 'o',
    Wall = 'w',
    RightWall = '|',
    DownWall = '_',
    Start = 's',
    Start1 = '1',
    Start2 = '2',
    Goal = 'g',
}
