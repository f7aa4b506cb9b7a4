using ButtonStatus = Core.ViewButtonManager.ButtonStatus;

namespace Core;

// When hint, restart and skip can be pressed.
public abstract partial class GameController<T>
{
    private Routine? hintCountdown,
        skipCountdown;

    public override void Busy() => SetAll(ButtonStatus.Busy);

    /// <summary>A movement that outlasts the time must not hand the buttons back.</summary>
    public override void Free()
    {
        if (model?.IsTimeUp() != true)
            SetAll(ButtonStatus.Free);
    }

    /// <summary>For every load of a question: restart as the game wants it, hint and skip after their time. After the end, none.</summary>
    private void SetButtonStatus()
    {
        if (model.IsTimeUp())
            return;
        view.SetRestartStatus(ButtonStatus.Free, true);
        view.SetHintStatus(ButtonStatus.Free, true);
        if (!restarted)
            view.SetSkipStatus(ButtonStatus.Free, true);
        view.SetRestartStatus(useRestart ? ButtonStatus.Free : ButtonStatus.Disable, false);
        if (stage != Stage.veryhard && useHint)
        {
            hintCountdown?.Stop();
            view.SetHintStatus(ButtonStatus.Busy, false);
            hintCountdown = Run(
                () => model.EnableHint(() => view.SetHintStatus(ButtonStatus.Free, false), view.HintProgress),
                scope: null
            );
        }
        else
            view.SetHintStatus(ButtonStatus.Disable, false);
        if (stage == Stage.dungeon)
            view.SetSkipStatus(ButtonStatus.Disable, false);
        else if (!restarted)
        {
            skipCountdown?.Stop();
            view.SetSkipStatus(ButtonStatus.Busy, false);
            skipCountdown = Run(
                () => model.EnableSkip(() => view.SetSkipStatus(ButtonStatus.Free, false), view.SkipProgress),
                scope: null
            );
        }
    }

    private void SetAll(ButtonStatus status)
    {
        if (view is null)
            return;
        view.SetHintStatus(status, false);
        view.SetRestartStatus(status, false);
        view.SetSkipStatus(status, false);
    }
}
