/*
 * Builds the form for a child's name, birthday, hand and ranking choice, with a rocket in the
 * space beside it. It checks and saves nothing: the button calls OnDecided, and the owner then
 * reads the answers through the properties and getters. The place of the panel depends on the
 * width of the screen, and the rocket gets what is left. Typing changes the ribbon under the
 * rocket through the field's Changed event.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.OnBoarding;

/// <summary>What a grown-up fills in for a new child. The name appears on the child's rocket while it is typed.</summary>
public sealed class RegisterUserNameForm : Component
{
    private const string Texts = "オンボーディング/register_user_name/";
    /// <summary>
    /// The years run from this one back to 75 years ago. A place in the list equals an age, so the
    /// usual age can serve as the index: in 2024, index 4 is 2020.
    /// </summary>
    private const int YearsOffered = 76,
        UsualAge = 4;
    private const float RowHeight = 96,
        FieldsX = 130,
        FieldsWidth = 580;

    private static readonly Vector2 PanelSize = new(980, 860);

    private TextField inputFieldName = null!;
    private DropDown yearsDropDown = null!,
        monthsDropDown = null!;
    private TogglePair leftHanded = null!,
        shownInRankings = null!;

    public Action? OnDecided { get; set; }

    public string UserName => inputFieldName.Text;

    public string BirthYear => yearsDropDown.Text;

    public string BirthMonth => monthsDropDown.Text;

    public bool GetLeftHandMode() => leftHanded.IsYes;

    public bool GetShowRanking() => shownInRankings.IsYes;

    /// <returns>Whether one was open.</returns>
    public bool CloseLists()
    {
        // Has to be read before the lists are closed. The back key uses the answer to tell closing
        // a list from leaving the screen.
        var wasOpen = yearsDropDown.IsOpen || monthsDropDown.IsOpen;
        yearsDropDown.Close();
        monthsDropDown.Close();
        return wasOpen;
    }

    public void AskForName() => inputFieldName.Focus();

    protected override void OnStart() => AskForName();

    protected override void OnCreated()
    {
        // The panel stands at 300, or further left where the screen is too narrow to keep 30
        // beside it. With the edge at 800 it is 800 - 490 - 30 = 280.
        var panelX = MathF.Min(Scenery.Across(1) - PanelSize.X / 2 - 30, 300);
        Scenery.Heading(Node, Texts + "title", PanelSize.X, panelX);
        var panel = Make.Picture(Node, "panels/panel_popup", PanelSize, new Vector2(panelX, -60)).Node;

        var nameRow = Row(panel, "name", 300);
        inputFieldName = Make.Field(
            nameRow,
            LocalText.Get("ユーザー編集/なまえのヒント"),
            nameRow.Size,
            maxLength: UserEdit.MostLetters
        );
        inputFieldName.Node.Name = "name field";
        inputFieldName.WaitsForText = true;
        BuildBirthday(Row(panel, "birthday", 160));
        leftHanded = Pair(Row(panel, "hand", 20), "left", "right", BaseResponse.IsLefty);
        shownInRankings = Pair(Row(panel, "ranking", -120), "shown", "hidden", BaseResponse.ShowRanking);
        Make.Button(
            panel,
            "orange",
            LocalText.Get("オンボーディング/けってい"),
            new Vector2(480, 130),
            new Vector2(0, -290),
            () => OnDecided?.Invoke()
        );
        // The left edge of the panel less the left edge of the screen. With the edge at 800 and
        // the panel at 280 that is 800 + 280 - 490 = 590.
        BuildRocket(freeWidth: Scenery.Across(1) + panelX - PanelSize.X / 2);
    }

    private static string Text(string name) => LocalText.Get(Texts + name);

    private static Node Row(Node panel, string name, float y)
    {
        // Label and fields share the height y. The label spans -430 to -180 and the fields -160 to
        // 420, so a wider label soon runs into them.
        Make.Text(panel, Text(name), 38, new Vector2(250, RowHeight), new Vector2(-305, y), Make.Ink).AlignLeft();
        return Make.Box(panel, name, new Vector2(FieldsWidth, RowHeight), new Vector2(FieldsX, y));
    }

    private static TogglePair Pair(Node row, string yes, string no, bool isYes)
    {
        // The words are light ones.
        Make.Box(row, "backing", row.Size + new Vector2(28, 16))
            .Add(
                new RoundBox
                {
                    Colour = Colour.Hex("#1f2a66"),
                    Radius = 32,
                    CatchesPointer = false,
                }
            );
        // Nothing listens for changes, because the owner reads the pair when the form is decided.
        var pair = new TogglePair(row, Texts + yes, Texts + no, onChanged: () => { });
        pair.Set(isYes);
        return pair;
    }

    /// <summary>"2022 年 4 月"; in English "Month 4 Year 2022".</summary>
    private void BuildBirthday(Node row)
    {
        var isEnglish = LocalText.Language == "English";
        var layout = row.Add<RowLayout>();
        layout.Align = new Vector2(0, 0.5f);
        // The row is filled in the order year, its word, month, its word. Reversed, that reads
        // word, month, word, year, which is what English needs without a second way of building.
        layout.Reversed = isEnglish;
        layout.Spacing = new Vector2(6, 0);
        yearsDropDown = Numbers("year", Enumerable.Range(0, YearsOffered).Select(age => GameTime.Today.Year - age), 212);
        monthsDropDown = Numbers("month", Enumerable.Range(1, 12), 162);
        // Set after the list exists; it is a starting guess, and the pale colour marks it as such.
        yearsDropDown.Index = UsualAge;

        DropDown Numbers(string name, IEnumerable<int> numbers, float width)
        {
            var dropDown = Make.DropDown(
                row,
                [.. numbers.Select(number => new Choice($"{number}"))],
                new Vector2(width, RowHeight)
            );
            dropDown.Node.Name = name;
            dropDown.Node.Add<PaleUntilTouched>();
            Make.Text(row, Text(name), isEnglish ? 28 : 38, new Vector2(isEnglish ? 94 : 70, RowHeight), colour: Make.Ink);
            return dropDown;
        }
    }

    /// <param name="freeWidth">Between the left edge of the screen and the form.</param>
    private void BuildRocket(float freeWidth)
    {
        // The middle of the free space: with 590 free and the left edge at -800, x is -505.
        var stand = Make.Box(Node, "rocket stand", Vector2.Zero, new Vector2(Scenery.Across(-1) + freeWidth / 2, -230));
        // The stand shrinks with the space but never grows beyond 1.25: 376 free gives 0.8, while
        // 590 would give 1.255 and is held at 1.25.
        stand.Zoom = MathF.Min(1.25f, freeWidth / 470);
        Scenery.Prop(stand, Scenery.Art("launch_pad"), 380);
        var rocket = RocketPicture.Create(stand, 400, new Vector2(0, 142)).Node;
        Scenery.Drone(stand, 1, 170, new Vector2(125, 380)).Hover(24, 1.6f);
        var name = NameRibbon.Create(stand, "？", 1, 440, new Vector2(0, -110));
        inputFieldName.Changed += text =>
        {
            // An emptied field brings back the question mark that the ribbon began with.
            name.Text = text == "" ? "？" : text;
            rocket.PunchScale(0.06f, 0.25f, vibrations: 1, elasticity: 0);
        };
    }

    /// <summary>The number that stands in a list at first is only a guess.</summary>
    private sealed class PaleUntilTouched : Component, IPointerDown
    {
        /// <summary>
        /// A touch is enough, even if the number stays the same: the grown-up has then seen it.
        /// </summary>
        public void OnPointerDown(PointerEvent e) => Paint(new Colour(0.5f, 0.5f, 0.5f));

        protected override void OnCreated() => Paint(Colour.Hex("#9aa3c4"));

        private void Paint(Colour colour)
        {
            // Looks for the list on its own node, so this component must be added to a node that
            // already has one, as Numbers does.
            var caption = Get<DropDown>()!.Caption!;
            caption.Style = caption.Style with { Colour = colour };
        }
    }
}
