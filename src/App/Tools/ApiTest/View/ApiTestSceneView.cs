/*
 * Builds the node tree once in the constructor, in units of a window 720 high, and refreshes it
 * through Draw. Toolbar and inputs stand in a column that grows with its content; the two panes
 * stand on the bottom edge and get what height is left. The four parts share the controller and
 * are drawn one after another from here.
 */
namespace Brelvox.ApiTest;

/// <summary>The whole screen: toolbar, inputs, and below them the cases beside the details of one. It shows what the controller holds.</summary>
public sealed class ApiTestSceneView
{
    private const float Inset = 16,
        SectionGap = 12,
        LeastCasesWidth = 420,
        CasesShare = 0.42f,
        BesidePanes = 72;

    private static readonly Colour Background = new(0.16f, 0.17f, 0.20f);

    private readonly Node sections,
        panes;
    private readonly float height;
    private readonly Toolbar toolbar;
    private readonly InputPanel inputs;
    private readonly CaseList cases;
    private readonly CaseDetails details;

    public ApiTestSceneView(ApiTestSceneController scene)
    {
        Make.Cover(scene.Node, "background").Add(new Fill { Colour = Background });
        var canvas = World.Current.CanvasSize;
        // A canvas of 1920 by 1080 gives a scale of 1.5 and a screen of 1280 by 720, so the area
        // is 1248 by 688 after the insets.
        var scale = canvas.Y / Gui.ScreenHeight;
        var screen = canvas / scale;
        var area = Make.Box(scene.Node, "area", screen - new Vector2(2 * Inset));
        area.Scale = new Vector3(scale);
        height = area.Size.Y;
        sections = Gui.Column(area, "sections", area.Size.X, gap: SectionGap);
        toolbar = new Toolbar(Gui.Box(sections, "toolbar"), scene);
        inputs = new InputPanel(Gui.Box(sections, "inputs"), scene);

        panes = new Node("panes", area)
        {
            Anchor = Vector2.Zero,
            Pivot = Vector2.Zero,
            Size = area.Size,
        };
        // At a screen width of 1280 the cases get 537.6 and the details 670.4; below 1000 the
        // least width of 420 takes over.
        var casesWidth = MathF.Max(LeastCasesWidth, CasesShare * screen.X);
        cases = new CaseList(Pane("Cases", 0, casesWidth), scene);
        details = new CaseDetails(Pane("Details", casesWidth + SectionGap, screen.X - casesWidth - BesidePanes), scene);
    }

    /// <summary>Each part touches only what has changed since the last frame.</summary>
    public void Draw()
    {
        toolbar.Draw();
        inputs.Draw();
        cases.Draw();
        details.Draw();
        // Comes last because inputs.Draw may add or remove rows and so change the height of the
        // sections.
        panes.Size = panes.Size with { Y = height - sections.Size.Y - SectionGap };
    }

    /// <returns>The room below its title.</returns>
    private Node Pane(string title, float x, float width)
    {
        var pane = new Node(title, panes)
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = new Vector2(0, 1),
            Pivot = new Vector2(0, 1),
            SizeDelta = new Vector2(width, 0),
            Anchored = new Vector2(x, 0),
        };
        pane.Plate(Gui.BoxColour);
        Gui.Line(Gui.Column(pane, "title", width, Gui.Padding), $"<b>{title}</b>");
        const float TitleRoom = Gui.LineHeight + Gui.Gap;
        var room = Make.Cover(pane, "room");
        // The room loses 38 in height and moves down by 11, which leaves 30 above it for the title
        // and 8 below.
        room.SizeDelta = -new Vector2(2 * Gui.Padding, 2 * Gui.Padding + TitleRoom);
        room.Anchored = new Vector2(0, -TitleRoom / 2);
        return room;
    }
}
