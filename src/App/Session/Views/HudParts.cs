using Brelvox.UI.InGame;

namespace Core;

/// <summary>What all heads-up views show: the bar with time, score and buttons, the marks of an answer, the banner at the end.</summary>
public sealed class HudParts
{
    private const float BarHeight = 118;

    public HudParts(Node view)
    {
        Backdrop = Make.Cover(view, "sky").Add<Image>(image => image.Picture = Make.Art("scenery/sky"));
        Make.Cover(Backdrop.Node, "stars").Add<Image>(image => (image.Picture, image.Tiled) = (Make.Art("scenery/stars_near"), true));
        Colour = Make.Cover(view, "colour").Add<Fill>();
        Colour.Node.SetActive(false);
        GamePlace = Make.Cover(view, "game");
        GamePlace.Add<Layer>();
        var front = Make.Cover(view, "front");
        front.Add<Layer>();
        Front = front;

        Header = new Node("header", front) { AnchorMin = new Vector2(0, 1), AnchorMax = Vector2.One, Pivot = new Vector2(0.5f, 1), SizeDelta = new Vector2(-60, BarHeight), Anchored = new Vector2(0, -24) };
        Header.Add<Image>(image => (image.Picture, image.CatchesPointer) = (Make.Art("panels/header_bar"), false));
        var left = Make.Box(Header, "numbers", new Vector2(660, BarHeight));
        var right = Make.Box(Header, "buttons", new Vector2(900, BarHeight));
        Row = Header.Add<RowLayout>(row => (row.Spacing, row.Align, row.Padding) = (new Vector2(20, 0), new Vector2(0.5f, 0.5f), default));

        Make.Picture(left, "icons/clock", new Vector2(86), new Vector2(-275, 2)).CatchesPointer = false;
        Timer = Number(left, 64, new Vector2(170, 90), new Vector2(-135, 2), Brelvox.Engine.Drawing.Colour.White);
        Label(left, "プレイ/スコア", new Vector2(60, 33));
        Score = Number(left, 54, new Vector2(180, 70), new Vector2(60, -16), Brelvox.Engine.Drawing.Colour.Hex("#ffd24a"));
        AddScore = Number(left, 54, new Vector2(220, 70), new Vector2(60, -100), Brelvox.Engine.Drawing.Colour.White);
        AddScore.Style = AddScore.Style with { OutlineWidth = 5, OutlineColour = Make.Ink };
        AddScore.Node.SetActive(false);
        BestBox = Make.Box(left, "best", new Vector2(180, BarHeight), new Vector2(240, 0));
        Label(BestBox, "プレイ/ベスト", new Vector2(0, 33));
        Best = Number(BestBox, 54, new Vector2(180, 70), new Vector2(0, -16), Brelvox.Engine.Drawing.Colour.White);

        Hint = new HudButton(right, "orange", "プレイ/ヒント", "hint", -322);
        Restart = new HudButton(right, "blue", "プレイ/やりなおす", "restart", -82);
        Skip = new HudButton(right, "blue", "プレイ/スキップ", "skip", 158);
        Pause = Make.RoundButton(right, "white", "pause", 96, new Vector2(355, 2), null, SEType.None);
        Pause.Node.Find("pause")!.Get<Image>()!.Colour = Make.Ink;
        Pause.Node.Find("pause")!.Get<Image>()!.Flat = 1;

        Correct = Mark(front, "mark_correct");
        Incorrect = Mark(front, "mark_incorrect");
        var marks = front.Add<CorrectImageChanger>();
        (marks.correctImage, marks.incorrectImage) = (Correct.Get<Image>(), Incorrect.Get<Image>());

        TimesUp = Make.Box(front, "times up", new Vector2(980, 420));
        Make.Picture(TimesUp, "panels/panel_popup", new Vector2(980, 330), new Vector2(0, -20));
        var clock = Make.Picture(TimesUp, "partners/mark_timeup_1", new Vector2(300), new Vector2(-300, 10));
        TimesUp.Add<TimeUpImageChanger>().timeupImage = clock;
        Make.Text(TimesUp, LocalText.Get("プレイ/おしまい"), 92, new Vector2(560, 160), new Vector2(150, -20), Make.Ink);
        TimesUp.SetActive(false);
    }

    public Image Backdrop { get; }
    public Fill Colour { get; }

    /// <summary>The game stands between the backdrop and the bar.</summary>
    public Node GamePlace { get; }
    public Node Front { get; }
    public Node Header { get; }
    public RowLayout Row { get; }
    public Label Timer { get; }
    public Label Score { get; }
    public Label AddScore { get; }
    public Node BestBox { get; }
    public Label Best { get; }
    public HudButton Hint { get; }
    public HudButton Restart { get; }
    public HudButton Skip { get; }
    public ButtonEventListener Pause { get; }
    public Node Correct { get; }
    public Node Incorrect { get; }
    public Node TimesUp { get; }

    private static Label Number(Node parent, float size, Vector2 box, Vector2 at, Colour colour)
    {
        var label = Make.Text(parent, "", size, box, at);
        // The colour is the graphic's own, since it changes during the play.
        label.Colour = colour;
        return label;
    }

    private static void Label(Node parent, string key, Vector2 at) =>
        Make.Text(parent, LocalText.Get(key), 27, new Vector2(180, 40), at, Brelvox.Engine.Drawing.Colour.Hex("#b9c4f2"));

    private static Node Mark(Node parent, string name)
    {
        var mark = Make.Picture(parent, $"partners/{name}_1", new Vector2(520), new Vector2(0, -60));
        mark.CatchesPointer = false;
        mark.Node.SetActive(false);
        return mark.Node;
    }
}

/// <summary>A button of the bar that fills up while it waits to be unlocked.</summary>
public sealed class HudButton
{
    private readonly Node unusable;
    private readonly Image fill;

    public HudButton(Node parent, string colour, string key, string name, float x)
    {
        var size = new Vector2(226, 92);
        Button = Make.Button(parent, colour, LocalText.Get(key), size, new Vector2(x, 2), null, SEType.None);
        Button.Node.Name = name;
        fill = Make.Picture(Button.Node, "panels/button_" + colour, size);
        (fill.Colour, fill.Flat, fill.FillWay, fill.CatchesPointer) = (Make.Ink.WithAlpha(0.55f), 1, FillWay.Left, false);
        Fill = 0;
        unusable = Make.Picture(Button.Node, "icons/lock", new Vector2(52), new Vector2(88, 26)).Node;
        unusable.SetActive(false);
    }

    public ButtonEventListener Button { get; }

    public ViewButtonManager.ButtonStatus Status { get; private set; } = ViewButtonManager.ButtonStatus.Busy;

    /// <summary>1 when just locked, 0 when ready.</summary>
    public float Fill { get => fill.Fill; set => fill.Fill = value; }

    public void Set(ViewButtonManager.ButtonStatus status, bool force)
    {
        if (Status == ViewButtonManager.ButtonStatus.Disable && !force) return;
        Status = status;
        switch (status)
        {
            case ViewButtonManager.ButtonStatus.Free when Fill < 0.01f:
                Button.Interactable(true);
                unusable.SetActive(false);
                break;
            case ViewButtonManager.ButtonStatus.Busy:
                Button.Interactable(false);
                unusable.SetActive(false);
                break;
            case ViewButtonManager.ButtonStatus.Disable:
                Button.Interactable(false);
                Fill = 0;
                unusable.SetActive(true);
                break;
        }
    }
}
