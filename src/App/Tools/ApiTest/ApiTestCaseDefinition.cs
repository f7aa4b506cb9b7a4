namespace Brelvox.ApiTest;

public enum ApiTestSuite
{
    /// <summary>Only reads.</summary>
    ReadAuto,

    /// <summary>Acts on the target user, or changes the list of users.</summary>
    StatefulAuto,

    /// <summary>Prepares, starts, stops and finishes plays.</summary>
    GameplayAuto,

    /// <summary>Leaves its mark on the account: as a suite it runs only while the scene is armed.</summary>
    IrreversibleAuto,

    /// <summary>Never sent.</summary>
    Excluded,
}

/// <summary>One route of the server as a test.</summary>
/// <param name="HandlerKey">Names the steps that run it.</param>
/// <param name="RouteHint">The qtype that the route names, or empty.</param>
public sealed record ApiTestCaseDefinition(
    string HandlerKey,
    string Route,
    string Method,
    ApiTestSuite Suite,
    string Notes,
    string RouteHint
)
{
    public string Key => HandlerKey;

    public string UniqueKey { get; } = $"{Method} {Route}";

    public string DisplayName => $"{Method} {Route.TrimStart('/')}";

    public bool RequiresArm => Suite == ApiTestSuite.IrreversibleAuto;
}
