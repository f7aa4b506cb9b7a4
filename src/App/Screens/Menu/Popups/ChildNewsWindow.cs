/*
 * Shows the news in a scrolling list above a darkened screen. OnCreated builds the window
 * invisible and closed to taps. Show fills the list through Load if that hasn't happened yet,
 * fades the window in and then opens it to taps; Hide goes the other way and reports through
 * onWindowClosed. The close button only calls the action its owner has set, so the owner has to
 * call Hide.
 */
using Brelvox.UI.SeasonalDesign;

namespace Brelvox.UI.Menu;

/// <summary>The child's news as a list. They are fetched when it first opens.</summary>
public sealed class ChildNewsWindow : Component
{
    private const float FadeTime = 0.2f,
        RoomForBar = 28;
    private static readonly Vector2 Size = new(1300, 940);

    private ScrollView scrollRect = null!;
    private Image partnerIcon = null!;
    private Action? onClickedCloseButton,
        onWindowClosed;
    private bool isSetValues;

    public static ChildNewsWindow Create(Node parent) => Make.Cover(parent, nameof(ChildNewsWindow)).Add<ChildNewsWindow>();

    public void SetOnClickedCloseButton(Action? action) => onClickedCloseButton = action;

    public void SetOnWindowClosed(Action? action) => onWindowClosed = action;

    public void OnClickedCloseButton() => onClickedCloseButton?.Invoke();

    /// <param name="onCompleted">Called when it takes taps.</param>
    public async Task Show(int userId, Action? onCompleted)
    {
        // For another partner id the icon stays as it is, which at first is partner 1 from
        // OnCreated.
        if (BaseResponse.PartnerId is >= 1 and <= 3)
            partnerIcon.ShowPartnerIcon(BaseResponse.PartnerId);
        if (!isSetValues)
            await Load(userId);
        // The window and its rows are kept between openings, so the list is put back to its top
        // each time.
        scrollRect.Offset = Vector2.Zero;
        await Node.FadeTo(1, FadeTime).From(0).Ease(Ease.Linear);
        // The fade is awaited first, so neither taps nor onCompleted come before the window is
        // fully visible.
        Node.TakeInput(true);
        onCompleted?.Invoke();
    }

    public void Hide()
    {
        // Taps end before the fade begins, so nothing in the window can be pressed while it
        // vanishes.
        Node.TakeInput(false);
        Node.FadeTo(0, FadeTime).Ease(Ease.Linear).OnComplete(() => onWindowClosed?.Invoke());
    }

    protected override void OnCreated()
    {
        Node.Add<Fill>().Colour = Colour.Black.WithAlpha(0.8f);
        var panel = Make.Picture(Node, "panels/panel_popup", Size).Node;
        partnerIcon = Make.Picture(panel, "partners/partner_1_icon", new Vector2(130), new Vector2(-510, 360));
        Make.Text(panel, LocalText.Get("宇宙/おしらせ"), 60, new Vector2(800, 90), new Vector2(0, 360), Make.Ink);
        Make.CloseButton(panel, OnClickedCloseButton);
        // The rows are 1150 wide, so the list gets 1150 + 2 * 28 = 1206, with 28 free on either
        // side.
        var size = new Vector2(ChildNewsElement.Width + 2 * RoomForBar, 680);
        scrollRect = Make.Box(panel, "news", size, new Vector2(0, -60)).Add<ScrollView>();
        scrollRect.Content.Add(
            new ColumnLayout
            {
                Spacing = new Vector2(0, 16),
                Align = new Vector2(0.5f, 1),
                FitsHeight = true,
            }
        );
        Node.Group().Alpha = 0;
        Node.TakeInput(false);
    }

    private async Task Load(int userId)
    {
        var request = new NewsResponse();
        var hasCome = await BlackFader.During(() => request.GetUserNews(userId));
        // The reply is read only after a successful request; a failed one adds no rows.
        foreach (var item in hasCome ? request.NewResponse!.news : [])
            ChildNewsElement.Create(scrollRect.Content).SetValues(item.image_url, item.display_date, item.body, item.is_new);
        isSetValues = true;
    }
}
