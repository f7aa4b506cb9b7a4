namespace Brelvox.UI;

/// <summary>Makes the button on its object the main menu's way to the records.</summary>
public sealed class LoadPlayerGradesButton : CommonButtonController
{
    public LoadPlayerGradesButton() =>
        onClickedOwn = () =>
        {
            AnalyticsManager.Instance?.LogEvent("on_clicked_mainmenu_playergrades_button");
            SceneLoader.Instance.LoadingGradient(
                true,
                0.3f,
                () => SceneLoader.Instance.Replace(SceneName.SCENE_PLAYERGRADES, true)
            );
        };
}
