namespace Brelvox.Common;

/// <summary>The window that leads to the makers' products, as those who open it see it.</summary>
public interface IFanpageWindow
{
    Action? onClickedBackButton { set; }
    Action<bool>? onWindowOpened { set; }
    Action? onWindowClosed { set; }

    /// <param name="callFrom">Where it was opened from, for the events it counts.</param>
    void Show(string callFrom);

    void Hide();
}
