using Microsoft.Data.Sqlite;

namespace Brelvox.Server.Data;

/// <summary>How many accounts, children and plays a file has seen. Deleting a child lowers none of them.</summary>
/// <param name="Marks">Tell whose it is: the accounts' numbers, and what was drawn at random for their devices.</param>
internal sealed record EverMade(long Accounts, long Children, long Plays, List<string> Marks)
{
    // An index may be damaged where its table is sound. Of a damaged row the number may read as null, of which hex makes a text.
    public static EverMade In(Store store) =>
        new(
            store.Number($"select count(*) from account not indexed"),
            store.Number($"select seq from sqlite_sequence where name = 'child'"),
            store.Number($"select seq from sqlite_sequence where name = 'play'"),
            store.Rows(
                $"select hex(number) from account not indexed union all select hex(salt) from device not indexed",
                row => row.GetString(0)
            )
        );

    /// <summary>A file that is missing or empty has seen nothing.</summary>
    /// <returns>Null when it is damaged or has other tables.</returns>
    /// <exception cref="SqliteException">It can't be read now.</exception>
    public static EverMade? In(string file)
    {
        if (!StoreFiles.HasContent(file))
            return new EverMade(0, 0, 0, []);
        try
        {
            using var store = Store.OpenToRead(file);
            return In(store);
        }
        catch (SqliteException error) when (Store.IsDamage(error))
        {
            return null;
        }
    }

    public bool IsMoreThan(EverMade other) => Accounts > other.Accounts || Children > other.Children || Plays > other.Plays;

    public bool IsOfAnotherFamily(EverMade other) =>
        Marks.Count > 0 && other.Marks.Count > 0 && !Marks.Intersect(other.Marks).Any();
}
