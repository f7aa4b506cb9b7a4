/*
 * Draws the bar with rocket, name, stars and lives. The constructor builds all nodes once, and the
 * Set methods afterwards only change what they show, so they can be called as often as needed.
 * Hearts and the weekly gauge lie at the same place, and SetLives makes just one of them visible.
 * Taps on rocket and name go to the two actions handed to the constructor.
 */
namespace Brelvox.UI.Menu;

/// <summary>The bar above the cockpit window: rocket, name, stars and lives.</summary>
public sealed class UserMenu
{
    public static readonly Vector2 Size = new(950, 128);

    private const int MostStarsShown = 9999,
        LivesOfAWeek = 21,
        HeartsThatFit = 3;
    private static readonly Vector2 LivesPlace = new(345, 0);
    private static readonly Colour Groove = Colour.Hex("#0b1038");

    private readonly Label userName,
        twentyOneLivesCount;
    private readonly Label[] starDigits;
    private readonly PlayerStatusLifeController hearts;
    private readonly Node twentyOneLivesParent,
        twentyOneLivesGage;
    private readonly RocketPicture rocket;

    public UserMenu(Node node, Action onRocket, Action onName)
    {
        node.Add<Image>().Picture = MainMenuTemplate.Art("screen");
        var rocketButton = Make.Picture(
            node,
            Make.Art("panels/round_white"),
            "rocket",
            new Vector2(146),
            new Vector2(-412, -4)
        ).Node;
        rocketButton.Press(onRocket);
        rocket = RocketPicture.Create(rocketButton, 116);
        rocket.Node.Angle = -30;
        rocket.HasFlame = true;

        var name = Make.Box(node, "name", new Vector2(290, 110), new Vector2(-186, 0));
        // The box has no picture of its own, so it is given an area that catches taps.
        name.Add<HitArea>();
        name.Press(onName);
        // The longest names take two or three lines.
        userName = Make.Text(name, "", 44, new Vector2(220, 96), new Vector2(-30, 0));
        // The name is typed by people, so characters that look like markup are shown as they are.
        userName.Style = userName.Style with { HasTags = false };
        Make.Picture(name, "icons/pencil", new Vector2(62), new Vector2(112, 0));

        Make.Picture(node, "icons/star", new Vector2(76), new Vector2(12, 2));
        // The four places stand at 76, 120, 164 and 208. Their boxes are 40 wide, which leaves 4
        // between them.
        starDigits = [.. Enumerable.Range(0, 4).Select(place => Digit(node, new Vector2(76 + place * 44, 0)))];

        hearts = PlayerStatusLifeController.Create(node, 64, LivesPlace);
        twentyOneLivesParent = Make.Box(node, "week", new Vector2(210, 90), LivesPlace);
        Make.Picture(twentyOneLivesParent, "icons/life", new Vector2(64), new Vector2(-72, 0));
        twentyOneLivesCount = Make.Text(twentyOneLivesParent, "", 44, new Vector2(130, 56), new Vector2(34, 16));
        // The groove is made first and the gauge at the same place after it, so the gauge lies on
        // top and the groove shows where it is shortened.
        Bar(twentyOneLivesParent, Groove);
        twentyOneLivesGage = Bar(twentyOneLivesParent, Colour.Hex("#ff7d8f"));
    }

    public void SetName(string nickname) => userName.Text = nickname;

    public void SetStars(int stars)
    {
        // Gives exactly four digits, one for each label: 42 becomes 0042, 12000 becomes 9999, and
        // a negative number 0000.
        var digits = $"{Math.Clamp(stars, 0, MostStarsShown):0000}";
        for (var i = 0; i < digits.Length; i++)
            starDigits[i].Text = $"{digits[i]}";
    }

    public void SetLives(BaseResponse.UserInfo user)
    {
        twentyOneLivesParent.SetActive(user.is_week_limit);
        twentyOneLivesCount.Text = $"{user.week_life}";
        // The text above shows the number as it came, but the gauge is held between empty and
        // full. 7 lives fill 7 / 21, a third; the cast keeps the division from dropping the
        // fraction.
        twentyOneLivesGage.Scale = new Vector3(Math.Clamp(user.week_life, 0, LivesOfAWeek) / (float)LivesOfAWeek, 1, 1);
        hearts.Node.SetActive(!user.is_week_limit);
        // Without this, each call would add its hearts to those of the last one.
        hearts.Clear();
        foreach (var status in user.life)
            hearts.AddLifeElement(status);
        // Up to three hearts keep their full size, and five are shrunk to 3 / 5 = 0.6. Math.Max
        // also keeps an empty array from causing a division by zero.
        hearts.Node.Zoom = (float)HeartsThatFit / Math.Max(HeartsThatFit, user.life.Length);
    }

    public void SetRocket(int rocketId, int colorId) => rocket.Set(rocketId, colorId);

    /// <summary>
    /// Returns the label and not the box around it, as only the text changes later.
    /// </summary>
    private static Label Digit(Node parent, Vector2 at)
    {
        var wheel = Make.Box(parent, "digit", new Vector2(40, 64), at);
        wheel.Add(new RoundBox { Radius = 10, Colour = Groove });
        return Make.Text(wheel, "0", 46, new Vector2(40, 72), new Vector2(0, 1), Colour.Hex("#ffd75e"));
    }

    private static Node Bar(Node parent, Colour colour)
    {
        // The pivot is in the middle of the left edge, so scaling the width moves only the right
        // end.
        var bar = new Node("gauge", parent)
        {
            Pivot = new Vector2(0, 0.5f),
            Size = new Vector2(130, 18),
            Anchored = new Vector2(-30, -26),
        };
        bar.Add(new RoundBox { Radius = 9, Colour = colour });
        return bar;
    }
}
