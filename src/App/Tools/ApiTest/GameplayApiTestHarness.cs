/*
 * Runs one gameplay case from sign-in to its last request. Execute makes sure of the user, fetches
 * the menu if the context lacks it, resolves a selection, loads the contents through GameFactory
 * and leaves the rest to Play, which goes as far as the second part of the key says. The steps
 * share one ApiTestStepOutcome, and a verdict from the user check, the discovery or the selection
 * ends the run.
 */
namespace Brelvox.ApiTest;

/// <summary>Plays a game as far as the server sees it: through the factory and the source of a real play, with nothing on the screen.</summary>
public sealed partial class GameplayApiTestHarness(
    ApiTestExecutionService.ISessionService sessionService,
    ApiTestContext context,
    Action<BaseResponse.UserInfo?> selectUser
) : ApiTestExecutionService.IGameplayApiTestHarness
{
    public async Task Execute(ApiTestCaseDefinition testCase, ApiTestStepOutcome outcome)
    {
        if (!await outcome.IsOpenAfter(sessionService.EnsureTargetUser(outcome)))
            return;
        // The order matters: the selection reads what Discover has put into the context, and it is
        // not tried once Discover has given a verdict, which a second one would overwrite.
        if (
            !await outcome.IsOpenAfter(Discover(testCase, outcome))
            || ResolveSelection(context, testCase, outcome) is not { } selection
        )
            return;

        GameFactory.SetOffline(false);
        var factory = new GameFactory(selection.QType, selection.Stage, isRenewal: false, selection.DungeonLevel);
        await factory.GetContents(freePlay: false);
        // No verdict is given here, so the last request decides the case.
        if (factory.Cancelled())
            return;
        if (context.ActiveUser is not { } user)
        {
            outcome.Fail("Active user was lost before gameplay request.");
            return;
        }
        // BuildAnswerData takes the user from BaseResponse, not from the context, so the two have
        // to agree before the play starts.
        if (user.user_id != BaseResponse.UserId)
            selectUser(user);
        await Play(testCase, selection, factory.GetGame(), outcome);
    }

    private static AnswerData BuildAnswerData(GameplaySelection selection, IGame game, int answeredCount)
    {
        // Tower 3 is sent as dungeon_number "3" and dungeonLevel 3, a game outside the dungeon as
        // "-1" and 0.
        var isDungeon = selection.Stage == Stage.dungeon;
        return new AnswerData
        {
            q_type = selection.QType,
            dungeon_number = isDungeon ? $"{selection.DungeonLevel}" : "-1",
            stage = $"{(int)selection.Stage}",
            id = game.PlayID(),
            currentTime = 1,
            correctCount = 1,
            questionsAnswered = answeredCount,
            answers = [new Answer("api-test", Status.Correct, is_hint: false, second: 1, stopped: false, answer: "1")],
            token = game.Token(),
            user_num = $"{BaseResponse.UserOrder}",
            user_id = BaseResponse.UserId,
            dungeon = isDungeon,
            dungeonLevel = selection.DungeonLevel,
        };
    }

    /// <summary>A key is the kind of play, then how far it goes: "dungeon_stop".</summary>
    private static (string Family, string Step) PartsOf(ApiTestCaseDefinition testCase) =>
        testCase.Key.Split('_') is [var family, var step, ..] ? (family, step) : ("", "");

    private static async Task Play(
        ApiTestCaseDefinition testCase,
        GameplaySelection selection,
        IGame game,
        ApiTestStepOutcome outcome
    )
    {
        var step = PartsOf(testCase).Step;
        if (step == "prepare")
            return;
        // Checked before PlayStart, so an unknown step leaves no play begun.
        if (step is not ("start" or "stop" or "finish"))
        {
            outcome.Skip($"Gameplay handler is not implemented: {testCase.Key}");
            return;
        }
        await game.PlayStart((_, _, _) => { });
        if (step == "start")
            return;
        // A failed start has to be caught here, because the stop or finish would become the last
        // request and decide the case in its place.
        if (ApiTestSessionService.WWWMManagerFailed())
            outcome.Fail($"Gameplay start failed before {step}.");
        else if (step == "stop")
            await game.PlayStop(BuildAnswerData(selection, game, 1));
        else
            await game.PlayFinish(BuildAnswerData(selection, game, 1));
    }

    /// <summary>
    /// A menu that the context already holds is not fetched again. An unknown family fetches
    /// nothing and is skipped later by ResolveSelection.
    /// </summary>
    private Task Discover(ApiTestCaseDefinition testCase, ApiTestStepOutcome outcome) =>
        PartsOf(testCase).Family switch
        {
            "play" when context.Zuvaruvide is null => sessionService.FetchZuvaruvide(outcome),
            "taikai" when context.Rivozora is null => sessionService.FetchRivozora(outcome),
            "dungeon" when context.DungeonMap is null => sessionService.FetchDungeonMap(outcome),
            "extra" when context.Vazirorerez is null => sessionService.FetchVazirorerez(outcome),
            _ => Task.CompletedTask,
        };
}
