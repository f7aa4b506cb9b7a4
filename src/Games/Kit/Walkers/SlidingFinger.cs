namespace Games.Kit;

/// <summary>Beside a pad: a finger that slides onto it presses it, and so steers without being lifted.</summary>
public sealed class SlidingFinger : Component, IPointerEnter
{
    public void OnPointerEnter(PointerEvent e) => Get<LongPressButton>()!.OnPointerDown(e);
}
