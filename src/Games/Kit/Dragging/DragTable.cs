namespace Games.Kit.Dragging;

/// <summary>A square board and a tray side by side on a wide <see cref="GameScreen"/>, with room for buttons below the tray.</summary>
public sealed class DragTable
{
    private const float Height = 660;
    private const float UsualTrayWidth = 580;
    private const float Gap = 30;

    /// <summary>What the picture of a frame takes of the board on each side.</summary>
    private const float FrameRim = 26;

    private readonly Node table;
    private readonly Node frame;
    private readonly Node tray;

    /// <param name="framePicture">Lies below the board's cells.</param>
    /// <param name="buttonsHeight">What the tray leaves free for <see cref="Buttons"/>.</param>
    public DragTable(
        GameScreen screen,
        Picture framePicture,
        Picture trayPicture,
        float buttonsHeight = 0,
        float trayWidth = UsualTrayWidth
    )
    {
        const float TrayX = (Gap + Height) / 2;
        table = Make.Box(screen.Board, "table", new Vector2(Height + Gap + trayWidth, Height));
        table.Zoom = screen.FillScale(table.Size);
        screen.FitScenery(table);
        var traySize = new Vector2(trayWidth, Height - buttonsHeight);
        frame = Make.Picture(table, framePicture, "frame", new Vector2(Height), new Vector2(-(Gap + trayWidth) / 2, 0)).Node;
        tray = Make.Picture(table, trayPicture, "tray", traySize, new Vector2(TrayX, buttonsHeight / 2)).Node;
        Buttons = Make.Box(table, "buttons", new Vector2(trayWidth, buttonsHeight), new Vector2(TrayX, -traySize.Y / 2));
        Field = new Node("field", table);
    }

    public Node Buttons { get; }

    /// <summary>Holds what belongs to one question: a board game's own Field.</summary>
    public Node Field { get; }

    /// <returns>An object for these cells that fills the frame.</returns>
    public Node AddBoard(CellField cells)
    {
        var board = Make.Box(Field, "cells", cells.Size, frame.Anchored);
        board.Zoom = (Height - FrameRim * 2) / MathF.Max(cells.Size.X, cells.Size.Y);
        return board;
    }

    /// <returns>An object for <see cref="Tray.Slots"/> that covers the tray.</returns>
    public Node AddTray() => Make.Box(Field, "slots", tray.Size, tray.Anchored);

    /// <summary>Board and tray change sides.</summary>
    public void SetToLeftHandMode()
    {
        foreach (var part in table.Children.Concat(Field.Children))
            part.X = -part.X;
    }
}
