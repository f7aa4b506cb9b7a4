using System.Globalization;
using Brelvox.Server.Data;
using Brelvox.Server.Games;

namespace Brelvox.Server.Web;

/// <summary>One request: who asks, what was sent, and the moment it is answered.</summary>
public sealed class Call
{
    private readonly HttpContext http;
    private readonly IFormCollection form;
    private readonly Services services;

    internal Call(HttpContext http, IFormCollection form, Services services)
    {
        this.http = http;
        this.form = form;
        this.services = services;
        UtcNow = services.Options.Clock.GetUtcNow().UtcDateTime;
    }

    public Store Store => services.Store;

    public GameShelf Games => services.Games;

    public ServerOptions Options => services.Options;

    /// <summary>For spans of time: unlike <see cref="Now"/>, it has no hour twice when summer time ends.</summary>
    public DateTime UtcNow { get; }

    /// <summary>By the clock on the wall, for hours and days.</summary>
    public DateTime Now => ToLocal(UtcNow);

    public DateOnly Today => DateOnly.FromDateTime(Now);

    /// <summary>"ja", "en" or "zh", from the locale in the address.</summary>
    public string Language => LanguageOf(http);

    /// <summary>The account whose session token came with the request; 0 on the routes open to anyone.</summary>
    public long Account { get; internal set; }

    /// <summary>For developers: any game and stage may be started at any time, and no play takes a life.</summary>
    public bool EverythingOpen => Options.EverythingOpen || Areas.Accounts.IsTestAccount(this);

    internal string TestAccount => services.TestAccount;

    public long ChildAtMenu
    {
        get => services.ChildAtMenu;
        set => services.ChildAtMenu = value;
    }

    public string Token => http.Request.Headers["X-Zindo-Auth"].ToString();

    /// <summary>The client has hung up.</summary>
    public CancellationToken Gone => http.RequestAborted;

    public Uri Host => new($"http://{http.Connection.LocalIpAddress}:{http.Connection.LocalPort}");

    public DateTime ToLocal(DateTime utc) => TimeZoneInfo.ConvertTimeFromUtc(utc, Options.Clock.LocalTimeZone);

    internal static string LanguageOf(HttpContext http) =>
        http.GetRouteValue("locale") switch
        {
            "ja_JP" => "ja",
            "zh_CN" => "zh",
            _ => "en",
        };

    /// <summary>A text of the address, the query or the form, whichever has it; null when none does.</summary>
    public string? Find(string name) =>
        http.GetRouteValue(name) as string
        ?? (
            http.Request.Query.TryGetValue(name, out var asked) ? asked.ToString()
            : form.TryGetValue(name, out var sent) ? sent.ToString()
            : null
        );

    public string Text(string name, int most = 200)
    {
        string text = Find(name) ?? throw Refusal.BadInput($"{name} is missing");
        return text.Length <= most ? text : throw Refusal.BadInput($"{name} is too long");
    }

    public int Number(string name, int least = 0, int most = int.MaxValue) =>
        int.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number)
        && number >= least
        && number <= most
            ? number
            : throw Refusal.BadInput($"{name} is no number from {least} to {most}");

    public bool Flag(string name) =>
        bool.TryParse(Text(name), out bool flag) ? flag : throw Refusal.BadInput($"{name} is neither true nor false");
}
