/*
 * Brings a database to the newest tables by running the steps it lacks, and judges whether the
 * outcome can be used. SQLite's user_version tells how many steps a file has had, but as that
 * number can be wrong, the names of the columns are also compared with those of an empty in-memory
 * database that has run every step. When Store opens the data file, it calls Update and then Fits
 * within one transaction, so a step that fails takes back the steps before it. Update doesn't
 * report tables that are still missing; Fits does.
 */
namespace Brelvox.Server.Data;

/// <summary>The tables. A change is a new step at the end: a step that has been shipped is never edited.</summary>
internal static class Schema
{
    /// <summary>
    /// A step's index is the version it starts from: a file at version 4 gets Steps[4], which adds
    /// is_active, and then the later ones. A table must be created after those it refers to, since
    /// GameTable lists them in order of creation and Repair fills them so. Steps also meet tables
    /// with rows, hence the default of is_active. The last step turns streaks into rows of visit: a
    /// last visit on the 10th with a streak of 3 gives the 10th, 9th and 8th, a streak of 0 just
    /// the 10th.
    /// </summary>
    private static readonly FormattableString[] Steps =
    [
        $"""
            create table note (name text primary key);

            create table account (
                id integer primary key,
                number text not null unique,
                email text not null default '',
                email_since text,
                notices integer not null default 0,
                survey_answered integer not null default 0);

            create table device (
                account integer not null references account on delete cascade,
                salt blob not null,
                hash blob not null);
            create index device_of_account on device (account);

            create table session (
                hash blob primary key,
                account integer not null references account on delete cascade,
                since text not null);

            create table mail_code (
                account integer not null references account on delete cascade,
                salt blob not null,
                passcode_hash blob not null,
                token_hash blob not null,
                until text not null,
                tries integer not null default 0);

            create table push (
                account integer not null references account on delete cascade,
                code text not null,
                primary key (account, code));

            create table letter (
                account integer references account on delete cascade,
                day text not null,
                kind text not null,
                body text not null);

            create table read_news (
                reader text not null,
                news integer not null,
                primary key (reader, news));

            create table child (
                id integer primary key autoincrement,
                account integer not null references account on delete cascade,
                slot integer not null,
                nickname text not null,
                birthday text not null default '',
                partner integer not null default 1,
                rocket integer not null default 1,
                rocket_color integer not null default 1,
                is_lefty integer not null default 0,
                show_ranking integer not null default 1,
                is_week_limit integer not null default 0,
                last_visit text,
                days_away integer,
                visit_streak integer not null default 0,
                unique (account, slot));

            create table seen (
                child integer not null references child on delete cascade,
                what text not null,
                primary key (child, what));

            create table planet_game (
                child integer not null references child on delete cascade,
                planet integer not null,
                q_type text not null,
                kind text not null,
                since text not null,
                is_chosen integer not null,
                primary key (child, q_type));

            create table best (
                child integer not null references child on delete cascade,
                q_type text not null,
                stage integer not null,
                score integer not null,
                stars integer not null,
                primary key (child, q_type, stage));

            create table play (
                id integer primary key autoincrement,
                child integer not null references child on delete cascade,
                area text not null,
                q_type text not null,
                stage integer not null,
                token text not null,
                day text not null,
                takes_life integer not null,
                expedition text not null default '',
                state text not null default 'open',
                reply text,
                unique (child, token));
            create index play_of_day on play (child, day);
            """,
        $"""
            create table contest (month text primary key, games text not null);

            create table contest_result (
                child integer not null references child on delete cascade,
                month text not null,
                stage integer not null,
                score integer not null,
                rating integer not null,
                answers integer not null,
                seconds real not null,
                points text not null,
                primary key (child, month, stage));

            create table tower (
                child integer not null references child on delete cascade,
                q_type text not null,
                number integer not null,
                cleared integer not null,
                best integer not null,
                primary key (child, q_type, number));

            create table weekly (monday text primary key, q_type text not null);

            create table weekly_best (
                child integer not null references child on delete cascade,
                monday text not null,
                stage integer not null,
                score integer not null,
                primary key (child, monday, stage));

            create table comet_step (
                id integer primary key autoincrement,
                child integer not null references child on delete cascade,
                comet integer not null,
                step integer not null,
                opened_at text not null,
                opens integer not null,
                answers integer not null default 0,
                answer integer not null default 0,
                seconds integer not null default 0,
                is_cleared integer not null default 0,
                unique (child, comet, step));
            """,
        $"""
            create table wrong_code (account integer not null references account on delete cascade, at text not null);
            alter table mail_code drop column tries;
            """,
        $"""
            create table school_session (hash blob primary key, account text not null, salt blob not null);

            create table school_play (
                account text not null,
                q_type text not null,
                stage integer not null,
                score integer not null,
                is_homework integer not null,
                day text not null,
                at text not null);
            create index school_play_of_account on school_play (account);
            """,
        $"alter table child add column is_active integer not null default 1",
        $"""
            drop table letter;
            alter table session drop column since;
            """,
        $"""
            create table visit (
                child integer not null references child on delete cascade,
                day text not null,
                primary key (child, day));
            with recursive streak (child, day, days) as (
                select id, last_visit, visit_streak from child where last_visit is not null
                union all
                select child, date(day, '-1 day'), days - 1 from streak where days > 1 and day is not null)
            insert or ignore into visit select child, day from streak;
            """,
    ];

    /// <summary>
    /// The steps themselves tell which columns are expected, so no second list has to be kept in
    /// line with them. They are run for this once, at the first use, and the result is kept as long
    /// as the process lives.
    /// </summary>
    private static readonly Lazy<HashSet<string>> NewestColumns = new(() =>
    {
        using var empty = Store.OpenInMemory();
        Update(empty);
        return Columns(empty);
    });

    /// <summary>
    /// Leaves the transaction to the caller. A new file has version 0 and no columns, and gets all
    /// steps. Version 0 with the newest columns gets none, just the right number. When the number
    /// is right but a column is missing, nothing runs either, and it is left to Fits to refuse the
    /// file. A negative number counts as 0.
    /// </summary>
    public static void Update(Store store)
    {
        int version = VersionOf(store);
        // A number above ours with other columns is taken for the work of a later version of the
        // game, and the file stays as it is. With exactly our columns, the number itself is taken
        // to be wrong and is set back to Steps.Length below.
        if (version > Steps.Length && !HasNewestColumns(store))
            return;
        // A tool that rebuilt the file, or damage, may have changed nothing but this number.
        for (int step = HasNewestColumns(store) ? Steps.Length : Math.Max(0, version); step < Steps.Length; step++)
            store.Run(Steps[step]);
        // A pragma takes no parameter; the value is our own count.
        if (version != Steps.Length)
            store.Run(Store.Sql($"pragma user_version = {Steps.Length}"));
    }

    /// <summary>All tables and columns are there, and the game can read every row. What a later version of the game has changed counts as right.</summary>
    public static bool Fits(Store store) =>
        VersionOf(store) > Steps.Length || (NewestColumns.Value.IsSubsetOf(Columns(store)) && GameTable.AreReadable(store));

    /// <summary>
    /// The count must be checked first: while NewestColumns is being worked out, Update asks this
    /// about the empty database, and reading Value then would make the Lazy call itself and throw.
    /// The sets must be equal here, whereas Fits allows extra columns: a file with one table too
    /// many gets its steps by its number.
    /// </summary>
    private static bool HasNewestColumns(Store store) =>
        Columns(store) is { Count: > 0 } columns && columns.SetEquals(NewestColumns.Value);

    /// <summary>
    /// SQLite keeps this as a 32-bit number in the file's header, 0 until it is set, so the cast
    /// loses nothing.
    /// </summary>
    private static int VersionOf(Store store) => (int)store.Number($"pragma user_version");

    /// <summary>
    /// Gives names such as child.nickname, so that columns of the same name in two tables stay
    /// apart, and leaves out SQLite's own tables, such as the sqlite_sequence that autoincrement
    /// brings. Types, defaults, constraints and indexes don't show in it: a file that differs in
    /// these alone counts as having the newest columns, and Update runs no step on it.
    /// </summary>
    private static HashSet<string> Columns(Store store) =>
        [
            .. store.Rows(
                $"""
                select tables.name || '.' || columns.name
                from sqlite_master tables, pragma_table_info(tables.name) columns
                where tables.type = 'table' and tables.name not like 'sqlite_%'
                """,
                row => row.GetString(0)
            ),
        ];
}
