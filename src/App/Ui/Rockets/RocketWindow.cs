/*
 * Holds one current choice (rocket, colour, earned or not) and keeps the preview, the submit
 * button and the stored ids in step with it. Build makes the parts, then SetValues fills them from
 * the player's stars and the rocket list. Taps in the grid arrive at OnSelectedRocket and taps on
 * the pots at OnColoring; both end in Choose, the single place that writes the choice. Submitting
 * hands the stored ids to the callback, and closing is left to the opener as well.
 */
namespace Brelvox.UI;

/// <summary>All rockets to look at, and those already earned to choose and paint. It only collects the choice; the opener sends it.</summary>
public sealed class RocketWindow : FadeWindow
{
    private Slider gaugeBar = null!;
    private RocketGridController rocketGridController = null!;
    private RocketSettingController rocketSettingController = null!;
    private ButtonEventListener buttonSubmit = null!;
    private Label textStars = null!;
    private bool isSetValues,
        isActive;
    private int rocketId,
        rocketColorId;

    public Action? onClickedCloseButton { get; set; }

    /// <summary>Gets the rocket's id and its colour's id.</summary>
    public Action<int, int>? onClickedSubmitButton { get; set; }

    public static RocketWindow Create(Node parent) => Create<RocketWindow>(parent, "ロケット/えらぶ");

    /// <summary>The share of the way from the last rocket earned to the next one; 0 when all are earned.</summary>
    public static float CalculateProgress(int currentStarCount, IEnumerable<RocketResponse.Rocket> rockets)
    {
        // Needs the rockets in ascending order of stars. With rockets at 10 and 30 stars and a
        // count of 15, the first sets previous to 10 and the second gives (15 - 10) / (30 - 10) =
        // 0.25. For counts from 0 up the divisor is above zero, since previous is at most the
        // count and the next rocket lies beyond it.
        var previous = 0;
        foreach (var rocket in rockets)
        {
            if (rocket.stars > currentStarCount)
                return (float)(currentStarCount - previous) / (rocket.stars - previous);
            previous = rocket.stars;
        }
        return 0;
    }

    /// <summary>Works once: the window keeps its first filling for the life of the scene.</summary>
    public void SetValues(int currentStarsCount, int rocketId, int rocketColorId, IReadOnlyList<RocketResponse.Rocket> rockets)
    {
        if (isSetValues)
            return;
        isSetValues = true;
        Choose(rocketId, rocketColorId, isEarned: true);
        // Must follow Choose, which has just enabled the button: the rocket already in use needs
        // no sending, so the button waits for a first tap.
        EnableSubmit(false);
        textStars.Text = $"{currentStarsCount}";
        gaugeBar.Share = CalculateProgress(currentStarsCount, rockets);
        // Each element's callback holds its own rocket and the colour given at filling, so a tap
        // in the grid selects that rocket in that colour.
        foreach (var rocket in rockets)
            rocketGridController.AddRocketElement(
                rocket,
                rocket.rocket_id == rocketId,
                () => OnSelectedRocket(rocket.rocket_id, rocketColorId, rocket.is_active)
            );
    }

    public void Show() => FadeIn();

    public void Hide() => FadeOut();

    public void SetOnClickedCloseButton(Action? action) => onClickedCloseButton = action;

    public void SetOnClickedSubmitButton(Action<int, int>? action) => onClickedSubmitButton = action;

    public void OnClickedCloseButton() => onClickedCloseButton?.Invoke();

    public void OnClickedSubmitButton() => onClickedSubmitButton?.Invoke(rocketId, rocketColorId);

    public void EnableSubmit(bool enable) => buttonSubmit.Interactable(enable);

    public void OnSelectedRocket(int rocketId, int rocketColorId, bool isActive)
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_SELECT_PROMENU);
        Choose(rocketId, rocketColorId, isActive);
    }

    /// <summary>
    /// An unearned rocket can be looked at but not painted, so its colour taps end here.
    /// </summary>
    public void OnColoring(int rocketId, int rocketColorId, bool isActive)
    {
        if (isActive)
            Choose(rocketId, rocketColorId, isActive);
    }

    protected override void Build()
    {
        const float PreviewWidth = 520,
            Gap = 30;
        // On a node 1920 wide, width is 1720 and the list gets 1720 - 520 - 30 = 1170. The
        // preview's centre is then -600 and the list's 275, so they span -860 to -340 and -310 to
        // 860, leaving the gap of 30.
        var width = MathF.Min(Node.Size.X - 80, 1720);
        var listWidth = width - PreviewWidth - Gap;
        Make.BackButton(Node, OnClickedCloseButton);
        rocketSettingController = RocketSettingController.Create(
            Node,
            new Vector2(PreviewWidth, 860),
            new Vector2((PreviewWidth - width) / 2, -60)
        );
        // The lambda reads the isActive field at the moment of the tap, so it follows the latest
        // choice.
        rocketSettingController.onClickedColoringButton = (id, colorId) => OnColoring(id, colorId, isActive);

        var list = Make.Picture(
            Node,
            "panels/panel_night",
            new Vector2(listWidth, 690),
            new Vector2((width - listWidth) / 2, 25)
        ).Node;
        Make.Ornament(list, "icons/star", 80, new Vector2(-listWidth / 2 + 85, 275));
        textStars = Make.Text(list, "", 54, new Vector2(130, 80), new Vector2(-listWidth / 2 + 190, 275), Colour.Hex("#ffd24a"));
        gaugeBar = Make.Progress(list, new Vector2(listWidth - 400, 52), new Vector2(65, 272));
        Make.Ornament(list, "icons/gift", 84, new Vector2(listWidth / 2 - 80, 278));
        rocketGridController = RocketGridController.Create(list, new Vector2(listWidth - 50, 530), new Vector2(0, -55));
        buttonSubmit = Make.Button(
            Node,
            "orange",
            LocalText.Get("ロケット/これにのる"),
            new Vector2(560, 135),
            new Vector2(list.X, -420),
            OnClickedSubmitButton
        );
    }

    /// <summary>
    /// Store the ids and redraw together: were one left out, the submit callback would send a
    /// different rocket from the one in the preview.
    /// </summary>
    private void Choose(int id, int colorId, bool isEarned)
    {
        rocketId = id;
        rocketColorId = colorId;
        isActive = isEarned;
        rocketSettingController.SetValues(id, colorId, isEarned);
        EnableSubmit(isEarned);
    }
}
