namespace Games.ShadowPicture;

/// <summary>Two sliders that turn a figure, each a quarter turn to either side, and spring back when they are let go.</summary>
public sealed class SpringSliders
{
    private const float Rest = 180,
        Swing = 90,
        ReturnSeconds = 0.5f,
        Zoom = 1.3f;

    private readonly Node figure;
    private Sequence? returnSequence;

    /// <param name="arrows">The mark on a knob, pointing left and right.</param>
    public SpringSliders(
        Node parent,
        Node figure,
        Picture arrows,
        (Vector2 At, float Length) lying,
        (Vector2 At, float Length) upright
    )
    {
        this.figure = figure;
        HorizontalSlider = Create(parent, arrows, lying.At, lying.Length, SliderWay.Right);
        VerticalSlider = Create(parent, arrows, upright.At, upright.Length, SliderWay.Up);
    }

    public Slider HorizontalSlider { get; }

    public Slider VerticalSlider { get; }

    /// <summary>How far a finger pushes a knob to show what it does, on the canvas: a quarter turn, or a flat figure would hardly change.</summary>
    public static Vector2 Push(Slider slider) =>
        slider.Knob!.ToCanvas(new Vector2(slider.Node.Size.X / 2, 0)) - slider.Knob!.CanvasCentre;

    /// <summary>Both at rest, and switched off until there is something to turn.</summary>
    public void Show(bool horizontal, bool vertical)
    {
        Enable(false);
        HorizontalSlider.SetSilently(Rest);
        VerticalSlider.SetSilently(Rest);
        HorizontalSlider.Node.SetActive(horizontal);
        VerticalSlider.Node.SetActive(vertical);
    }

    /// <summary>Switched off, they leave the figure alone, even if they were on their way back.</summary>
    public void Enable(bool isOn)
    {
        returnSequence?.Kill();
        HorizontalSlider.Interactable = VerticalSlider.Interactable = isOn;
    }

    private Slider Create(Node parent, Picture arrows, Vector2 at, float length, SliderWay way)
    {
        var slider = Make.Slider(parent, length / Zoom, at, way);
        slider.Node.Name = way == SliderWay.Right ? "horizontal slider" : "vertical slider";
        slider.Node.Zoom = Zoom;
        slider.Node.OutlivesQuestions = true;
        slider.Bar!.Destroy();
        slider.Bar = null;
        Make.Picture(slider.Knob!, arrows, "arrows", slider.Knob!.Size).Node.Angle = slider.Node.Angle;
        slider.Min = Rest - Swing;
        slider.Max = Rest + Swing;
        slider.SetSilently(Rest);
        slider.Changed += _ => OnSliderChanged(slider == HorizontalSlider);
        slider.Node.Add(new Grip { Owner = this });
        return slider;
    }

    /// <summary>The near side follows the knob. Each slider undoes the other's turn, so the other knob goes home too.</summary>
    private void OnSliderChanged(bool horizontal)
    {
        (horizontal ? VerticalSlider : HorizontalSlider).SetSilently(Rest);
        figure.Angles = horizontal
            ? new Vector3(0, Rest - HorizontalSlider.Value, 0)
            : new Vector3(VerticalSlider.Value + Rest, 0, 0);
    }

    private void SpringBack()
    {
        if (!HorizontalSlider.Interactable)
            return;
        var moved = HorizontalSlider.Value != Rest ? HorizontalSlider : VerticalSlider;
        returnSequence = Tween
            .Sequence(moved)
            .Append(Tween.To(moved, () => moved.Value, value => moved.Value = value, Rest, ReturnSeconds));
    }

    private sealed class Grip : Component, IPointerDown, IPointerUp
    {
        public required SpringSliders Owner { get; init; }

        public void OnPointerDown(PointerEvent e) => Owner.returnSequence?.Kill();

        public void OnPointerUp(PointerEvent e) => Owner.SpringBack();
    }
}
