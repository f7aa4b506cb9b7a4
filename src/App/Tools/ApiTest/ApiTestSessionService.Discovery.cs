/*
 * Loads the menus that cases choose from and keeps the latest replies in the shared context.
 * DiscoverContextRoutine checks the session and then fetches the menus one after another, stopping
 * at the first step that closes the outcome. The fetch methods also serve single cases; each sends
 * one request for the current user, so the session and the wanted user must be in place before the
 * call. EnsureChallengeContext sees to its target user itself.
 */
using Brelvox.Models.Dungeon;
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.ApiTest;

// The menus from which the cases pick their games and questions. A failed request leaves what was known.
public sealed partial class ApiTestSessionService
{
    /// <summary>Reads all menus of the current user.</summary>
    public async Task DiscoverContextRoutine(bool updateStatusLine, ApiTestStepOutcome? outcome = null)
    {
        // The toolbar passes no outcome, so a fresh one collects the verdict that ends the loop.
        outcome ??= new ApiTestStepOutcome();
        if (updateStatusLine)
            state.StatusLine = "Discovering API context...";
        // These are delegates, not started tasks: each request begins only when the loop reaches
        // it, and the session comes first because the menus depend on it.
        Func<ApiTestStepOutcome, Task>[] steps =
        [
            EnsureSession,
            FetchSpaceMenu,
            FetchZuvaruvide,
            FetchRivozora,
            FetchDungeonMap,
            FetchVazirorerez,
        ];
        foreach (var step in steps)
            if (!await outcome.IsOpenAfter(step(outcome)))
                break;
        // Appends to the line set above, giving "Discovering API context... Completed." or the
        // message of the step that stopped it.
        if (updateStatusLine)
            state.StatusLine += outcome.HasExplicitStatus ? $" {outcome.Message}" : " Completed.";
    }

    public async Task FetchSpaceMenu(ApiTestStepOutcome outcome)
    {
        var menu = new SpaceResponse();
        if (await Send(menu.GetContents(), outcome, "users/:id/menu failed."))
            context.SpaceMenu = menu.NewResponse;
    }

    public async Task FetchZuvaruvide(ApiTestStepOutcome outcome)
    {
        var menu = new ZuvaruvideResponse();
        if (await Send(menu.GetPlanetContents((int)Planet.zindo), outcome, "users/:id/menu/:id failed for Zuvaruvide."))
            context.Zuvaruvide = menu.NewResponse;
    }

    public async Task FetchRivozora(ApiTestStepOutcome outcome)
    {
        var menu = new RivozoraResponse();
        if (await Send(menu.GetRivozoraContents(), outcome, "Rivozora menu could not be loaded."))
            context.Rivozora = menu.NewResponse;
    }

    public async Task FetchDungeonMap(ApiTestStepOutcome outcome)
    {
        var map = new DungeonMapResponse();
        if (await Send(map.GetContents(), outcome, "Dungeon map could not be loaded."))
            context.DungeonMap = map.NewResponse;
    }

    public async Task FetchVazirorerez(ApiTestStepOutcome outcome)
    {
        var menu = new VazirorerezResponse();
        if (await Send(menu.GetPlanetContents((int)Planet.vazirorerez), outcome, "Vazirorerez menu could not be loaded."))
            context.Vazirorerez = menu.NewResponse;
    }

    public async Task EnsureChallengeContext(ApiTestStepOutcome outcome, bool requiresOpenSubQuestion)
    {
        var menu = new ChallengeMenuResponse();
        // The target user must be switched to before the questions are read, since the request is
        // made for the current user.
        if (!await outcome.IsOpenAfter(EnsureTargetUser(outcome)))
            return;
        if (!await Send(menu.GetCometQuestions(), outcome, "Comet questions could not be loaded."))
            return;
        context.Challenge = menu.NewResponse;
        context.CurrentCometQuestion = menu.NewResponse!.questions.FirstOrDefault();
        if (context.CurrentCometQuestion is not { sub_questions: var steps })
        {
            outcome.Skip("Comet question was not found.");
            return;
        }
        // The first step that is visible or openable wins, otherwise the first of all. With a
        // hidden, an openable and a visible step the second is taken; with hidden ones only, the
        // first; with none, null.
        context.CurrentCometSubQuestion = Array.Find(steps, step => step.visible || step.openable) ?? steps.FirstOrDefault();
        // The flag only turns a missing step into a skip; a step taken by the fallback above
        // passes.
        if (requiresOpenSubQuestion && context.CurrentCometSubQuestion is null)
            outcome.Skip("Comet sub question was not found.");
    }
}
