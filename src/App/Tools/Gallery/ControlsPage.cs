/*
 * Lays out the shared controls on one gallery page, so that they can be tried by hand: buttons on
 * top, a white panel of inputs on the left and a long list on the right. Build wires up only a few
 * of them: the slider drives the progress bar, the two check boxes share a group, and a button
 * scrolls the list. ManyRows feeds that list its thousand rows on demand.
 */
namespace Brelvox.Tools;

public sealed class ControlsPage : GalleryPage
{
    public override string Title => "Controls";

    public override void Build(Node page)
    {
        var colours = (string[])["orange", "blue", "green", "pink", "white", "grey"];
        // Subtracting 2.5 centres the six buttons: their x runs from -570 to 570 in steps of 228.
        for (var i = 0; i < colours.Length; i++)
            Make.Button(page, colours[i], colours[i], new Vector2(215, 90), new Vector2((i - 2.5f) * 228, 460), null);

        var panel = Make.Picture(page, "panels/panel_white", new Vector2(880, 780), new Vector2(-250, -10)).Node;
        Make.Field(panel, "なまえ", new Vector2(380, 90), new Vector2(-205, 300));
        Make.Field(panel, "Password", new Vector2(380, 90), new Vector2(205, 300), TextKind.Password);
        // Seventeen years counted from 2010, so the last choice is 2026.
        Make.DropDown(
            panel,
            [.. Enumerable.Range(2010, 17).Select(year => new Choice($"{year}"))],
            new Vector2(380, 90),
            new Vector2(-205, 180)
        );
        Make.Toggle(panel, true, new Vector2(110, 180));
        Make.Toggle(panel, false, new Vector2(300, 180));
        var hands = panel.Add<ToggleGroup>();
        Make.CheckBox(panel, "Left", new Vector2(380, 70), new Vector2(-205, 60), hands);
        Make.CheckBox(panel, "Right", new Vector2(380, 70), new Vector2(205, 60), hands).IsOn = true;
        var progress = Make.Progress(panel, new Vector2(780, 56), new Vector2(0, -160));
        // The bar is made before the slider because the slider's callback writes to it. Both are
        // also set to 0.6 here, so they agree before the first drag.
        Make.Slider(panel, 780, new Vector2(0, -60), onChanged: share => progress.Share = share).Share = 0.6f;
        progress.Share = 0.6f;
        Make.Field(panel, "Several lines", new Vector2(790, 130), new Vector2(0, -280), isMultiline: true);

        var list = Make.Picture(page, "panels/panel_night", new Vector2(470, 780), new Vector2(455, -10)).Node;
        var rows = Make.Box(list, "rows", new Vector2(410, 600), new Vector2(0, 55))
            .Add<RowList>(rows => rows.Source = new ManyRows());
        // The source has been set by now, in the callback of Add; Reload needs it to ask for the
        // rows.
        rows.Reload();
        // Rows count from zero, so index 499 is the one labelled "Row 500".
        Make.Button(
            list,
            "orange",
            "Jump to 500",
            new Vector2(380, 90),
            new Vector2(0, -310),
            () => rows.JumpTo(499, seconds: 0.5f)
        );
    }

    private sealed class ManyRows : IRowSource
    {
        public int RowCount => 1000;

        /// <summary>
        /// Ten more than the height of the picture made in ShowRow, which leaves a gap between
        /// rows.
        /// </summary>
        public float RowSize(int row) => 100;

        /// <summary>
        /// The factory makes only the picture and an empty label. The number is written after Take
        /// has returned, so a node that showed another row before gets the right text too.
        /// </summary>
        public void ShowRow(RowList list, int row)
        {
            var node = list.Take(parent =>
            {
                var made = Make.Picture(parent, "panels/field", new Vector2(400, 90)).Node;
                Make.Text(made, "", 40, made.Size, colour: Make.Ink);
                return made;
            });
            node.GetBelow<Label>()!.Text = $"Row {row + 1}";
        }
    }
}
