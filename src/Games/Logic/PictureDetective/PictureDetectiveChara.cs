/*
 * Dresses a Draggable as an animal that swells while it is carried and has a glow behind it that
 * can blink. OnCreated builds the layers and hooks into the drag's events, so CharaId and Drag
 * have to be set before that; the blinking is started and stopped from outside.
 */
using Games.Kit.Dragging;

namespace Games.PictureDetective;

/// <summary>A character that the child carries. A white rim tells it from those that stay where they are.</summary>
public sealed class PictureDetectiveChara : Component
{
    private const float CarriedScale = 1.5f,
        Seconds = 0.1f;

    private Node figure = null!;
    private Image yellowBg = null!;
    private Tween? appealSequence;

    public required int CharaId { get; init; }
    public required Draggable Drag { get; init; }

    /// <summary>After a while it blinks, if it is still waiting.</summary>
    public void PlayAppealAnimation()
    {
        // Stopping first keeps two loops from running on one glow, and leaves a character that is
        // away from home dark.
        KillAppealAnimtion();
        if (!Drag.IsHome)
            return;
        appealSequence = Tween
            .Sequence(this)
            .Append(yellowBg.FadeTo(1, 0.2f).Ease(Ease.Linear))
            .Wait(0.5f)
            .Append(yellowBg.FadeTo(0, 0.2f).Ease(Ease.Linear))
            .Delay(2)
            .Loop();
    }

    public void KillAppealAnimtion()
    {
        appealSequence?.Kill();
        yellowBg.Alpha = 0;
    }

    protected override void OnCreated()
    {
        Node.Add<HitArea>();
        // Swell scales this inner node and kills tweens on it alone, so those on Node go on.
        figure = new Node("figure", Node);
        figure.Group().CatchesPointer = false;
        yellowBg = Make.Picture(figure, "effects/glow", Node.Size * 1.6f);
        yellowBg.Colour = Colour.Hex("#ffe14a").WithAlpha(0);
        var rim = Make.Picture(
            CharaFigure.Create(figure, CharaId).Node,
            GameArt.Get(this, $"chara_{CharaId}"),
            "rim",
            Node.Size * 1.1f
        );
        rim.Flat = 1;
        rim.Node.MoveFirst();
        Drag.FlightSeconds = Seconds;
        Drag.Lifted += () => Swell(CarriedScale, Ease.InExpo);
        Drag.Released += () => Swell(1, Ease.OutExpo);
    }

    private void Swell(float scale, Ease ease)
    {
        // A release can come within the 0.1 seconds of the swelling, and two tweens would then
        // pull at one scale.
        figure.KillTweens();
        figure.ScaleTo(scale, Seconds).Ease(ease);
    }
}
