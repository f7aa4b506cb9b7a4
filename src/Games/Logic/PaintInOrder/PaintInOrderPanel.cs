/*
 * Draws one tile as a tinted square with a mark on top, and can lay a pulsing error sign over it.
 * Create makes the tile and gives it its first look through SettingColor, which the controller
 * calls again whenever the paint changes. The error sign is separate from the paint and stays
 * until it is switched off.
 */
namespace Games.PaintInOrder;

/// <summary>A tile of the floor or of the picture. Each paint has a mark of its own, for children who can't tell the colours apart.</summary>
public sealed class PaintInOrderPanel : Component
{
    /// <summary>
    /// Blank and the roller values have no entry, so SettingColor and ColourOf throw for them;
    /// callers have to leave out Blank cells first.
    /// </summary>
    private static readonly Dictionary<PanelTypes, (Colour Colour, string? Mark)> Looks = new()
    {
        [PanelTypes.BluePanel] = (Colour.Hex("#45a8ff"), "mark_drop"),
        [PanelTypes.RedPanel] = (Colour.Hex("#ff5548"), "mark_dot"),
        [PanelTypes.YellowPanel] = (Colour.Hex("#ffd22e"), "mark_star"),
        [PanelTypes.GreenPanel] = (Colour.Hex("#4fcf62"), "mark_leaf"),
        [PanelTypes.PinkPanel] = (Colour.Hex("#ffa0e0"), "mark_heart"),
        [PanelTypes.WhitePanel] = (Colour.White, null),
        [PanelTypes.NonePanel] = (Colour.Hex("#8f9bb8"), "mark_drain"),
    };

    private Image panelImage = null!,
        mark = null!;
    private Node? errorPanel;

    public bool ShowsError => errorPanel is not null;

    public static PaintInOrderPanel Create(Node parent, CellField field, int cell, PanelTypes panelType)
    {
        var image = MazePictures.Tile(parent, field, cell, Colour.White);
        var mark = Make.Picture(image.Node, null, "mark", image.Node.Size);
        var panel = image.Node.Add(new PaintInOrderPanel { panelImage = image, mark = mark });
        panel.SettingColor(panelType);
        return panel;
    }

    public static Colour ColourOf(PanelTypes panelType) => Looks[panelType].Colour;

    public void SettingColor(PanelTypes panelType)
    {
        var (colour, name) = Looks[panelType];
        panelImage.Colour = colour;
        mark.Picture = name is null ? null : GameArt.Get(this, name);
        mark.Node.SetActive(name is not null);
    }

    public void SwitchProhibitAnimation(bool isAnimating)
    {
        // The old sign goes first, so switching on twice leaves one sign, and switching off
        // without a sign does nothing.
        errorPanel?.Destroy();
        errorPanel = isAnimating ? Make.Picture(Node, GameArt.Get(this, "error"), "error", Node.Size).Node : null;
        errorPanel?.Pulse(0.85f, 0.35f);
    }
}
