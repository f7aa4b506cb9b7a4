namespace Games.Pittan;

/// <summary>The question that one of this family's editors keeps and writes out.</summary>
public static class LevelRecord
{
    /// <summary>The keys that all questions begin with.</summary>
    public static JsonMap Blank() =>
        new()
        {
            ["sortingnum"] = 0,
            ["id"] = 0,
            ["name"] = "",
            ["level"] = 0,
            ["subtitle"] = "",
            ["is_hint"] = false,
            ["is_touch_hint"] = false,
        };

    /// <summary>Takes the question's values for the keys that the record has.</summary>
    public static void TakeOver(JsonMap record, JsonMap question)
    {
        foreach (var key in record.Keys.Intersect(question.Keys).ToList())
            record[key] = question[key];
    }
}
