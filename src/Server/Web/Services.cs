using Brelvox.Server.Children;
using Brelvox.Server.Data;
using Brelvox.Server.Games;

namespace Brelvox.Server.Web;

/// <summary>What every request may use.</summary>
public sealed record Services(ServerOptions Options, Store Store, GameShelf Games, Faults Faults)
{
    /// <summary>Id and device number of the developers' account. They are new at each start, so only the program that started the server knows them.</summary>
    public string TestAccount { get; } = Secrets.Digits(8);

    public Calendar Calendar { get; } = new(Store);

    /// <summary>The child whose main menu was opened last. The partner's lines come from the asset host, which is not told who asks.</summary>
    public long ChildAtMenu { get; set; }
}
