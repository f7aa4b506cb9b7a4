namespace Games.ArrangeWatermelon;

/// <summary>Deals the pictures of the two sides through a play: no pair again before all have come, and a treat after every tenth answer.</summary>
public sealed class SweetBag
{
    private const int SpecialEvery = 10;

    private static readonly (string Left, string Right)[] normalIcons =
    [
        ("watermelon", "lolly"),
        ("doughnut", "cupcake"),
        ("candy_apple", "pudding"),
        ("cookie", "strawberry"),
    ];
    private static readonly (string Left, string Right)[] specialIcons = [("balloon_red", "balloon_blue"), ("star", "moon")];

    private readonly List<int> freeIndexes = [];
    private bool specialBalloon = true;

    public (string Left, string Right) Next(int answerCount)
    {
        if (answerCount > 0 && answerCount % SpecialEvery == 0)
        {
            var special = specialIcons[specialBalloon ? 0 : 1];
            specialBalloon = !specialBalloon;
            return special;
        }
        if (freeIndexes.Count == 0)
            freeIndexes.AddRange(Enumerable.Range(0, normalIcons.Length));
        var pair = freeIndexes[Chance.Below(freeIndexes.Count)];
        freeIndexes.Remove(pair);
        return normalIcons[pair];
    }
}
