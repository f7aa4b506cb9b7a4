/*
 * Offers a family found on this computer the way back to its records. OfferReturn asks, and the
 * answer leads either to Return, which restores the account and goes to the start scene, or to
 * ConfirmNewStart, from which the question can be asked again.
 */
namespace Brelvox.UI.OnBoarding;

// A family that has played here before, and has lost the files with its key.
public sealed partial class OnBoarding
{
    private void OfferReturn(KnownFamily family)
    {
        var names = string.Join(LocalText.Language == "English" ? ", " : "、", family.Children);
        // The back key has no action while the question is open; Return gives it back the quit
        // popup.
        BackKey.Set(null);
        AskWay(
            LocalText.Get("オンボーディング/おかえり", names),
            "スタート/はじめから",
            () => ConfirmNewStart(() => OfferReturn(family), () => BackKey.Set(ShowQuitAppPopup)),
            "オンボーディング/つづきから",
            () => Run(() => Return(family))
        );
    }

    private async Task Return(KnownFamily family)
    {
        BackKey.Set(ShowQuitAppPopup);
        // The key is made anew at each attempt. After a failure the title stays, with a warning.
        if (await BlackFader.During(() => new SignUpResponse().Restore(family.Id, family.NewKey())))
            GoTo(SceneName.SCENE_START);
        else
            warningPopup.ShowFormError(LocalText.Get("通信エラー/すこしたってからアクセスしてください"));
    }
}
