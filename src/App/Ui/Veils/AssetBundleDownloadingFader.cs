namespace Brelvox.UI;

/// <summary>
/// Shows how far something large has come: a scene, the games of a planet, a batch of pictures. Mostly that is there at once; then the veil
/// only stops taps, and the one below it stays in sight.
/// </summary>
public sealed class AssetBundleDownloadingFader : Veil
{
    private const float BarWidth = 900;

    private CanvasGroup canvasGroupLoadingLabel = null!;
    private BackgroundPassingStars? passingStars;
    private Node face = null!,
        rectProgressBar = null!,
        loadingLabel = null!,
        downloadingLabel = null!;
    private Label textPercentComplete = null!,
        downloadBytesProgressText = null!;

    /// <summary>Somebody has to wait, and is told how far it has come.</summary>
    public bool IsSeen => IsShown && face.ActiveSelf;

    public void Show()
    {
        face.SetActive(false);
        Node.SetActive(true);
        ProgressUpdate(0, 0, 0);
    }

    public void Hide()
    {
        // Their flights would go on behind every other screen.
        passingStars?.Node.Destroy();
        passingStars = null;
        HideNow(null);
    }

    public void ProgressUpdate(float progress, long downloadedBytes, long totalBytes)
    {
        if (progress > 0.9999f)
            progress = 1;
        if (progress == 0 && IsShown && !IsSeen)
            WhenLong(ShowFace);
        textPercentComplete.Text = Math.Min(100, (int)MathF.Floor(progress * 100)).ToString();
        rectProgressBar.Scale = rectProgressBar.Scale with { X = progress };
        var downloading = totalBytes != 0 && downloadedBytes != totalBytes;
        loadingLabel.SetActive(!downloading);
        downloadingLabel.SetActive(downloading);
        downloadBytesProgressText.Node.SetActive(downloading);
        if (downloading)
            downloadBytesProgressText.Text = $"{downloadedBytes:N0} / {totalBytes:N0} bytes";
    }

    /// <summary>Opens a scene that was made for download. When that fails the child is told so, and stays where it is.</summary>
    public async Task LoadAssetBundleScene(string sceneName)
    {
        ProgressUpdate(0, 0, 0);
        if (!SceneLoader.Instance.ReplaceAB(sceneName, true))
        {
            Log.Error($"Failed to load scene '{sceneName}': it does not exist");
            SceneLoader.Instance.HideAllLoading();
            ReportPopup.Create(World.Current.Scene).ShowNotice(LocalText.Get("ローディング/ひらけなかった"));
            return;
        }
        await Wait.Frame();
        ProgressUpdate(1, 0, 0);
    }

    /// <summary>Makes the games of a planet ready. They are all on this computer, so this only looks whether they exist.</summary>
    public async Task PreloadGames(string[] games)
    {
        ProgressUpdate(0, 0, 0);
        var keys = games.Where(game => !string.IsNullOrEmpty(game)).ToList();
        if (keys.Count == 0)
        {
            Log.Warn("Preloading was skipped: there was no valid key.");
            return;
        }
        foreach (var missing in keys.Where(key => !KnownGame.Exists(key)))
            Log.Error($"Download Failed: there is no game \"{missing}\"");
        await Wait.Frame();
        ProgressUpdate(1, 0, 0);
    }

    protected override void OnCreated()
    {
        Node.GetOrAdd<HitArea>();
        face = Make.Cover(Node, "face");
        Make.Ornament(face, "planets/ufo", 220, new Vector2(0, 270)).Node.MoveYTo(285, 1).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        var label = new Node("label", face) { Anchored = new Vector2(0, 90) };
        canvasGroupLoadingLabel = label.Group();
        loadingLabel = Word(label, "ローディング/よみこみ中").Node;
        downloadingLabel = Word(label, "ローディング/ダウンロード中").Node;
        Make.Picture(face, "panels/progress_track", new Vector2(BarWidth + 24, 60));
        rectProgressBar = Make.Picture(
            face,
            "panels/progress_fill",
            new Vector2(BarWidth, 40),
            new Vector2(-BarWidth / 2, 0)
        ).Node;
        rectProgressBar.Pivot = new Vector2(0, 0.5f);
        textPercentComplete = Make.Text(face, "0", 48, new Vector2(200, 70), new Vector2(0, -80));
        downloadBytesProgressText = Make.Text(face, "", 36, new Vector2(900, 60), new Vector2(0, -140));
    }

    private void ShowFace()
    {
        // Who has come so far by now is soon there. What is there may still wait for an answer, but the veil below tells of that.
        if (rectProgressBar.Scale.X > 0.5f)
        {
            WhenLong(ShowFace);
            return;
        }
        face.SetActive(true);
        Blink(canvasGroupLoadingLabel);
        (passingStars ??= BackgroundPassingStars.Create(face)).Node.MoveFirst();
    }
}
