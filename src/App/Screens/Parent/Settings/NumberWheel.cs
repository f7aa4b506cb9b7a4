namespace Brelvox.UI;

/// <summary>The numbers from 0 up on a wheel without end. A drag, the mouse wheel or a tap on a row turns it.</summary>
public sealed class NumberWheel(int count) : Component, IDragBegin, IDragWhole, IDragEnd, IWheel, IPointerClick
{
    public const float RowHeight = 80;

    /// <summary>Above the chosen row, and below it; the last is in view only while it turns.</summary>
    private const int RowsAround = 4;

    /// <summary>The share of the way to its rest that it makes in a frame.</summary>
    private const float Settling = 0.35f;

    /// <summary>A fling carries it as far as so many frames of the drag would.</summary>
    private const float FlingFrames = 4;

    private Label[] rows = [];

    // In rows; they count on beyond the ends.
    private float position,
        target,
        speed;
    private bool isDragging;

    public int Value
    {
        get => Wrapped(MathF.Round(target));
        set
        {
            position = target = value;
            Draw();
        }
    }

    public static NumberWheel Create(Node parent, string name, int count, Vector2 at)
    {
        var node = ParentParts.Well(parent, new Vector2(210, 7 * RowHeight), at);
        node.Name = name;
        node.Add<ClipBox>();
        ParentParts.Well(node, new Vector2(190, RowHeight), tint: "#ffd75e");
        var wheel = new NumberWheel(count)
        {
            rows =
            [
                .. Enumerable
                    .Range(0, 2 * RowsAround + 1)
                    .Select(_ => Make.Text(node, "", 52, new Vector2(190, RowHeight), colour: Make.Ink)),
            ],
        };
        return node.Add(wheel);
    }

    void IDragBegin.OnDragBegin(PointerEvent e) => isDragging = true;

    void IDragWhole.OnDragWhole(PointerEvent e)
    {
        speed = e.Delta.Y / RowHeight;
        target = position += speed;
        Draw();
    }

    void IDragEnd.OnDragEnd(PointerEvent e)
    {
        isDragging = false;
        target = MathF.Round(position + speed * FlingFrames);
    }

    void IWheel.OnWheel(float notches) => target += notches;

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (!e.IsDragging)
            target = MathF.Round(position - Node.ToLocal(e.At).Y / RowHeight);
    }

    protected override void OnFrame()
    {
        // A finger that has come to rest flings nothing.
        speed /= 2;
        var rest = MathF.Round(target);
        if (isDragging || position == rest)
            return;
        position = MathF.Abs(rest - position) < 0.01f ? rest : float.Lerp(position, rest, Settling);
        Draw();
    }

    private int Wrapped(float number) => ((int)number % count + count) % count;

    private void Draw()
    {
        foreach (var (index, row) in rows.Index())
        {
            var number = MathF.Round(position) + index - RowsAround;
            var away = number - position;
            row.Text = $"{Wrapped(number):00}";
            row.Node.Y = -away * RowHeight;
            row.Alpha = MathF.Max(0, 1 - MathF.Abs(away) / RowsAround);
        }
    }
}
