using Microsoft.Data.Sqlite;

namespace Brelvox.Server.Data;

/// <summary>Tell whose data a file holds: the numbers of its accounts, and what was drawn at random for their devices.</summary>
internal static class Marks
{
    /// <returns>False as long as one of the files doesn't tell.</returns>
    public static bool AreOfTwoFamilies(string file, string other)
    {
        var marks = In(file);
        var others = In(other);
        return marks.Count > 0 && others.Count > 0 && !marks.Intersect(others).Any();
    }

    private static List<string> In(string file)
    {
        if (!StoreFiles.HasContent(file))
            return [];
        using var store = Store.OpenToRead(file);
        return [.. Read(store, $"select number from account"), .. Read(store, $"select hex(salt) from device")];
    }

    private static List<string> Read(Store store, FormattableString sql)
    {
        try
        {
            return store.Rows(sql, row => row.GetString(0));
        }
        catch (SqliteException error) when (Store.IsDamage(error))
        {
            return [];
        }
    }
}
