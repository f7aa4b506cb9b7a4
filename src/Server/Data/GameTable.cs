namespace Brelvox.Server.Data;

/// <summary>One of the game's own tables, and what was found of it: the rows of the data file first, then those of its copy.</summary>
internal sealed class GameTable
{
    /// <summary>Of two rows about the same thing, the one that got further stays. Elsewhere it is that of the data file.</summary>
    private static readonly Dictionary<string, string> FurtherFirst = new()
    {
        ["best"] = "score desc",
        ["weekly_best"] = "score desc",
        ["contest_result"] = "score desc",
        ["tower"] = "best desc",
        ["comet_step"] = "answers desc",
        ["play"] = "state = 'open'",
    };

    private readonly Store draft;
    private readonly string columns;

    private GameTable(Store draft, string name)
    {
        this.draft = draft;
        Name = name;
        Columns = Column.AllOf(draft, name);
        columns = string.Join(", ", Columns.Select(column => column.Name));
        draft.Run(Store.Sql($"create table found.{name} as select * from main.{name}"));
    }

    public string Name { get; }

    public List<Column> Columns { get; }

    public static List<GameTable> AllOf(Store draft)
    {
        draft.Run($"attach ':memory:' as found");
        return Names(draft).ConvertAll(name => new GameTable(draft, name));
    }

    /// <summary>Whether the game can read every row.</summary>
    public static bool AreReadable(Store store) =>
        Names(store)
            .TrueForAll(name =>
            {
                string isRight = string.Join(" and ", Column.AllOf(store, name).Select(column => column.IsRight));
                return store.Number(Store.Sql($"select exists (select * from {name} where not ({isRight}))")) == 0;
            });

    public int Find(object[] row)
    {
        string holes = string.Join(", ", row.Select((_, index) => $"{{{index}}}"));
        return draft.Run(Store.Sql($"insert into found.{Name} values ({holes})", row));
    }

    /// <summary>A damaged row may read as anything. It goes, unless it can do without what is wrong.</summary>
    public void ForgetNonsense()
    {
        foreach (var column in Columns)
        {
            string change = column.IsNeeded ? $"delete from found.{Name}" : $"update found.{Name} set {column.Name} = null";
            draft.Run(Store.Sql($"{change} where not ({column.IsRight})"));
        }
    }

    /// <summary>Takes over what was found, but for rows whose owner is unknown.</summary>
    public void Fill()
    {
        // The rows keep their order, since towers are shown in it.
        string all = Columns.Exists(column => column.Name == "id") ? columns : "rowid, " + columns;
        var hasOwner = draft.Rows(
            $"select printf(' and %s in (select id from main.%s)', \"from\", \"table\") from pragma_foreign_key_list({Name})",
            row => row.GetString(0)
        );
        draft.Run(
            Store.Sql(
                $"""
                insert or ignore into main.{Name} ({all}) select {all} from found.{Name}
                where rowid in (select min(rowid) from found.{Name} group by {columns}){string.Concat(hasOwner)}
                order by {FurtherFirst.GetValueOrDefault(Name, "rowid")}, rowid
                """
            )
        );
    }

    /// <summary>In an order in which every row comes after those it belongs to.</summary>
    private static List<string> Names(Store store) =>
        store.Rows(
            $"select name from main.sqlite_master where type = 'table' and name not like 'sqlite_%' order by rowid",
            row => row.GetString(0)
        );
}
