using Brelvox.Engine.Art;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;

namespace Brelvox.Engine.Canvas;

/// <summary>Something that is on or off and changes with a tap.</summary>
public sealed class Toggle : Control, IPointerClick
{
    private bool isOn;
    private ToggleGroup? group;

    /// <summary>Whoever set it: a tap, code, or another one of the group.</summary>
    public event Action<bool>? Changed;

    /// <summary>Shows <see cref="OnPicture"/> or <see cref="OffPicture"/>; unset, the object's own image does.</summary>
    public Image? Face { get; set; }

    public Picture? OnPicture { get; set; }

    public Picture? OffPicture { get; set; }

    /// <summary>Shown only while it is on.</summary>
    public Node? Mark { get; set; }

    /// <summary>Of all in a group at most one is on.</summary>
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Members.Remove(this);
            group = value;
            group?.Members.Add(this);
        }
    }

    public bool IsOn
    {
        get => isOn;
        set => Set(value, notify: true);
    }

    public void SetSilently(bool on) => Set(on, notify: false);

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (Reacts)
            IsOn = !isOn;
    }

    protected override void OnCreated() => Show();

    protected override void OnDestroyed() => Group = null;

    private void Set(bool on, bool notify)
    {
        if (isOn == on || (!on && group is { AllowsNone: false } && !group.HasOther(this)))
            return;
        isOn = on;
        Show();
        if (on)
            group?.SwitchOthersOff(this, notify);
        if (notify)
            Changed?.Invoke(on);
    }

    private void Show()
    {
        if ((isOn ? OnPicture : OffPicture) is { } picture && (Face ?? Get<Image>()) is { } face)
            face.Picture = picture;
        Mark?.SetActive(isOn);
    }

    internal void SwitchOff(bool notify)
    {
        isOn = false;
        Show();
        if (notify)
            Changed?.Invoke(false);
    }
}

/// <summary>Keeps at most one of its toggles on. The one that goes off is told first, then the new one.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>Whether the one that is on can be switched off by another tap on it.</summary>
    public bool AllowsNone { get; set; }

    public Toggle? Selected => Members.Find(toggle => toggle.IsOn);

    internal List<Toggle> Members { get; } = [];

    internal bool HasOther(Toggle toggle) => Members.Exists(other => other != toggle && other.IsOn);

    internal void SwitchOthersOff(Toggle? kept, bool notify)
    {
        foreach (var toggle in Members.ToArray())
            if (toggle != kept && toggle.IsOn)
                toggle.SwitchOff(notify);
    }
}
