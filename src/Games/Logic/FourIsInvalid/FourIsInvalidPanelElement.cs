using Games.Kit.Dragging;

namespace Games.FourIsInvalid;

/// <summary>A cell, or one of the tray's two piles. What is carried off it is only a picture, which comes back at once after a drop.</summary>
public sealed class FourIsInvalidPanelElement : Component
{
    private Image floor = null!;
    private Image mark = null!;

    /// <summary>Null in the tray.</summary>
    public int? PanelPosition { get; init; }

    public Status PanelStatus { get; private set; }

    /// <summary>Null where the question has put the mark.</summary>
    public Draggable? Drag { get; private set; }

    public bool ShowsMistake { get; private set; }

    public void SetPanelValues(Status status, Node board)
    {
        floor = Make.Picture(Node, GameArt.Get(this, "hole"), "floor", Node.Size);
        mark = Make.Picture(Node, GameArt.Get(this, "maru"), "mark", Node.Size);
        if (status.TakesMark())
            Drag = mark.Node.Add(new Draggable { Board = board });
        Show(status);
    }

    public void Show(Status status, bool isMistake = false)
    {
        (PanelStatus, ShowsMistake) = (status, isMistake);
        var shape = status.Shape()?.ToString().ToLowerInvariant();
        var ground =
            PanelPosition is null ? $"pile_{shape}"
            : isMistake ? "mistake"
            : status.TakesMark() ? "hole"
            : "paper";
        floor.Picture = GameArt.Get(this, ground);
        mark.Picture = shape is null ? null : GameArt.Get(this, isMistake ? $"{shape}_mistake" : shape);
        mark.Colour = shape is null ? new Colour(1, 1, 1, 0) : Colour.White;
    }

    public void ShowHover(bool isOver) => floor.Colour = isOver ? Colour.Hex("#ffe066") : Colour.White;

    public void ReturnAtOnce()
    {
        var seconds = Drag!.FlightSeconds;
        Drag.FlightSeconds = 0;
        Drag.GoHome();
        Drag.FlightSeconds = seconds;
    }

    public void Bounce() => Node.PunchScale(0.15f, 0.25f, 1, 0);
}
