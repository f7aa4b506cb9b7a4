namespace Brelvox.Desktop;

/// <summary>The command line or a script asks for something that isn't there; the message says what, in one sentence.</summary>
public sealed class UsageException(string message) : Exception(message);
