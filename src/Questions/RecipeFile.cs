using Brelvox.Engine.Storage;
using Games.Kit;

namespace Brelvox.Questions;

/// <summary>Writes what <see cref="Recipes"/> reads, one puzzle a line.</summary>
public static class RecipeFile
{
    /// <summary>Gives each question its own recipe back, as it was when it was drawn.</summary>
    public static void Join(List<JsonMap> questions, string folder)
    {
        var path = Path.Combine(folder, Recipes.FileName);
        var book = File.Exists(path) ? Json.TryParseMap(File.ReadAllText(path)) : null;
        foreach (var question in questions)
            if (book?.Map(question.Text("name")) is { } own)
                question[Recipes.DraftKey] = own;
    }

    /// <summary>Takes the recipes out of freshly made questions; for questions that carry none, nothing is written.</summary>
    public static void SplitOff(List<JsonMap> questions, string folder)
    {
        var book = new JsonMap();
        foreach (var question in questions)
        {
            if (question.Remove(Recipes.DraftKey, out var own))
                book[question.Text("name")] = own;
            foreach (var (name, recipe) in question.Map(Recipes.NamedDraftsKey) ?? [])
                book[name] = recipe;
            question.Remove(Recipes.NamedDraftsKey);
        }
        var lines = book.Select(entry => $"{Json.Write(entry.Key)}: {Json.Write(entry.Value)}").ToList();
        if (lines.Count > 0)
            File.WriteAllText(Path.Combine(folder, Recipes.FileName), "{\n" + string.Join(",\n", lines) + "\n}\n");
    }
}
