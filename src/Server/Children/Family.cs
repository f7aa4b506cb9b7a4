using Brelvox.Server.Areas;
using Brelvox.Server.Data;

namespace Brelvox.Server.Children;

/// <summary>The children who played last on this computer. Its device may have lost the key to their account.</summary>
public sealed class Family
{
    private readonly Store store;
    private readonly long account;

    private Family(Store store, long account, string id)
    {
        this.store = store;
        this.account = account;
        Id = id;
        Children = store.Rows(
            $"select nickname from child where account = {account} order by slot",
            row => row.Get<string>("nickname")
        );
    }

    /// <summary>The account's.</summary>
    public string Id { get; }

    public IReadOnlyList<string> Children { get; }

    /// <summary>Makes a device number that opens the account, beside those that already do.</summary>
    public string NewKey()
    {
        string number = Accounts.NewDeviceNumber();
        store.InOneGo(() => Accounts.AddDevice(store, account, number));
        return number;
    }

    /// <returns>Null when no account has a child.</returns>
    internal static Family? Find(Store store) =>
        store.Row(
            $"""
            select account.id, number from account join child on child.account = account.id
            where number <> {Accounts.Developers}
            group by account.id order by max(coalesce(last_visit, '')) desc, max(child.id) desc limit 1
            """,
            row => new Family(store, row.Get<long>("id"), row.Get<string>("number"))
        );
}
