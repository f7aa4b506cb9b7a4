/*
 * Makes one child's row in the play count window: SetValues adds the icon, the name and the two
 * mode buttons to the node that Create has made, and ShowRemainingCountBalloon later lets the
 * active mode tell its count.
 */
namespace Brelvox.UI;

/// <summary>A child's partner and name, and its two modes.</summary>
public sealed class PlayCountElement : Component
{
    private const float Height = 81;

    private PlayCountSwitchButtonController[] PlayCountSwitchButtonControllers = [];

    public static PlayCountElement Create(Node list) =>
        ParentParts.Well(list, new Vector2(list.Size.X, Height)).Add<PlayCountElement>();

    /// <summary>
    /// Adds nodes without removing any, so it is meant for a fresh row; the window makes new rows
    /// for new data.
    /// </summary>
    public void SetValues(BaseResponse.UserInfo child, Action onClickedSwitchButton)
    {
        Make.Ornament(Node, $"partners/partner_{PartnerIds.Nearest(child.partner_id)}_icon", 68, new Vector2(-580, 0));
        Make.Text(Node, child.nickname, 38, new Vector2(400, 64), new Vector2(-330, 0), Make.Ink).AlignLeft().OneLine().Plain();
        PlayCountSwitchButtonControllers =
        [
            PlayCountSwitchButtonController.Create(Node, isWeekLimitButton: false, new Vector2(70, 0)),
            PlayCountSwitchButtonController.Create(Node, isWeekLimitButton: true, new Vector2(440, 0)),
        ];
        // Only entries equal to 1 count, so a life of 1, 0, 1 gives 2. The weekly number comes
        // ready.
        PlayCountSwitchButtonControllers[0].SetValues(child.life.Count(life => life == 1));
        PlayCountSwitchButtonControllers[1].SetValues(child.week_life);
        foreach (var button in PlayCountSwitchButtonControllers)
        {
            // Both get the same value and compare it with their own mode, so exactly one is on.
            button.Switch(child.is_week_limit);
            button.SetOnClickedOwn(onClickedSwitchButton);
        }
    }

    public void ShowRemainingCountBalloon()
    {
        foreach (var button in PlayCountSwitchButtonControllers)
            button.ShowBalloonWhenSwitched();
    }
}
