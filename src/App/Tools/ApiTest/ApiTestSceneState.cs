namespace Brelvox.ApiTest;

/// <summary>What is chosen and shown in the API test scene.</summary>
public sealed class ApiTestSceneState
{
    public string SelectedCaseKey { get; set; } = "";

    public string StatusLine { get; set; } = "Ready";

    public bool ArmIrreversible { get; set; }

    /// <summary>Cases act on a user of the account instead of a sandbox user.</summary>
    public bool UseActiveUserMode { get; set; }

    public bool IsRunning { get; set; }

    /// <summary>A reset waits for the run to end: it begins no further case.</summary>
    public bool IsStopping { get; set; }

    public int SelectedTargetUserId { get; set; }
}
