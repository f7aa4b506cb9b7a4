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

    /// <summary>For every load of a question. After the end, none can be pressed.</summary>
    private void SetButtonStatus()
    {
        if (model.IsTimeUp())
            return;
        OfferRestart();
        OfferHint();
        // After a restart the skip keeps its state and its timer.
        if (!restarted)
            OfferSkip();
    }

    private void OfferRestart()
    {
        view.SetRestartStatus(ButtonStatus.Free, force: true);
        if (!useRestart)
            view.SetRestartStatus(ButtonStatus.Disable, force: false);
    }

    private void OfferHint()
    {
        view.SetHintStatus(ButtonStatus.Free, force: true);
        if (!useHint || stage == Stage.veryhard)
        {
            view.SetHintStatus(ButtonStatus.Disable, force: false);
            return;
        }
        hintCountdown?.Stop();
        view.SetHintStatus(ButtonStatus.Busy, force: false);
        hintCountdown = Run(
            () => model.EnableHint(() => view.SetHintStatus(ButtonStatus.Free, force: false), view.HintProgress),
            scope: null
        );
    }

    private void OfferSkip()
    {
        view.SetSkipStatus(ButtonStatus.Free, force: true);
        if (stage == Stage.dungeon)
        {
            view.SetSkipStatus(ButtonStatus.Disable, force: false);
            return;
        }
        skipCountdown?.Stop();
        view.SetSkipStatus(ButtonStatus.Busy, force: false);
        skipCountdown = Run(
            () => model.EnableSkip(() => view.SetSkipStatus(ButtonStatus.Free, force: false), view.SkipProgress),
            scope: null
        );
    }

    private void SetAll(ButtonStatus status)
    {
        if (view is null)
            return;
        view.SetHintStatus(status, force: false);
        view.SetRestartStatus(status, force: false);
        view.SetSkipStatus(status, force: false);
    }
}
