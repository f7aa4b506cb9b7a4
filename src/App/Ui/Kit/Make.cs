namespace Brelvox.UI;

/// <summary>The parts that all screens and games are built from, with the look of the house.</summary>
public static partial class Make
{
    public static readonly Colour Ink = Colour.Hex("#24407a");
    public static readonly Colour Brown = Colour.Hex("#7a3b00");

    /// <summary>Height of the drawn pill buttons; higher ones scale their round ends.</summary>
    private const float ButtonHeight = 100;

    public static Node Box(Node parent, string name, Vector2 size, Vector2 at = default) =>
        new(name, parent) { Size = size, Anchored = at };

    /// <summary>As large as its parent, whatever that becomes.</summary>
    public static Node Cover(Node parent, string name) => new(name, parent) { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One };

    /// <param name="art">One of the shared pictures, as in "icons/star".</param>
    public static Image Picture(Node parent, string art, Vector2 size, Vector2 at = default) =>
        Picture(parent, Art(art), art[(art.LastIndexOf('/') + 1)..], size, at);

    public static Image Picture(Node parent, Picture? picture, string name, Vector2 size, Vector2 at = default) =>
        Box(parent, name, size, at).Add<Image>(image => image.Picture = picture);

    public static Label Text(
        Node parent,
        string text,
        float size,
        Vector2 box,
        Vector2 at = default,
        Colour? colour = null,
        bool bold = true
    ) =>
        Box(parent, "text", box, at)
            .Add<Label>(label =>
            {
                label.Text = text;
                label.Style = new TextStyle
                {
                    Size = size,
                    MinSize = size * 0.5f,
                    Bold = bold,
                    Colour = colour ?? Colour.White,
                };
            });

    /// <param name="colour">orange, blue, green, pink, purple, white or grey.</param>
    public static ButtonEventListener Button(
        Node parent,
        string colour,
        string text,
        Vector2 size,
        Vector2 at,
        Action? onClick,
        SEType sound = SEType.Select
    )
    {
        var node = Box(parent, "button", size, at);
        node.Add(new Image { Picture = Art("panels/button_" + colour), BorderScale = size.Y / ButtonHeight });
        Text(
            node,
            text,
            size.Y * 0.42f,
            size - new Vector2(size.Y * 0.7f, size.Y * 0.2f),
            new Vector2(0, size.Y * 0.04f),
            InkOn(colour)
        );
        return node.Press(onClick, sound);
    }

    /// <summary>A round button with a picture on it.</summary>
    public static ButtonEventListener RoundButton(
        Node parent,
        string colour,
        string icon,
        float size,
        Vector2 at,
        Action? onClick,
        SEType sound = SEType.Select
    )
    {
        var node = Box(parent, icon, new Vector2(size), at);
        node.Add<Image>(image => image.Picture = Art("panels/round_" + colour));
        Picture(node, "icons/" + icon, new Vector2(size * 0.62f), new Vector2(0, size * 0.03f)).CatchesPointer = false;
        return node.Press(onClick, sound);
    }

    /// <summary>Makes anything a button.</summary>
    public static ButtonEventListener Press(this Node node, Action? onClick, SEType sound = SEType.Select)
    {
        var button = node.Add<ButtonEventListener>(button => button.SE = sound);
        if (onClick is not null)
            button.OnPointerClickFinished += onClick;
        return button;
    }

    public static Picture Art(string name) => Pictures.Get("App/Ui/art", name);

    /// <summary>The colour of a text on a button of this colour.</summary>
    public static Colour InkOn(string colour) =>
        colour switch
        {
            "orange" => Brown,
            "blue" => Colour.Hex("#0e2f63"),
            "green" => Colour.Hex("#0f4d2c"),
            "grey" => Colour.Hex("#5b648a"),
            "white" => Ink,
            _ => Colour.White,
        };
}
