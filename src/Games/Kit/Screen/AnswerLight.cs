namespace Games.Kit;

/// <summary>The green frame and the tick with which the right answer is shown after a miss. It goes with the question.</summary>
public sealed class AnswerLight : ControllerBound
{
    private const float Overhang = 22,
        LargestTick = 92;

    /// <param name="cards">All on offer. Those of the kit lose the golden frame and go dark, but for the right one and the child's own.</param>
    public static void Show(Node right, IEnumerable<Node> cards)
    {
        foreach (var card in cards)
        {
            var frame = card.Get<ChoiceButton>()?.selectedButton;
            var isOwn = frame is { ActiveSelf: true };
            frame?.SetActive(false);
            card.Get<AnswerButton>()?.disabledButton?.SetActive(card != right && !isOwn);
        }
        // Some games hide the buttons that were not pressed.
        right.SetActive(true);
        var light = Make.Box(right, "right answer", right.Size + new Vector2(Overhang));
        light.Add<AnswerLight>();
        light.Add(new Image { Picture = Make.Art("panels/frame_right"), CatchesPointer = false });
        var size = MathF.Min(LargestTick, MathF.Min(right.Size.X, right.Size.Y) * 0.4f);
        var tick = Make.Ornament(light, "panels/round_green", size, light.Size / 2 - new Vector2(size * 0.3f)).Node;
        Make.Ornament(tick, "icons/check", size * 0.66f);
        light.PunchScale(0.08f, 0.5f, 4);
    }

    public override void Reset() => Node.Destroy();

    public override void Disable() { }
}
