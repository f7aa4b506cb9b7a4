/*
 * Builds the whole view in the constructor, where the state decides whether it can be pressed, how
 * the globe is coloured and whether the number is told. The number starts at 0 and reaches its
 * value when the owner calls PlayStartAnimation. Both the first text and the steps of the
 * animation go through SetResearchCountText, which relies on countKey and tellsCount.
 */
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.PlayerGrades;

/// <summary>A planet of the top page, with its count below it.</summary>
internal sealed class PlayerGradesPlanetView
{
    private const float CountTime = 0.5f;

    private readonly Label countText;
    private readonly string countKey;
    private readonly int researchCount;
    private readonly bool tellsCount;

    public PlayerGradesPlanetView(Node parent, Vector2 at, Planet planet, State state, int researchCount, Action onClick)
    {
        this.researchCount = researchCount;
        // Lock and Invisible show "???" whatever the count; LockAndExistsData shows its number
        // from 1 upwards, and "???" at 0.
        tellsCount = state == State.Default || (state == State.LockAndExistsData && researchCount > 0);
        var node = Make.Box(parent, $"planet {planet}", new Vector2(400, 430), at);
        node.Add<HitArea>();
        // An Invisible planet gets the handler too, so its taps reach onClick.
        if (state != State.Lock)
            node.Press(onClick).AnimatedScale = 1.05f;
        AddGlobe(node, planet, state);

        var countView = Make.Picture(node, "play/number_plate", new Vector2(380, 120), new Vector2(0, -150)).Node;
        countView.Group().Alpha = state == State.Default ? 1 : 0.8f;
        var tab = PlayLook.Pill(countView, Colour.Hex("#2f8fe0"), new Vector2(320, 54), new Vector2(0, 66)).Node;
        // The key holds the enum's number, so renumbering Planet would change the names shown.
        var name = LocalText.Get(state == State.Invisible ? "星/undiscovered" : $"星/{(int)planet}");
        Make.Text(tab, name, 34, new Vector2(286, 52), new Vector2(0, 2)).OneLine();
        // Also the stem of the title's key, which adds "_title".
        countKey = planet == Planet.challenge ? "記録/top/medal_count" : "記録/top/play_count";
        Make.Text(countView, LocalText.Get(countKey + "_title"), 28, new Vector2(130, 76), new Vector2(-100, -8), PlayLook.Pale);
        countText = Make.Text(countView, "", 60, new Vector2(200, 88), new Vector2(66, -6), PlayLook.Gold).OneLine();
        countText.Node.Name = "count";
        // Has to come after countKey, tellsCount and countText are set, as it uses all three.
        SetResearchCountText(0);
    }

    public enum State
    {
        Default,

        /// <summary>Grey, and it takes no taps.</summary>
        Lock,

        /// <summary>Grey, but its page opens.</summary>
        LockAndExistsData,

        /// <summary>A black shape with a question mark.</summary>
        Invisible,

        /// <summary>Left out.</summary>
        Inactive,
    }

    /// <summary>
    /// Where the number is not told, the tween still runs but writes "???" at each step.
    /// </summary>
    public void PlayStartAnimation() =>
        Tween.Count(countText, 0, researchCount, CountTime, SetResearchCountText).Ease(Ease.Linear);

    private static void AddGlobe(Node node, Planet planet, State state)
    {
        var at = new Vector2(0, 75);
        Make.Ornament(node, "effects/glow", 440, at).Colour = Colour.Hex("#9be4ff").WithAlpha(0.55f);
        var globe = Make.Picture(node, PlanetController.PictureOf(planet), "globe", new Vector2(290), at);
        // The second figure grows with the planet's number, 2.1 for number 2, so that no two
        // planets share it.
        globe.Node.Hover(10, 1.8f + (int)planet * 0.15f);
        // Tested first, since the branch below takes every state but Default and would add a lock.
        if (state == State.Invisible)
        {
            globe.Colour = Colour.Black;
            Make.Text(globe.Node, "?", 130, globe.Node.Size);
        }
        else if (state != State.Default)
        {
            globe.Colour = new Colour(0.5f, 0.5f, 0.5f);
            Make.Ornament(globe.Node, "icons/lock", 120);
        }
    }

    private void SetResearchCountText(int num) => countText.Text = LocalText.Get(countKey, tellsCount ? num : "???");
}
