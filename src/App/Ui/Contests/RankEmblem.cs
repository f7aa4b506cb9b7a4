namespace Brelvox.UI.Rivozora;

/// <summary>The emblem of a contest's rank, and the place that waits for it. Ranks beyond the last emblem get that one.</summary>
public sealed class RankEmblem
{
    public const int Ranks = 5;

    private const float rankFadeOutDuration = 0.12f,
        rankSwitchDelay = 0.05f,
        rankStarRevealDuration = 0.4f,
        rankStarFadeOutDuration = 0.4f;

    /// <summary>What follows an emblem goes on when this much of its fanfare has been heard.</summary>
    private const float rankSeWaitRatio = 0.8f;

    private readonly Node place,
        effects;
    private readonly Image shadow,
        rankImage;

    public RankEmblem(Node panel, Vector2 at, float size)
    {
        place = Make.Box(panel, "rank place", new Vector2(size), at);
        shadow = Make.Ornament(place, "badges/rank_1", size * 0.95f);
        shadow.Flat = 1;
        shadow.Colour = PlayLook.Mist;
        shadow.Node.Name = "no rank";
        rankImage = Make.Ornament(place, "badges/rank_1", size);
        effects = Make.Box(place, "effects", place.Size);
        Show(0);
    }

    public static void PlayRatingSe(int rank) => AudioManager.Instance?.PlaySE(RivozoraRankAudioUtility.GetSeName(rank));

    public static async Task WaitForRankSeAsync(int rank)
    {
        var seconds = (AudioManager.Instance?.GetLength(RivozoraRankAudioUtility.GetSeName(rank)) ?? 0) * rankSeWaitRatio;
        if (seconds > 0)
            await Wait.Seconds(seconds);
    }

    /// <summary>At once, and shining.</summary>
    /// <param name="rank">Below 1 the place is empty.</param>
    public void Show(int rank)
    {
        Put(rank);
        shadow.Node.SetActive(rank < 1);
        if (rank >= 1)
            Shine.Around(effects);
    }

    /// <summary>Beams begin to turn behind the place, and behind the texts around it.</summary>
    public async Task ShowFlash()
    {
        var flash = Make.Rays(place.Parent!, place.Size.X * 1.6f, place.Anchored, secondsPerTurn: 4);
        flash.Colour = PlayLook.Gold;
        flash.Node.MoveFirst();
        await flash.Node.FadeIn(0.2f);
    }

    /// <summary>The emblem bounces into its place and a star flashes over it; it shines from then on.</summary>
    public async Task DropIn(int rank)
    {
        place.MoveLast();
        Put(Math.Max(1, rank));
        await rankImage.Node.Stamp();
        shadow.Node.SetActive(false);
        Effects.Popper(effects);
        var star = Make.Ornament(effects, "effects/sparkle", place.Size.X * 1.2f);
        star.Node.ScaleTo(1, rankStarRevealDuration).From(0).Ease(Ease.OutCubic).RealTime();
        await star.FadeTo(1, rankStarRevealDuration).From(0).Ease(Ease.OutCubic).RealTime();
        await star.FadeTo(0, rankStarFadeOutDuration).Ease(Ease.Linear).RealTime();
        Shine.Around(effects);
    }

    /// <summary>The old emblem makes way for the new one, which comes with its fanfare.</summary>
    public async Task PlayRankAnimationAsync(int previousRank, int currentRank)
    {
        if (previousRank == currentRank)
            return;
        Put(previousRank);
        if (previousRank >= 1)
            await rankImage.Node.FadeTo(0, rankFadeOutDuration).Ease(Ease.Linear).RealTime();
        await Wait.Seconds(rankSwitchDelay);
        if (currentRank < 1)
        {
            Show(currentRank);
            return;
        }
        PlayRatingSe(currentRank);
        await DropIn(currentRank);
        await WaitForRankSeAsync(currentRank);
    }

    private void Put(int rank)
    {
        effects.DestroyChildren();
        rankImage.Node.KillTweens();
        rankImage.Node.Name = $"rank_{Math.Clamp(rank, 1, Ranks)}";
        rankImage.Picture = Make.Art("badges/" + rankImage.Node.Name);
        rankImage.Node.Zoom = rankImage.Node.Group().Alpha = 1;
        rankImage.Node.SetActive(rank >= 1);
    }
}
