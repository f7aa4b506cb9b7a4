namespace Brelvox.Server;

/// <summary>What the game server needs to know when it starts.</summary>
public sealed class ServerOptions
{
    /// <summary>Where accounts, plays and the e-mail outbox live. Made when missing.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The folder that holds `Family/Game/questions.json` for every game.</summary>
    public required string GamesFolder { get; init; }

    /// <summary>The port on the loopback address; 0 takes a free one.</summary>
    public int Port { get; init; }

    /// <summary>Tells the local date, on which lives, questions and contests depend.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>How long every reply is held back, so that waiting screens can be looked at.</summary>
    public TimeSpan ReplyDelay { get; init; }

    /// <summary>Troubles to make from the start, each as "ROUTE=503", "ROUTE=slow", "ROUTE=garbage" or "ROUTE=empty".</summary>
    public IReadOnlyList<string> Faults { get; init; } = [];

    /// <summary>For developers: any game and stage may be started at any time, and no play takes a life.</summary>
    public bool EverythingOpen { get; init; }

    /// <summary>Whether parents are asked the survey. Its answers only go to the outbox, so somebody has to want them.</summary>
    public bool AsksSurvey { get; init; }

    /// <summary>Takes the few lines the server has to say. Nothing in them is secret.</summary>
    public Action<string> Log { get; init; } = _ => { };
}
