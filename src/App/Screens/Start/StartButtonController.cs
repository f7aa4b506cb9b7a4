using Brelvox.UI.SeasonalDesign;

namespace Brelvox.UI.Start;

/// <summary>The big button of both titles. It knocks twice now and then.</summary>
public sealed class StartButtonController : Component
{
    private Tween? seqIdle;

    public Action? onClickedStartButton { get; set; }

    public static StartButtonController Create(Node page)
    {
        // The pulse and the press both scale, so each has an object of its own.
        var pulse = Make.Box(page, "start pulse", new Vector2(540, 170), new Vector2(0, -370));
        var controller = pulse.Add<StartButtonController>();
        var button = Make.Cover(pulse, "start button");
        button.Add<HitArea>();
        DesignChanger.Add(button, DesignTemplete.Target.TopStartButton, destroyOnAwake: true);
        button.Press(() => controller.onClickedStartButton?.Invoke());
        return controller;
    }

    public void IdleAnim(bool active)
    {
        if (!active)
        {
            seqIdle?.Kill();
            seqIdle = null;
            return;
        }
        seqIdle ??= Node.Knock();
    }

    protected override void OnStart() => IdleAnim(true);
}
