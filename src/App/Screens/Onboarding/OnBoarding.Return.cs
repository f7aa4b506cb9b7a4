using Brelvox.UI.Start;

namespace Brelvox.UI.OnBoarding;

// A family that has played here before, and has lost the files with its key.
public sealed partial class OnBoarding
{
    private void OfferReturn(KnownFamily family)
    {
        var names = string.Join(LocalText.Language == "English" ? ", " : "、", family.Children);
        var popup = ReportType2Popup.Create(Node);
        popup.SetValues(
            LocalText.Get("オンボーディング/おかえり", names),
            LocalText.Get("スタート/はじめから"),
            LocalText.Get("オンボーディング/つづきから")
        );
        popup.SetOnClickedDenyButton(popup.Hide);
        popup.SetOnClickedAllowButton(() =>
        {
            popup.Hide();
            Run(() => Return(family));
        });
        popup.LendBackKey(ShowQuitAppPopup);
        popup.Show();
    }

    private async Task Return(KnownFamily family)
    {
        if (await BlackFader.During(() => new SignUpResponse().Restore(family.Id, family.NewKey())))
            GoTo(SceneName.SCENE_START);
        else
            warningPopup.ShowFormError(LocalText.Get("通信エラー/すこしたってからアクセスしてください"));
    }
}
