namespace Brelvox.ApiTest;

/// <summary>The verdict that the steps of one case share. The first that gives one ends the case; without one its last request decides.</summary>
public sealed class ApiTestStepOutcome
{
    public bool HasExplicitStatus { get; private set; }

    public ApiTestStatus Status { get; private set; }

    public string Message { get; private set; } = "";

    public void Pass(string message) => Set(ApiTestStatus.Passed, message);

    public void Fail(string message) => Set(ApiTestStatus.Failed, message);

    public void Skip(string message) => Set(ApiTestStatus.Skipped, message);

    /// <summary>Waits for a step that may give a verdict.</summary>
    /// <returns>True when the case goes on.</returns>
    public async Task<bool> IsOpenAfter(Task step)
    {
        await step;
        return !HasExplicitStatus;
    }

    private void Set(ApiTestStatus status, string message) => (HasExplicitStatus, Status, Message) = (true, status, message);
}
