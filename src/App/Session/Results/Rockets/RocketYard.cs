/*
 * Plays its scenes in the order in which RocketResultPopup awaits them: the constructor sets up
 * the rockets and the counter, then come CountStars and FillBar, then HandOver if the next rocket
 * is reached and ShowNext if not. The scenes share the nodes under yard and change them for good.
 * HandOver destroys next and puts the new rocket into owned, so ShowNext cannot follow it, and
 * LiftOff, which runs only after HandOver, lifts the new rocket.
 */
namespace UI.Common;

/// <summary>The scenes of <see cref="RocketResultPopup"/>: the child's rocket at the left, and at the right the next one being built.</summary>
internal sealed class RocketYard
{
    private const float RocketSize = 550,
        Apart = 330,
        RocketY = 50,
        WordsY = -275;

    /// <summary>Of more new stars than this the last one counts for all the rest.</summary>
    private const int MostFlyingStars = 3;

    private readonly Node yard,
        next;
    private readonly RocketProgress progress;
    private readonly RocketResultPopup.ShowParam stars;
    private readonly StarCounter counter;
    private Node owned;

    public RocketYard(Node popup, RocketProgress progress, RocketResultPopup.ShowParam stars)
    {
        this.progress = progress;
        this.stars = stars;
        yard = new Node("yard", popup);
        owned = PlayRocket.Flying(yard, progress.Owned.rocket_id, stars.RocketColorId, RocketSize, new Vector2(-Apart, RocketY));
        next = PlayRocket.Unknown(yard, progress.Next.rocket_id, RocketSize, new Vector2(Apart, RocketY));
        Make.Ornament(yard, "icons/arrow_right", 120, new Vector2(0, RocketY));
        counter = new StarCounter(yard, default) { Count = stars.PrevStarCount };
        // The enlargement sits on a parent node because StarCounter.Take scales the counter's own
        // node to 1.2 and back to 1, which would wipe out a zoom of 1.4 set there.
        counter.Node.SetParent(new Node("counter", yard) { Anchored = new Vector2(0, 425), Zoom = 1.4f }, keepPlace: false);
        yard.PopIn(0.3f);
    }

    /// <summary>The new stars fly into the counter.</summary>
    public async Task CountStars()
    {
        await Wait.Seconds(0.4);
        // At least 1 here, since the window opens only when a further step was completed. With 7
        // new stars three fly: the first two count 1 each and the last 7 - 2 = 5, so the counter
        // ends at the current total.
        var gained = stars.CurrentStarCount - stars.PrevStarCount;
        var flying = Math.Min(gained, MostFlyingStars);
        var show = Tween.Sequence(yard);
        for (var i = 0; i < flying; i++)
        {
            var star = Make.Ornament(yard, "icons/star_happy", 170, new Vector2((i - (flying - 1) / 2f) * 200, WordsY)).Node;
            // Star i leaves at 0.4 + 0.3i and flies for 0.4 seconds, so Take starts as it arrives.
            // Take lasts 0.2 seconds, less than the 0.3 between arrivals, so the swells do not
            // overlap.
            show.Insert(i * 0.08f, star.PopIn(0.25f))
                .Insert(0.4f + i * 0.3f, star.MoveTo(counter.Star.CanvasCentre, 0.4f).Ease(Ease.InQuad).OnComplete(star.Destroy))
                .Insert(0.8f + i * 0.3f, counter.Take(i == flying - 1 ? gained - i : 1));
        }
        await show;
    }

    public async Task FillBar()
    {
        var bar = new Gauge(yard, new Vector2(0, WordsY - 20)) { Fill = progress.BarStart };
        bar.Node.Zoom = 1.3f;
        // Four marks, at 0.2 to 0.8 of the bar, part it into the five steps; the ends need none.
        for (var step = 1; step < RocketProgress.Steps; step++)
            PlayLook.Pill(
                bar.Node,
                Colour.White.WithAlpha(0.5f),
                new Vector2(6, 44),
                new Vector2(Gauge.EdgeAt((float)step / RocketProgress.Steps), 0)
            );
        await Tween
            .Sequence(yard)
            .Append(bar.Node.FadeTo(1, 0.25f).From(0))
            .Wait(0.25f)
            .Call(() => AudioManager.Instance?.PlaySE(AudioName.SE_GAUGE))
            .Append(bar.FillTo(progress.BarEnd, 1.3f).Ease(Ease.OutSine))
            .Call(() => PlayProgressEnd(bar))
            .Append(bar.Flash.FadeTo(1, 0.1f))
            .Wait(0.25f)
            .Append(bar.Flash.FadeTo(0, 0.25f))
            .Wait(0.25f)
            .Append(bar.Node.FadeTo(0, 0.25f));
    }

    /// <summary>The next rocket takes colour from the ground up, as far as the child has come.</summary>
    public async Task ShowNext()
    {
        // The drawing leaves room around the rocket.
        const float Foot = 0.14f,
            Nose = 0.92f;
        next.Child("text")!.Destroy();
        // A clipping box of no height stands on the foot of the shape and grows upwards. The
        // coloured rocket in it is anchored to the box's lower edge, so it keeps still while more
        // of it is uncovered.
        var built = Make.Box(next, "built", new Vector2(RocketSize, 0));
        built.Anchor = built.Pivot = new Vector2(0.5f, 0);
        built.Add<ClipBox>();
        PlayRocket
            .Flying(built, progress.Next.rocket_id, stars.RocketColorId, RocketSize, new Vector2(0, RocketSize / 2))
            .Anchor = new Vector2(0.5f, 0);
        Effects.Sparkles(next);
        owned.Hover().RealTime();
        AudioManager.Instance?.PlaySE(AudioName.SE_LEVELUP_STAR);
        // With three steps done BarEnd is 0.6, which maps to 0.14 + 0.78 * 0.6 = 0.608 of the
        // drawing, a height of about 334.
        await built
            .SizeTo(new Vector2(RocketSize, RocketSize * float.Lerp(Foot, Nose, progress.BarEnd)), 0.8f)
            .Ease(Ease.OutCubic);
        // Above zero, because this scene is played only while the next rocket is not reached.
        var words = LocalText.Get("プレイ/つぎのロケットまで{0}", progress.Next.stars - stars.CurrentStarCount);
        await PlayLook.Shout(yard, words, 68, 1340, new Vector2(0, WordsY)).Node.PopIn(0.3f);
    }

    /// <summary>The old rocket flies off, and the new one trembles in the middle until it shows itself.</summary>
    public async Task HandOver(int rocketId)
    {
        yard.Child("arrow_right")!.Destroy();
        AudioManager.Instance?.PlaySE(AudioName.SE_DRUMROLL_SNARE);
        await Tween
            .Sequence(yard)
            .Append(owned.AnchoredYTo(900, 0.6f).Ease(Ease.InBack))
            .Join(next.AnchoredXTo(0, 0.6f).Ease(Ease.InOutCubic))
            .Append(next.ShakeAngle(6, 0.8f, 24, fades: false));
        // The shape is that of the very next rocket, while rocketId may be a later one if the
        // stars passed several.
        next.Destroy();
        // Cuts off the drum roll before the fanfare.
        AudioManager.Instance?.StopSE();
        AudioManager.Instance?.PlaySE(AudioName.SE_GET_BADGE_A);
        Make.Rays(yard, 1300, new Vector2(0, RocketY)).Node.MoveFirst();
        owned = PlayRocket.Flying(yard, rocketId, stars.RocketColorId, RocketSize, new Vector2(0, RocketY));
        Effects.Stars(owned).Node.Zoom = 2;
        Effects.Confetti(yard.Parent!);
        await owned.PopIn(0.5f);
        owned.Hover().RealTime();
        var words = PlayLook.Banner(
            yard,
            "gold",
            LocalText.Get("プレイ/あたらしいロケット"),
            new Vector2(1100, 170),
            new Vector2(0, WordsY)
        );
        await words.Node.Parent!.PopIn(0.3f);
    }

    public void LiftOff(float seconds)
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_ROCKET_START);
        // Ends the hover that HandOver started, so that only the climb moves the rocket. The climb
        // is not awaited: the popup fades out over the same seconds.
        owned.KillTweens();
        owned.AnchoredYTo(900, seconds).Ease(Ease.InCubic);
    }

    /// <summary>Stars burst where the bar has come to rest.</summary>
    private void PlayProgressEnd(Gauge bar)
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_GETRICH_COIN_PLUS);
        Effects.Stars(new Node("end", bar.Node) { Anchored = new Vector2(Gauge.EdgeAt(progress.BarEnd), 0), Zoom = 0.5f });
    }
}
