/*
 * Turns a case's key and route hint into the question type, stage and tower number for
 * GameFactory. The key's family picks a local function that reads the menu already held in the
 * context; nothing is fetched here, so Discover has to run first. Where no game fits, None records
 * the verdict and hands back the null on which Execute stops.
 */
namespace Brelvox.ApiTest;

// Which game a case plays. A menu that lacks its data fails the case; one that offers nothing skips it.
public sealed partial class GameplayApiTestHarness
{
    /// <returns>Null when the outcome tells why there is none.</returns>
    public static GameplaySelection? ResolveSelection(
        ApiTestContext context,
        ApiTestCaseDefinition testCase,
        ApiTestStepOutcome outcome
    )
    {
        // For a dungeon the hint narrows the search to one question type; for the extra game it
        // replaces the type that the menu names.
        var hint = testCase.RouteHint;
        return PartsOf(testCase).Family switch
        {
            "play" => OnPlanet(),
            "taikai" when testCase.Key == "taikai_prepare_monthlypractice" => new(Const.Qtypes.MONTHLY_PRACTICE, Stage.monthly1),
            "taikai" => new(Const.Qtypes.MONTHLY, Stage.monthly1),
            "dungeon" => InDungeon(),
            "extra" => OfTheWeek(),
            _ => None(outcome.Skip, $"Gameplay selection is not implemented: {testCase.Key}"),
        };

        GameplaySelection? OnPlanet()
        {
            if (context.Zuvaruvide is not { contents: var games })
                return None(outcome.Fail, "Zuvaruvide discovery data is missing.");
            // The first playable stage of the first game that has one wins, so the order of the
            // menu decides.
            foreach (var game in games)
                if (Array.Find(game.stages, stage => stage.can_play) is { } open)
                    return new(game.q_type, (Stage)open.number);
            return None(outcome.Skip, "Playable Zuvaruvide content was not found.");
        }

        GameplaySelection? InDungeon()
        {
            if (context.DungeonMap?.dungeon is not { dungeons: var towers })
                return None(outcome.Fail, "Dungeon discovery data is missing.");
            return Array.Find(towers, tower => tower.can_play && (hint == "" || tower.q_type == hint)) is { } found
                ? new(found.q_type, Stage.dungeon, found.number)
                : None(outcome.Skip, $"Matching dungeon content was not found for {hint}");
        }

        GameplaySelection? OfTheWeek()
        {
            if (context.Vazirorerez?.content is not { } game)
                return None(outcome.Fail, "Vazirorerez discovery data is missing.");
            // A stage that cannot be played still serves when none can: the first of the list is
            // taken, so an empty list is what skips the case.
            return (Array.Find(game.stages, stage => stage.can_play) ?? game.stages.FirstOrDefault()) is { } found
                ? new(hint == "" ? game.q_type : hint, (Stage)found.number)
                : None(outcome.Skip, "Playable Vazirorerez stage was not found.");
        }
    }

    private static GameplaySelection? None(Action<string> verdict, string message)
    {
        verdict(message);
        return null;
    }

    /// <param name="DungeonLevel">The tower's number; 0 outside the dungeon.</param>
    public sealed record GameplaySelection(string QType, Stage Stage, int DungeonLevel = 0);
}
