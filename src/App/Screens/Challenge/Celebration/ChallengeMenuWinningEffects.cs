/*
 * Keeps a celebration going with a fixed set of stars, ships and fireworks that are used again and
 * again. Show starts three routines that launch them staggered; after that no loop is needed,
 * since each object's callback leads back to the method that launched it. These methods check
 * isHidden before a launch, so Hide lets running flights finish and breaks the chains.
 */
namespace Brelvox.UI.Challenge;

/// <summary>Fireworks, twinkling stars and little ships. Each starts anew at another place when it is over, until they are hidden.</summary>
public sealed class ChallengeMenuWinningEffects : Component
{
    private const int AtOnce = 3;

    private ChallengeMenuFirework[] fireworks = [];
    private ChallengeMenuSpaceship[] spaceships = [];
    private ChallengeMenuStar[] stars = [];
    private Area fireworksBoundsStart,
        fireworksBounds,
        starsBounds;
    private bool isHidden = true;

    public static ChallengeMenuWinningEffects Create(Node parent) =>
        Make.Cover(parent, "celebration").Add<ChallengeMenuWinningEffects>();

    public void Show()
    {
        isHidden = false;
        // Launch routines left from an earlier Show would otherwise run beside the new ones.
        StopAllRoutines();
        Run(EnumStartFireworks);
        Run(EnumStartStars);
        Run(EnumStartSpaceship);
    }

    /// <summary>What is in the air flies to its end.</summary>
    public void Hide() => isHidden = true;

    protected override void OnCreated()
    {
        var width = World.Current.CanvasSize.X - 240;
        fireworksBoundsStart = Area.At(new Vector2(0, -150), new Vector2(600, 100));
        fireworksBounds = Area.At(new Vector2(0, -270), new Vector2(width, 420));
        starsBounds = Area.At(Vector2.Zero, new Vector2(width, 900));
        stars = [.. Enumerable.Range(0, 6).Select(_ => ChallengeMenuStar.Create(Node))];
        spaceships = [.. Enumerable.Range(0, 2).Select(_ => ChallengeMenuSpaceship.Create(Node))];
        // Six kinds share five colours, so the last firework has the colours of the first.
        fireworks = [.. Enumerable.Range(0, 6).Select(kind => ChallengeMenuFirework.Create(Node, kind))];
    }

    private static Vector2 Within(Area area) => area.Min + area.Size * new Vector2(Chance.Share(), Chance.Share());

    private async Task EnumStartFireworks()
    {
        foreach (var (place, firework) in fireworks.Index())
        {
            // The first rocket starts in the smaller area. The pause follows the launch, so places
            // 0 to 3 go up together, and 4 and 5 come up to 2 seconds after the one before.
            OnFireworksFinished(firework, isFirstTime: place == 0);
            if (place >= AtOnce)
                await Wait.Seconds(Props.Between(0, 2));
        }
    }

    private Task EnumStartStars() => OneAfterAnother(stars, 0.5f, OnStarFinished);

    private Task EnumStartSpaceship() => OneAfterAnother(spaceships, 2, OnSpaceshipFinished);

    private static async Task OneAfterAnother<T>(T[] things, float interval, Action<T> launch)
    {
        await Wait.Seconds(1);
        foreach (var thing in things)
        {
            launch(thing);
            await Wait.Seconds(interval);
        }
    }

    private void OnFireworksFinished(ChallengeMenuFirework firework, bool isFirstTime)
    {
        if (!isHidden)
            firework.Show(Within(isFirstTime ? fireworksBoundsStart : fireworksBounds), OnFireworksFinished, Props.Between(1, 2));
    }

    private void OnStarFinished(ChallengeMenuStar star)
    {
        if (!isHidden)
            star.Show(Within(starsBounds), OnStarFinished);
    }

    private void OnSpaceshipFinished(ChallengeMenuSpaceship spaceship)
    {
        // The angle runs from -60 to 59 degrees, so a ship gains height on any course: at least
        // half of its 500.
        if (!isHidden)
            spaceship.Show(Within(starsBounds), Chance.Below(120) - 60, OnSpaceshipFinished, distance: 500, speed: 2.5f);
    }
}
