namespace Core;

/// <summary>On a game's controller: the id by which screens and servers know the game.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false, AllowMultiple = true)]
public sealed class GameAttribute(string qtype) : Attribute
{
    public string Qtype => qtype;

    /// <summary>The preview shows the first question from this difficulty number on. Raise it where question 1 lacks the game's own idea.</summary>
    public int Preview { get; init; }

    /// <summary>The name of the folder with its questions, where that is not the one that the controller's namespace names.</summary>
    public string? Folder { get; init; }

    /// <summary>No child meets it: only the launcher opens it.</summary>
    public bool IsForLauncher { get; init; }
}
