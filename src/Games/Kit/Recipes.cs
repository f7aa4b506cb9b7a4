using System.Collections.Concurrent;

namespace Games.Kit;

/// <summary>
/// For games whose question only names its puzzle: the puzzles lie in the game's recipes.json under those names.
/// A name comes from the server, so it is looked up and never becomes a path.
/// </summary>
public static class Recipes
{
    /// <summary>A question in the making still carries its recipe under this key; the question tool takes it out and files it.</summary>
    public const string DraftKey = "recipe";

    public const string FileName = "recipes.json";

    private static readonly ConcurrentDictionary<string, JsonMap> Books = [];

    /// <param name="game">Any class of the game.</param>
    /// <exception cref="FormatException">The game has no puzzle of the question's name.</exception>
    public static JsonMap Of(JsonMap question, Type game) =>
        question.Map(DraftKey)
        ?? Books.GetOrAdd(GameFolders.Of(game), ReadBook).Map(question.Text("name"))
        ?? throw new FormatException($"There is no puzzle called \"{question.Text("name")}\".");

    private static JsonMap ReadBook(string folder)
    {
        var path = Path.Combine(Content.Root, folder, FileName);
        return File.Exists(path) ? Json.TryParseMap(File.ReadAllText(path)) ?? [] : [];
    }
}
