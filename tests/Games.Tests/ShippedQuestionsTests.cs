/*
 * Runs the checker over the questions of each chosen game and fails with the problems it returns.
 */
using Brelvox.Questions;
using Games.Kit;

namespace Brelvox.Tests;

public class ShippedQuestionsTests
{
    public static TheoryData<string> Games => ChosenGames.Among(GameRules.All.Keys);

    [Theory, MemberData(nameof(Games))]
    public void Every_question_is_sound_and_can_be_solved(string qtype) => Assert.Empty(Checker.Problems(GameRules.All[qtype]));
}
