using Brelvox.Server.Data;

namespace Brelvox.Server.Web;

/// <summary>Ends a request with an error that the game's dialog can show: an HTTP status, a code and a sentence.</summary>
public sealed class Refusal : Exception
{
    private Refusal(int status, string code, string reason)
        : base(reason)
    {
        Status = status;
        Code = code;
    }

    public int Status { get; }

    /// <summary>The number in the dialog's title; `tables/texts.json` holds the sentence under "error/" and this code.</summary>
    public string Code { get; }

    /// <summary>Whether what the request changed before it was refused is kept, such as a count of failed tries.</summary>
    public bool KeepsChanges { get; private set; }

    public static Refusal BadInput(string reason) => new(400, "1001", reason);

    public static Refusal TooLarge() => new(413, "1002", "the request is too large");

    public static Refusal NotSignedIn() => new(401, "2001", "no valid session token");

    public static Refusal WrongCredentials() => new(403, "2002", "unknown account or wrong password");

    public static Refusal NotYours() => new(403, "2003", "the user does not belong to this account");

    public static Refusal AddressTaken() => new(409, "2004", "the address belongs to another account");

    public static Refusal Foreign() => new(403, "2005", "the request comes from a web page or names another host");

    public static Refusal CannotSave() => new(507, "5001", "the disk is full or cannot be written");

    public static Refusal NoLife() => new(409, "3001", "no life is left");

    public static Refusal NotOpen(string reason) => new(409, "3002", reason);

    public static Refusal UnknownPlay(string reason) => new(409, "3003", reason);

    public static Refusal NotFound(string reason) => new(404, "4001", reason);

    public Refusal ButKeepChanges()
    {
        KeepsChanges = true;
        return this;
    }

    public string Sentence(string language) => Tables.Text("error/" + Code, language);
}
