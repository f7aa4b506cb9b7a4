/*
 * Shows the partner's figure and speech bubble and runs through its lines in a loop. OnCreated
 * builds an empty, hidden bubble, and nothing is said until Setup picks the figure, voice and
 * lines. NextMessage then starts the animation and the typing of a line, and the typer calls
 * OnCharacterPrinted back for the voice.
 */
namespace Brelvox.UI.Menu;

/// <summary>The partner stands on the desk and chats. A tap completes its line, or asks for the next.</summary>
public sealed class MainMenuPartnerController : Component
{
    private const float SecondsPerCharacter = 0.01f,
        FigureSize = 340;
    private const int CharactersPerBlip = 3;
    private static readonly string[] Voices = ["rindle", "kestle", "wobin"];

    private Node figure = null!,
        frame = null!;
    private Typing lineTyper = null!;
    private ClipPlayer? animator;
    private SoundClip[] randomTextStreamAudioClips = [];
    private List<PartnerLine> messages = [];
    private Action? clickAction;
    private int nextMessage,
        characterPrintedCount;

    public static MainMenuPartnerController Create(Cockpit cockpit)
    {
        var width = Cockpit.SideWidth;
        return cockpit
            .Place("partner's side", new Vector2(width, 0), new Vector2(width / 2 - Cockpit.Reach, 0))
            .Add<MainMenuPartnerController>();
    }

    public void Setup(int partnerId, MainMenuPartnerSerifModel model, Action? clickAction = null)
    {
        // Voices has three entries, so id 2 speaks with Voices[1], "kestle". Another id gets no
        // figure and no voice, yet the model may still give it lines.
        var isKnown = partnerId is >= 1 and <= 3;
        figure.DestroyChildren();
        animator = isKnown ? PartnerActs.Create(figure, partnerId, FigureSize) : null;
        randomTextStreamAudioClips = isKnown ? SoundFiles.Talk(Voices[partnerId - 1]) : [];
        this.clickAction = clickAction;
        messages = model.GetSerifModels(partnerId);
        nextMessage = 0;
        frame.SetActive(messages.Count > 0);
        NextMessage();
    }

    public void NextMessage()
    {
        // Guards the modulo below, which would divide by zero for an empty list.
        if (messages.Count == 0)
            return;
        var line = messages[nextMessage];
        // Wraps round: with three lines the index runs 0, 1, 2, 0.
        nextMessage = (nextMessage + 1) % messages.Count;
        characterPrintedCount = 0;
        PlayAnimation(line.Animation);
        lineTyper.Type(line.Text, SecondsPerCharacter);
        frame.ScaleTo(1, 0.2f).From(0.9f).Ease(Ease.OutBack);
    }

    public void PlayAnimation(string stateName) => animator?.Play(stateName);

    protected override void OnCreated()
    {
        figure = Make.Box(Node, "partner", new Vector2(FigureSize), new Vector2(0, -104));
        figure.Add<HitArea>();
        figure.Press(OnTapped).AnimatedScale = 1.05f;

        var size = new Vector2(Node.Size.X, 250);
        frame = Make.Picture(Node, MainMenuTemplate.Art("bubble"), "speech", size, new Vector2(0, 222)).Node;
        // The bubble is 250 high, so the tail's centre lies at -138, 13 below the lower edge.
        Make.Picture(frame, MainMenuTemplate.Art("bubble_tail"), "tail", new Vector2(70), new Vector2(80, -size.Y / 2 - 13));
        var label = Make.Text(frame, "", 38, size - new Vector2(56, 50), new Vector2(0, 5), Make.Ink);
        // The child's name is part of it.
        label.Style = label.Style with
        {
            HasTags = false,
            LineSpacing = 1.08f,
        };
        lineTyper = label.Node.Add<Typing>();
        lineTyper.OnCharacter = OnCharacterPrinted;
        frame.SetActive(false);
    }

    private void OnTapped()
    {
        if (lineTyper.IsTyping)
        {
            // Leaves the line index alone and does not call clickAction, so a tap on a half-typed
            // line loses nothing.
            lineTyper.Skip();
            return;
        }
        NextMessage();
        clickAction?.Invoke();
    }

    /// <summary>The same character always sounds the same.</summary>
    private void OnCharacterPrinted(string character)
    {
        // NextMessage resets the count, so a line sounds at its characters 3, 6, 9 and so on.
        if (++characterPrintedCount % CharactersPerBlip != 0 || randomTextStreamAudioClips.Length == 0)
            return;
        // Picks the clip by character code: with four clips "A", code 65, plays clip 1. The
        // character must not be empty.
        AudioManager.Instance?.PlaySE(randomTextStreamAudioClips[character[0] % randomTextStreamAudioClips.Length]);
    }
}
