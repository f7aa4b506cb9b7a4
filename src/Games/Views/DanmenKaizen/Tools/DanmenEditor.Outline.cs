/*
 * Lets the author replace the traced line by points typed in rows. Switching it on copies the
 * first line now shown into the level, and later edits go through OnRowsChanged into the level,
 * the game and the JSON text. None of these edits reloads the question.
 */
using Games.InGameEditor;

namespace Games.DanmenKaizen;

// An outline that is written by hand, a row for each point.
public sealed partial class DanmenEditor
{
    private const string RowsKey = "LineRenderValue";

    /// <summary>Sets the outline's controls from the level that has just been cut.</summary>
    public void ShowOutline() =>
        Fill(() =>
        {
            Panel.SetToggleValue("UseCustomLineAndDotValue", Level.use_custom_line_and_dot);
            // A number outside the enum shows as entry 0, while the level keeps its own number.
            var isKnown = Enum.IsDefined((PrecutAlgorithm)Level.precut_algo);
            Panel.SetDropDownValue("LineTracingAlgoValue", isKnown ? Level.precut_algo : 0);
            CreateSubEditorLineAndDotValues();
        });

    public void CreateSubEditorLineAndDotValues()
    {
        // Deleting first keeps a repeated call from adding a second set of rows.
        Delete(RowsKey);
        if (!Level.use_custom_line_and_dot)
            return;
        Panel.AddArrayPositionEditor(RowsKey, ContentType.DecimalNumber, OnRowsChanged);
        Panel.AddPositionsToExistingPositionEditor(RowsKey, Level.CustomPoints);
    }

    /// <summary>It begins as the line that is there.</summary>
    private void UseCustomOutline(bool isOn)
    {
        // Switched off, or without a line, this is empty and clears the stored positions.
        var points = isOn && game.lineRendererList is [var line, ..] ? line.Points : [];
        Level.use_custom_line_and_dot = isOn;
        Level.custom_line_and_dot_positions = LevelData.Numbers(points);
        if (isOn)
            Level.dot_visibility = [.. points.Select(_ => 1)];
        CreateSubEditorLineAndDotValues();
        SyncJsonAndGridLayout(false);
    }

    private void OnRowsChanged(Vector3[] points)
    {
        // One entry belongs to each point. Moving a point keeps the entries, but a fifth row after
        // [1, 0, 1, 1] resets them to five ones.
        if (points.Length != Level.dot_visibility.Length)
            Level.dot_visibility = [.. points.Select(_ => 1)];
        Level.custom_line_and_dot_positions = LevelData.Numbers(points);
        game.SetCustomOutline(points);
        SyncJsonAndGridLayout(false);
    }
}
