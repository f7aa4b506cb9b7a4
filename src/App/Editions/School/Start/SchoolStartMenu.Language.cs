/*
 * Offers the languages in a popup and, after a choice, loads the start scene again behind a veil,
 * so that its texts are built in the new language.
 */
namespace Brelvox.UI.School;

// The choice of the language, which holds until the program ends.
public sealed partial class SchoolStartMenu
{
    private LanguagePopup languagePopup = null!;

    private void BuildLanguagePopup() =>
        languagePopup = LanguagePopup.Create(Node, OnClickedLanguageButton, () => ToggleLanguagePopup(false));

    private void ToggleLanguagePopup(bool open)
    {
        if (open)
            languagePopup.ShowWithBackKey();
        else
            languagePopup.Hide();
    }

    private void OnClickedLanguageButton(string locale)
    {
        // Otherwise the Back key could still act while the veil closes.
        BackKey.Set(null);
        languagePopup.Mark(locale);
        SceneLoader.Instance.LoadingGradient(
            true,
            VeilTime,
            () =>
            {
                // Must be set before the scene is replaced, because the new one reads its texts as
                // it is built.
                LocalText.Language = LocalText.LanguageOfThisRun = locale;
                SceneLoader.Instance.Replace(SceneName.SCHOOL_START, true);
            }
        );
    }
}
