using R3;

namespace Brelvox.UI;

/// <summary>One game to choose.</summary>
public sealed class GameSelectionCellView : Component
{
    public static readonly Vector2 Size = new(400, 330);

    private static readonly string[] Frames = ["card_free", "card_standard", "card_premium"];

    public void Initialize(ZuvaruvideResponse.Content content, Action onClick)
    {
        Make.Picture(Node, "panels/" + Frames[ZuvaruvideResponse.Content.GetKindIndex(content.kind)], Size);
        Make.Picture(Node, GamePreview.Thumbnail(content.q_type.ToLowerInvariant()), "thumbnail", new Vector2(190), new Vector2(0, 42)).CatchesPointer = false;
        Make.Text(Node, LocalText.Get("コンテンツ/名前/" + content.q_type.ToLowerInvariant()), 36, new Vector2(Size.X - 50, 50), new Vector2(0, -84), Make.Ink);
        Make.Picture(Node, "icons/star", new Vector2(42), new Vector2(-32, -126)).CatchesPointer = false;
        Make.Text(Node, $"{content.stages.Sum(stage => stage.best_star)}", 34, new Vector2(80, 44), new Vector2(20, -126), Make.Ink);
        // Buttons report no second tap within half a second, so neither does this.
        var button = Node.Press(onClick, content.can_play ? SEType.Select : SEType.None);
        if (content.can_play) return;
        var overlay = Make.Picture(Node, "panels/panel_night", Size);
        overlay.Alpha = 0.55f;
        Make.Picture(Node, "icons/asleep", new Vector2(130), new Vector2(0, 40));
        button.Interactable(false, 1);
    }
}
