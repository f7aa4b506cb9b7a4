namespace Brelvox.UI;

/// <summary>Stands where a scene is still to come: its name, a friendly word, and a way back.</summary>
internal static class PlaceholderScreen
{
    public static void Build(Node root, string name)
    {
        Make.Sky(root, nearStars: true);
        var partner = PartnerFaceController.Create(root, 1, 420, new Vector2(0, 130));
        partner.IdleAnimtion(true, EyesDirection.Center);
        Make.Text(root, LocalText.Get("まだとおいほし"), 56, new Vector2(1200, 180), new Vector2(0, -190));
        Make.Text(root, name, 28, new Vector2(800, 50), new Vector2(0, 490), Colour.White.WithAlpha(0.5f));
        Make.Button(root, "orange", LocalText.Get("もどる"), new Vector2(440, 130), new Vector2(0, -380), GoBack, SEType.Cancel);
        AndroidEscapeKeyHandler.Instance.SetOnEscape(GoBack);
        SceneLoader.Instance.HideAllLoading();
        SceneLoader.Instance.LoadingDungeonCountdown(false);
        SceneLoader.Instance.LoadingVazirorerezCountdown(false);
    }

    private static void GoBack() => SceneLoader.Instance.ReturnToOpener();
}
