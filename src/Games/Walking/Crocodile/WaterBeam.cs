/*
 * Shoots a jet from a crocodile's mouth to a cell and removes itself afterwards. Create works out
 * where the mouth is and how far the jet must reach, then AddPictures builds it with no visible
 * length. Squirt has to be called once to play it. Meanwhile OnFixedStep keeps the streaks running
 * and AnimateSplashes flips the splash.
 */
namespace Games.Crocodile;

/// <summary>A crocodile's jet of water, in front of all figures. It is gone when it has been squirted.</summary>
public sealed class WaterBeam : Component
{
    private const float HalfLength = 85,
        Width = 80,
        Height = 42,
        SplashSeconds = 0.1f;

    /// <summary>The share of a cell between the crocodile's middle and its mouth.</summary>
    private const float Snout = 0.375f;

    private const int Splashes = 2;

    /// <summary>How far each streak in the jet runs in one fixed step.</summary>
    private static readonly float[] Speeds = [8, 6, 4, 2];

    private Node beam = null!;
    private Node[] beamTransforms = [];
    private Image splash = null!;
    private float length;

    public static WaterBeam Create(SlantedBoard swamp, int crocodile, int target)
    {
        var way = swamp.At(target) - swamp.At(crocodile);
        // Counted on the flat field, where a cell has the same length both ways. For a target 2
        // cells off, the mouth lies 0.375 / 2 = 0.1875 of the way along, and the jet covers the
        // other 0.8125. The target must not be the crocodile's own cell, since this number is a
        // divisor.
        var cells = Vector2.Distance(swamp.Field.At(target), swamp.Field.At(crocodile)) / swamp.Field.Cell;
        var mouth = swamp.At(crocodile) + way * Snout / cells + new Vector2(0, Height);
        var jet = Make.Box(swamp.Node, "beam", Vector2.Zero, mouth).Add<WaterBeam>();
        jet.Node.Angle = way.Degrees();
        jet.length = way.Length() * (1 - Snout / cells);
        jet.AddPictures();
        return jet;
    }

    public async Task Squirt()
    {
        // Not awaited, because the flipping has no end of its own.
        Run(AnimateSplashes);
        await Tween
            .Sequence(this)
            .Append(beam.ScaleXTo(length / (2 * HalfLength), 0.15f).Ease(Ease.InCubic))
            .Append(splash.Node.ScaleTo(1, 0.15f).Ease(Ease.OutBack))
            .Append(beam.ScaleYTo(0, 0.1f).Ease(Ease.InExpo))
            .Join(beam.ScaleXTo(0, 0.1f).Ease(Ease.InExpo).Delay(0.05f))
            .Join(splash.FadeTo(0, 0.15f));
        Node.Destroy();
    }

    protected override void OnFixedStep()
    {
        for (var i = 0; i < beamTransforms.Length; i++)
            beamTransforms[i].X = beamTransforms[i].X >= 2 * HalfLength ? 0 : beamTransforms[i].X + Speeds[i];
    }

    private void AddPictures()
    {
        beam = Make.Box(Node, "jet", Vector2.Zero);
        beam.Scale = new Vector3(0, 1, 1);
        // Placed half its length along, so that its near end stays at the mouth while the jet is
        // stretched.
        Make.Picture(beam, GameArt.Get(this, "beam"), "water", new Vector2(2 * HalfLength, Width), new Vector2(HalfLength, 0));
        beamTransforms =
        [
            .. Speeds.Select(
                (speed, i) =>
                    Make.Picture(
                        beam,
                        GameArt.Get(this, "streak"),
                        "streak",
                        new Vector2(24, 7),
                        new Vector2(speed * 12, i * 9 - 14)
                    ).Node
            ),
        ];
        // Hangs beside the jet and not in it, or the stretching would distort it. It stands at the
        // full length, which must be set by now.
        splash = Make.Picture(Node, null, "splash", new Vector2(210), new Vector2(length, 0));
        splash.Node.Zoom = 0;
    }

    private async Task AnimateSplashes()
    {
        for (var frame = 0; ; frame++)
        {
            splash.Picture = GameArt.Get(this, $"splash_{frame % Splashes}");
            await Wait.Seconds(SplashSeconds);
        }
    }
}
