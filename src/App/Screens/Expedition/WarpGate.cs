/*
 * Builds a gate at zero size and brings it to life in stages. Create lays out the gate, its
 * whirling rings, its sparks and the arrow; Open scales the gate up, starts the looping tweens and
 * sets isOpen, which lets OnFrame turn the spark arms. Invite stores the action to run on a tap,
 * shows the arrow and only then enables the button. Settle ends the invitation and scales the gate
 * to its final size.
 */
namespace Brelvox.UI.Menu;

/// <summary>A whirling gate with sparks around it, and the arrow that points at it when it may be chosen.</summary>
public sealed class WarpGate : Component
{
    private const float Size = 400;
    private const int FramesBeforeOpening = 60,
        PartCount = 8;
    private const float DegreesPerFrame = 0.1f,
        DegreesPerSecond = -40;

    private Node wrap = null!,
        arrow = null!;
    private Node[] effects = [],
        parts = [];
    private ButtonEventListener button = null!;
    private Routine? inviting;
    private Action? onChosen;
    private bool isOpen;

    public static WarpGate Create(Node parent, string colour, Colour light, Vector2 at) =>
        Make.Box(parent, "warp", new Vector2(Size), at).Add<WarpGate>(gate => gate.Build(colour, light));

    public void Open() =>
        Run(async () =>
        {
            await Wait.Frames(FramesBeforeOpening);
            await wrap.ScaleTo(1, 1);
            // The three rings turn by -40, -80 and -120 degrees a second; incremental loops carry
            // on from the last angle instead of jumping back.
            for (var i = 0; i < effects.Length; i++)
                effects[i].TurnBy(DegreesPerSecond * (i + 1), 1).Ease(Ease.Linear).Loop(Loops.Incremental);
            // The fades overlap but never keep step: spark 0 takes 1 s each way after 0.1 s, spark
            // 7 takes 2.75 s after 7.1 s.
            foreach (var (k, part) in Shuffled(parts).Index())
            {
                var time = 1 + 0.25f * k;
                Tween.Sequence(part).Append(part.FadeTo(1, time)).Append(part.FadeTo(0, time)).Wait(2).Delay(k + 0.1f).Loop();
            }
            // OnFrame takes an arm's speed from its index, so a second shuffle unties speed from
            // both the fade order and the place on the circle.
            parts = Shuffled(parts);
            isOpen = true;
        });

    /// <summary>The arrow appears; from then on a tap counts.</summary>
    public void Invite(Action chosen) =>
        inviting = Run(async () =>
        {
            onChosen = chosen;
            await arrow.ScaleTo(1, 1);
            Tween
                .Sequence(arrow)
                .Append(arrow.ScaleTo(1.1f, 0.2f))
                .Append(arrow.ScaleTo(1, 0.2f))
                .Append(arrow.ScaleTo(1.1f, 0.2f))
                .Append(arrow.ScaleTo(1, 0.2f))
                .Wait(0.5f)
                .Delay(1)
                .Loop();
            button.Interactable(true);
        });

    /// <summary>The choice is made: the chosen gate grows, the other one closes.</summary>
    public void Settle(bool isChosen)
    {
        // If the arrow is still growing, stopping the routine keeps it from starting the pulse and
        // enabling the button afterwards. The pulse has to go before the arrow shrinks, as both
        // drive its scale.
        inviting?.Stop();
        arrow.KillTweens();
        arrow.ScaleTo(0, 1);
        wrap.ScaleTo(isChosen ? 1.2f : 0, 1);
    }

    protected override void OnFrame()
    {
        if (!isOpen)
            return;
        // Counted in frames, not seconds: the first arm needs 3600 frames for a full turn, the
        // eighth 450.
        for (var k = 0; k < parts.Length; k++)
            parts[k].Angle -= DegreesPerFrame * (k + 1);
    }

    private static Node[] Shuffled(Node[] nodes) => [.. nodes.OrderBy(_ => Chance.Share())];

    private void Build(string colour, Colour light)
    {
        wrap = Make.Cover(Node, "wrap");
        var glow = Make.Picture(wrap, "effects/glow", new Vector2(Size * 2));
        glow.Colour = light;
        glow.CatchesPointer = false;
        var gate = Make.Picture(wrap, Make.Art("scenery/warp_gate_" + colour), colour + " gate", new Vector2(Size)).Node;
        effects = [Whirl("halo", 1.17f, 0.8f), Whirl("swirl", 0.9f, 0.35f), Whirl("swirl", 0.55f, 0.6f)];
        parts = [.. Enumerable.Range(0, PartCount).Select(Spark)];
        // onChosen is read at the tap, so Invite can set it long after the button is built.
        button = gate.Press(() => onChosen?.Invoke());
        button.Interactable(false, opacity: 1);
        arrow = Make.Picture(Node, "icons/arrow_down", new Vector2(150), new Vector2(0, Size * 0.8f)).Node;
        arrow.Get<Image>()!.Colour = Colour.Hex("#ffe066");
        arrow.Zoom = 0;
        wrap.Zoom = 0;

        Node Whirl(string art, float share, float alpha)
        {
            var image = Make.Picture(gate, ExpeditionScene.Art(art), art, new Vector2(Size * share));
            image.Alpha = alpha;
            return image.Node;
        }
    }

    /// <summary>It sits at the end of an arm that turns about the gate's middle.</summary>
    private Node Spark(int index)
    {
        // The box has no size and serves as a pivot: turning it swings the sparkle, which sits 224
        // units out for even indexes and 256 for odd ones.
        var arm = Make.Box(wrap, "part", Vector2.Zero);
        arm.Angle = index * 360f / PartCount;
        arm.Group().Alpha = 0;
        Make.Picture(
            arm,
            "effects/sparkle",
            new Vector2(44 + index % 3 * 14),
            new Vector2(Size * (0.56f + index % 2 * 0.08f), 0)
        ).CatchesPointer = false;
        return arm;
    }
}
