/*
 * Shows a picture at a fixed width inside a scrolling view. Create builds the view and the close
 * button once; Show can then be called with one picture after another, as it reuses the same
 * image.
 */
namespace Brelvox.UI.Start;

/// <summary>One tall picture to scroll through. The opener's action closes it.</summary>
public sealed class ImageInfoPopup : Popup
{
    private const float Width = 1092;

    private ScrollView scroll = null!;

    public Action? onClickedCloseButton { get; set; }

    protected override string? CloseSound => null;

    protected override bool WaitsUntilOpen => true;

    public static ImageInfoPopup Create(Node parent) =>
        Create<ImageInfoPopup>(
            parent,
            new Vector2(Width + 110, 940),
            (popup, panel) =>
            {
                popup.scroll = Make.Box(panel, "view", new Vector2(Width, 810)).Add<ScrollView>();
                Make.CloseButton(panel, popup.OnClickedCloseBtn, SEType.None);
            }
        );

    public void Show(Picture sprite)
    {
        Show();
        scroll.Content.GetOrAdd<Image>().Picture = sprite;
        // The height follows the picture's proportions: 546 by 1000 becomes 1092 by 2000. A
        // picture without width gets height 0 instead of a division by zero.
        scroll.Content.Size = new Vector2(Width, sprite.Size.X > 0 ? Width * sprite.Size.Y / sprite.Size.X : 0);
        scroll.VerticalPosition = 1;
    }

    private void OnClickedCloseBtn()
    {
        // The button only tells the opener, and its sound is played here because the window's and
        // the button's own are switched off.
        onClickedCloseButton?.Invoke();
        AudioManager.Instance?.PlaySE(AudioName.SE_POPUP_CLOSE);
    }
}
