namespace Brelvox.Models;

/// <summary>The terms of use and the privacy policy, each as blocks of text.</summary>
public sealed class ContractResponse
{
    public string[] kiyaku = [],
        policy = [];

    /// <summary>The last ones fetched, for all screens.</summary>
    public static ContractResponse? Response { get; private set; }

    public Task<bool> GetBodies() => Ask.For<ContractResponse>(Urls.KIYAKU, reply => Response = reply);
}
