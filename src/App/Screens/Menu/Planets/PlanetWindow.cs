/*
 * Shows the planet in focus between the sights and two drifting clouds. OnCreated builds a picture
 * for each planet on one stage, and their taps are passed on through OnTapped. Once the data is
 * ready, each change of FocusPlanetCode sets the mist and swings the whole stage in again.
 */
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.Menu;

/// <summary>The planet before the cockpit window, in the turning ring of the rocket's sights. Another one swings in when the child picks it.</summary>
public sealed class PlanetWindow : MenuPart
{
    /// <summary>An undiscovered planet is seen from afar, through mist.</summary>
    private const float FarZoom = 0.62f;

    private Node stage = null!,
        sights = null!,
        mist = null!;

    /// <summary>The planet itself was tapped.</summary>
    public Action? OnTapped { get; set; }

    public static PlanetWindow Create(Node parent) =>
        Make.Box(parent, "window", new Vector2(Cockpit.ByWidth(530, 600)), new Vector2(0, 84)).Add<PlanetWindow>();

    protected override void OnCreated()
    {
        // Sets Model, which the planets created below are given.
        base.OnCreated();
        var ring = Make.Picture(Node, MainMenuTemplate.Art("scanner"), "sights", new Vector2(540));
        ring.CatchesPointer = false;
        sights = ring.Node;
        // In degrees: a turn of 15 after a wait of 6 seconds brings the ring round in 24 loops.
        const float Notch = 15;
        Tween.Sequence(Node).Wait(6).Append(sights.TurnBy(-Notch, 0.6f)).Loop(Loops.Incremental).InSteps();
        stage = Make.Cover(Node, "planets");
        // The lambda looks up OnTapped at each tap, because PlanetMenuController assigns it after
        // the planets are made.
        foreach (var code in PlanetMenuController.Planets)
            PlanetController.Create(stage, code, Node.Size.X, model: Model).onClickedOwn = () => OnTapped?.Invoke();
        mist = Make.Cover(Node, "mist");
        Cloud("scenery/cloud_1", new Vector2(-130, -110), 40);
        Cloud("scenery/cloud_2", new Vector2(150, 70), -40);
        mist.SetActive(false);
    }

    protected override void Initialize() =>
        Observe(
            MainMenuModel.FocusPlanetCode,
            code =>
            {
                // Planet.none has no data either, but it is no undiscovered planet, so it brings
                // no mist.
                var isFar = code != Planet.none && Model.GetPlanetDataByCode(code) is null;
                mist.SetActive(isFar);
                // A quick second choice would otherwise leave the last swing pulling at the same
                // scale and angle.
                stage.KillTweens();
                stage.ScaleTo(isFar ? FarZoom : 1, 0.45f).From(0.3f).Ease(Ease.OutBack);
                stage.SpinTo(0, 0.45f).From(25).Ease(Ease.OutCubic);
                sights.ScaleTo(1, 0.45f).From(1.25f).Ease(Ease.OutCubic);
            }
        );

    private void Cloud(string art, Vector2 at, float drift)
    {
        var cloud = Make.Ornament(mist, art, 270, at);
        cloud.Colour = Colour.Hex("#cfc6ff").WithAlpha(0.85f);
        // Drifts to and fro between its place and drift: the first cloud from -130 to -90, the
        // second from 150 to 110.
        cloud.Node.MoveXTo(at.X + drift, 4).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps();
    }
}
