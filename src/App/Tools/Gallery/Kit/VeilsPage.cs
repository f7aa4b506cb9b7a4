/*
 * Offers the loading veils of SceneLoader by name. Veil takes a single function that is called
 * with true to show and with false to hide, which evens out the differing signatures; the lambdas
 * fill in durations and other arguments.
 */
namespace Brelvox.Tools;

/// <summary>Each veil for two seconds.</summary>
public sealed class VeilsPage : WindowsPage
{
    public override string Title => "Veils";

    protected override void AddWindows(Node page)
    {
        var scenes = SceneLoader.Instance;
        Veil("Gradient", on => scenes.LoadingGradient(on, 0.3f));
        Veil("Black", on => scenes.LoadingBlack(on, 0.1f));
        Veil("Countdown", on => scenes.LoadingCountdown(on, 1));
        Veil("Monthly", on => scenes.LoadingMonthlyCountdown(on, 0.3f));
        Veil("World cup", on => scenes.LoadingWorldCupCountdown(on, Stage.challengey, 0.3f));
        Veil("Weekly", scenes.LoadingVazirorerezCountdown);
        Veil("Dungeon", on => scenes.LoadingDungeonCountdown(on));
        Veil("Connecting", on => scenes.LoadingRedConnecting(on, 0.1f));
        Veil(
            "Download",
            on =>
            {
                // This loader has separate methods for showing and hiding, so the flag picks one.
                // The progress is a fixed sample of 0.4.
                if (on)
                    scenes.ShowAssetBundleLoader();
                else
                    scenes.HideAssetBundleLoader();
                scenes.UpdateDownloadingProgress(0.4f);
            }
        );
    }

    private void Veil(string name, Action<bool> show) =>
        Offer(
            name,
            () =>
            {
                show(true);
                // The delay runs on the SceneLoader, which also owns the veil, and not on this
                // page.
                SceneLoader.Instance.After(2, () => show(false));
            }
        );
}
