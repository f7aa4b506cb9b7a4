/*
 * Moves gameObject under the place for the current user's hand, then runs the matching action on
 * it. Without a current user the right hand applies; without a place the parent stays, but the
 * action still runs.
 */
namespace Brelvox.UI;

/// <summary>Puts a part of a screen where the child's hand reaches it.</summary>
public sealed class HandednessSetter
{
    public Node? rightPositionTransform { get; set; }
    public Node? leftPositionTransform { get; set; }
    public required Node gameObject { get; set; }

    public void Setup(Action<Node>? rightAction = null, Action<Node>? leftyAction = null)
    {
        var isLefty = BaseResponse.CurrentUser?.is_lefty == true;
        if ((isLefty ? leftPositionTransform : rightPositionTransform) is { } place)
            gameObject.SetParent(place, keepPlace: false);
        (isLefty ? leftyAction : rightAction)?.Invoke(gameObject);
    }
}
