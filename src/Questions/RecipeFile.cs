using Brelvox.Engine.Storage;
using Games.Kit;

namespace Brelvox.Questions;

/// <summary>Writes what <see cref="Recipes"/> reads, one puzzle a line.</summary>
public static class RecipeFile
{
    /// <summary>Takes the recipes out of freshly made questions; for questions that carry none, nothing is written.</summary>
    public static void SplitOff(List<JsonMap> questions, string folder)
    {
        var lines = new List<string>();
        foreach (var question in questions)
            if (question.Remove(Recipes.DraftKey, out var recipe)) lines.Add($"{Json.Write(question["name"])}: {Json.Write(recipe)}");
        if (lines.Count > 0) File.WriteAllText(Path.Combine(folder, Recipes.FileName), "{\n" + string.Join(",\n", lines) + "\n}\n");
    }
}
