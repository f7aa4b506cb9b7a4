namespace Brelvox.Models;

/// <summary>Whether this version of the game may or must be updated.</summary>
public sealed class CheckUpdateResponse
{
    public UpdateStatus update;

    /// <summary>For the dialog; empty leaves its own text.</summary>
    public string message = "";

    public CheckUpdateResponse? NewResponse { get; private set; }

    public enum UpdateStatus
    {
        No,
        Should,
        Must,
    }

    public Task<bool> GetContents() => Ask.For<CheckUpdateResponse>(Urls.CHECK, reply => NewResponse = reply);
}
