/*
 * Animates the treasure box in three stages that the caller runs in order: Hop loops until
 * ChargeUp kills it, ChargeUp darkens the scene and draws light into the shrinking box, and Burst
 * opens it. The awaited tweens on the box set the pace, while rings, motes, smoke and stars run
 * beside them. isJackpot selects the box and star designs throughout, and the kind of game adds
 * coloured light at the end.
 */
using Brelvox.UI.SeasonalDesign;
using static Brelvox.UI.SeasonalDesign.DesignTemplete;

namespace Brelvox.UI.Menu;

/// <summary>The box that an expedition brings home: it hops, sucks in light while all around grows dark, and bursts.</summary>
public sealed class TreasureBox : Component
{
    private const float BoxSize = 420,
        HopHeight = 10,
        FadeInTime = 0.4f;
    /// <summary>
    /// Shared by the box and its effects, so that the light gathers at and bursts from the same
    /// point.
    /// </summary>
    private static readonly Vector2 Place = new(0, 70);

    /// <summary>By the kind of the game inside: free, standard, premium.</summary>
    private static readonly Colour[] Lights = [Colour.Hex("#7dffc4"), Colour.Hex("#d9a8ff"), Colour.Hex("#ffd75e")];

    /// <summary>
    /// One entry for each ring. The last starts at 0.5 and takes 1.5 seconds, so it is gone at 2.0,
    /// just as the first shrinking of the box ends.
    /// </summary>
    private static readonly (float Delay, float Time, Ease Ease)[] Rings =
    [
        (0, 1, Ease.InQuad),
        (0.5f, 1, Ease.InQuad),
        (0.5f, 1.5f, Ease.InCubic),
    ];

    /// <summary>
    /// Works like Rings; the last layer is gone after 0.3 + 1.6 = 1.9 seconds, still within the
    /// box's first shrinking.
    /// </summary>
    private static readonly (float Delay, float Time, Ease Ease)[] Particles =
    [
        (0, 1, Ease.InQuad),
        (0.3f, 1.2f, Ease.InQuad),
        (0.3f, 1.4f, Ease.InQuad),
        (0.3f, 1.6f, Ease.InCubic),
    ];

    private Node blackLayer = null!,
        behind = null!,
        box = null!;
    private Image boxImage = null!;
    private Tween? seqTreasureBox;
    private bool isJackpot;

    /// <summary>
    /// isJackpot has to be set by the time OnCreated runs, which already picks the closed box by
    /// it.
    /// </summary>
    public static TreasureBox Create(Node parent, bool isJackpot) =>
        Make.Cover(parent, "treasure").Add<TreasureBox>(treasure => treasure.isJackpot = isJackpot);

    /// <summary>
    /// One round takes 0.9 seconds: two hops of 0.2 each and a rest of 0.5. The tween is kept so
    /// that ChargeUp can end the loop.
    /// </summary>
    public void Hop() =>
        seqTreasureBox = Tween
            .Sequence(box)
            .Append(box.AnchoredYTo(Place.Y + HopHeight, 0.1f).Ease(Ease.Linear))
            .Append(box.AnchoredYTo(Place.Y, 0.1f).Ease(Ease.Linear))
            .Append(box.AnchoredYTo(Place.Y + HopHeight, 0.1f).Ease(Ease.Linear))
            .Append(box.AnchoredYTo(Place.Y, 0.1f).Ease(Ease.Linear))
            .Wait(0.5f)
            .OnStart(Rattle)
            .OnStep(Rattle)
            .Loop();

    public async Task ChargeUp()
    {
        ShowState("opening", Target.NormalTreasureBoxFat, Target.JackpotTreasureBoxFat);
        AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_TAKARA_ENERGY);
        blackLayer.FadeTo(1, 1).Ease(Ease.Linear);
        // Later rings start larger, at 900, 1150 and 1400, and so close in from further out.
        foreach (var (i, ring) in Rings.Index())
            SuckIn(Effect(behind, Make.Art("scenery/warp_ring"), 900 + i * 250, alpha: 0), 1, ring);
        foreach (var (i, layer) in Particles.Index())
        {
            var motes = Effect(behind, ExpeditionScene.Art("motes"), 1100 + i * 200, alpha: 0);
            // Turns each layer by a further 50 degrees, so that the same picture does not visibly
            // repeat.
            motes.Angle = i * 50;
            SuckIn(motes, 0.2f, layer);
        }
        // The box goes on hopping during these two seconds; the loop is killed after them.
        await box.ScaleTo(0.5f, 2).Ease(Ease.Linear);
        seqTreasureBox?.Kill();
        await box.ScaleTo(0.4f, 0.2f).Ease(Ease.OutExpo);
    }

    /// <summary>Ends at the moment the lid flies open; the box and its lights go on by themselves.</summary>
    /// <param name="kindIndex">Of the game inside; null when it is no game.</param>
    public async Task Burst(int? kindIndex)
    {
        // After ChargeUp the box already stands at 0.4, so this is in effect a pause of 0.6
        // seconds before the lid opens.
        await Tween.Sequence(box).Append(box.ScaleTo(0.4f, 0.4f).Ease(Ease.OutCubic)).Wait(0.2f);
        ShowState("open", Target.NormalTreasureBoxOpen, Target.JackpotTreasureBoxOpen);
        // Not awaited, so Burst returns while the box still swells for 0.4 seconds and then
        // shrinks away for 1.5.
        Tween.Sequence(box).Append(box.ScaleTo(1.2f, 0.4f).Ease(Ease.OutExpo)).Append(box.ScaleTo(0, 1.5f).Ease(Ease.Linear));
        var smoke = Effect(Node, Make.Art("effects/puff"), 900, alpha: 1);
        smoke.ScaleTo(1, 0.2f).From(0).Ease(Ease.Linear);
        smoke.FadeTo(0, 0.5f).Ease(Ease.Linear);
        // The index must lie within Lights, from 0 to 2.
        if (kindIndex is { } kind)
            Shine(Lights[kind]);
        else
            ThrowStars(scale: 2, flightTime: 1, fadeAfter: 0.5f, fadeTime: 1);
    }

    protected override void OnCreated()
    {
        // The node covers the whole screen and would otherwise take the taps meant for what lies
        // beneath.
        Node.Group().CatchesPointer = false;
        blackLayer = Make.Cover(Node, "black layer");
        blackLayer.Add<Fill>().Colour = Colour.Hex("#0b0f33").WithAlpha(0.92f);
        blackLayer.Group().Alpha = 0;
        behind = Make.Cover(Node, "lights");
        boxImage = Make.Picture(Node, null, "box", new Vector2(BoxSize), Place);
        box = boxImage.Node;
        // Needs boxImage, so it comes after the picture is made.
        ShowState("closed", Target.NormalTreasureBoxClose, Target.JackpotTreasureBoxClose);
    }

    private static void Rattle() => AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_TAKARA_MOVIN_ONESHOT);

    private static Node Effect(Node parent, Picture picture, float size, float alpha, Colour? colour = null)
    {
        var image = Make.Picture(parent, picture, "effect", new Vector2(size), Place);
        image.Colour = colour ?? Colour.White;
        image.Node.Group().Alpha = alpha;
        return image.Node;
    }

    /// <summary>
    /// The effect fades in over 0.4 seconds while it already shrinks to nothing, both after the
    /// same delay. This makes it seem to be pulled into the box.
    /// </summary>
    private static void SuckIn(Node effect, float alpha, (float Delay, float Time, Ease Ease) way)
    {
        effect.FadeTo(alpha, FadeInTime).Ease(Ease.Linear).Delay(way.Delay);
        effect.ScaleTo(0, way.Time).Ease(way.Ease).Delay(way.Delay);
    }

    /// <summary>
    /// The state is the end of the picture's name: "open" gives icons/box_open, or
    /// icons/box_gold_open for a jackpot.
    /// </summary>
    private void ShowState(string state, Target normal, Target jackpot)
    {
        boxImage.Picture = Make.Art((isJackpot ? "icons/box_gold_" : "icons/box_") + state);
        boxImage.InSlot(isJackpot ? jackpot : normal);
    }

    private void Shine(Colour light)
    {
        var flasher = Effect(behind, Make.Art("effects/rays"), 1500, alpha: 0, light);
        flasher.FadeTo(1, 1).Ease(Ease.Linear).Delay(0.1f);
        flasher.KeepTurning(40);
        var ring = Effect(behind, Make.Art("scenery/warp_ring"), 1000, alpha: 0, light);
        ring.Zoom = 0;
        // The ring flares up within 0.3 seconds and takes 3 more to fade, so it is gone about 3.4
        // seconds after the burst.
        Tween
            .Sequence(ring)
            .Wait(0.1f)
            .Append(ring.ScaleTo(1, 0.3f).Ease(Ease.Linear))
            .Join(ring.FadeTo(1, 0.3f).Ease(Ease.Linear))
            .Append(ring.FadeTo(0, 3).Ease(Ease.Linear));
        ThrowStars(scale: 1.5f, flightTime: 1.5f, fadeAfter: 1.5f, fadeTime: 3);
    }

    /// <summary>
    /// fadeAfter counts from the start of the growth, not from its end. With a flight of 1 and
    /// fadeAfter 0.5 the stars already fade while they spread; the 1.5 and 1.5 from Shine let them
    /// reach full size first.
    /// </summary>
    private void ThrowStars(float scale, float flightTime, float fadeAfter, float fadeTime)
    {
        var stars = Effect(Node, ExpeditionScene.Art("star_burst"), 760, alpha: 1);
        DesignChanger.Add(stars, isJackpot ? Target.JackpotShower : Target.NormalShower);
        stars.Zoom = 0;
        Tween
            .Sequence(stars)
            .Append(stars.ScaleTo(scale, flightTime).Ease(Ease.OutExpo))
            .Insert(fadeAfter, stars.FadeTo(0, fadeTime).Ease(Ease.Linear))
            .Delay(0.1f);
    }
}
