namespace Games.InGameEditor;

/// <summary>What a game's editor has for every question: name and number on the panel, and the question's text, which can also be pasted and read.</summary>
public abstract class QuestionEditor(InGameLevelEditor panel)
{
    protected const string QuestionNo = "QuestionNo",
        JsonValue = "JsonValue",
        FirstNumber = "0001";

    private const string ReadFromJson = "Read From Json";

    private string readLabel = "";

    protected InGameLevelEditor Panel => panel;

    /// <param name="prefix">A question's name begins with it.</param>
    protected void AddQuestionNumber(string prefix, Action<string> rename) =>
        panel.AddInputField(
            QuestionNo,
            "問題番号 (例：0001 〜 9999)",
            ContentType.Standard,
            number => rename(prefix + (number == "" ? FirstNumber : number))
        );

    /// <param name="set">Gets 0 for a text that is no number.</param>
    protected void AddSortingNumber(string key, Action<int> set) =>
        panel.AddInputField(
            key,
            "Sorting Number (例：0 〜 99)",
            ContentType.IntegerNumber,
            text => set(int.TryParse(text, out var number) ? number : 0)
        );

    /// <summary>Shows the first number in a question's name.</summary>
    protected void ShowQuestionNumber(string name)
    {
        var number = name.SkipWhile(letter => !char.IsAsciiDigit(letter)).TakeWhile(char.IsAsciiDigit);
        panel.SetInputFieldValue(QuestionNo, string.Concat(number));
    }

    /// <summary>A whole number that is chosen from a list.</summary>
    protected void AddNumber(string key, string label, int least, int most) =>
        panel.AddDropDown(key, [.. Enumerable.Range(least, most - least + 1).Select(number => $"{label} {number}")], _ => { });

    protected int NumberOf(string key) => int.Parse(panel.GetDropDownValue(key).Split(' ')[^1]);

    protected void AddJson(float height, Action<string>? onEndEdit = null) =>
        panel.AddInputField(
            JsonValue,
            "",
            ContentType.Standard,
            LineType.MultiLineNewline,
            new Vector2(EditorParts.Width, height),
            onEndEdit ?? (_ => { })
        );

    /// <summary>A button that reads the text.</summary>
    /// <param name="take">See <see cref="ReadJson"/>.</param>
    protected void AddReadFromJson(string label, Action<JsonMap> take)
    {
        readLabel = label;
        panel.AddButton(ReadFromJson, label, () => ReadJsonOrTell(take));
    }

    /// <returns>What is read back from the text: so the text is sure to load.</returns>
    protected JsonMap WriteJson(JsonMap question)
    {
        var json = Json.Write(question);
        panel.SetInputFieldValue(JsonValue, json);
        if (readLabel != "")
            panel.SetButtonLabel(ReadFromJson, readLabel);
        return Json.TryParseMap(json)!;
    }

    /// <summary>A text that is no question changes nothing, and stays in its field to be mended.</summary>
    /// <param name="take">Throws a <see cref="FormatException"/> before it changes anything.</param>
    protected void ReadJson(Action<JsonMap> take)
    {
        if (panel.GetInputFieldValue(JsonValue) != "")
            CanRead(() => take(ParseJson()));
    }

    /// <summary>Like <see cref="ReadJson"/>, but the button tells of a text that is no question, until the next change.</summary>
    protected void ReadJsonOrTell(Action<JsonMap> take)
    {
        try
        {
            take(ParseJson());
        }
        catch (FormatException e)
        {
            Log.Info(e.Message);
            panel.SetButtonLabel(ReadFromJson, "Not a question: try again");
        }
    }

    /// <returns>False when it ended in a <see cref="FormatException"/>, which is logged.</returns>
    protected static bool CanRead(Action read)
    {
        try
        {
            read();
            return true;
        }
        catch (FormatException e)
        {
            Log.Warn($"The question can't be read: {e.Message}");
            return false;
        }
    }

    private JsonMap ParseJson() =>
        Json.TryParseMap(panel.GetInputFieldValue(JsonValue)) ?? throw new FormatException("The text is no JSON object.");
}
