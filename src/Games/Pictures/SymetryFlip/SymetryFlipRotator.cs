/*
 * Holds the two turn buttons, their grey covers and the pulse that draws attention to them. A tap
 * only reports its direction; the controller turns the pole, ends the pulse and raises or lowers
 * the covers around a flip.
 */
namespace Games.SymetryFlip;

/// <summary>The two buttons that turn the pole.</summary>
public sealed class SymetryFlipRotator : Component
{
    /// <summary>
    /// A duration in seconds, handed to the map's rotation tween: a larger value turns the pole
    /// more slowly.
    /// </summary>
    public const float Speed = 0.4f;

    private const float PulseSeconds = 0.1f,
        PulseRest = 0.8f;
    private static readonly Vector2 ButtonSize = new(168, 140),
        PulseSize = new(195, 160);

    private readonly List<Node> covers = [];
    private Tween? pulse;

    public Node Clockwise { get; private set; } = null!;
    public Node Anticlockwise { get; private set; } = null!;

    /// <param name="onClick">Hears whether the clockwise one was tapped.</param>
    public static SymetryFlipRotator Create(Node parent, Vector2 at, Action<bool> onClick)
    {
        var node = Make.Box(parent, "rotator", Vector2.Zero, at);
        node.OutlivesQuestions = true;
        var rotator = node.Add<SymetryFlipRotator>();
        rotator.Anticlockwise = rotator.AddButton("anticlockwise", -1, () => onClick(false));
        rotator.Clockwise = rotator.AddButton("clockwise", 1, () => onClick(true));
        return rotator;
    }

    /// <summary>
    /// Shows the covers, which the controller does when a flip begins. After the last flip they
    /// stay until the board is shown anew, by an undo or the next question.
    /// </summary>
    public void EnableGrayButton() => covers.ForEach(cover => cover.SetActive(true));

    public void DisableGrayButton() => covers.ForEach(cover => cover.SetActive(false));

    /// <summary>Both buttons beat twice, again and again until the child has turned the pole.</summary>
    public void OnActivateRotationTutorialAnimaition()
    {
        var beats = Tween.Sequence(Node);
        for (var beat = 0; beat < 2; beat++)
        {
            // Append starts one button's change and Join runs the other's beside it, so both swell
            // and shrink together. A beat takes 0.3 seconds with its wait, and a whole round 1.4
            // with the rest.
            foreach (var size in (Vector2[])[PulseSize, ButtonSize])
                beats
                    .Append(Clockwise.SizeTo(size, PulseSeconds).Ease(Ease.Linear))
                    .Join(Anticlockwise.SizeTo(size, PulseSeconds).Ease(Ease.Linear));
            beats.Wait(PulseSeconds);
        }
        pulse = beats.Wait(PulseRest).Loop();
    }

    public void EndTutorial()
    {
        pulse?.Kill();
        // A killed pulse can stop in mid-beat, so the size is put back by hand. This runs at every
        // accepted turn, also when no pulse was started.
        Clockwise.Size = Anticlockwise.Size = ButtonSize;
    }

    private Node AddButton(string name, int way, Action onClick)
    {
        // The distance is taken from the swollen size: at 195 wide, centres at -101.5 and 101.5
        // still leave 8 units between the buttons.
        var button = Make.Picture(
            Node,
            Make.Art("panels/pad_blue"),
            name,
            ButtonSize,
            new Vector2(way * (PulseSize.X / 2 + 4), 0)
        ).Node;
        Make.Picture(button, GameArt.Get(this, "turn"), "arrow", new Vector2(108), new Vector2(0, 5)).Mirrored = way < 0;
        button.Add(new GameButtonEventListener { InvokeTime = 0, SE = SEType.None }).OnPointerClickFinished += onClick;
        var cover = Make.Cover(button, "cover");
        cover.Add(new Image { Picture = Make.Art("panels/pad_grey"), Alpha = 0.7f });
        cover.SetActive(false);
        covers.Add(cover);
        return button;
    }
}
