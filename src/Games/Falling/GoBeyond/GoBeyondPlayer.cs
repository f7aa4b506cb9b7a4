/*
 * Shows the bus trembling while it waits, stuck when the road is flawed, and driving when it is
 * right. The node itself moves along the road, while the bus picture is a child that trembles
 * about its own height, so the two motions do not disturb each other.
 */
namespace Games.GoBeyond;

/// <summary>The bus with its rider. Its object stands on the road.</summary>
public sealed class GoBeyondPlayer : Component
{
    public const float DriveSeconds = 0.8f;
    public static readonly Vector2 Size = new(210, 142);

    private Image startImage = null!;
    private Image characterImage = null!;

    public void VibrateBus(bool turnOn)
    {
        startImage.Node.KillTweens();
        // A killed tween can leave the picture in mid-swing, so it is put back with its lower edge
        // on the road before it trembles again.
        startImage.Node.Y = Size.Y / 2;
        if (turnOn)
            startImage.Node.MoveYTo(Size.Y / 2 + 10, 0.1f).Ease(Ease.Linear).Loop(Loops.Yoyo);
    }

    public void ShowStuck(bool isStuck) => startImage.Picture = GameArt.Get(this, isStuck ? "bus_stuck" : "bus_waiting");

    /// <summary>Drives to the stop, where the rider waves, and on out of the picture.</summary>
    public async Task MoveBusToGoal(float goalX)
    {
        const int Waves = 6;
        const float WaveSeconds = 0.08f;
        VibrateBus(false);
        await Node.MoveXTo(goalX, DriveSeconds).Ease(Ease.InOutSine);
        startImage.Picture = GameArt.Get(this, "bus_happy");
        characterImage.Node.SetActive(true);
        // Not awaited, so the rider waves while the bus pulls away. The 12 frames take about 0.96
        // seconds, slightly longer than the drive.
        Node.MoveXTo(goalX + 1000, DriveSeconds).Ease(Ease.InQuart);
        for (var frame = 0; frame < Waves * 2; frame++)
        {
            characterImage.Picture = GameArt.Get(this, $"rider_{frame % 2}");
            await Wait.Seconds(WaveSeconds);
        }
    }

    protected override void OnCreated()
    {
        characterImage = Make.Picture(Node, GameArt.Get(this, "rider_0"), "rider", new Vector2(126, 108), new Vector2(-20, 172));
        characterImage.Node.SetActive(false);
        startImage = Make.Picture(Node, null, "bus", Size);
        ShowStuck(false);
        VibrateBus(true);
    }
}
