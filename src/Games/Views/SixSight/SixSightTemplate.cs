/*
 * Builds the sixsight screen under a root and adds a SixSightController with its parts already
 * assigned. The screen and window are made first; what needs the game itself, for its art, Pick or
 * node, is made in the callback, the meadow before the camera controller that takes its space and
 * extent.
 */
using Games.InGameEditor;
using Games.Kit.Solids;

namespace Games.SixSight;

public sealed class SixSightTemplate : GameTemplate
{
    private const float KittenSize = 210;

    public override string Qtype => "sixsight";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWithCards(root);
        // There is no game yet to ask GameArt with, so the picture is fetched by its folder.
        screen.AddLandscape(Colour.Hex("#bfe8ff"), Pictures.Get($"{Folder}/art/valley"));
        var window = Make.Box(screen.Panel, "window", screen.Panel.Size);
        return root.Add<SixSightController>(game =>
        {
            game.Screen = screen;
            game.Meadow = new PhotoMeadow(window, name => GameArt.Get(game, name));
            game.CameraController = new SixSightCameraController(game.Meadow.Space, game.Meadow.Extent);
            var foot = (new Vector2(KittenSize, 0) - screen.Board.Size) / 2;
            var kitten = new Onlooker(game, window, "kitten", KittenSize, foot);
            game.Shutter = new Shutter(Make.Box(window, "shutter", SpaceWindow.Inside(window)), GameArt.Get(game, "photo_frame"));
            game.Cards = new AnswerCards(screen.Cards!, LevelData.Choices, game.Pick);
            game.Buddy = Buddy.Create(screen.Side);
            game.Buddy.ShareFeelingsWith(kitten);
            game.inGameLevelEditor = InGameLevelEditor.Create(game.Node);
        });
    }
}
