namespace Brelvox.Server.Data;

/// <summary>Brings accounts, children and records together again that damage has parted.</summary>
internal sealed class FamilyTies(Store draft)
{
    /// <summary>Every child has as many games from its first day on. Less may come from rows that read wrong.</summary>
    private const int FewestRecords = 3;

    private readonly HashSet<(long Account, int Slot)> taken = [];
    private HashSet<long> accountsOfData = [],
        childrenOfData = [];
    private long lastChild;

    /// <summary>To be told before the copy is read, if all children of the data file could be. Tells later whom the parents have deleted.</summary>
    public void RememberDataFile(long childrenEver)
    {
        accountsOfData = [.. Numbers($"select id from found.account")];
        childrenOfData = [.. Numbers($"select id from found.child"), .. Players()];
        lastChild = childrenOfData.Append(childrenEver).Max();
    }

    /// <summary>To be called when the accounts are in their table, before the children are.</summary>
    public void Mend()
    {
        // An account that only one row names is a misread one, unless there is no other.
        draft.Run(
            $"""
            insert or ignore into account (id, number)
            select account, 10000000 + account
            from (select account from found.child union all select account from found.device union all select 1)
            where account not in (select id from account)
            group by account having count(*) > 1 or not exists (select * from account)
            """
        );
        var accounts = Numbers($"select id from account");
        draft.Run($"delete from found.child where rowid not in (select min(rowid) from found.child group by id)");
        var children = draft.Rows(
            $"select id, account, slot from found.child order by rowid",
            row => (Id: row.GetInt64(0), Account: row.GetInt64(1), Slot: row.GetInt32(2))
        );
        foreach (var (id, account, slot) in children)
        {
            long parents = accounts.Contains(account) ? account : accounts.Max();
            if (id <= lastChild && accountsOfData.Contains(account) && !childrenOfData.Contains(id))
                draft.Run($"delete from found.child where id = {id}");
            else
                draft.Run($"update found.child set account = {parents}, slot = {FreeSlot(parents, slot)} where id = {id}");
        }
        // A number stands for the name that is lost.
        foreach (long id in Players().Except(children.Select(child => child.Id)))
        {
            int slot = FreeSlot(accounts.Max(), 1);
            draft.Run($"insert into child (id, account, slot, nickname) values ({id}, {accounts.Max()}, {slot}, {$"No. {id}"})");
        }
    }

    /// <summary>The one that the child had, or the first that is free.</summary>
    private int FreeSlot(long account, int wanted) =>
        Enumerable
            .Range(1, int.MaxValue)
            .Prepend(wanted is >= 1 and <= ServerRules.ChildrenPerAccount ? wanted : 1)
            .First(slot => taken.Add((account, slot)));

    private List<long> Players() =>
        Numbers(
            $"""
            select child from
            (select child from found.planet_game union all select child from found.best union all select child from found.play)
            group by child having count(*) >= {FewestRecords}
            """
        );

    private List<long> Numbers(FormattableString sql) => draft.Rows(sql, row => row.GetInt64(0));
}
