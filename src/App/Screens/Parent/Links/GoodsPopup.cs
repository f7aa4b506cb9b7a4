/*
 * Builds a popup with a picture shelf, a text, a button to the shop and a close button. Create
 * runs Build, which makes closeButton, so listeners can be added only afterwards. The popup
 * doesn't open the shop itself but leaves that to the opener's action.
 */
namespace Brelvox.UI;

/// <summary>Tells of the game's goods, and leads to their shop.</summary>
public sealed class GoodsPopup : Popup
{
    private const string Texts = "保護者モード/グッズ/";

    private ButtonEventListener closeButton = null!;

    public Action? onClickedGoodsShopDetail { get; set; }

    /// <summary>Never run: while one is set, the close button closes the popup.</summary>
    public Action? onClickedCloseButton { get; set; }

    protected override bool RunsOnRealTime => true;

    public static GoodsPopup Create(Node parent) =>
        Create<GoodsPopup>(parent, new Vector2(1060, 820), (popup, panel) => popup.Build(panel));

    public void SetOnClickedCloseButton(Action? action) => onClickedCloseButton = action;

    public void SetOnClickedGoodsShopDetail(Action? action) => onClickedGoodsShopDetail = action;

    /// <summary>
    /// Listeners add up, so calling this at each opening would run the action several times per
    /// click; the two setters above replace what was there.
    /// </summary>
    public void AddListenerCloseButton(Action action) => closeButton.OnPointerClickFinished += action;

    private void Build(Node panel)
    {
        var shelf = ParentParts.Well(panel, new Vector2(900, 360), new Vector2(0, 160), "#ffe9c4");
        Make.Picture(shelf, ParentParts.Art("goods"), "goods", new Vector2(320));
        Make.Ornament(shelf, "partners/partner_2_proud", 230, new Vector2(-290, -40));
        Make.Ornament(shelf, "partners/partner_3_proud", 230, new Vector2(290, -40));
        ParentParts.Text(panel, Texts + "本文", 40, new Vector2(900, 150), new Vector2(0, -110));
        // The property is read at the click, not now, so the opener may set or exchange the action
        // after Create. Without one the click does nothing, and the popup isn't hidden here in
        // either case.
        ParentParts.Button(
            panel,
            "orange",
            Texts + "くわしく",
            new Vector2(520, 116),
            new Vector2(0, -275),
            () => onClickedGoodsShopDetail?.Invoke()
        );
        closeButton = Make.CloseButton(panel, OnClickedCloseButton, SEType.None);
    }

    private void OnClickedCloseButton()
    {
        if (onClickedCloseButton is not null)
            Hide();
    }
}
