namespace Games.InGameEditor;

/// <summary>
/// A panel of controls with which a designer edits the question on screen. It knows nothing of the games: a control is known by its key,
/// and a wrong key only writes a warning. Games ask <see cref="IsLiveEditing"/> before they add or read anything.
/// </summary>
public sealed partial class InGameLevelEditor : Component
{
    private const float Width = EditorParts.Width + Rim * 2,
        Rim = 28,
        TitleHeight = 76;

    /// <summary>What the play's bar covers.</summary>
    private const float Top = 150;

    /// <summary>Above all that a game draws out of turn.</summary>
    private const int Order = 1000;

    private bool isLiveEditing = true;
    private CanvasGroup editorCanvasGroup = null!,
        buttonsAndFieldsCanvasGroup = null!;
    private Node controls = null!;

    /// <summary>The program was started with --edit. A game with an editing mode of its own asks this; a preview is never edited.</summary>
    public static bool IsEditorRun
    {
        get => field && !GamePreview.IsRunning;
        set;
    }

    /// <param name="game">The root of a game. It shrinks to the left while the panel is open, so that nothing of it is covered.</param>
    public static InGameLevelEditor Create(Node game)
    {
        var node = Make.Cover(game, nameof(InGameLevelEditor));
        node.Add<DrawOrder>().Order = Order;
        var editor = node.Add<InGameLevelEditor>(editor => editor.Build());
        editor.Init();
        return editor;
    }

    public bool IsLiveEditing() => IsEditorRun && isLiveEditing;

    /// <summary>The panel follows at the next <see cref="Init"/>.</summary>
    public void SetLiveEditing(bool active) => isLiveEditing = active;

    public void Init()
    {
        Node.SetActive(IsLiveEditing());
        if (IsEditorRun)
            MakeRoom();
    }

    /// <summary>The game stays where it is: this may be called in the middle of its show.</summary>
    public void SetEditorCanvasVisible(bool isVisible) => Show(editorCanvasGroup, isVisible);

    public void OnMinimizedPressed()
    {
        Show(buttonsAndFieldsCanvasGroup, !buttonsAndFieldsCanvasGroup.Interactable);
        MakeRoom();
    }

    private static void Show(CanvasGroup group, bool isShown)
    {
        group.Alpha = isShown ? 1 : 0;
        group.Node.TakeInput(isShown);
    }

    private void Build()
    {
        editorCanvasGroup = Node.Group();
        // A game that locks its board must not lock its editor.
        editorCanvasGroup.IgnoresParents = true;

        var canvas = World.Current.CanvasSize;
        var size = new Vector2(Width, canvas.Y - Top);
        var middle = new Vector2(canvas.X - Width, -Top) / 2;
        var sheet = Make.Picture(Node, "panels/panel_white", size, middle).Node;
        buttonsAndFieldsCanvasGroup = sheet.Group();

        var titleY = (size.Y - TitleHeight - Rim) / 2;
        Make.Text(sheet, "Level editor", 34, new Vector2(EditorParts.Width, TitleHeight), new Vector2(0, titleY), Make.Ink)
            .AlignLeft();
        var corner = middle + new Vector2((Width - TitleHeight - Rim) / 2, titleY);
        Make.RoundButton(Node, "blue", "pencil", TitleHeight - 8, corner, OnMinimizedPressed).Node.Name = "minimize";

        // The scroll bar runs in the right rim.
        var room = new Vector2(EditorParts.Width + Rim * 0.8f, size.Y - TitleHeight - Rim * 2);
        var window = Make.Box(sheet, "window", room, new Vector2(Rim * 0.4f, (Rim / 2 - TitleHeight) / 2));
        controls = EditorParts.Column(window, "controls");
        controls.Anchor = controls.Pivot = new Vector2(0, 1);
        window.Add(new ScrollView { Content = controls });
    }

    /// <summary>The panel is a child of the game, to end with it, and so undoes the game's shrinking for itself.</summary>
    private void MakeRoom()
    {
        var taken = Node.ActiveSelf && buttonsAndFieldsCanvasGroup.Interactable ? Width : 0;
        var game = Node.Parent!;
        game.Zoom = 1 - taken / World.Current.CanvasSize.X;
        game.Anchored = new Vector2(-taken / 2, 0);
        Node.Zoom = 1 / game.Zoom;
        Node.Anchored = -game.Anchored / game.Zoom;
    }
}
