namespace Brelvox.UI;

/// <summary>One page of the e-mail registration: a picture, a heading and an explanation, with room below them.</summary>
public sealed class MailPage : Popup
{
    private const float Width = 1200;

    private Action? onBack;

    public Label heading { get; private set; } = null!;

    protected override bool WaitsUntilOpen => true;

    /// <param name="texts">The keys are this with "head" and "explain".</param>
    public static MailPage Create(Node parent, float height, string art, string texts) =>
        Create<MailPage>(
            parent,
            new Vector2(Width, height),
            (page, panel) =>
            {
                var top = height / 2;
                Make.Ornament(panel, art, 200, new Vector2(-430, top - 175));
                page.heading = Make.Text(
                        panel,
                        MailTexts.Get(texts + "head"),
                        50,
                        new Vector2(820, 80),
                        new Vector2(115, top - 105),
                        Make.Ink
                    )
                    .AlignLeft();
                Make.Text(
                        panel,
                        MailTexts.Get(texts + "explain"),
                        34,
                        new Vector2(820, 160),
                        new Vector2(115, top - 228),
                        Make.Ink,
                        bold: false
                    )
                    .AlignLeft();
            }
        );

    /// <summary>A button on the page's lower edge.</summary>
    public ButtonEventListener AddButton(string colour, string key, float x, Action onClick) =>
        Make.Button(
            rectPopupPanel,
            colour,
            LocalText.Get(key),
            new Vector2(460, 116),
            new Vector2(x, 130 - rectPopupPanel.Size.Y / 2),
            onClick
        );

    /// <param name="onBack">What the back key does once the page stands.</param>
    public void Show(Action onBack)
    {
        this.onBack = onBack;
        BackKey.Set(null);
        SetOnPopupOpened(TakeBackKey);
        Show();
    }

    public void TakeBackKey() => BackKey.Set(onBack);

    /// <summary>The back key rests until whatever follows takes it.</summary>
    public void Hide(Action then)
    {
        BackKey.Set(null);
        SetOnPopupClosed(then);
        Hide();
    }
}
