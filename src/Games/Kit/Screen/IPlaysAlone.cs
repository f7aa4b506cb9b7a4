namespace Games.Kit;

/// <summary>A puzzle on the screen outside any play, such as the opening one. It says itself what it asks.</summary>
public interface IPlaysAlone : IPlaysMoves
{
    /// <summary>The game whose rules it follows.</summary>
    string Qtype { get; }

    JsonMap Question { get; }
}
