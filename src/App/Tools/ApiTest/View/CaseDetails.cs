/*
 * Shows one result in a scrolling column, which is torn down and built anew when the selected
 * result is another object than the one on show. Draw compares references, so a result changed in
 * place is not redrawn; the controller has to put a new one into Results. The url, the bodies and
 * the form values of the request pass through Hide before they reach a label or the clipboard.
 */
using Brelvox.HTTP;

namespace Brelvox.ApiTest;

/// <summary>The selected case with its result and its last request. Nothing that signs in is shown or copied.</summary>
internal sealed class CaseDetails(Node room, ApiTestSceneController scene)
{
    private const float CopyWidth = 72,
        CopyHeight = 22,
        LowestArea = 96,
        HighestArea = 240;

    /// <summary>A play's questions are far too long to lay out; "Copy" takes them whole.</summary>
    private const int MostLettersShown = 4000;

    private readonly ScrollView view = Gui.Scroll(room);
    /// <summary>
    /// Starts as a result that the controller does not hold, so the first Draw sees a difference
    /// even when nothing is selected and writes the line that says so.
    /// </summary>
    private ApiTestResult? shown = new("");

    private Node Column => view.Content;

    public void Draw()
    {
        var result = scene.Results.GetValueOrDefault(scene.State.SelectedCaseKey);
        if (ReferenceEquals(result, shown))
            return;
        shown = result;
        Column.DestroyChildren();
        view.Offset = Vector2.Zero;
        if (result is null)
            Gui.Line(Column, "No case selected.");
        else
            DrawSelectedCaseDetails(result);
    }

    /// <summary>The developers' account has its device number for an id too, so the number is hidden wherever it stands.</summary>
    private static string Hide(string? text)
    {
        var hidden = Masking.Hide(Masking.HideSecrets(text ?? ""));
        // The number is replaced after the masking, and only when one is stored, since Replace
        // throws on an empty search text.
        return Preferences.Text(PlayerPrefsKey.DEVICE_ID) is { Length: > 0 } number
            ? hidden.Replace(number, Masking.Stars, StringComparison.Ordinal)
            : hidden;
    }

    private void DrawSelectedCaseDetails(ApiTestResult result)
    {
        // First throws when no case has the key, so Results and Cases have to match.
        var testCase = scene.Cases.First(testCase => testCase.UniqueKey == result.UniqueKey);
        Gui.Line(Column, $"<b>{testCase.DisplayName}</b>");
        Gui.Line(Column, $"Suite: {testCase.Suite}");
        Gui.Line(Column, $"Notes: {testCase.Notes}");
        Gui.Line(Column, $"Status: {result.Status} / {result.DurationSeconds:0.000} sec");
        Gui.Paragraph(Column, $"Message: {result.Message}");
        if (result.LastRequestLog is { } log)
            DrawRequest(log);
    }

    private void DrawRequest(WWWManager.HttpRequestLog log)
    {
        Gui.Space(Column, Gui.Padding);
        Gui.Line(Column, "<b>Last Request</b>");
        Gui.Line(Column, $"Kind: {log.RequestKind}");
        Gui.Paragraph(Column, $"Url: {Hide(log.Url)}");
        Gui.Line(Column, $"Cancelled: {log.Cancelled} / Timeout: {log.Timeout}");
        Gui.Line(Column, $"ErrorCode: {log.ErrorCode}");
        DrawCopyableDetailField("RequestJson", Hide(log.RequestJson));
        DrawCopyableDetailField("ErrorBody", Hide(log.ErrorBody));
        DrawCopyableDetailField("Response", Hide(log.ResponseJson));
        if (log.RequestData is not { Count: > 0 } form)
            return;
        Gui.Line(Column, "<b>Request Form Data</b>");
        foreach (var (name, value) in form)
            Gui.Paragraph(Column, $"{name}: {Hide(value)}");
    }

    private void DrawCopyableDetailField(string name, string value)
    {
        Gui.Space(Column, Gui.Gap);
        var row = Gui.Row(Column, CopyHeight);
        Gui.Line(row, $"<b>{name}</b>", row.Size.X - CopyWidth - Gui.Gap);
        // The button captures the whole masked value; only the label is cut. Of 5000 letters, 4000
        // and an ellipsis are shown, and 5000 are copied.
        var copy = Gui.Button(row, "Copy", CopyWidth, () => Clipboard.Text = value);
        copy.Node.Name = $"copy {name}";
        copy.Interactable(value != "");

        var area = Make.Box(Column, name, new Vector2(Column.Size.X, LowestArea));
        area.Plate(Gui.Sunken);
        var lines = Gui.Column(area, "lines", area.Size.X - Gui.BarRoom - Gui.Padding, Gui.Padding);
        var text =
            value == "" ? "-"
            : value.Length > MostLettersShown ? value[..MostLettersShown] + "…"
            : value;
        // One line of 18 makes a height of 34, which is raised to 96; a text 400 high makes 416,
        // which is cut to 240 and scrolls.
        var height = Gui.Paragraph(lines, text).Node.Size.Y + 2 * Gui.Padding;
        area.Size = area.Size with { Y = Math.Clamp(height, LowestArea, HighestArea) };
        // One that has nothing to scroll leaves the wheel to the pane.
        if (height > HighestArea)
            area.Add(new ScrollView { Content = lines, IsElastic = false });
    }
}
