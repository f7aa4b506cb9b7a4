/*
 * Plays one unveiling from start to end in ShowAnim: LineUp brings the new rocket's shape to the
 * middle, Unveil swaps it for the rocket itself, then a message is shown, and the buttons appear
 * when that has finished. The buttons and Hide only invoke callbacks, which the opener sets.
 * ShowAnim returns once the window is no longer active, so the opener has to bring that about.
 */
namespace Core;

/// <summary>Unveils a rocket that was just earned, between the one before and the one after it, and offers to take it.</summary>
public sealed class NewRocketPopup : Component
{
    private const int ColorId = 1,
        FramesBetweenStars = 20;
    private const float RocketSize = 500,
        RocketY = -20,
        Aside = 0.8f;

    private readonly PopupBackground popupBackground;
    private readonly Node starsParent,
        rectButtons,
        countStarPanel;

    /// <param name="countStarPanel">The result's star counter, which this window takes over when it opens.</param>
    public NewRocketPopup(Node parent, Node countStarPanel)
    {
        this.countStarPanel = countStarPanel;
        Make.Cover(parent, nameof(NewRocketPopup)).Add(this);
        popupBackground = ResultFrame.DimLayer(Node);
        starsParent = new Node("stars", Node) { Anchored = new Vector2(0, 600) };
        // Zoom 0 keeps the buttons out of sight until the end of the message pops them in.
        rectButtons = new Node("buttons", Node) { Anchored = new Vector2(0, -440), Zoom = 0 };
        var size = new Vector2(480, 130);
        Make.Button(
            rectButtons,
            "blue",
            LocalText.Get("閉じる"),
            size,
            new Vector2(-270, 0),
            () => onClickedCloseButton?.Invoke(),
            SEType.Cancel
        );
        Make.Button(
            rectButtons,
            "orange",
            LocalText.Get("プレイ/のりかえる"),
            size,
            new Vector2(270, 0),
            () => onClickedChangeRocketButton?.Invoke()
        );
        Node.SetActive(false);
    }

    public Action? onClickedCloseButton { get; set; }
    public Action? onClickedChangeRocketButton { get; set; }

    /// <summary>The opener's way out of the screen: the window itself stays up.</summary>
    public Action? onHide { get; set; }

    public void Hide() => onHide?.Invoke();

    /// <summary>Ends at once without a rocket, and otherwise lasts as long as the window is up.</summary>
    public async Task ShowAnim(int? gottenRocketId, RocketResponse.Rocket[] rockets, int userStarCount)
    {
        if (gottenRocketId is not { } id)
            return;
        Node.SetActive(true);
        popupBackground.Show(ResultFrame.Dimness);
        // An unknown id gives -1. The place before it is then -2, which ElementAtOrDefault turns
        // into null, but the place after it would be 0, the first rocket, hence the check on index
        // below. The first and last rockets likewise get null for the neighbour they lack.
        var index = Array.FindIndex(rockets, rocket => rocket.rocket_id == id);
        var gotten = await LineUp(
            rockets.ElementAtOrDefault(index - 1),
            id,
            index < 0 ? null : rockets.ElementAtOrDefault(index + 1)
        );
        // A rocket that is not in the list has no star count to quote, so the child's own total
        // stands in.
        await Unveil(gotten, id, index < 0 ? userStarCount : rockets[index].stars);
        var talk = RadioMessenger.Create(Node);
        talk.onFinishedMessage = () => rectButtons.PopIn(0.2f);
        talk.Show();
        talk.SetValues([LocalText.Get("プレイ/talk/result/newrocket", userStarCount)], PartnerIds.Current);
        await Wait.Until(() => !IsActive);
    }

    /// <returns>The new rocket's shape, which has come to the middle.</returns>
    private async Task<Node> LineUp(RocketResponse.Rocket? previous, int id, RocketResponse.Rocket? next)
    {
        // Narrow canvases pull the rockets together: a width of 1600 gives 560, and from about
        // 1715 on the step stays at 600.
        var step = MathF.Min(600, World.Current.CanvasSize.X * 0.35f);
        // The counter becomes a child of this window so that it can move and grow as part of the
        // scene.
        countStarPanel.SetParent(Node);
        // The row starts one step to the right, so the previous rocket at -step within it stands
        // in the middle of the window. Sliding the row to 0 puts that rocket at the left and the
        // new one in the middle.
        var row = new Node("rockets", Node) { Anchored = new Vector2(step, RocketY) };
        // Without a previous rocket an empty node takes its place, so the sequence below still has
        // something to scale.
        var before = previous is null
            ? new Node("none", row)
            : PlayRocket.Flying(row, previous.rocket_id, ColorId, RocketSize, new Vector2(-step, 0));
        var gotten = PlayRocket.Unknown(row, id, RocketSize);
        gotten.Zoom = Aside;
        if (next is not null)
            PlayRocket.Unknown(row, next.rocket_id, RocketSize, new Vector2(step, 0)).Zoom = Aside;
        await Tween
            .Sequence(Node)
            .Append(row.FadeTo(1, 0.5f).From(0))
            .Wait(0.2f)
            .Append(row.AnchoredXTo(0, 0.5f))
            .Join(before.ScaleTo(Aside, 0.5f))
            .Join(gotten.ScaleTo(1, 0.5f))
            .Join(countStarPanel.ScaleTo(1.4f, 0.5f))
            .Join(countStarPanel.MoveTo(new Vector2(0, 310), 0.5f))
            .Wait(0.2f);
        return gotten;
    }

    private async Task Unveil(Node shape, int id, int starsNeeded)
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_GET_BADGE_A);
        // The rocket joins the row at its origin, just where the shape stands, and must do so
        // before the shape is destroyed, as the parent is reached through it.
        PlayRocket.Flying(shape.Parent!, id, ColorId, RocketSize).PopIn(0.5f);
        shape.Destroy();
        popupBackground.ShowFlasher();
        // Started without awaiting: DropStars loops without end, and waiting for it would hold
        // back the banner and everything after it.
        Run(DropStars);
        var mainLabel = new Node("label", Node);
        PlayLook.Banner(
            mainLabel,
            "gold",
            LocalText.Get("プレイ/あたらしいロケット"),
            new Vector2(1000, 140),
            new Vector2(0, 460)
        );
        PlayLook.Shout(mainLabel, LocalText.Get("ロケット/条件/" + id, starsNeeded), 48, 1100, new Vector2(0, -315));
        await mainLabel.FadeTo(1, 0.1f).From(0);
    }

    private async Task DropStars()
    {
        while (true)
        {
            var star = Make.Ornament(
                starsParent,
                Chance.Below(2) == 0 ? "icons/star" : "icons/star_happy",
                100,
                new Vector2(Chance.Below(1600) - 800, 0)
            ).Node;
            star.Angle = Chance.Below(180);
            star.TurnTo(0, 5).Ease(Ease.Linear);
            star.MoveYTo(-1200, 5).Ease(Ease.Linear).OnComplete(star.Destroy);
            // Each star falls for 5 seconds and then destroys itself, which bounds their number:
            // at 60 frames a second three are added per second, so about 15 are in the air.
            await Wait.Frames(FramesBetweenStars);
        }
    }
}
