/*
 * Takes cases from the host, runs them in order and writes their results back under their unique
 * keys. A run goes from TryBeginRun through ExecuteCaseRoutine to EndRun, which clears up before
 * State.IsRunning is released. Within a case the session is checked, ExecuteSteps picks the
 * harness or the standard steps, and CompleteResult settles the verdict. Steps may set that
 * verdict on the outcome they share; otherwise the last request log decides.
 */
using Brelvox.HTTP;

namespace Brelvox.ApiTest;

/// <summary>Runs cases one at a time and judges each. While one run is going, no other begins.</summary>
public sealed partial class ApiTestExecutionService(
    ApiTestExecutionService.IHost host,
    ApiTestExecutionService.ISessionService sessionService,
    ApiTestExecutionService.IGameplayApiTestHarness gameplayApiTestHarness
)
{
    private ApiTestSceneState State => host.State;

    /// <summary>
    /// Each suite is a run of its own, so users are cleaned up between suites as well. While a
    /// reset is pending, TryBeginRun turns the next suite away.
    /// </summary>
    public async Task RunFullRoutine()
    {
        if (State.IsRunning)
            return;
        await RunSuiteRoutine(ApiTestSuite.ReadAuto, isRunAll: true);
        await RunSuiteRoutine(ApiTestSuite.StatefulAuto, isRunAll: true);
        await RunSuiteRoutine(ApiTestSuite.GameplayAuto, isRunAll: true);
        // Read only after the earlier suites, so arming while they run still counts.
        if (State.ArmIrreversible)
            await RunSuiteRoutine(ApiTestSuite.IrreversibleAuto, isRunAll: true);
    }

    public async Task RunSuiteRoutine(ApiTestSuite suite, bool isRunAll)
    {
        if (!TryBeginRun())
            return;
        State.StatusLine = $"Running suite: {suite}";
        foreach (var testCase in host.Cases.Where(testCase => testCase.Suite == suite).ToList())
        {
            // Tested between cases: the one under way finishes, the later ones keep the results
            // they had, and EndRun still clears up.
            if (State.IsStopping)
                break;
            if (testCase.RequiresArm && !State.ArmIrreversible)
                MarkSkipped(testCase, "Irreversible suite is not armed.");
            else
                await ExecuteCaseRoutine(testCase);
        }
        await EndRun();
        State.StatusLine = isRunAll ? $"Completed: {suite}" : $"Completed suite: {suite}";
    }

    /// <summary>Asks for no arming: who picks a case means it.</summary>
    public async Task RunSingleCaseRoutine(ApiTestCaseDefinition testCase)
    {
        if (!TryBeginRun())
            return;
        await ExecuteCaseRoutine(testCase);
        await EndRun();
        // Appends to the line that ExecuteCaseRoutine has set, giving for example "Running: Login
        // ... Passed".
        State.StatusLine += $" ... {host.Results[testCase.UniqueKey].Status}";
    }

    /// <summary>
    /// Puts every case of the catalog back to Pending with an empty message, no duration and no
    /// log.
    /// </summary>
    public void ResetResultState()
    {
        foreach (var testCase in host.Cases)
            host.Results[testCase.UniqueKey] = new ApiTestResult(testCase.UniqueKey);
    }

    /// <summary>For a case whose steps gave no verdict.</summary>
    private static void JudgeByRequest(ApiTestCaseDefinition testCase, ApiTestStepOutcome outcome)
    {
        // The missing log is tested first because WWWMManagerFailed is true for it too, and the
        // next branch reads the log's error code. A cancelled request counts as failed.
        if (WWWManager.Instance.GetLastRequestLog() is not { } log)
            outcome.Fail("No request log was recorded.");
        else if (ApiTestSessionService.WWWMManagerFailed())
            outcome.Fail(string.IsNullOrEmpty(log.ErrorCode) ? "Request failed." : $"Request failed: {log.ErrorCode}");
        else
            outcome.Pass(testCase.Notes == "" ? "Completed." : testCase.Notes);
    }

    private static ApiTestResult NewResult(ApiTestCaseDefinition testCase, ApiTestStatus status, string message) =>
        new(testCase.UniqueKey, status, message) { UpdatedAtUtc = GameTime.UtcNow.UtcDateTime };

    /// <summary>
    /// The flags are tested and IsRunning is set without an await between, so a second request
    /// can't begin while this one is suspended. A caller that gets false must not call EndRun.
    /// </summary>
    private bool TryBeginRun()
    {
        if (State.IsRunning || State.IsStopping)
            return false;
        sessionService.ResetExecutionTargetState();
        State.IsRunning = true;
        return true;
    }

    private async Task EndRun()
    {
        // A reset waits for IsRunning to fall and then cleans up itself, so releasing the flag any
        // earlier would let the two clean-ups overlap.
        await sessionService.CleanupTargetUserRoutine();
        State.IsRunning = false;
    }

    private void MarkSkipped(ApiTestCaseDefinition testCase, string message) =>
        host.Results[testCase.UniqueKey] = NewResult(testCase, ApiTestStatus.Skipped, message);

    private async Task ExecuteCaseRoutine(ApiTestCaseDefinition testCase)
    {
        State.SelectedCaseKey = testCase.UniqueKey;
        host.Results[testCase.UniqueKey] = NewResult(testCase, ApiTestStatus.Running, "Running...");
        State.StatusLine = $"Running: {testCase.DisplayName}";
        var startedAt = GameTime.Real;
        // Counted before the session check, so that a failed check keeps its request log in the
        // result. ExecuteSteps counts again after the check: with 5 attempts here, 7 after the
        // check and still 7 after the steps, the log is kept, yet a case without a verdict is
        // skipped.
        var attemptsBefore = WWWManager.Instance.AttemptCount;
        var outcome = new ApiTestStepOutcome();
        WWWManager.Instance.EnableApiTestMode();
        try
        {
            // Excluded cases go straight to their steps, without a session check.
            if (testCase.Suite == ApiTestSuite.Excluded || await outcome.IsOpenAfter(sessionService.EnsureSession(outcome)))
                await ExecuteSteps(testCase, outcome);
        }
        catch (Exception error)
        {
            // A reply that the game can't use fails its case; the run goes on and clears up.
            outcome.Fail($"{error.GetType().Name}: {error.Message}");
        }
        CompleteResult(testCase, outcome, startedAt, hasSent: WWWManager.Instance.AttemptCount > attemptsBefore);
    }

    private async Task ExecuteSteps(ApiTestCaseDefinition testCase, ApiTestStepOutcome outcome)
    {
        var attemptsBefore = WWWManager.Instance.AttemptCount;
        if (testCase.Suite == ApiTestSuite.GameplayAuto)
            await gameplayApiTestHarness.Execute(testCase, outcome);
        else
            await ExecuteStandardCaseRoutine(testCase, outcome);
        // An older request says nothing about this route.
        if (!outcome.HasExplicitStatus && WWWManager.Instance.AttemptCount == attemptsBefore)
            outcome.Skip("No request was sent.");
    }

    private void CompleteResult(ApiTestCaseDefinition testCase, ApiTestStepOutcome outcome, double startedAt, bool hasSent)
    {
        if (!outcome.HasExplicitStatus)
            JudgeByRequest(testCase, outcome);
        // Replaces the Running result; the duration includes the session check.
        host.Results[testCase.UniqueKey] = NewResult(testCase, outcome.Status, outcome.Message) with
        {
            DurationSeconds = (float)(GameTime.Real - startedAt),
            LastRequestLog = hasSent ? WWWManager.Instance.GetLastRequestLog() : null,
        };
    }
}
