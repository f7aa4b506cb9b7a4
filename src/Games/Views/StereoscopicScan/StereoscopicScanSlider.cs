namespace Games.StereoscopicScan;

/// <summary>The ring that the child pulls up and down around the box: 0 at the top, 1 at the bottom. The whole box takes the finger.</summary>
public sealed class StereoscopicScanSlider : Component, IPointerDown, IPointerUp
{
    public const float HandleX = 222;

    private const float Travel = StereoscopicScanLineFollow.CuspYMin - StereoscopicScanLineFollow.CuspYMax,
        Margin = 130;
    private static readonly Vector2 RingSize = new(540, 120);

    private readonly List<StereoscopicScanSliderArrow> upArrows = [],
        downArrows = [];
    private Node sliderBackImage = null!;
    private float prevSliderValue;
    private bool isScanning;

    public Slider ScanSlider { get; private set; } = null!;

    /// <summary>Runs at the next press, once.</summary>
    public Action? onDownCallback { get; set; }

    /// <param name="behind">Holds the half of the ring that passes behind the box.</param>
    public static StereoscopicScanSlider Create(Node parent, Node behind)
    {
        var node = Make.Box(
            parent,
            "slider",
            new Vector2(RingSize.X, Travel + 2 * Margin),
            new Vector2(0, StereoscopicScanLineFollow.CuspYMin - Travel / 2)
        );
        node.Add<HitArea>();
        var slider = node.Add<StereoscopicScanSlider>();
        slider.sliderBackImage = Make.Picture(behind, GameArt.Get(slider, "ring_back"), "ring back", RingSize).Node;
        var front = Make.Picture(node, GameArt.Get(slider, "ring_front"), "ring", RingSize).Node;
        foreach (var x in (float[])[-HandleX, HandleX])
        {
            slider.upArrows.Add(StereoscopicScanSliderArrow.Create(front, x, 1));
            slider.downArrows.Add(StereoscopicScanSliderArrow.Create(front, x, -1));
        }
        slider.ScanSlider = node.Add(
            new Slider
            {
                Way = SliderWay.Down,
                Knob = front,
                Margin = Margin,
            }
        );
        slider.ScanSlider.Changed += slider.OnChangeValueSideAnimation;
        return slider;
    }

    public void Reset()
    {
        StopSound();
        SetVisible(true);
        ForceScanSliderPos(0);
    }

    public void SetVisible(bool visible)
    {
        Node.SetActive(visible);
        sliderBackImage.SetActive(visible);
    }

    public void ForceScanSliderPos(float ratio)
    {
        ScanSlider.Value = ratio;
        MoveBackImage();
        StopArrows();
    }

    /// <summary>Also for when the play ends under the finger.</summary>
    public void StopSound()
    {
        if (isScanning)
            AudioManager.Instance?.StopSE();
        isScanning = false;
    }

    public void OnPointerDown(PointerEvent e)
    {
        var once = onDownCallback;
        onDownCallback = null;
        once?.Invoke();
        isScanning = true;
        if (GameSounds.Get(this, "scan") is { } scanSE)
            AudioManager.Instance?.PlaySE(scanSE, loop: true);
    }

    public void OnPointerUp(PointerEvent e)
    {
        StopArrows();
        StopSound();
    }

    protected override void OnDisabled() => StopSound();

    /// <summary>The arrows run the way the ring goes; at an end they show the only way that is left.</summary>
    private void OnChangeValueSideAnimation(float value)
    {
        var goesUp = value >= 1 || value > 0 && value < prevSliderValue;
        prevSliderValue = value;
        (goesUp ? downArrows : upArrows).ForEach(arrow => arrow.Hide());
        (goesUp ? upArrows : downArrows).ForEach(arrow => arrow.Play());
        MoveBackImage();
    }

    private void MoveBackImage() => sliderBackImage.Y = StereoscopicScanLineFollow.CuspYMin - ScanSlider.Value * Travel;

    private void StopArrows()
    {
        foreach (var arrow in upArrows.Concat(downArrows))
            arrow.Stop();
    }
}
