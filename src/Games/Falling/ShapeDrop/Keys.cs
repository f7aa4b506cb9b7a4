namespace Games.ShapeDrop;

/// <summary>The character with which a cell of a question begins. Any other is a free cell too.</summary>
public enum Keys
{
    player = 'p',
    block = 'b',
    goal = 'g',
    normal = '0',
}
