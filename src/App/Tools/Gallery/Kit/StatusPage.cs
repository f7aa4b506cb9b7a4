/*
 * Shows a shrunken grid of users and, below one another, the status bar in four states: ordinary
 * lives, an empty life list, and a weekly limit with 12 and with 0 left.
 */
namespace Brelvox.Tools;

public sealed class StatusPage : GalleryPage
{
    public override string Title => "Status and users";

    public override void Build(Node page)
    {
        var users = UserEditGridController.Create(page, new Vector2(0, 330));
        users.Node.Zoom = 0.6f;
        string[] names = ["そら", "Maximiliane", "ひなた", "", "小明"];
        // Partners cycle 1, 2, 3, 1, 2; the empty name is the one entry that gets false.
        for (var i = 0; i < names.Length; i++)
            users.AddUserEditElement(names[i], i % 3 + 1, names[i] != "", null);
        BaseResponse.UserInfo[] states =
        [
            Samples.User(),
            Samples.User(life: []),
            Samples.User(weekLife: 12),
            Samples.User(weekLife: 0),
        ];
        for (var i = 0; i < states.Length; i++)
        {
            var bar = PlayerStatus.Create(page);
            bar.SetValues(states[i]);
            // The bars lie at y 510, 372, 234 and 96.
            bar.Node.Anchored = new Vector2(0, 510 - i * 138);
        }
    }
}
