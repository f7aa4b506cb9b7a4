namespace Brelvox;

/// <summary>One choice of a survey: a box to tick and, where the choice asks for words, a field below it.</summary>
public sealed class SurveyChoiceCell : Component
{
    private const float RowHeight = 70,
        Gap = 12;
    private const int LongestText = 500;

    private Toggle toggle = null!;
    private TextField? inputField;
    private SurveyModel.Choice data = new();
    private string category = "";
    private SurveyTemporarySaveData? temporarySaveData;

    /// <summary>An empty cell; <see cref="SetData"/> fills it and gives it its height.</summary>
    public static SurveyChoiceCell Create(Node parent, float width) =>
        Make.Box(parent, "choice", new Vector2(width, RowHeight)).Add<SurveyChoiceCell>();

    /// <param name="saveData">An answer that could not be sent: the cell it names starts ticked.</param>
    /// <param name="validate">Called when the cell is ticked or its text changes.</param>
    public void SetData(
        SurveyModel.Choice choice,
        string choiceCategory,
        ToggleGroup toggleGroup,
        SurveyTemporarySaveData? saveData,
        Action validate
    )
    {
        data = choice;
        category = choiceCategory;
        var row = new Vector2(Node.Size.X, RowHeight);
        var shift = new Vector2(0, choice.is_free_text ? (RowHeight + Gap) / 2 : 0);
        Node.Size = row + 2 * shift;
        toggle = Make.CheckBox(
            Node,
            choice.conclusion,
            row,
            shift,
            toggleGroup,
            isOn =>
            {
                if (isOn)
                    validate();
            }
        );
        if (choice.is_free_text)
        {
            inputField = Make.Field(Node, "", row, -shift, maxLength: LongestText);
            inputField.Changed += _ => validate();
        }
        temporarySaveData = saveData;
    }

    public SurveyModel.Choice GetData() => data;

    public bool IsOn() => toggle.IsOn && inputField?.Text != "";

    public SurveyAnswerModel GetAnswer() =>
        new()
        {
            data1 = data.conclusion,
            data2 = inputField?.Text ?? "",
            data3 = category,
        };

    /// <summary>Not before the first frame: the window must have all its cells when it is asked to check them.</summary>
    protected override void OnStart()
    {
        if (temporarySaveData?.choice_id != data.choice_id)
            return;
        toggle.IsOn = true;
        inputField?.Text = temporarySaveData.free_test;
    }
}
