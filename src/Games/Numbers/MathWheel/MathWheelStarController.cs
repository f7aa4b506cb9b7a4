/*
 * Takes a meteor through its stages: it waits far out, StarFirstAnim brings it to its orbit,
 * StartShootingStar adds the wedges' values, and End lets it vanish or fall. End goes by
 * starValue, so it has to come after the shooting. The moves are made by body, a child of the
 * turned object, so a move along Y follows the ray.
 */
namespace Games.MathWheel;

/// <summary>One meteor. Its object lies at the centre and is turned so that its ray points up.</summary>
public sealed class MathWheelStarController : Component
{
    public const float Orbit = 358;

    private const float Size = 104,
        FarAway = 900,
        CountSeconds = 0.12f,
        spedTimeStar = 0.3f,
        spedTimeWheelGap = 0.6f;

    private Node body = null!;
    private Image rock = null!;
    private Label number = null!;
    private Routine? counting;

    public required int starValue { get; set; }

    public int GetStarValue() => starValue;

    public float GetZRotation() => Node.Angle;

    public void StarFirstAnim() => body.MoveYTo(Orbit, 1);

    /// <summary>Each wheel fires at it, the outermost first.</summary>
    /// <param name="path">For each wheel the wedge on its ray, if there is one.</param>
    public async Task StartShootingStar(IReadOnlyList<MathWheelWedgeController?> path)
    {
        await Wait.Seconds(spedTimeStar);
        foreach (var (wheel, wedge) in path.Index())
        {
            // The launch isn't awaited: the loop goes on after 0.4 seconds while a plate needs 0.6
            // to arrive, so the flights of neighbouring wheels overlap. The reach is 358 - 52 =
            // 306, the meteor's near edge. A missing wedge still takes its turn and adds 0.
            wedge?.Run(() => wedge.RocketLaunch(Orbit - Size / 2));
            await Wait.Seconds(spedTimeStar + 0.1f);
            UpdateStarText(wedge?.GetWedgeValue() ?? 0, isLast: wheel == path.Count - 1);
        }
        await Wait.Seconds(spedTimeStar);
    }

    /// <summary>It vanishes, or falls on the Earth.</summary>
    public async Task End(float earthRadius, Action hit)
    {
        if (starValue < 1)
        {
            starValue = 0;
            // A count that is still running would write over the 0.
            counting?.Stop();
            number.Text = "0";
        }
        else
        {
            await Wait.Seconds(spedTimeWheelGap);
            await body.MoveYTo(earthRadius, spedTimeStar).Ease(Ease.InQuad);
            hit();
        }
        await SetStarDisappearAnim();
    }

    protected override void OnCreated()
    {
        body = Make.Box(Node, "body", Vector2.Zero, new Vector2(0, FarAway));
        body.Group().CatchesPointer = false;
        Make.Picture(body, GameArt.Get(this, "tail"), "tail", new Vector2(Size * 1.3f), new Vector2(0, Size * 0.62f)).Node.Angle =
            180;
        rock = Make.Picture(body, GameArt.Get(this, "meteor"), "rock", new Vector2(Size));
        // Undoes the ray's turn to hold the number upright, so the object must have its angle by
        // the time this runs.
        rock.Node.Angle = -Node.Angle;
        number = Make.Text(rock.Node, $"{starValue}", 54, new Vector2(Size), new Vector2(0, -10), Colour.White)
            .OneLine()
            .Outlined();
    }

    private async Task SetStarDisappearAnim()
    {
        rock.Picture = GameArt.Get(this, "burst");
        rock.Node.ScaleTo(1.7f, 0.2f);
        await body.FadeTo(0, 0.2f);
        body.SetActive(false);
    }

    private void UpdateStarText(int added, bool isLast)
    {
        counting?.Stop();
        var from = starValue;
        // The value takes the whole sum at once and only the label counts, so a count cut short by
        // the next loses nothing.
        starValue += added;
        // Only the last count is held at 0: 3 with -5 added shows 3, 2, 1, 0 and stays there,
        // while starValue becomes -2. Before that a negative may show, since a later wheel can
        // raise it again.
        number.Text = $"{(isLast ? Math.Max(0, from) : from)}";
        counting = Run(async () =>
        {
            for (var step = 1; step <= Math.Abs(added); step++)
            {
                var shown = from + step * Math.Sign(added);
                number.Text = $"{(isLast ? Math.Max(0, shown) : shown)}";
                rock.Node.PunchScale(0.12f, CountSeconds, 1, 0);
                await Wait.Seconds(CountSeconds);
            }
        });
    }
}
