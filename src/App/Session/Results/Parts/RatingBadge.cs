namespace Core;

/// <summary>The badge that a play has earned, with its word of praise and its fanfare.</summary>
public sealed class RatingBadge
{
    public const int Highest = 6;

    private const float Size = 300;
    private const int ConfettiFrom = 4;

    private readonly Node place;

    public RatingBadge(Node panel, Vector2 at)
    {
        place = Make.Box(panel, "rating place", new Vector2(Size), at);
        var socket = PlayLook.Pill(place, PlayLook.Mist, new Vector2(Size * 0.7f), new Vector2(0, Size * 0.05f));
        Make.Text(socket.Node, "?", 120, socket.Node.Size, new Vector2(0, 6), Colour.Hex("#a9bbe4"));
    }

    /// <summary>Swells, shakes its head and settles.</summary>
    public static Sequence Wobble(Node node)
    {
        var wobble = Tween.Sequence(node).Append(node.ScaleTo(1.5f, 0.3f).Ease(Ease.OutCubic));
        foreach (var angle in (float[])[10, -10, 10, -10, 0])
            wobble.Append(node.TurnTo(angle, 0.1f).Ease(Ease.Linear));
        return wobble.Append(node.ScaleTo(1, 0.3f).Ease(Ease.OutCubic));
    }

    /// <summary>Ends when the badge is at rest and its fanfare is dying away.</summary>
    /// <param name="level">0 to <see cref="Highest"/>; null takes the empty place away.</param>
    public async Task RatingAnim(int? level, bool withFanfare = true)
    {
        place.DestroyChildren();
        if (level is null)
            return;
        place.MoveLast();
        if (level >= ConfettiFrom)
            Effects.Popper(place);
        var wobble = Wobble(AddBadge(level.Value));
        if (withFanfare && FanfareOf(level.Value) is var (sound, overlap) && AudioManager.Instance is { } audio)
        {
            audio.PlaySE(sound);
            await Wait.Seconds(audio.GetLength(sound) - overlap);
        }
        await wobble;
    }

    /// <summary>Without movement or sound.</summary>
    /// <param name="level">As in <see cref="RatingAnim"/>.</param>
    public void Set(int? level)
    {
        place.DestroyChildren();
        if (level is not null)
            AddBadge(level.Value);
    }

    private Node AddBadge(int level)
    {
        var badge = Make.Ornament(place, $"badges/rating_{level}", Size).Node;
        var praise = PlayLook.Pill(badge, PlayLook.Pink, new Vector2(380, 66), new Vector2(0, -165)).Node;
        Make.Text(praise, LocalText.Get($"プレイ/ひょうか/{level}"), 42, new Vector2(345, 64), new Vector2(0, 2)).OneLine();
        return badge;
    }

    private static (string Sound, float Overlap)? FanfareOf(int level) =>
        level switch
        {
            1 => (AudioName.SE_WC_1_GOOD, 0.3f),
            2 => (AudioName.SE_WC_2_GREAT, 0.5f),
            3 => (AudioName.SE_WC_4_EXCELLENT, 1.2f),
            4 => (AudioName.SE_WC_5_BRILLIANT, 2),
            5 => (AudioName.SE_WC_6_UNBELIEVABLE, 2),
            _ => null,
        };
}
