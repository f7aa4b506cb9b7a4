/*
 * Sets up the screen for counting hidden cubes: landscape, onlooker, 3D space, score panel and
 * number counter. Build creates the screen first, then fills the controller's fields in one
 * callback. HiddenCountFloor hangs its floors under the node kept in background.
 */
namespace Games.HiddenCount;

public sealed class HiddenCountTemplate : GameTemplate
{
    private const float ReindeerSize = 230,
        ReindeerFoot = 20,
        ScoreSize = 200;

    /// <summary>
    /// HiddenCountStack counts rows and columns from the far corner, so the view must keep the last
    /// of each nearest, or its rule for hidden cubes stops matching the picture.
    /// </summary>
    private static readonly Vector3 CameraAngles = new(28, -38, 0);

    public override string Qtype => "hiddencount";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        return root.Add<HiddenCountController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            screen.AddLandscape(Colour.Hex("#7fc8b8"), GameArt.Get(game, "parcel_room"));
            var room = screen.Board.Size;
            game.Reindeer = new Onlooker(
                game,
                screen.Board,
                "reindeer",
                ReindeerSize,
                new((ReindeerSize - room.X) / 2 - 20, ReindeerFoot)
            );
            game.Space = Make.Space(screen.Board, room, Vector2.Zero, CameraAngles, fieldOfView: 0);
            game.background = new Node("stack", game.Space.Node);
            game.scoreDisplay = Make.Ornament(
                screen.Board,
                "panels/round_white",
                ScoreSize,
                (room - new Vector2(ScoreSize)) / 2
            ).Node;
            game.Score = Make.Text(game.scoreDisplay, "", ScoreSize * 0.56f, new Vector2(ScoreSize), new Vector2(0, 8), Make.Ink)
                .OneLine();
            game.scoreDisplay.SetActive(false);
            // HiddenCountRules.Check uses the same limit: an answer of 30 passes, 31 is reported.
            game.Counter = AnswerPads.Counter(screen.Side, HiddenCountRules.MostCount, game.Enter);
        });
    }
}
