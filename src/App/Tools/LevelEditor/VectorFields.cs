/*
 * Lays three text fields named x, y and z in a row and converts between their texts and a vector.
 * Show writes and Value reads with the current culture, so both agree on the decimal mark.
 */
using System.Globalization;

namespace Games.InGameEditor;

/// <summary>Three fields side by side that hold a vector.</summary>
internal sealed class VectorFields(Node row, Action onEndEdit)
{
    private static readonly Vector2 Size = new(118, EditorParts.RowHeight);

    private readonly TextField inputFieldX = Field(row, "x", onEndEdit),
        inputFieldY = Field(row, "y", onEndEdit),
        inputFieldZ = Field(row, "z", onEndEdit);

    /// <summary>What is no number counts as 0.</summary>
    public Vector3 Value => new(Read(inputFieldX), Read(inputFieldY), Read(inputFieldZ));

    /// <param name="format">Null: the general one.</param>
    public void Show(Vector3 value, string? format = null)
    {
        inputFieldX.Text = value.X.ToString(format, CultureInfo.CurrentCulture);
        inputFieldY.Text = value.Y.ToString(format, CultureInfo.CurrentCulture);
        inputFieldZ.Text = value.Z.ToString(format, CultureInfo.CurrentCulture);
    }

    /// <summary>
    /// Besides empty or unreadable text, NaN and infinity give 0, so Value is finite: the texts
    /// "2", "" and "abc" give (2, 0, 0).
    /// </summary>
    private static float Read(TextField field) =>
        float.TryParse(field.Text, CultureInfo.CurrentCulture, out var number) && float.IsFinite(number) ? number : 0;

    private static TextField Field(Node row, string axis, Action onEndEdit)
    {
        const float Margin = 12;
        var field = EditorParts.Field(row, axis, ContentType.Standard, LineType.SingleLine, Size, _ => onEndEdit());
        field.Node.Name = axis;
        // Replaces the horizontal margin only; the vertical one stays as EditorParts made it.
        field.Margin = field.Margin with { X = Margin };
        return field;
    }
}
