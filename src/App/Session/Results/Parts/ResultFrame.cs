namespace Core;

/// <summary>What every result stands in: the dimmed play, a panel under a banner, and the way back, which comes last.</summary>
public sealed class ResultFrame
{
    public const float Dimness = 0.8f;

    private static readonly Vector2 PanelSize = new(1060, 730);

    /// <param name="banner">Its colour.</param>
    public ResultFrame(Node popup, string banner, Action onBack)
    {
        Dim = DimLayer(popup);
        Panel = Make.Picture(popup, "panels/panel_popup", PanelSize, new Vector2(0, 35)).Node;
        Panel.Zoom = 0;
        Title = PlayLook.Banner(Panel, banner, "", new Vector2(940, 160), new Vector2(0, PanelSize.Y / 2 - 5));
        Buttons = Make.Box(popup, "buttons", new Vector2(480, 140), new Vector2(0, -430));
        Make.Button(Buttons, "pink", LocalText.Get("もどる"), Buttons.Size, default, onBack);
        Buttons.SetActive(false);
    }

    public PopupBackground Dim { get; }
    public Node Panel { get; }
    public Label Title { get; }
    public Node Buttons { get; }

    /// <summary>A dim layer whose flash is a stage light.</summary>
    public static PopupBackground DimLayer(Node parent)
    {
        var dim = PopupBackground.Create(parent);
        dim.flasher = Make.Rays(dim.Node, 2500, secondsPerTurn: 60, art: "play/stage_light").Node;
        dim.flasher.SetActive(false);
        return dim;
    }

    /// <param name="number">1 to 4; any other stage has no badge.</param>
    public void ShowStage(int number)
    {
        if (number is < 1 or > 4) return;
        Make.Ornament(Title.Node.Parent!, $"badges/stage_{number}", 150, new Vector2(-395, 16));
        Title.Node.Size -= new Vector2(110, 0);
    }

    public Tween ShowButtons() => Buttons.PopIn(0.2f);
}
