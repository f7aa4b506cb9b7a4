namespace Brelvox;

public delegate void OnChangedPage(int page);

/// <summary>A scroll view that turns page by page: by a drag, the mouse wheel, its two buttons or its dots. The first page is the left or upper one.</summary>
public sealed class SnapScrollRect : ScrollView
{
    /// <summary>Of the whole way; nearer than this it has arrived.</summary>
    private const float Near = 0.001f;

    private bool isWired;
    private float wheelTurned;

    public event OnChangedPage? onChangedPage;

    public int hIndex { get; private set; }
    public int vIndex { get; private set; }
    public int hPageNum { get; set; }
    public int vPageNum { get; set; }

    /// <summary>The number of pages comes later, through <see cref="SetUp"/>.</summary>
    public bool isValuable { get; set; }
    public int MaxPage { get; private set; }
    public bool playSlideSE { get; set; }

    /// <summary>Speed of the glide.</summary>
    public float smoothness { get; set; } = 10;

    /// <summary>The share of a page that a drag must cover to turn it.</summary>
    public float scrollWeight { get; set; } = 0.1f;
    public PressEffect? prevBtn { get; set; }
    public PressEffect? nextBtn { get; set; }

    /// <summary>Holds the dots and lays them out.</summary>
    public Node? circleParent { get; set; }

    /// <summary>Makes one dot below the given parent.</summary>
    public Func<Node, Graphic>? circleBtn { get; set; }
    public Colour circleBackColor { get; set; } = Colour.White.WithAlpha(0.4f);
    public Colour circleHoverColor { get; set; } = Colour.White;
    public bool dragging => IsDragging;

    private int PageCount => Horizontal ? hPageNum : vPageNum;

    /// <summary>The way from one page to the next; none with a single page.</summary>
    private Vector2 Step => new(hPageNum > 1 ? Range.X / (hPageNum - 1) : 0, vPageNum > 1 ? Range.Y / (vPageNum - 1) : 0);

    public void Init() => ScrollTo(0, 0);

    public void SetUp(int maxPage)
    {
        MaxPage = maxPage;
        if (!isValuable)
            return;
        if (Horizontal)
            hPageNum = maxPage;
        else
            vPageNum = maxPage;
        Build();
    }

    /// <summary>Glides to a page.</summary>
    public void ScrollTo(int x, int y)
    {
        hIndex = Math.Clamp(x, 0, Math.Max(0, hPageNum - 1));
        vIndex = Math.Clamp(y, 0, Math.Max(0, vPageNum - 1));
        prevBtn?.Interactable(GetIndex() > 0, opacity: 0);
        nextBtn?.Interactable(GetIndex() < PageCount - 1, opacity: 0);
        foreach (var (page, dot) in (circleParent?.Children ?? []).Index())
            dot.Get<Graphic>()?.Colour = page == GetIndex() ? circleHoverColor : circleBackColor;
        onChangedPage?.Invoke(hIndex);
    }

    public int GetIndex() => Horizontal ? hIndex : vIndex;

    public void AddListener(OnChangedPage listener) => onChangedPage += listener;

    public override void OnDragEnd(PointerEvent e)
    {
        if (!IsDragging)
            return;
        base.OnDragEnd(e);
        TurnTo(hIndex + PagesTurned(Offset.X, Step.X, hIndex), vIndex + PagesTurned(Offset.Y, Step.Y, vIndex));
    }

    public override void OnWheel(float notches)
    {
        wheelTurned += notches;
        if (MathF.Abs(wheelTurned) < 1)
            return;
        TurnTo(GetIndex() + MathF.Sign(wheelTurned));
        wheelTurned = 0;
    }

    protected override void OnCreated()
    {
        // Its dots tell that there is more.
        HasBar = false;
        base.OnCreated();
        Vertical = !Horizontal || vPageNum > 0;
    }

    protected override void OnStart()
    {
        if (!isValuable)
            Build();
    }

    protected override void OnFrame()
    {
        if (IsDragging)
            return;
        var target = Step * new Vector2(hIndex, vIndex);
        var next = Vector2.Lerp(Offset, target, MathF.Min(1, smoothness * GameTime.FrameStep));
        Offset = Vector2.Distance(next, target) <= Near * MathF.Max(Range.Length(), Node.Size.X) ? target : next;
    }

    /// <summary>However long the drag was, one at most.</summary>
    private int PagesTurned(float offset, float step, int page)
    {
        var moved = step > 0 ? offset / step - page : 0;
        return MathF.Abs(moved) >= scrollWeight ? MathF.Sign(moved) : 0;
    }

    private void TurnTo(int page) => TurnTo(Horizontal ? page : hIndex, Horizontal ? vIndex : page);

    private void TurnTo(int x, int y)
    {
        var before = (hIndex, vIndex);
        ScrollTo(x, y);
        if (playSlideSE && before != (hIndex, vIndex))
            AudioManager.Instance?.PlaySE(AudioName.SE_SLIDE);
    }

    private void Build()
    {
        SetBtnAction();
        GenerateCircleBtn();
        ScrollTo(hIndex, vIndex);
    }

    private void SetBtnAction()
    {
        if (isWired || prevBtn is null || nextBtn is null)
            return;
        isWired = true;
        prevBtn.OnPointerClickFinished += () => TurnTo(GetIndex() - 1);
        nextBtn.OnPointerClickFinished += () => TurnTo(GetIndex() + 1);
    }

    private void GenerateCircleBtn()
    {
        if (circleParent is null || circleBtn is null)
            return;
        circleParent.DestroyChildren();
        foreach (var page in Enumerable.Range(0, PageCount))
            circleBtn(circleParent).Node.Press(() => TurnTo(page), SEType.None);
    }
}
