namespace Games.Kit;

/// <summary>
/// For games whose question only names its puzzle: the puzzles lie in the game's recipes.json under those names.
/// A name comes from the server, so it is looked up and never becomes a path.
/// </summary>
public static class Recipes
{
    /// <summary>A question in the making still carries its recipe under this key; the question tool takes it out and files it.</summary>
    public const string DraftKey = "recipe";

    /// <summary>The same for further things that it names, each under its name.</summary>
    public const string NamedDraftsKey = "named_recipes";

    public const string FileName = "recipes.json";

    private static readonly Cache<JsonMap> Books = new(ReadBook);

    /// <param name="game">Any class of the game.</param>
    /// <exception cref="FormatException">The game has no puzzle of the question's name.</exception>
    public static JsonMap Of(JsonMap question, Type game) =>
        question.Map(DraftKey) ?? Named(question.Text("name"), question, game);

    /// <summary>Something else that the question names, such as a wrong answer.</summary>
    /// <exception cref="FormatException">The game has nothing of this name.</exception>
    public static JsonMap Named(string name, JsonMap question, Type game) =>
        (question.Map(NamedDraftsKey) ?? Books[GameFolders.Of(game)]).Map(name)
        ?? throw new FormatException($"There is no puzzle called \"{name}\".");

    private static JsonMap ReadBook(string folder)
    {
        var path = Path.Combine(Content.Root, folder, FileName);
        return File.Exists(path) ? Json.TryParseMap(File.ReadAllText(path)) ?? [] : [];
    }
}
