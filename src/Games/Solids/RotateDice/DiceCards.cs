/*
 * Lays out two groups of number cards in the same place at the foot of the side panel: three cards
 * with a pair each, and six with one number each. Create returns both groups, and the caller has
 * to show the one that fits the question.
 */
namespace Games.RotateDice;

/// <summary>The cards of the six numbers. Opposite ones stand one above the other, on two cards or on one.</summary>
internal static class DiceCards
{
    private const int Pairs = 3;
    private const float Gap = 12,
        Widest = 170;

    /// <summary>Each card is named after the number that it hands in.</summary>
    public static (Node ChooseFrom3, Node ChooseFrom6) Create(Node side, Func<string, Picture> art, Action<int> onClick)
    {
        // A side 480 wide gives 148 + 12 = 160, so three steps just fill it; one 600 wide stops at
        // 170 + 12 = 182.
        var step = MathF.Min(Widest, side.Size.X / Pairs - Gap) + Gap;
        var room = new Vector2(Pairs, 2) * step;
        var foot = new Vector2(0, (room.Y - side.Size.Y) / 2 - Gap / 2);
        var chooseFrom3 = Make.Box(side, "choose from 3", room, foot);
        var chooseFrom6 = Make.Box(side, "choose from 6", room, foot);
        for (var low = 1; low <= Pairs; low++)
        {
            var x = (low - 2) * step;
            Card(chooseFrom3, new Vector2(x, 0), low, Dice.Sum - low);
            Card(chooseFrom6, new Vector2(x, step / 2), low);
            Card(chooseFrom6, new Vector2(x, -step / 2), Dice.Sum - low);
        }
        return (chooseFrom3, chooseFrom6);

        // The first number names the card and is handed in for all on it: the card with 2 and 5
        // hands in 2.
        void Card(Node group, Vector2 at, params int[] numbers)
        {
            var size = new Vector2(step, step * numbers.Length) - new Vector2(Gap);
            AnswerPads.Choice(group, $"{numbers[0]}", size, at, Fill, () => onClick(numbers[0])).select = null;

            void Fill(Node content)
            {
                var face = new Vector2(size.X * 0.76f);
                var column = new CellField(1, numbers.Length, size.X * 0.95f);
                foreach (var (i, number) in numbers.Index())
                    Make.Picture(content, art($"face{number}"), "face", face, column.At(i));
            }
        }
    }
}
