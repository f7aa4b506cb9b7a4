using Brelvox.Engine.Objects;

namespace Brelvox.Engine.Canvas;

/// <summary>
/// Something to operate with the finger. What it shows is set by code that notifies, like a tap does, or by <c>SetSilently</c>.
/// </summary>
public abstract class Control : Component
{
    private const float PaleAlpha = 0.5f;

    private bool interactable = true;

    /// <summary>Off: it pales and does nothing, but still covers what lies behind it.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            Node.Group().Alpha = value ? 1 : PaleAlpha;
        }
    }

    /// <summary>Neither it nor a group above it is switched off.</summary>
    protected bool Reacts => interactable && Node.IsInteractable();
}
