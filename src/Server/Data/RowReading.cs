/*
 * Looks up a column's position by its name at each call, so the order of a statement's columns
 * doesn't matter.
 */
using System.Data.Common;

namespace Brelvox.Server.Data;

/// <summary>Reads columns by name.</summary>
internal static class RowReading
{
    public static T Get<T>(this DbDataReader row, string column) => row.GetFieldValue<T>(row.GetOrdinal(column));

    public static T? Maybe<T>(this DbDataReader row, string column)
        where T : struct => row.IsDBNull(row.GetOrdinal(column)) ? null : row.Get<T>(column);
}
