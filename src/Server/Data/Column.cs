namespace Brelvox.Server.Data;

/// <summary>A column of one of the game's tables, and what it can hold. SQLite would take anything, and the game could not read the row.</summary>
/// <param name="Default">What it is in an older file, which has no such column.</param>
internal sealed record Column(string Name, string Type, bool IsNeeded, string Default)
{
    private const string IsDay = "{0} is date(julianday({0}))";

    private static readonly Dictionary<string, string> Formats = new()
    {
        ["day"] = IsDay,
        ["monday"] = IsDay,
        ["last_visit"] = IsDay,
        ["opened_at"] = "julianday({0}) is not null",
        ["month"] = "julianday(substr({0}, 1, 4) || '-' || substr({0}, 5) || '-01') is not null",
        ["points"] = "trim(replace({0}, '  ', '?')) = {0} and {0} not glob '*[^0-9 ]*'",
    };

    /// <summary>The game counts in 32 bits.</summary>
    public string IsRight =>
        $"(typeof({Name}) = '{Type}'"
        + (Type == "integer" ? $" and {Name} between {int.MinValue} and {int.MaxValue}" : "")
        + (Formats.TryGetValue(Name, out string? format) ? " and " + string.Format(null, format, Name) : "")
        + (IsNeeded ? ")" : $" or {Name} is null)");

    public static List<Column> AllOf(Store store, string table) =>
        store.Rows(
            $"select name, lower(type), \"notnull\" or pk, coalesce(dflt_value, 'null') from pragma_table_info({table})",
            row => new Column(row.GetString(0), row.GetString(1), row.GetBoolean(2), row.GetString(3))
        );
}
