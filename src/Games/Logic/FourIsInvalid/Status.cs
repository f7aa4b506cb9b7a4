namespace Games.FourIsInvalid;

/// <summary>What a cell holds. Maru is the O and Batsu the X; the dropped ones are the child's.</summary>
public enum Status
{
    Hole,
    Maru,
    Batsu,
    DroppedMaru,
    DroppedBatsu,

    /// <summary>A code that means nothing: it takes no mark, and never counts as filled.</summary>
    Blank,
}

public static class Statuses
{
    public static readonly IReadOnlyList<Status> Dropped = [Status.DroppedMaru, Status.DroppedBatsu];

    public static bool IsDroppedPanel(this Status status) => status is Status.DroppedMaru or Status.DroppedBatsu;

    public static bool TakesMark(this Status status) => status == Status.Hole || status.IsDroppedPanel();

    /// <returns>Maru or Batsu, whoever put it there; null for a cell without a mark.</returns>
    public static Status? Shape(this Status status) =>
        status switch
        {
            Status.Maru or Status.DroppedMaru => Status.Maru,
            Status.Batsu or Status.DroppedBatsu => Status.Batsu,
            _ => null,
        };
}
