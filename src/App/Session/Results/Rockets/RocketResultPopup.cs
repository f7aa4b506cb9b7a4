namespace UI.Common;

/// <summary>Shows how much nearer the new stars have brought the next rocket, and hands it over when it is reached.</summary>
public sealed class RocketResultPopup : Component
{
    private const float Dimness = 0.85f,
        FadeSeconds = 0.5f;

    private Action? onClose;

    public RocketResultPopup(Node parent)
    {
        Make.Cover(parent, nameof(RocketResultPopup)).Add(this);
        Node.SetActive(false);
    }

    /// <summary>Shows the progress of the last play if there is some worth showing, and ends when the window has closed.</summary>
    public static async Task ChackAndShow(RocketResultPopup popup)
    {
        if (BaseResponse.CurrentUser is not { } user || await new RocketModel().GetRockets() is not { } list)
            return;
        await popup.Show(list.rockets, new ShowParam(BaseResponse.PrevStarCount, user.star, BaseResponse.RocketColorId));
    }

    /// <summary>Ends at once when no progress is due, or the window is up already.</summary>
    public async Task Show(RocketResponse.Rocket[] rockets, ShowParam showParam)
    {
        if (Node.ActiveSelf)
            return;
        if (
            RocketProgress.Of(rockets, showParam.PrevStarCount, showParam.CurrentStarCount) is not { IsShowTiming: true } progress
        )
            return;
        onClose = showParam.OnClose;
        // What lies behind must not hear the back key.
        var backKey = AndroidEscapeKeyHandler.Instance.GetOnEscape();
        BackKey.Set(null);
        Node.Group().Alpha = 1;
        Node.SetActive(true);
        var dim = ResultFrame.DimLayer(Node);
        dim.Show(Dimness);
        dim.ShowFlasher();
        var yard = new RocketYard(Node, progress, showParam);
        await yard.CountStars();
        await yard.FillBar();
        // Many stars at once may pass more than one rocket.
        var earned = rockets.Last(rocket => rocket.stars <= showParam.CurrentStarCount);
        await (progress.IsReached ? yard.HandOver(earned.rocket_id) : yard.ShowNext());
        await UntilClosed();
        var isTold = !progress.IsReached || await ChangeRocket(earned.rocket_id, showParam);
        // Every look at a past result asks again: the same stars must not fly twice, nor a second handing over undo the child's own choice.
        if (isTold)
            BaseResponse.PrevStarCount = showParam.CurrentStarCount;
        if (progress.IsReached)
            yard.LiftOff(FadeSeconds);
        await Node.FadeTo(0, FadeSeconds);
        Hide();
        BackKey.Set(backKey);
    }

    public void Hide()
    {
        onClose?.Invoke();
        Node.DestroyChildren();
        Node.SetActive(false);
    }

    private static async Task<bool> ChangeRocket(int rocketId, ShowParam showParam) =>
        await BlackFader.During(() => new RocketModel().ChangeRocket(rocketId, showParam.RocketColorId)) is not null;

    private async Task UntilClosed()
    {
        var isClosed = false;
        var holder = new Node("close", Node) { Anchored = new Vector2(0, -440) };
        Make.Button(
            holder,
            "orange",
            LocalText.Get("閉じる"),
            new Vector2(440, 130),
            default,
            () => isClosed = true,
            SEType.Cancel
        );
        holder.PopIn(0.2f);
        BackKey.Set(() => isClosed = true);
        await Wait.Until(() => isClosed);
        BackKey.Set(null);
        holder.Destroy();
    }

    public readonly record struct ShowParam(int PrevStarCount, int CurrentStarCount, int RocketColorId, Action? OnClose = null);
}
