using Brelvox.UI.Start;

namespace Brelvox.UI;

/// <summary>What the parents' pages are made of. Texts are given by their keys and follow the language.</summary>
internal static class ParentParts
{
    /// <summary>Beside a list, for its bar.</summary>
    public const float BarRoom = 30;

    private const float VeilTime = 0.3f;

    /// <summary>From this width on there is room for the partners beside a page.</summary>
    private const float WideCanvas = 1800;

    private static readonly Colour Chosen = Colour.Hex("#4a484e"),
        NotChosen = Colour.Hex("#a0a0a0");

    public static Picture Art(string name) => Pictures.Get("App/Screens/Parent/art/" + name);

    /// <summary>The title's meadow under the stars. The same on all pages, so that only the page seems to change.</summary>
    public static void Backdrop(Node screen)
    {
        Scenery.Sky(screen);
        Scenery.Prop(screen, "planets/planet_small_pink", 110, new Vector2(Scenery.Across(1) - 110, 450)).Node.Hover(16, 3);
        Scenery.Ground(screen, Scenery.Art("ground"));
        if (World.Current.CanvasSize.X < WideCanvas)
            return;
        var x = (Scenery.Across(1) + ParentWindow.PanelSize.X / 2) / 2;
        Scenery.Prop(screen, "planets/satellite", 130, new Vector2(-x, 170)).Node.Hover(24, 4);
        Scenery.Partner(screen, 2, 240, new Vector2(-x, -340), EyesDirection.TopRight);
        Scenery.Partner(screen, 3, 240, new Vector2(x, -340));
        Scenery.Drone(screen, 1, 190, new Vector2(x, 130)).Hover(26, 2);
    }

    public static void Heading(Node screen, string key)
    {
        var bar = Make.Picture(screen, "panels/header_bar", new Vector2(860, 110), new Vector2(0, 458)).Node;
        Make.Text(bar, "", 54, new Vector2(770, 84)).Says(key);
    }

    public static Label Says(this Label label, string key)
    {
        label.Node.Add(new LocalLabel(key));
        return label;
    }

    public static Label Text(Node parent, string key, float size, Vector2 box, Vector2 at = default, bool bold = true) =>
        Make.Text(parent, "", size, box, at, Make.Ink, bold).Says(key);

    /// <summary>For what people typed or a server sent: tags are shown as they stand.</summary>
    public static Label Plain(this Label label)
    {
        label.Style = label.Style with { HasTags = false };
        return label;
    }

    /// <summary>Dark for what counts, grey for what doesn't.</summary>
    public static void ShowAsChosen(this Label label, bool isChosen) =>
        label.Style = label.Style with { Colour = isChosen ? Chosen : NotChosen };

    /// <summary>As high as its text needs.</summary>
    public static Label Paragraph(Node parent, string text, float width)
    {
        var label = Make.Text(parent, text, 32, new Vector2(width, 0), colour: Make.Ink, bold: false).AlignLeft().Plain();
        label.Style = label.Style with { MinSize = 0, LineSpacing = 1.05f };
        label.Node.Size = new Vector2(width, label.TextSize.Y);
        return label;
    }

    public static ButtonEventListener Button(Node parent, string colour, string key, Vector2 size, Vector2 at, Action? onClick)
    {
        var button = Make.Button(parent, colour, "", size, at, onClick);
        button.Node.GetBelow<Label>(alsoInactive: true)!.Says(key);
        return button;
    }

    /// <summary>One of a few choices side by side: green with a tick when it is the one.</summary>
    public static SwitchButtonController Choice(Node parent, string key, Vector2 size, Vector2 at)
    {
        var node = Make.Box(parent, key, size, at);
        var button = new SwitchButtonController { objectOff = Face("white"), objectOn = Face("green") };
        Make.Ornament(button.objectOn, "icons/check", size.Y * 0.55f, new Vector2(size.Y * 0.5f - size.X / 2, 4));
        Text(node, key, size.Y * 0.4f, new Vector2(size.X - size.Y * 1.15f, size.Y * 0.8f), new Vector2(size.Y * 0.22f, 4))
            .OneLine();
        node.Press(null, SEType.None).AnimatedScale = 1.05f;
        return node.Add(button);

        Node Face(string colour)
        {
            var face = Make.Picture(node, "panels/button_" + colour, size);
            face.BorderScale = size.Y / 100;
            return face.Node;
        }
    }

    /// <summary>An on-off switch that makes no sound of its own.</summary>
    public static SwitchButtonController Switch(Node parent, string name, Vector2 at, Action onClick)
    {
        var button = SwitchButtonController.Create(parent, on: false, at);
        button.Node.Name = name;
        button.Get<PressEffect>()!.SE = SEType.None;
        button.SetOnClickedOwn(onClick);
        return button;
    }

    /// <summary>A pale field on a panel, around what belongs together.</summary>
    public static Node Well(Node parent, Vector2 size, Vector2 at = default, string tint = "#dfe9fb")
    {
        var node = Make.Box(parent, "well", size, at);
        node.Add(new RoundBox { Colour = Colour.Hex(tint), Radius = 26 });
        return node;
    }

    /// <summary>A wide button with a picture and a text beside it.</summary>
    public static Node Banner(Node parent, string key, Picture icon, string tint, Vector2 size, Action onClick)
    {
        var panel = Make.Picture(parent, Make.Art("panels/tile_tint"), key, size);
        panel.Colour = Colour.Hex(tint);
        var side = MathF.Min(size.Y * 0.72f, 130);
        var picture = Make.Picture(panel.Node, icon, "icon", new Vector2(side), new Vector2(26 + side / 2, 5));
        picture.KeepsAspect = true;
        picture.Node.Anchor = new Vector2(0, 0.5f);
        var text = Text(panel.Node, key, 38, default, new Vector2((side + 22) / 2, 5)).AlignLeft().Node;
        text.AnchorMin = Vector2.Zero;
        text.AnchorMax = Vector2.One;
        text.SizeDelta = new Vector2(-side - 70, -30);
        panel.Node.Press(onClick).AnimatedScale = 1.04f;
        return panel.Node;
    }

    /// <summary>The mark of something new, on the upper right corner. It starts hidden.</summary>
    public static Node Badge(Node parent)
    {
        var badge = Make.Ornament(parent, "icons/new", 64, new Vector2(-18, -14)).Node;
        badge.Anchor = Vector2.One;
        badge.Pulse(1.12f, 0.6f);
        badge.SetActive(false);
        return badge;
    }

    /// <summary>Its content lays out what is put in, one below the other.</summary>
    public static ScrollView List(Node parent, Vector2 size, Vector2 at = default)
    {
        var view = Make.Box(parent, "list", size, at).Add<ScrollView>();
        view.Content.Add(new ColumnLayout { Spacing = new Vector2(0, 14), FitsHeight = true });
        return view;
    }

    public static Node Column(Node parent, string name, float width, float gap = 12) =>
        Make.Box(parent, name, new Vector2(width, 0))
            .Add(new ColumnLayout { Spacing = new Vector2(0, gap), FitsHeight = true })
            .Node;

    /// <summary>A notice that the back key closes before it does anything else.</summary>
    public static void ShowProblem(this WarningPopup popup, string key) => popup.ShowFormError(LocalText.Get(key));

    public static void Uncover(Action? then = null) => SceneLoader.Instance.LoadingGradient(false, VeilTime, then);

    public static void Leave(Action changeScene)
    {
        BackKey.Set(null);
        SceneLoader.Instance.LoadingGradient(true, VeilTime, changeScene);
    }

    public static void LeaveFor(string scene, bool addToBackQueue) =>
        Leave(() => SceneLoader.Instance.Replace(scene, addToBackQueue));
}
