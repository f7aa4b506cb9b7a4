/*
 * Builds the scene, a row of slots below the jelly's box, and hands both to the controller that it
 * adds to the root.
 */
using Games.Kit.Dragging;

namespace Games.JellyShape;

public sealed class JellyShapeTemplate : GameTemplate
{
    public override string Qtype => "jellyshape";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.AddLandscape(Colour.Hex("#ffd9a8"), Pictures.Get($"{Folder}/art/kitchen"));
        // A solution names a slot by its index, so there must be one place for each of the
        // puzzle's slots.
        var slots = new SelectAreas
        {
            Places = new CellField(JellyShapePuzzle.Slots, 1, 250),
            Frame = Pictures.Get($"{Folder}/art/doily"),
            RestScale = 0.5f,
        };
        // The initialiser runs before the controller is added, so its parts exist by then.
        return root.Add(
            new JellyShapeController
            {
                useRestart = true,
                Screen = screen,
                selectAreas = Make.Box(screen.Panel, "slots", Vector2.Zero, new Vector2(0, -238)).Add(slots),
                jellyBody = Make.Box(screen.Panel, "jelly", new Vector2(620, 460), new Vector2(0, 125))
                    .Add<JellyShapeJellyBody>(),
                Buddy = Buddy.Create(screen.Side),
            }
        );
    }
}
