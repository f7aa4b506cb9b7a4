/*
 * Draws a wedge with its plate and number, and fires the plate at a star. OnCreated builds all of
 * it under the wedge's own object, which the wheel carries round, so a plate moving along Y
 * follows the wedge's ray wherever the wheel rests. A launch uses the plate up: nothing here shows
 * it again.
 */
namespace Games.MathWheel;

/// <summary>One wedge with the plate that it fires. Its object is turned so that its middle ray points up.</summary>
public sealed class MathWheelWedgeController : Component
{
    private const float StepSeconds = 0.3f,
        RunUp = 20;

    private Image outer = null!,
        plate = null!;
    private Node tail = null!;
    private Label number = null!;

    public required int wedgeValue { get; init; }

    /// <summary>The wedges of its wheel.</summary>
    public required int wedgeNum { get; init; }
    public required float distofRocket { get; init; }
    public required float PlateSize { get; init; }
    public required Colour mColor { get; init; }

    public int GetWedgeValue() => wedgeValue;

    public float GetFillAmount() => outer.Fill;

    /// <summary>
    /// The edge that lies against the clock, from 0 to below 360, without the wheel's own turn. Of
    /// 8 wedges the one at 0 starts at 22.5 and ends at 337.5, so the end can be the larger number.
    /// </summary>
    public float GetWedgeZRotationStart() => (Node.Angle + 180f / wedgeNum + 360) % 360;

    public float GetWedgeZRotationEnd() => (GetWedgeZRotationStart() - 360f / wedgeNum + 360) % 360;

    /// <param name="reach">How far from the centre the plate meets its star.</param>
    public async Task RocketLaunch(float reach)
    {
        if (wedgeValue == 0)
            return;
        var rocket = plate.Node.Parent!;
        rocket.Add(new DrawOrder { Order = 1 });
        // Draws back 20 towards the centre before it flies. The moves aren't awaited; waits of the
        // same length keep the steps in turn.
        rocket.MoveYTo(distofRocket - RunUp, StepSeconds);
        await Wait.Seconds(StepSeconds);
        tail.SetActive(true);
        rocket.MoveYTo(reach, StepSeconds);
        await Wait.Seconds(StepSeconds);
        tail.SetActive(false);
        number.Node.SetActive(false);
        plate.Picture = GameArt.Get(this, "burst");
        plate.Node.ScaleTo(1.8f, 0.15f);
        await Wait.Seconds(0.15);
        rocket.SetActive(false);
    }

    protected override void OnCreated()
    {
        const float Seam = 0.005f;
        var share = 1f / wedgeNum;
        outer = Slice(share, Make.Ink);
        // Lies on the ink slice and is 0.005 of a circle narrower, 0.9 degrees on either side,
        // which leaves a dark seam.
        Slice(share - Seam, mColor);
        var rocket = Make.Box(Node, "rocket", Vector2.Zero, new Vector2(0, distofRocket));
        tail = Make.Picture(
            rocket,
            GameArt.Get(this, "tail"),
            "tail",
            new Vector2(PlateSize),
            new Vector2(0, -PlateSize * 0.7f)
        ).Node;
        tail.SetActive(false);
        plate = Make.Picture(
            rocket,
            GameArt.Get(this, wedgeValue > 0 ? "plate_plus" : "plate_minus"),
            "plate",
            new Vector2(PlateSize)
        );
        plate.CatchesPointer = false;
        number = Make.Text(
                plate.Node,
                wedgeValue > 0 ? $"+{wedgeValue}" : $"{wedgeValue}",
                PlateSize * 0.56f,
                new Vector2(PlateSize),
                default,
                wedgeValue > 0 ? Colour.White : Make.Ink
            )
            .OneLine();
        // A wedge of 0 has nothing to fire, so its plate stays hidden.
        rocket.SetActive(wedgeValue != 0);
    }

    /// <summary>
    /// Cancels the turns of wedge and wheel: 45 and -135 give the number 90, in sum 0. It is done
    /// each frame because drags and snaps turn the wheel.
    /// </summary>
    protected override void OnLateFrame() => number.Node.Angle = -Node.Angle - Node.Parent!.Angle;

    private Image Slice(float share, Colour colour)
    {
        // The fill is centred on the top: a share of 1/8 starts at 337.5 and covers 45 degrees, up
        // to 22.5.
        var slice = Make.Picture(Node, GameArt.Get(this, "disc"), "slice", Node.Size);
        (slice.FillWay, slice.Fill, slice.FillStart) = (FillWay.Round, share, 360 - share * 180);
        slice.Colour = colour;
        slice.CatchesPointer = false;
        return slice;
    }
}
