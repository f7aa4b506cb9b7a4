namespace Brelvox.UI;

/// <summary>Gives the button on its object one callback that can be replaced.</summary>
public class CommonButtonController : Component
{
    public Action? onClickedOwn { get; set; }

    public void SetClickedOwn(Action? action) => onClickedOwn = action;

    public void OnClickedOwn() => onClickedOwn?.Invoke();

    protected override void OnCreated() => (Get<PressEffect>() ?? Node.Press(null)).OnPointerClickFinished += OnClickedOwn;
}
