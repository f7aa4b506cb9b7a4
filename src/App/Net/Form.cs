namespace Brelvox.HTTP;

/// <summary>The fields of a request, sent in the order in which they were added.</summary>
public sealed class Form : OrderedDictionary<string, string>
{
    /// <summary>Sends nothing, but makes the request a post.</summary>
    public static Form Empty => new() { { "", "" } };

    public void Add(string name, int value) => Add(name, $"{value}");

    public void Add(string name, bool value) => Add(name, value ? "true" : "false");
}
