namespace Brelvox.UI;

/// <summary>A question of the FAQ. Which ones the parents open is counted.</summary>
public sealed class QAElement : Contact.QuestionButtonController
{
    private const int LoggedLetters = 10;

    private string windowName = "";

    public static QAElement Create(Node parent, float width) =>
        ParentParts.Column(parent, "question", width, gap: 0).Add<QAElement>();

    /// <param name="windowName">The name under which its opening is counted.</param>
    public void SetValues(string title, string body, string windowName)
    {
        this.windowName = windowName;
        SetValues(title, body);
    }

    protected override void OnOpened(string title) =>
        AnalyticsManager.Instance?.LogEvent(
            AnalyticsActions.PARENTS_MODE,
            windowName,
            title[..Math.Min(title.Length, LoggedLetters)]
        );
}
