namespace Brelvox.UI.Rivozora;

/// <summary>Two arrows that sway outwards. Each shows only while there is a page on its side.</summary>
internal sealed class PageArrows
{
    private const float ArrowShakeDistance = 12,
        arrowShakeDuration = 0.6f;

    private readonly Node previousButton,
        nextButton;

    /// <param name="right">Where the right one rests; the left one mirrors it.</param>
    public PageArrows(Node parent, Vector2 right, Action onPrevious, Action onNext)
    {
        previousButton = Add("arrow_left", right with { X = -right.X }, onPrevious);
        nextButton = Add("arrow_right", right, onNext);

        // A press ends all tweens of its button, so the sway moves a holder.
        Node Add(string sign, Vector2 at, Action onClick)
        {
            var sway = new Node("sway", parent);
            // Quick leafing must not lose every second tap.
            Make.RoundButton(sway, "orange", sign, 116, at, onClick).InvokeTime = 0;
            return sway;
        }
    }

    public void Show(int index, int count, bool takesTaps = true)
    {
        Stop();
        Sway(previousButton, index > 0, -1);
        Sway(nextButton, index < count - 1, 1);

        void Sway(Node arrow, bool isShown, int way)
        {
            arrow.SetActive(isShown);
            arrow.TakeInput(takesTaps);
            if (isShown)
                arrow
                    .AnchoredXTo(way * ArrowShakeDistance, arrowShakeDuration)
                    .Ease(Ease.InOutSine)
                    .Loop(Loops.Yoyo)
                    .RealTime()
                    .InSteps();
        }
    }

    public void Stop()
    {
        foreach (var arrow in (ReadOnlySpan<Node>)[previousButton, nextButton])
        {
            arrow.KillTweens();
            arrow.Anchored = Vector2.Zero;
        }
    }
}
