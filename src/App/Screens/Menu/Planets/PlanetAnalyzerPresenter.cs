/*
 * Describes the planet in focus with a name, a catchphrase, a text and two signs. OnCreated builds
 * the screen hidden, and Initialize shows it and follows FocusPlanetCode, so Describe runs at once
 * and again at each change. Describe draws on the model's data and passes the texts through
 * SetValues, which also lets the go button count again. Leaving runs from OnClickedGoButton
 * through a sequence to onFinishedEntryAnimation.
 */
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.Menu;

/// <summary>The screen beside the window that tells about the planet in it: what it is, whether it takes lives, whether it gives stars.</summary>
public sealed class PlanetAnalyzerPresenter : MenuPart
{
    /// <summary>
    /// The contents are placed from the centre and reach from 248 down to -242, so they need the
    /// half height of 265.
    /// </summary>
    private const float Height = 530;

    private Label textPlanetName = null!,
        textPlanetCatchPhrase = null!,
        textPlanetInfo = null!;
    private Node signs = null!;
    private Sign useLife = null!,
        canGetStar = null!;
    /// <summary>
    /// Set by the first go click and cleared by SetValues, which Describe calls for discovered and
    /// undiscovered planets alike.
    /// </summary>
    private bool isClickedGoButton;

    public Action? onFinishedEntryAnimation { get; set; }
    public Action? onClickedBackButton { get; set; }

    public static PlanetAnalyzerPresenter Create(Cockpit cockpit)
    {
        // Taking half the width from Reach puts the right edge exactly at Reach, as the partner's
        // left edge is at -Reach.
        var width = Cockpit.SideWidth;
        return cockpit
            .Place("analyzer", new Vector2(width, Height), new Vector2(Cockpit.Reach - width / 2, 84))
            .Add<PlanetAnalyzerPresenter>();
    }

    public void SetValues(string planetName, string planetCatchPhrase, string planetInfo)
    {
        isClickedGoButton = false;
        textPlanetName.Text = planetName;
        textPlanetCatchPhrase.Text = planetCatchPhrase;
        textPlanetInfo.Text = planetInfo;
    }

    /// <summary>
    /// Changes the alpha alone. The node stays active, and whether it takes input is set apart, by
    /// SetCanvasGroupEnable.
    /// </summary>
    public void Show() => Node.Group().Alpha = 1;

    public void Hide() => Node.Group().Alpha = 0;

    public void SetCanvasGroupEnable(bool enable) => Node.TakeInput(enable);

    public void SetFinishedEntryAnimation(Action? action) => onFinishedEntryAnimation = action;

    public void OnClickedBackButton() => onClickedBackButton?.Invoke();

    /// <summary>Counts once for each planet shown.</summary>
    public void OnClickedGoButton()
    {
        if (isClickedGoButton)
            return;
        isClickedGoButton = true;
        Hide();
        OnDroneEntryAnimationFinished();
    }

    /// <summary>
    /// The sequence holds no movement, just a sound at its start and the callback at its end. The
    /// callback is read on completion, so one set in the meantime is the one called.
    /// </summary>
    public void OnDroneEntryAnimationFinished() =>
        Tween
            .Sequence(Node)
            .OnStart(() => AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_MENU_WARP))
            .OnComplete(() => onFinishedEntryAnimation?.Invoke());

    protected override void OnCreated()
    {
        // Fetches Model, which Describe needs later.
        base.OnCreated();
        Node.Add<Image>().Picture = MainMenuTemplate.Art("screen");
        var width = Node.Size.X - 60;
        textPlanetName = Make.Text(Node, "", 52, new Vector2(width, 76), new Vector2(0, 210));
        textPlanetName.OneLine();
        textPlanetCatchPhrase = Make.Text(Node, "", 32, new Vector2(width, 48), new Vector2(0, 150), Colour.Hex("#ffd75e"));
        Make.Box(Node, "rule", new Vector2(width, 4), new Vector2(0, 112)).Add<Fill>().Colour = Colour
            .Hex("#7fd6ff")
            .WithAlpha(0.5f);
        textPlanetInfo = Make.Text(Node, "", 33, new Vector2(width, 200), new Vector2(0, 0), Colour.Hex("#dff3ff"));
        signs = Make.Box(Node, "signs", Vector2.Zero);
        useLife = new Sign(
            signs,
            "life",
            ("アナライザー/ハートあり", "アナライザー/ハートなし"),
            new Vector2(-width / 4, -158),
            width / 2
        );
        canGetStar = new Sign(
            signs,
            "star",
            ("アナライザー/スターあり", "アナライザー/スターなし"),
            new Vector2(width / 4, -158),
            width / 2
        );
        Hide();
    }

    protected override void Initialize()
    {
        Show();
        Observe(MainMenuModel.FocusPlanetCode, Describe);
    }

    private void Describe(Planet code)
    {
        textPlanetName.Node.ScaleTo(1, 0.25f).From(0.7f).Ease(Ease.OutBack);
        var planet = Model.GetPlanetDataByCode(code);
        // Without data there is nothing to say about lives or stars, so the signs go instead of
        // keeping the last planet's values.
        signs.SetActive(planet is not null);
        if (planet is null)
        {
            SetValues(LocalText.Get("星/undiscovered"), "", LocalText.Get("星/undiscovered_紹介v2"));
            return;
        }
        // Built from the enum's number, not its name: a planet numbered 3 reads "星/3",
        // "星/3_キャッチコピー" and "星/3_紹介v2". Renumbering Planet would therefore mix up the texts.
        var key = $"星/{(int)code}";
        SetValues(LocalText.Get(key), LocalText.Get(key + "_キャッチコピー"), LocalText.Get(key + "_紹介v2"));
        useLife.Set(planet.use_life);
        canGetStar.Set(planet.CanGetStar);
    }

    /// <summary>An icon that is lit or dark, with two words below.</summary>
    private sealed class Sign(Node parent, string icon, (string Yes, string No) keys, Vector2 at, float width)
    {
        /// <summary>
        /// Icon and words share one centre, with the icon 22 above it and the words 52 below. The
        /// label is 28 narrower than its half of the screen, which keeps neighbours apart.
        /// </summary>
        private readonly Image image = Make.Picture(parent, null, icon, new Vector2(84), at + new Vector2(0, 22));
        private readonly Label label = Make.Text(parent, "", 26, new Vector2(width - 28, 64), at - new Vector2(0, 52));

        public void Set(bool isTrue)
        {
            // The file name follows from the icon: "life" gives icons/life when lit and
            // icons/life_empty when dark.
            image.Picture = Make.Art(isTrue ? $"icons/{icon}" : $"icons/{icon}_empty");
            label.Text = LocalText.Get(isTrue ? keys.Yes : keys.No);
        }
    }
}
