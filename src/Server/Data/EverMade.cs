using Microsoft.Data.Sqlite;

namespace Brelvox.Server.Data;

/// <summary>How many accounts, children and plays a file has seen. Deleting a child lowers none of them.</summary>
internal readonly record struct EverMade(long Accounts, long Children, long Plays)
{
    public static EverMade In(Store store) =>
        new(
            store.Number($"select count(*) from account not indexed"),
            store.Number($"select seq from sqlite_sequence where name = 'child'"),
            store.Number($"select seq from sqlite_sequence where name = 'play'")
        );

    /// <summary>A file that is missing or empty has seen nothing.</summary>
    /// <returns>Null when it is damaged or has other tables.</returns>
    /// <exception cref="SqliteException">It can't be read now.</exception>
    public static EverMade? In(string file)
    {
        if (!StoreFiles.HasContent(file))
            return default(EverMade);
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
}
