/*
 * Finds questions that are the same in substance, by comparing a key made of the rules' own form
 * or, failing that, of the question's remaining entries in a fixed order.
 */
using Brelvox.Engine.Storage;
using Games.Kit;

namespace Brelvox.Questions.Fairness;

public static class Repeats
{
    /// <summary>Questions with the same key must not stand in one file.</summary>
    public static string Key(GameRules rules, JsonMap question) =>
        (rules.HasFewQuestions ? null : rules.Form(question))
        ?? string.Join(
            ' ',
            question
                .Where(entry => !QuestionFile.CommonKeys.Contains(entry.Key) && entry.Key != Recipes.NamedDraftsKey)
                .OrderBy(entry => entry.Key, StringComparer.Ordinal)
                .Select(entry => entry.Key + Json.Write(entry.Value))
        );

    /// <summary>
    /// The first question of each key passes; each later one is reported against it, so three alike
    /// give two messages.
    /// </summary>
    public static IEnumerable<string> Among(GameRules rules, IEnumerable<JsonMap> questions) =>
        from same in questions.GroupBy(question => Key(rules, question), question => question.Text("name"))
        from name in same.Skip(1)
        select $"{name} repeats {same.First()}";
}
