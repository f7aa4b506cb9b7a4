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
        Title = Heading(Panel, banner, "");
        Buttons = Make.Box(popup, "buttons", new Vector2(480, 140), new Vector2(0, -430));
        Make.Button(Buttons, "pink", LocalText.Get("もどる"), Buttons.Size, default, onBack);
        Buttons.SetActive(false);
    }

    public PopupBackground Dim { get; }
    public Node Panel { get; }
    public Label Title { get; }
    public Node Buttons { get; }

    /// <summary>The banner across a panel's upper edge.</summary>
    public static Label Heading(Node panel, string colour, string text) =>
        PlayLook.Banner(panel, colour, text, new Vector2(940, 160), new Vector2(0, panel.Size.Y / 2 - 5));

    /// <summary>The stage's badge, at the left end of a heading.</summary>
    public static Image StageBadge(Label heading, int number)
    {
        heading.Node.Size -= new Vector2(110, 0);
        return Make.Ornament(heading.Node.Parent!, $"badges/stage_{number}", 150, new Vector2(-395, 16));
    }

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
        if (number is >= 1 and <= 4)
            StageBadge(Title, number);
    }

    public Tween ButtonAnim() => Buttons.PopIn(0.2f);
}
