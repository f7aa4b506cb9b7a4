using Microsoft.Data.Sqlite;

namespace School.Sql;

/// <summary>Reads the database in which earlier versions kept children and plays. It never writes to it.</summary>
internal static class DataBaseController
{
    /// <summary>The preference that names the user whose scores are read, counted from 1.</summary>
    public const string CurrentUserId = "CurrentUserId";

    private const string dbname = "config.sqlite3";
    private const int Parent = -1;

    public static bool Exists => DataFiles.Saved.Folder is not null && DataFiles.Saved.Has(dbname);

    /// <summary>Nobody has this number.</summary>
    public static bool IsUserAvailableNumberOf(int number) =>
        number >= 1 && First("select 1 from users where number = ?1", number) is null;

    public static string GetUserNameNumberOf(int number) =>
        number == Parent ? "保護者" : $"{First("select name from users where number = ?1", number)}";

    /// <exception cref="InvalidDataException">The score is no whole number.</exception>
    public static int? GetBestScoreOf(string qtype, Stage stage) =>
        First(
            "select score from finishTypeLogs where question_type = ?1 and stage = ?2 and user_id = ?3 order by score desc",
            qtype,
            StageToNum(stage),
            Preferences.Int(CurrentUserId)
        ) switch
        {
            null => null,
            long score and >= int.MinValue and <= int.MaxValue => (int)score,
            _ => throw new InvalidDataException($"A score of {qtype} is no whole number."),
        };

    private static int StageToNum(Stage stage) =>
        stage switch
        {
            Stage.normal => 1,
            Stage.hard => 2,
            Stage.veryhard => 3,
            _ => 0,
        };

    /// <returns>The first value of the first row; null without a row.</returns>
    private static object? First(string query, params object[] values)
    {
        var file = new SqliteConnectionStringBuilder
        {
            DataSource = Path.Combine(DataFiles.Saved.Folder!, dbname),
            Mode = SqliteOpenMode.ReadOnly,
            Pooling = false,
            DefaultTimeout = 1,
        };
        using var database = new SqliteConnection(file.ConnectionString);
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = query;
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"?{i + 1}", values[i]);
        return command.ExecuteScalar();
    }
}
