/*
 * Shows each ease as a star moving in its own row, above a panel with a drag and a drop. Carried
 * moves its node with the pointer and flies home on release, while Landing answers a drop with
 * stars, a punch and a sound. The two hold no reference to each other and meet only through
 * pointer events.
 */
namespace Brelvox.Tools;

/// <summary>Eases side by side, and a partner to drag onto a planet.</summary>
public sealed class MovementPage : GalleryPage
{
    private static readonly (string Name, Ease Ease)[] Eases =
    [
        ("Linear", Ease.Linear),
        ("OutQuad", Ease.OutQuad),
        ("InOutCubic", Ease.InOutCubic),
        ("OutBack", Ease.OutBack),
        ("OutBounce", Ease.OutBounce),
        ("OutElastic", Ease.OutElastic),
    ];

    public override string Title => "Tweens and drag";

    public override void Build(Node page)
    {
        for (var i = 0; i < Eases.Length; i++)
        {
            // Rows go down from 450 in steps of 90, so the sixth star is at 0, clear of the panel,
            // whose top edge is at -300 + 190 = -110.
            var y = 450 - i * 90;
            Caption(page, Eases[i].Name, new Vector2(-580, y));
            var star = Make.Picture(page, "icons/star", new Vector2(80), new Vector2(-420, y)).Node;
            Tween.Sequence(star).Append(star.MoveXTo(400, 1.5f).Ease(Eases[i].Ease)).Wait(0.5f).Loop();
        }
        var panel = Make.Picture(page, "panels/panel_green", new Vector2(1100, 380), new Vector2(0, -300)).Node;
        Make.Picture(panel, "planets/planet_main", new Vector2(280), new Vector2(320, 10)).Node.Add<Landing>();
        Make.Picture(panel, "partners/partner_1_drone", new Vector2(220), new Vector2(-320, 10)).Node.Add<Carried>();
    }

    private sealed class Carried : Component, IDragBegin, IDrag, IDragEnd
    {
        private Vector2 home;

        /// <summary>
        /// While carried, the partner lets the pointer through, so that the planet beneath can
        /// receive the drop. OnDragEnd restores this only once the flight home is complete.
        /// </summary>
        public void OnDragBegin(PointerEvent e) => Node.Group().CatchesPointer = false;

        public void OnDrag(PointerEvent e) => Node.Anchored = Node.Parent!.ToLocal(e.At);

        public void OnDragEnd(PointerEvent e) =>
            Node.AnchoredTo(home, 0.5f).Ease(Ease.OutBack).OnComplete(() => Node.Group().CatchesPointer = true);

        protected override void OnCreated() => home = Node.Anchored;
    }

    private sealed class Landing : Component, IPointerDrop
    {
        public void OnPointerDrop(PointerEvent e)
        {
            Effects.Stars(Node);
            Node.PunchScale(0.2f, 0.4f);
            AudioManager.Instance?.PlaySE(AudioName.SE_CORRECT);
        }
    }
}
