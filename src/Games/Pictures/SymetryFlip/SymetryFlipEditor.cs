using Games.InGameEditor;

namespace Games.SymetryFlip;

/// <summary>Lets an author write a puzzle's two figures and its flips on the level editor's panel, and try it at once.</summary>
public sealed class SymetryFlipEditor : QuestionEditor
{
    private const string QuestionName = "QuestionName",
        CorrectIndex = "CorrectIndex",
        Figure = "Figure",
        Target = "Target",
        ResetButton = "ResetSettingTemplate";

    private readonly Action<JsonMap> show;
    private readonly JsonMap first;

    /// <param name="question">The one to begin with.</param>
    /// <param name="show">Gets each question that is made of the panel.</param>
    public SymetryFlipEditor(InGameLevelEditor panel, JsonMap question, Action<JsonMap> show)
        : base(panel)
    {
        this.show = show;
        first = question;
        var recipe = Recipes.Of(question, GetType());
        AddField(QuestionName, question.Text("name"));
        AddField(CorrectIndex, string.Join(' ', recipe.Ints("correctIndex")));
        AddField(Figure, string.Join(' ', recipe.Texts("figure")));
        AddField(Target, string.Join(' ', recipe.Texts("target")));
        Panel.AddButton(ResetButton, ResetButton, Reset);
        AddJson(height: 380);
        Write(question.Text("name"), recipe);
    }

    private void AddField(string key, string text)
    {
        Panel.AddInputField(key, key, ContentType.Standard, _ => { });
        Panel.SetInputFieldValue(key, text);
    }

    private string[] Words(string key) => Panel.GetInputFieldValue(key).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>What can't be read changes nothing; the reason takes the place of the JSON.</summary>
    private void Reset()
    {
        try
        {
            var flips = Words(CorrectIndex).Select(object? (word) => word is [var digit] ? digit - '0' : -1);
            var recipe = Copy(Recipes.Of(first, GetType()));
            recipe["correctIndex"] = flips.ToList();
            var template = SymetryFlipFlipQuestionTemplateScript
                .Read(recipe)
                .ResetSettingTemplate(Panel.GetInputFieldValue(QuestionName), Words(Figure), Words(Target));
            show(Write(template.questionName, template.Write()));
        }
        catch (FormatException fault)
        {
            Panel.SetInputFieldValue(JsonValue, fault.Message);
        }
    }

    private static JsonMap Copy(JsonMap map) => Json.TryParseMap(Json.Write(map))!;

    /// <returns>The question as it is read back from the text, which carries its puzzle with it.</returns>
    private JsonMap Write(string name, JsonMap recipe)
    {
        var question = Copy(first);
        question["name"] = name;
        question[Recipes.DraftKey] = recipe;
        return WriteJson(question);
    }
}
