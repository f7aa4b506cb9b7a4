/*
 * Builds the node tree of the main menu, from back to front. Both models go on the root first,
 * then the sky, controls and popups are laid out. The cockpit parts are created last and handed to
 * one another, so departure can move the window and darken the screens.
 */
namespace Brelvox.UI.Menu;

/// <summary>The cockpit of the child's rocket. What is built later lies in front.</summary>
public sealed class MainMenuTemplate : ScreenTemplate
{
    public override string Name => SceneName.MAIN_MENU;

    public static Picture Art(string name) => Pictures.Get("App/Screens/Menu/art/" + name);

    public override void Build(Node root)
    {
        // MenuPart looks for this model above itself as it is created, so it has to be there
        // before the parts.
        root.Add<MainMenuModel>();
        root.Add<MainMenuPartnerSerifModel>();
        var space = SpaceSky.Create(root, Art("sky"));
        var controls = Make.Cover(root, "controls");
        var popups = Make.Cover(root, "popups");

        var window = PlanetWindow.Create(controls);
        var cockpit = Cockpit.Create(controls);
        var analyzer = PlanetAnalyzerPresenter.Create(cockpit);
        var status = MainmenuPlayerStatusController.Create(cockpit, MainMenuPartnerController.Create(cockpit), popups);
        var departure = root.Add(new DepartureAnimation(space, cockpit.Node, window.Node, [status.Node, analyzer.Node]));
        PlanetMenuController.Create(cockpit, window, departure, controls, popups);
        root.Add(new MainMenuController(cockpit.Node, popups));
    }
}
