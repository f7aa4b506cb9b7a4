/*
 * Shows small windows over a result and lets the caller wait until each is closed. A subclass
 * builds its nodes in OnCreated, where AddCloseButton has to be called; its ShowAnim then calls
 * Open, starts a tween sequence that ends with the close button growing, and awaits UntilClosed.
 * That wait ends when Hide has finished its fade and set the completed flag. The close button only
 * invokes the action in onClickedCloseButton, so whoever owns the popup must set an action that
 * leads to Hide, or ShowAnim goes on waiting.
 */
using Brelvox.Engine.Time;

namespace Core;

/// <summary>A small window that a result opens over itself; the result goes on when the child has closed it.</summary>
public abstract class SubPopup : Component
{
    /// <summary>
    /// Open clears it and Hide sets it once the fade is over; UntilClosed waits on it, so one popup
    /// can be opened again after it was closed.
    /// </summary>
    protected bool completed;
    protected Node rectCloseButton = null!;

    public Action? onClickedCloseButton { get; set; }

    public void SetOnClickedCloseButton(Action? action) => onClickedCloseButton = action;

    public void OnClickedCloseButton() => onClickedCloseButton?.Invoke();

    /// <summary>
    /// The flag is set in the completion callback, so the waiting ShowAnim goes on after the 0.2 s
    /// fade and not at the click.
    /// </summary>
    public void Hide() => Node.FadeTo(0, 0.2f).OnComplete(() =>
    {
        completed = true;
        Node.SetActive(false);
    });

    protected static T Create<T>(Node parent) where T : SubPopup, new()
    {
        var node = Make.Cover(parent, typeof(T).Name);
        var popup = node.Add<T>();
        node.SetActive(false);
        return popup;
    }

    /// <summary>
    /// Scales go to 0 before the node is switched on, so nothing flashes up at full size. Alpha is
    /// put back to 1 because an earlier Hide leaves it at 0. Needs the close button to exist
    /// already.
    /// </summary>
    protected void Open(params Node[] growing)
    {
        completed = false;
        foreach (var node in growing) node.Zoom = 0;
        rectCloseButton.Zoom = 0;
        Node.Group().Alpha = 1;
        Node.SetActive(true);
    }

    /// <summary>
    /// The button gets the method and not the action of the moment, so an action set later is still
    /// found at the click.
    /// </summary>
    protected void AddCloseButton(Vector2 at) =>
        rectCloseButton = Make.Button(Node, "orange", LocalText.Get("閉じる"), new Vector2(380, 120), at, OnClickedCloseButton, SEType.Cancel).Node;

    protected Task UntilClosed() => Until(() => completed);

    private static async Task Until(Func<bool> condition) => await Wait.Until(condition);
}

/// <summary>A new best score.</summary>
public sealed class NewRecordPopup : SubPopup
{
    private Node rectLeftClacker = null!, rectRightClacker = null!, rectMainLabel = null!;

    public static NewRecordPopup Create(Node parent) => Create<NewRecordPopup>(parent);

    public async Task ShowAnim()
    {
        Open(rectLeftClacker, rectRightClacker, rectMainLabel);
        // Append waits for the step before, Join runs beside it: the label and both clackers grow
        // together for 0.3 s, then the button from 0.3 to 0.5 s. The right clacker's target of -1
        // in X mirrors the shared confetti picture.
        Tween.Sequence(Node).OnStart(() => AudioManager.Instance?.PlaySE(AudioName.SE_LEVELUP_SE))
            .Append(rectMainLabel.ScaleTo(1, 0.3f).Ease(Ease.OutBack))
            .Join(rectLeftClacker.ScaleTo(1, 0.3f).Ease(Ease.OutBack))
            .Join(rectRightClacker.ScaleTo(new Vector3(-1, 1, 1), 0.3f).Ease(Ease.OutBack))
            .Append(rectCloseButton.ScaleTo(1, 0.2f).Ease(Ease.OutBack));
        await UntilClosed();
    }

    protected override void OnCreated()
    {
        rectMainLabel = Make.Box(Node, "label", new Vector2(1100, 420), new Vector2(0, 90));
        Make.Picture(rectMainLabel, "effects/rays", new Vector2(900));
        Make.Picture(rectMainLabel, "icons/crown", new Vector2(260), new Vector2(0, 150));
        Make.Text(rectMainLabel, LocalText.Get("プレイ/しんきろく"), 120, new Vector2(1100, 180), new Vector2(0, -60), Colour.Hex("#ffd24a"));
        rectLeftClacker = Make.Picture(Node, "effects/confetti_5", new Vector2(240), new Vector2(-620, -40)).Node;
        rectRightClacker = Make.Picture(Node, "effects/confetti_5", new Vector2(240), new Vector2(620, -40)).Node;
        AddCloseButton(new Vector2(0, -300));
    }
}

/// <summary>Places in the rankings, revealed one by one.</summary>
public sealed class RankInPopup : SubPopup
{
    private readonly Node[] lines = new Node[3];
    private readonly Label[] numbers = new Label[3], titles = new Label[3];
    private Node rectRankIn = null!;

    public static RankInPopup Create(Node parent) => Create<RankInPopup>(parent);

    /// <summary>
    /// The ranks stand in the same order as the rows built in OnCreated, and a null rank hides its
    /// row. If all are null nothing opens and the caller goes on at once.
    /// </summary>
    public async Task ShowAnim(int? sameAgeRank, int? ageGroupRank, int? totalRank, bool isChild)
    {
        int?[] ranks = [sameAgeRank, ageGroupRank, totalRank];
        if (ranks.All(rank => rank is null)) return;
        titles[1].Text = LocalText.Get(isChild ? "プレイ/こどもランキング" : "プレイ/おとなランキング");
        Open([rectRankIn, .. lines]);
        var show = Tween.Sequence(Node).Append(rectRankIn.ScaleTo(1, 0.3f).Ease(Ease.OutBack));
        for (var i = 0; i < lines.Length; i++)
        {
            // Declared inside the loop so that each callback keeps its own row; a captured i would
            // already be 3 when the callbacks run.
            var (line, number, rank) = (lines[i], numbers[i], ranks[i]);
            // Rows keep their places, so a hidden one leaves a gap. For ranks null, 4 and 12, row
            // 0 is off, row 1 appears at 0.5 s and row 2 at 0.7 s, and then the button grows.
            line.SetActive(rank is not null);
            if (rank is null) continue;
            number.Text = $"{rank}";
            show.Wait(0.2f).Call(() =>
            {
                AudioManager.Instance?.PlaySE(AudioName.SE_OTHER);
                line.Zoom = 1;
            });
        }
        show.Append(rectCloseButton.ScaleTo(1, 0.2f).Ease(Ease.OutBack));
        await UntilClosed();
    }

    protected override void OnCreated()
    {
        rectRankIn = Make.Picture(Node, "panels/panel_popup", new Vector2(1000, 640), new Vector2(0, 70)).Node;
        Make.Text(rectRankIn, LocalText.Get("プレイ/ランクイン"), 84, new Vector2(860, 120), new Vector2(0, 220), Make.Ink);
        string[] keys = ["プレイ/おなじとしランキング", "プレイ/こどもランキング", "プレイ/みんなのランキング"];
        for (var i = 0; i < lines.Length; i++)
        {
            // The rows lie 125 apart, at Y 90, -35 and -160.
            lines[i] = Make.Box(rectRankIn, keys[i], new Vector2(860, 110), new Vector2(0, 90 - i * 125));
            // The middle title is only a starting value: ShowAnim replaces it according to
            // isChild.
            titles[i] = Make.Text(lines[i], LocalText.Get(keys[i]), 46, new Vector2(560, 90), new Vector2(-140, 0), Make.Ink);
            numbers[i] = Make.Text(lines[i], "", 76, new Vector2(220, 100), new Vector2(290, 0), Colour.Hex("#e2446a"));
        }
        AddCloseButton(new Vector2(0, -360));
    }
}
