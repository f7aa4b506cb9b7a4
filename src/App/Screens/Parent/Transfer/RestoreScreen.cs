namespace Brelvox.UI;

/// <summary>Where a link that moves an account here leads. Every way out starts the game anew, with whichever account is stored then.</summary>
public abstract class RestoreScreen : Component
{
    protected WarningPopup warningPopup = null!;
    protected ReportPopup reportPopup = null!;

    protected static void StartAnew() => ParentParts.LeaveFor(SceneName.SCENE_STARTPRE, addToBackQueue: true);

    protected override void OnCreated()
    {
        ParentParts.Backdrop(Node);
        ParentParts.Heading(Node, "データの引き継ぎ/ウィンドウ/タイトル");
        var page = Make.Cover(Node, "page");
        warningPopup = WarningPopup.Create(Node);
        reportPopup = ReportPopup.Create(Node);
        Build(page);
    }

    protected virtual void Build(Node page) { }

    protected void EndWith(string messageKey)
    {
        ParentParts.Uncover();
        reportPopup.ShowNotice(LocalText.Get(messageKey), StartAnew);
    }

    /// <param name="way">What the transfer is counted as.</param>
    protected void RestoreCompleted(string way)
    {
        EndWith("データの引き継ぎ/引き継ぎ成功");
        AnalyticsManager.Instance?.LogEvent("restore", "using", way);
    }
}
