/*
 * Reads a survey from built-in JSON, lays its categories out in two columns of choice cells and
 * posts the chosen answer. The cells share one toggle group and call SwitchDesign when they
 * change, which opens or greys the submit button. An answer that could not be sent is stored, the
 * game starts anew, and the next window built for the same survey hands it to the cells. After a
 * successful post the stored answer is deleted and a thank-you notice leads back to the parents'
 * scene.
 */
namespace Brelvox.UI;

/// <summary>One question to the parents. It lies over the hub at every visit until it is answered.</summary>
public sealed class SurveyWindow(ReportPopup reportPopup) : Component
{
    private const float CategoryWidth = 590;

    private readonly List<SurveyChoiceCell> choiceCells = [];
    /// <summary>
    /// Names the question file to read, and also marks the posted and the stored answer, so a kept
    /// answer is looked up under the language it was given in. Other languages than these two get
    /// the Japanese survey.
    /// </summary>
    private readonly string surveyIdentifier = LocalText.Language switch
    {
        "English" => "v1-en",
        "Chinese" => "v1-zh",
        _ => "v2-ja",
    };
    private ButtonEventListener submitButtonEventListener = null!;
    private string thanks = "";

    public static SurveyWindow Create(Node parent, ReportPopup reportPopup) =>
        Make.Cover(parent, nameof(SurveyWindow)).Add(new SurveyWindow(reportPopup));

    protected override void OnCreated()
    {
        // A survey that can't be read or has no categories makes the window remove itself, so
        // nothing covers the hub.
        if (
            JsonRecord.Read<SurveyModel>(BuiltInJson.ReadText("survey-data-" + surveyIdentifier)) is
            { categories.Length: > 0 } survey
        )
            OnCompletedLoad(survey);
        else
            Node.Destroy();
    }

    private void OnCompletedLoad(SurveyModel survey)
    {
        thanks = survey.Thank_you_message;
        Node.Add<Fill>().Colour = Colour.Hex("#0d1433").WithAlpha(0.8f);
        var panel = Make.Picture(Node, "panels/panel_popup", ParentWindow.PanelSize, new Vector2(0, -70)).Node;
        Make.Ornament(panel, "partners/partner_1_proud", 190, new Vector2(540, 490));
        Make.Text(panel, survey.question, 46, new Vector2(1200, 80), new Vector2(0, 355), Make.Ink);

        var list = ParentParts.List(panel, new Vector2(1260, 540), new Vector2(0, 30));
        var answersParent = Make.Box(list.Content, "answers", list.Node.Size);
        answersParent.Add(
            new RowLayout
            {
                Spacing = new Vector2(30),
                FitsHeight = true,
                Padding = new Vector4(20, 0, 0, 0),
            }
        );
        Node[] columns =
        [
            ParentParts.Column(answersParent, "left", CategoryWidth),
            ParentParts.Column(answersParent, "right", CategoryWidth),
        ];
        var choicesGroup = Node.Add<ToggleGroup>();
        var kept = SurveyTemporarySaveData.Load(surveyIdentifier);
        // Categories alternate between the columns: 0 and 2 go left, 1 and 3 go right.
        foreach (var (index, category) in survey.categories.Index())
            AddCategory(columns[index % columns.Length], category, choicesGroup, kept);

        ParentParts
            .Text(panel, "保護者モード/アンケート/送り先", 28, new Vector2(720, 100), new Vector2(-250, -320), bold: false)
            .AlignLeft();
        submitButtonEventListener = ParentParts.Button(
            panel,
            "orange",
            "保護者モード/アンケート/答える",
            new Vector2(440, 112),
            new Vector2(390, -320),
            Submit
        );
        SwitchDesign();
    }

    private void AddCategory(
        Node column,
        SurveyModel.Categories category,
        ToggleGroup choicesGroup,
        SurveyTemporarySaveData? kept
    )
    {
        Make.Text(column, category.category, 34, new Vector2(CategoryWidth, 56), colour: Make.Brown).AlignLeft();
        foreach (var choice in category.choices)
        {
            var cell = SurveyChoiceCell.Create(column, CategoryWidth);
            // SwitchDesign uses the submit button, which is made after the cells. It must
            // therefore not be called while they are being filled; the cell puts a kept answer
            // back in OnStart for that reason.
            cell.SetData(choice, category.category, choicesGroup, kept, SwitchDesign);
            // A field exists just for a free-text choice, and SetData has made it by now. The
            // adapter lowers the field's limit from the cell's 500 letters to 30.
            if (cell.Node.GetBelow<TextField>() is { } field)
                field.Node.Add(new SurveyToggleAdapterForFreetext(cell.Node.GetBelow<Toggle>()!, field));
            choiceCells.Add(cell);
        }
    }

    /// <summary>
    /// A ticked free-text choice with an empty field doesn't count, so the button stays grey until
    /// something is written.
    /// </summary>
    private bool Validate() => choiceCells.Count(cell => cell.IsOn()) == 1;

    private void SwitchDesign()
    {
        submitButtonEventListener.Get<Image>()!.Picture = Make.Art(Validate() ? "panels/button_orange" : "panels/button_grey");
        submitButtonEventListener.Interactable(Validate(), opacity: 1);
    }

    private void Submit()
    {
        // Checked again at the press, which also guarantees that First finds a cell.
        if (Validate())
            Run(() => SubmitRequest(choiceCells.First(cell => cell.IsOn())));
    }

    private async Task SubmitRequest(SurveyChoiceCell chosen)
    {
        // Taken before the request, so the answer sent and the answer kept are the same.
        var answer = chosen.GetAnswer();
        if (!await BlackFader.During(() => new SurveyResponse().PostSurveyAnswer(surveyIdentifier, answer, KeepAndStartAnew)))
            return;
        SurveyTemporarySaveData.Delete();
        reportPopup.ShowNotice(thanks, () => ParentParts.LeaveFor(SceneName.SCENE_PARENT, addToBackQueue: false));

        // Saving comes before the scene change, which takes this window and its cells away.
        void KeepAndStartAnew()
        {
            new SurveyTemporarySaveData
            {
                survey_id = surveyIdentifier,
                choice_id = chosen.GetData().choice_id,
                free_test = answer.data2,
            }.Save();
            SceneLoader.Instance.Replace(SceneName.SCENE_STARTPRE, true);
        }
    }
}
