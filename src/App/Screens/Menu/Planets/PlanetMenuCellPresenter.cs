/*
 * Makes the key for one planet and ties it to the shared focus. A click just writes
 * FocusPlanetCode, and the key changes its look when that value comes back through Observe, so the
 * keys agree without knowing one another. Create chooses the class by planet.
 */
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.Menu;

/// <summary>A key on the desk that brings one planet into the window.</summary>
public class PlanetMenuCellPresenter : MenuPart
{
    private Image key = null!;

    public Planet PlanetCode { get; private set; }

    public ButtonEventListener Button { get; private set; } = null!;

    protected Image Picture { get; private set; } = null!;

    public static PlanetMenuCellPresenter Create(Node parent, Planet code, float size)
    {
        var node = Make.Box(parent, $"{code} cell", new Vector2(size));
        var cell = code switch
        {
            Planet.dungeon => new DungeonMenuCellPresenter(),
            Planet.taikai => new RivozoraMenuCellPresenter(),
            _ => new PlanetMenuCellPresenter(),
        };
        // Code, pictures and button are filled in before node.Add, so the component has them from
        // its first callback on.
        cell.PlanetCode = code;
        cell.key = Make.Picture(node, MainMenuTemplate.Art("cell"), "key", node.Size);
        cell.Picture = Make.Picture(
            node,
            PlanetController.PictureOf(code),
            "planet",
            node.Size * 0.76f,
            new Vector2(0, size * 0.04f)
        );
        // No action yet: Initialize attaches it once the menu's data is ready.
        cell.Button = node.Press(null);
        return node.Add(cell);
    }

    protected override void Initialize()
    {
        Observe(MainMenuModel.FocusPlanetCode, focus => ShowFocus(focus == PlanetCode));
        Button.OnPointerClickFinished += () => MainMenuModel.SetFocusPlanetCode(PlanetCode);
    }

    private void ShowFocus(bool isFocused)
    {
        key.Picture = MainMenuTemplate.Art(isFocused ? "cell_focused" : "cell");
        Picture.Node.ScaleTo(isFocused ? 1.2f : 1, 0.25f).Ease(Ease.OutBack);
    }
}
