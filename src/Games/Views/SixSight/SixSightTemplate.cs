using Games.InGameEditor;
using Games.Kit.Solids;

namespace Games.SixSight;

public sealed class SixSightTemplate : GameTemplate
{
    public override string Qtype => "sixsight";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWithCards(root);
        screen.Tint(Colour.Hex("#bfe8ff"));
        var corner = screen.Board.Size / 2;
        Make.Picture(screen.Board, "scenery/cloud_1", new Vector2(220), new Vector2(130 - corner.X, corner.Y - 70)).KeepsAspect =
            true;
        Make.Picture(screen.Board, "scenery/cloud_2", new Vector2(190), corner - new Vector2(115, 85)).KeepsAspect = true;
        var window = Make.Box(screen.Panel, "window", screen.Panel.Size);
        return root.Add<SixSightController>(game =>
        {
            game.Screen = screen;
            game.Meadow = new PhotoMeadow(window, name => GameArt.Get(game, name));
            game.CameraController = new SixSightCameraController(game.Meadow.Space, game.Meadow.Extent);
            game.Shutter = new Shutter(Make.Box(window, "shutter", SpaceWindow.Inside(window)), GameArt.Get(game, "photo_frame"));
            game.Cards = new AnswerCards(screen.Cards!, LevelData.Choices, game.Pick);
            game.Buddy = Buddy.Create(screen.Side);
            game.inGameLevelEditor = InGameLevelEditor.Create(game.Node);
        });
    }
}
