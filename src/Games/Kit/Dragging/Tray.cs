namespace Games.Kit.Dragging;

/// <summary>Where things wait to be carried.</summary>
public static class Tray
{
    private const float Rim = 22;

    /// <summary>Lays out slots in rows, as large as they can be. A thing made under a slot is shown at the size that fits.</summary>
    /// <param name="thing">The room that one thing needs, in its own units.</param>
    /// <param name="mostZoom">Usually the board's: a thing should not shrink when it is lifted.</param>
    public static List<Node> Slots(Node tray, int count, Vector2 thing, float mostZoom)
    {
        var room = tray.Size - new Vector2(Rim * 2);
        int Rows(int columns) => (count + columns - 1) / columns;
        Vector2 Pitch(int columns) => room / new Vector2(columns, Rows(columns));
        float Zoom(int columns) => MathF.Min(Pitch(columns).X / thing.X, Pitch(columns).Y / thing.Y);
        var columns = Enumerable.Range(1, count).Reverse().MaxBy(Zoom);
        var zoom = MathF.Min(mostZoom, Zoom(columns));
        var slots = new List<Node>();
        foreach (var (row, inRow) in Enumerable.Range(0, count).Chunk(columns).Index())
        {
            var steps = new CellField(inRow.Length, Rows(columns), 1);
            for (var column = 0; column < inRow.Length; column++)
                slots.Add(Make.Box(tray, "slot", Pitch(columns) / zoom, steps.At(column, row) * Pitch(columns)));
        }
        slots.ForEach(slot => slot.Zoom = zoom);
        return slots;
    }
}
