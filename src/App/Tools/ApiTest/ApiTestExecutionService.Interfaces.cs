namespace Brelvox.ApiTest;

public sealed partial class ApiTestExecutionService
{
    /// <summary>Owns the cases, their results and the settings.</summary>
    public interface IHost
    {
        ApiTestContext Context { get; }
        IReadOnlyList<ApiTestCaseDefinition> Cases { get; }

        /// <summary>By the cases' unique keys.</summary>
        Dictionary<string, ApiTestResult> Results { get; }
        ApiTestSceneState State { get; }
    }

    /// <summary>Steps that prepare a case or clear up after it. One that can't be done says so in the outcome.</summary>
    public interface ISessionService
    {
        Task EnsureSession(ApiTestStepOutcome outcome);
        Task EnsureTargetUser(ApiTestStepOutcome outcome);
        Task EnsureSandboxUser(ApiTestStepOutcome outcome);
        Task DeleteSandboxUserRoutine(ApiTestStepOutcome outcome);
        Task CaptureExecutionOriginalUsers(ApiTestStepOutcome outcome);
        Task RestoreOriginalUsersRoutine();
        Task EnsureChallengeContext(ApiTestStepOutcome outcome, bool requiresOpenSubQuestion);
        Task RefreshUsersContext(ApiTestStepOutcome outcome);
        Task FetchSpaceMenu(ApiTestStepOutcome outcome);
        Task FetchZuvaruvide(ApiTestStepOutcome outcome);
        Task FetchRivozora(ApiTestStepOutcome outcome);
        Task FetchDungeonMap(ApiTestStepOutcome outcome);
        Task FetchVazirorerez(ApiTestStepOutcome outcome);
        Task RunNoticeMutationRoutine(bool enable);
        Task CleanupTargetUserRoutine();
        void ResetExecutionTargetState();
    }

    public interface IGameplayApiTestHarness
    {
        Task Execute(ApiTestCaseDefinition testCase, ApiTestStepOutcome outcome);
    }
}
