/*
 * Shows the account's users in a grid and hands the picked one to the caller, with a line of text
 * for when no user is active. Two windows share it: one passes on the user's id, the other the
 * whole user record. Build makes the layout, and SetValues brings the users later through Fill, so
 * Build must have run by then.
 */
namespace Brelvox.UI;

/// <summary>The account's children, for the parents to pick one.</summary>
public abstract class UserGridWindow(string hintKey) : ParentWindow
{
    private UserEditGridController grid = null!;
    private Node noChild = null!;

    protected override void Build(Node page)
    {
        ParentParts.Text(page, hintKey, 38, new Vector2(Inside.X, 70), new Vector2(0, 330));
        grid = UserEditGridController.Create(page, new Vector2(0, -50));
        // Scales the grid so that its width fills the inner width: a grid half as wide gets a zoom
        // of 2.
        grid.Node.Zoom = Inside.X / grid.Node.Size.X;
        ParentParts.Well(page, new Vector2(Inside.X, 640), new Vector2(0, -50)).MoveFirst();
        noChild = ParentParts
            .Text(page, "保護者モード/プレイ回数変更/ユーザーなし", 42, new Vector2(1000, 120), new Vector2(0, -50))
            .Node;
    }

    protected void Fill(UsersResponse usersResponse, Action<BaseResponse.UserInfo> onPicked)
    {
        grid.Clear();
        foreach (var user in usersResponse.users)
            grid.AddUserEditElement(user.nickname, user.partner_id, user.is_active, () => onPicked(user));
        // Any is false for an empty list too, so the text shows without users as well as when
        // those listed are inactive.
        noChild.SetActive(!usersResponse.users.Any(user => user.is_active));
    }
}

public sealed class UserDeleteWindow() : UserGridWindow("保護者モード/設定/ユーザー削除/説明")
{
    public static UserDeleteWindow Create(Node parent) =>
        Create(parent, "保護者モード/設定/ユーザー削除", new UserDeleteWindow());

    /// <param name="onPicked">Gets the child's user id.</param>
    public void SetValues(UsersResponse usersResponse, Action<int> onPicked) =>
        Fill(usersResponse, user => onPicked(user.user_id));
}

public sealed class UserEditWindow() : UserGridWindow("保護者モード/設定/ユーザー編集/説明")
{
    public static UserEditWindow Create(Node parent) => Create(parent, "保護者モード/設定/ユーザー編集", new UserEditWindow());

    public void SetValues(UsersResponse usersResponse, Action<BaseResponse.UserInfo> onPicked) => Fill(usersResponse, onPicked);
}
