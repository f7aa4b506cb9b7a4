/*
 * Assembles the scene that RotateDiceController works on: landscape, boat, turtle, island, buddy
 * and number cards. Build adds the controller to the root and fills its properties in the callback
 * that receives it; AddChoices then lays out the cards, whose taps call the controller's OnClick.
 * No question is read here, so both sets of cards are made.
 */
using Games.Rolling;

namespace Games.RotateDice;

public sealed class RotateDiceTemplate : GameTemplate
{
    private const int Pairs = 3;
    private const float Gap = 12,
        Widest = 170,
        TurtleShare = 0.17f;

    public override string Qtype => "rotatedice";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex("#a6e4f7"), Pictures.Get($"{Folder}/art/lagoon"));
        return root.Add<RotateDiceController>(game =>
        {
            Picture Art(string name) => GameArt.Get(game, name);
            var corner = screen.Board.Size / 2;
            Make.Picture(screen.Board, Art("boat"), "boat", new Vector2(150), corner - new Vector2(85, 70));
            var size = screen.Board.Size.X * TurtleShare;
            // Half its size in from the left edge: on a board 1000 wide, size is 170 and x is 85 -
            // 500 = -415.
            var turtle = new Onlooker(game, screen.Board, "turtle", size, new Vector2(size / 2, 0) - corner);
            var beach = new IslandLook(
                Colour.Hex("#ffeab0"),
                Colour.Hex("#f0c27d"),
                [Art("starfish"), Art("shell"), Art("crab"), Art("shell")]
            );
            game.Screen = screen;
            game.Island = PathIsland.Create(screen.Board, beach);
            game.Buddy = Buddy.Create(screen.Side);
            game.Buddy.ShareFeelingsWith(turtle);
            AddChoices(game, screen.Side);
        });
    }

    /// <summary>Opposite numbers stand one above the other, on two cards or on one.</summary>
    private static void AddChoices(RotateDiceController game, Node side)
    {
        // The gap comes off before the cap and is added again after it, so the cap holds for the
        // card alone: at most 170 wide, at most 182 from one to the next.
        var step = MathF.Min(Widest, side.Size.X / Pairs - Gap) + Gap;
        var room = new Vector2(Pairs, 2) * step;
        // Half a gap below the panel's edge, since the cards end half a gap inside the room; so
        // the lowest ones end on the edge itself.
        var foot = new Vector2(0, (room.Y - side.Size.Y) / 2 - Gap / 2);
        game.ChoiceButtonsChooseFrom3 = Make.Box(side, "choose from 3", room, foot);
        game.ChoiceButtonsChooseFrom6 = Make.Box(side, "choose from 6", room, foot);
        for (var low = 1; low <= Pairs; low++)
        {
            var x = (low - 2) * step;
            Card(game.ChoiceButtonsChooseFrom3, new Vector2(x, 0), low, Dice.Sum - low);
            Card(game.ChoiceButtonsChooseFrom6, new Vector2(x, step / 2), low);
            Card(game.ChoiceButtonsChooseFrom6, new Vector2(x, -step / 2), Dice.Sum - low);
        }

        void Card(Node group, Vector2 at, params int[] numbers)
        {
            var size = new Vector2(step, step * numbers.Length) - new Vector2(Gap);
            AnswerPads.Choice(group, $"{numbers[0]}", size, at, Fill, () => game.OnClick(numbers[0])).select = null;

            void Fill(Node content)
            {
                // On a card 170 wide a face is 129.2 and a cell 161.5, so two cells take 323 of a
                // pair's height of 352.
                var face = new Vector2(size.X * 0.76f);
                var column = new CellField(1, numbers.Length, size.X * 0.95f);
                foreach (var (i, number) in numbers.Index())
                    Make.Picture(content, GameArt.Get(game, $"face{number}"), "face", face, column.At(i));
            }
        }
    }
}
