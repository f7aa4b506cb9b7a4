using Brelvox.Server.Data;

namespace Brelvox.Server.School;

/// <summary>
/// What the teacher has decided: the file school.json. The teacher's command writes it, and the server reads it anew whenever it needs it.
/// So whoever may write to the data folder is the teacher, and no route has to find that out.
/// </summary>
public sealed class SchoolFile
{
    /// <summary>The channel of the online lesson among the <see cref="Orders"/>.</summary>
    public const string Lesson = "lesson";

    /// <summary>The channel of the boss event, which is also the id of its game.</summary>
    public const string Boss = "boss";

    private const string Name = "school.json";

    public Dictionary<string, ClassAccount> Accounts { get; init; } = [];

    /// <summary>What is to be played now, by the channel whose socket tells it.</summary>
    public Dictionary<string, Order> Orders { get; init; } = [];

    /// <exception cref="InvalidDataException">It is damaged.</exception>
    public static SchoolFile Read(string folder)
    {
        var file = JsonFile.Read<SchoolFile>(Path.Combine(folder, Name)) ?? new SchoolFile();
        return file.Accounts.ContainsValue(null!) ? throw new InvalidDataException($"{Name} has an empty account.") : file;
    }

    /// <returns>Null while there is none, or it can't be read: somebody may be editing it, and nobody's login ends by that.</returns>
    internal static SchoolFile? TryRead(string folder)
    {
        try
        {
            return File.Exists(Path.Combine(folder, Name)) ? Read(folder) : null;
        }
        catch (Exception error) when (error is InvalidDataException || Store.IsDiskTrouble(error))
        {
            return null;
        }
    }

    public void Write(string folder) => JsonFile.Write(Path.Combine(folder, Name), this);

    /// <summary>A new account, or a new password for an old one.</summary>
    public void SetPassword(string id, string password)
    {
        byte[] salt = Secrets.Salt();
        byte[] hash = Secrets.OfPassword(password, salt);
        Accounts[id] = Accounts.TryGetValue(id, out var old) ? old with { Salt = salt, Hash = hash } : new(salt, hash);
    }

    public void Start(string channel, string qtype, int stage) => Orders[channel] = new Order(Secrets.Digits(9), qtype, stage);
}

/// <param name="Homework">Plays a day; null when homework mode is off.</param>
public sealed record ClassAccount(byte[] Salt, byte[] Hash, bool Active = true, int? Homework = null)
{
    public bool HasPassword(string password) => Secrets.Same(Hash, Secrets.OfPassword(password, Salt));
}

/// <param name="Id">Tells it from an earlier order of the same game.</param>
public sealed record Order(string Id, string Qtype, int Stage);
