namespace Core;

/// <summary>A result that the partners watch. It runs on game time: the panel opens, the result is told step by step, the way back appears.</summary>
public abstract class ResultPopup : Component
{
    protected ResultPopup(Node parent, string banner)
    {
        Make.Cover(parent, GetType().Name).Add(this);
        Frame = new ResultFrame(Node, banner, OnPressedBack);
        Partners = new PartnerTrio(Node);
        Node.SetActive(false);
    }

    protected ResultFrame Frame { get; }
    protected PartnerTrio Partners { get; }

    /// <summary>Whether the back key closes the small windows over the result, and in the end the result itself.</summary>
    protected virtual bool TakesBackKey => true;

    public void Show()
    {
        Node.SetActive(true);
        Frame.Dim.Show(ResultFrame.Dimness);
        Run(async () =>
        {
            try
            {
                await ShowAnim();
            }
            finally
            {
                // Also when a step has failed: there is no other way out of the scene.
                await Frame.ButtonAnim();
                SetBackKey(OnClickedBackButton);
            }
        });
    }

    public abstract void OnClickedBackButton();

    /// <summary>All steps before the way back appears.</summary>
    protected abstract Task ShowAnim();

    /// <summary>The button, as opposed to the back key.</summary>
    protected virtual void OnPressedBack() => OnClickedBackButton();

    /// <param name="rise">How the partners come up.</param>
    protected async Task PanelAnim(Ease rise)
    {
        Partners.PartnersAnim(rise);
        await Frame.Panel.PopIn(0.4f);
    }

    /// <summary>A first play beats no record.</summary>
    protected static bool IsNewRecord(int bestBefore, int bestNow) => 0 < bestBefore && bestBefore < bestNow;

    /// <summary>Dims the result for small windows, which share the one dim layer.</summary>
    protected async Task Dimmed(Func<Task> showWindows)
    {
        var dim = ResultFrame.DimLayer(Node);
        dim.Show(ResultFrame.Dimness);
        dim.ShowFlasher();
        try
        {
            await showWindows();
        }
        finally
        {
            SetBackKey(null);
            dim.Hide();
        }
    }

    /// <summary>Lets the child close it.</summary>
    protected T Closable<T>(T popup)
        where T : SubPopup
    {
        popup.onClickedCloseButton = popup.Hide;
        SetBackKey(popup.Hide);
        return popup;
    }

    protected async Task ShowNewRecord(ScoreBoard board, int bestScore)
    {
        await Closable(new NewRecordPopup(Node)).ShowAnim();
        board.ShowNewBest(bestScore);
    }

    private void SetBackKey(Action? action)
    {
        if (TakesBackKey)
            AndroidEscapeKeyHandler.Instance.SetOnEscape(action);
    }
}
