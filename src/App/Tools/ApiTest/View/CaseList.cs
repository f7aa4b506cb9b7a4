/*
 * Keeps a scrolling list of rows in step with the controller. Draw rebuilds them when Cases is
 * another list object and then lets each row refresh itself, so a case added to the same list
 * would not appear. A row reads its colour and caption from State and Results, and its click
 * writes the selection back to State, where the next Draw picks it up.
 */
namespace Brelvox.ApiTest;

/// <summary>A row for each case. A click shows the case, and runs it unless a run is going.</summary>
internal sealed class CaseList
{
    private const float RowHeight = 72;

    private readonly ApiTestSceneController scene;
    private readonly Node column;
    private readonly List<Row> rows = [];
    private IReadOnlyList<ApiTestCaseDefinition>? shownCases;

    public CaseList(Node room, ApiTestSceneController scene)
    {
        this.scene = scene;
        column = Gui.Scroll(room, Gui.Gap).Content;
    }

    public void Draw()
    {
        if (shownCases != scene.Cases)
        {
            shownCases = scene.Cases;
            // Nodes and rows go together, or Draw would go on writing to destroyed labels.
            column.DestroyChildren();
            rows.Clear();
            foreach (var testCase in shownCases)
                rows.Add(new Row(column, testCase, scene));
        }
        foreach (var row in rows)
            row.Draw();
    }

    private sealed class Row
    {
        private readonly ApiTestCaseDefinition testCase;
        private readonly ApiTestSceneController scene;
        private readonly RoundBox plate;
        private readonly Label caption;
        /// <summary>
        /// Null at first, so the caption is written on the first Draw whatever the status.
        /// </summary>
        private ApiTestStatus? shownStatus;

        public Row(Node column, ApiTestCaseDefinition testCase, ApiTestSceneController scene)
        {
            this.testCase = testCase;
            this.scene = scene;
            var node = Make.Box(column, testCase.UniqueKey, new Vector2(column.Size.X, RowHeight));
            plate = node.Plate(Gui.Sunken);
            caption = Make.Box(node, "caption", node.Size - new Vector2(4 * Gui.Padding, 0))
                .Add(new Label { Style = Gui.Letters });
            node.Press(OnClick, SEType.None);
        }

        public void Draw()
        {
            plate.Colour = scene.State.SelectedCaseKey == testCase.UniqueKey ? Gui.Chosen : Gui.Sunken;
            // The indexer throws on an unknown key, so Results needs an entry for each listed
            // case.
            var result = scene.Results[testCase.UniqueKey];
            if (shownStatus == result.Status)
                return;
            shownStatus = result.Status;
            var (red, green, blue, _) = result.GetColor();
            var status = $"<color=#{Hex(red)}{Hex(green)}{Hex(blue)}>[{result.Status}]</color>";
            caption.Text = $"{status} <b>{testCase.DisplayName}</b>\n{testCase.Suite}\n<size=10>{testCase.Notes}</size>";
        }

        /// <summary>
        /// Expects a share from 0 to 1: 0.02 gives 5.1, which is rounded to 5 and written "05". A
        /// share well above 1 would put a third digit into the tag.
        /// </summary>
        private static string Hex(float share) => $"{(int)MathF.Round(share * byte.MaxValue):X2}";

        private void OnClick()
        {
            scene.State.SelectedCaseKey = testCase.UniqueKey;
            scene.RequestRunSingleCase(testCase);
        }
    }
}
