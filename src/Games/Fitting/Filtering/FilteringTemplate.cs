/*
 * Builds the node tree of the filtering game: a wide screen with the field above, and below it a
 * strip with the flowers and the go button. Build makes the controller before the button, which
 * needs its click handler, and adds it to the root last, when its fields are set.
 */
namespace Games.Filtering;

public sealed class FilteringTemplate : GameTemplate
{
    /// <summary>Below the window: some flowers, and the go button beside them.</summary>
    private const float FootHeight = 150;

    public override string Qtype => "filtering";

    public override int PreviewNumber => 8;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.AddLandscape(Colour.Hex("#f08a6c"), Pictures.Get($"{Folder}/art/house"));
        var room = screen.Board.Size;
        var foot = Make.Box(screen.Board, "foot", new Vector2(380, FootHeight), new Vector2(0, 62 - room.Y / 2));
        Make.Picture(foot, Pictures.Get($"{Folder}/art/flower_box"), "flowers", new Vector2(480, 120));
        var game = new FilteringController
        {
            useRestart = true,
            Screen = screen,
            Field = Make.Box(screen.Board, "field", room - new Vector2(0, FootHeight), new Vector2(0, FootHeight / 2)),
            Buddy = Buddy.Create(screen.Side),
        };
        // The button lies 170 in from the room's right edge but at most 560 from the middle: a
        // room 1200 wide gives 430, one 1600 wide gives 560.
        var corner = new Vector2(MathF.Min(room.X / 2 - 170, 560), 0);
        game.GoButton = AnswerPads.Go(foot, game.OnClickedGoButton, corner, "ゲーム/filtering/しめる").Node;
        return root.Add(game);
    }
}
