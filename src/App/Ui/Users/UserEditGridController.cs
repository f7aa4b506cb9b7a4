namespace Brelvox.UI;

/// <summary>The children of an account, each in the place of its slot.</summary>
public sealed class UserEditGridController : Component
{
    /// <summary>Four in a row, in the middle of its parent; on a narrow screen it is smaller.</summary>
    public static UserEditGridController Create(Node parent, Vector2 at = default)
    {
        var node = Make.Box(parent, "users", new Vector2(1760, 700), at);
        node.Zoom = MathF.Min(1, World.Current.CanvasSize.X / node.Size.X);
        node.Add(
            new GridLayout
            {
                Columns = 4,
                Cell = UserEditGridElement.Size,
                Spacing = new Vector2(36),
                Align = new Vector2(0.5f),
            }
        );
        return node.Add<UserEditGridController>();
    }

    /// <param name="isActive">False keeps the place empty.</param>
    public void AddUserEditElement(string playerName, int partnerId, bool isActive, Action? action)
    {
        var element = UserEditGridElement.Create(Node);
        if (isActive)
            element.SetValues(playerName, partnerId);
        else
            element.SetEmpty();
        element.SetClickedOwn(action);
    }

    public void Clear() => Node.DestroyChildren();
}
