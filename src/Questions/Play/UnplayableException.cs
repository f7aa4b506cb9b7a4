namespace Brelvox.Questions.Play;

/// <summary>A game did not take what the finger did. The message names the question, and the move where there is one.</summary>
public sealed class UnplayableException(string message) : Exception(message);
