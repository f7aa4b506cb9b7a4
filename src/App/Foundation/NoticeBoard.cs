using Brelvox.UI.SeasonalDesign;

namespace Brelvox.Utils;

/// <summary>
/// Short messages that slide in from above, over any scene and one after the other. They stop below the bar with the child's name, stars and
/// hearts. A tap sends one away.
/// </summary>
public sealed class NoticeBoard : OldSingletonComponent<NoticeBoard>
{
    private const float SlideSeconds = 0.35f,
        StaySeconds = 8,
        BelowTheBar = 180;

    private static readonly Vector2 CardSize = new(840, 170);

    private readonly Queue<Notice> waiting = [];
    private Routine? showing;

    /// <param name="isMoot">True once the message is no longer so: it then goes by itself.</param>
    public void Show(string title, string body, Action? onTap = null, bool staysUntilTapped = false, Func<bool>? isMoot = null)
    {
        waiting.Enqueue(new Notice(title, body, onTap, staysUntilTapped ? double.PositiveInfinity : StaySeconds, isMoot));
        if (showing is not { IsOver: false })
            showing = Run(ShowAll);
    }

    /// <summary>Takes away the one that is shown and those that wait.</summary>
    public void Clear()
    {
        showing?.Stop();
        waiting.Clear();
        Node.DestroyChildren();
    }

    protected override void Init()
    {
        Node.AnchorMin = Vector2.Zero;
        Node.AnchorMax = Vector2.One;
    }

    private async Task ShowAll()
    {
        while (waiting.TryDequeue(out var notice))
        {
            if (notice.IsMoot?.Invoke() == true)
                continue;
            var isTapped = false;
            var card = NewCard(notice);
            card.Children[0].Press(() => isTapped = true).AnimatedScale = 1.02f;
            Node.MoveLast();
            var hidden = card.Y;
            await card.MoveYTo(hidden - CardSize.Y - BelowTheBar, SlideSeconds).Ease(Ease.OutBack).RealTime();
            var until = GameTime.Real + notice.Seconds;
            await Wait.Until(() => isTapped || GameTime.Real >= until || notice.IsMoot?.Invoke() == true);
            if (isTapped)
                notice.OnTap?.Invoke();
            await card.MoveYTo(hidden, SlideSeconds).Ease(Ease.InBack).RealTime();
            card.Destroy();
        }
    }

    /// <summary>It stands just above the screen.</summary>
    private Node NewCard(Notice notice)
    {
        // A press stops the tweens of what is pressed, so the card that slides is only the holder of the panel.
        var card = Make.Box(Node, "notice", CardSize, new Vector2(0, CardSize.Y / 2));
        card.Anchor = new Vector2(0.5f, 1);
        var panel = Make.Picture(card, "panels/panel_white", CardSize).Node;
        Make.Picture(panel, null, "partner", new Vector2(116), new Vector2(-335, 4)).ShowPartnerIcon(PartnerIds.Current);
        Make.Text(panel, notice.Title, 42, new Vector2(600, 56), new Vector2(30, 38), Make.Ink);
        Make.Text(panel, notice.Body, 32, new Vector2(600, 76), new Vector2(30, -28), Make.Ink, bold: false);
        Make.Picture(
            Make.Picture(panel, "panels/round_blue", new Vector2(70), new Vector2(372, 4)).Node,
            "icons/close",
            new Vector2(42)
        );
        return card;
    }

    private sealed record Notice(string Title, string Body, Action? OnTap, double Seconds, Func<bool>? IsMoot);
}
