namespace Core;

/// <summary>The emblem of a contest's rank, and the place that waits for it.</summary>
public sealed class RankEmblem
{
    public const int Ranks = 5;

    private const float Size = 380,
        DropSeconds = 0.6f,
        StarSeconds = 0.4f;

    private readonly Node place;
    private readonly Image shadow;

    public RankEmblem(Node panel, Vector2 at)
    {
        place = Make.Box(panel, "rank place", new Vector2(Size), at);
        shadow = Make.Ornament(place, "badges/rank_1", Size * 0.95f);
        shadow.Flat = 1;
        shadow.Colour = PlayLook.Mist;
    }

    /// <summary>Beams begin to turn behind the place.</summary>
    public async Task ShowFlash()
    {
        var flash = Make.Rays(place, Size * 1.6f, secondsPerTurn: 4);
        flash.Colour = PlayLook.Gold;
        flash.Node.MoveFirst();
        await flash.FadeTo(1, 0.2f).From(0).Ease(Ease.Linear).RealTime();
    }

    /// <summary>The emblem bounces into its place and a star flashes over it; it shines from then on.</summary>
    /// <param name="rank">One that has no emblem gets the nearest.</param>
    public async Task DropIn(int rank)
    {
        place.MoveLast();
        var emblem = Make.Ornament(place, $"badges/rank_{Math.Clamp(rank, 1, Ranks)}", Size);
        emblem.FadeTo(1, DropSeconds).From(0).Ease(Ease.InCubic).RealTime();
        await emblem.Node.ScaleTo(1, DropSeconds).From(3).Ease(Ease.OutBounce).RealTime();
        shadow.Node.Destroy();
        Effects.Popper(place);
        var star = Make.Ornament(place, "effects/sparkle", Size * 1.2f);
        star.Node.ScaleTo(1, StarSeconds).From(0).Ease(Ease.OutCubic).RealTime();
        await star.FadeTo(1, StarSeconds).From(0).Ease(Ease.OutCubic).RealTime();
        await star.FadeTo(0, StarSeconds).Ease(Ease.Linear).RealTime();
        Shine.Around(place);
    }
}
