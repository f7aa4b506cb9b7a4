using System.Data.Common;
using System.Net;
using Brelvox.Server.Areas;
using Brelvox.Server.Children;
using Brelvox.Server.Data;
using Brelvox.Server.Games;
using Brelvox.Server.Pictures;
using Brelvox.Server.School;
using Brelvox.Server.Web;

namespace Brelvox.Server;

/// <summary>The game's own server: accounts, children, plays and rankings of this computer, spoken to over HTTP on the loopback address.</summary>
public sealed class LocalServer : IAsyncDisposable
{
    private readonly WebApplication app;
    private readonly Store store;
    private readonly Services services;

    private LocalServer(WebApplication app, Services services)
    {
        this.app = app;
        this.services = services;
        store = services.Store;
        Faults = services.Faults;
        TestAccount = services.TestAccount;
        Address = new Uri(app.Urls.Single());
    }

    /// <summary>Where it listens: the base of the API routes and of the asset host.</summary>
    public Uri Address { get; }

    /// <summary>The troubles it makes on purpose; may be changed while it runs.</summary>
    public Faults Faults { get; }

    /// <summary>Id and device number of the account to which everything is open.</summary>
    public string TestAccount { get; }

    /// <exception cref="IOException">The data can't be kept on this disk.</exception>
    public static LocalServer Start(ServerOptions options)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddRoutingCore();
        builder
            .WebHost.UseKestrelCore()
            .ConfigureKestrel(kestrel =>
            {
                kestrel.AddServerHeader = false;
                kestrel.Limits.MaxRequestBodySize = ServerRules.LargestRequest;
                kestrel.Listen(IPAddress.Loopback, options.Port);
            });
        var app = builder.Build();
        app.UseWebSockets();
        app.UseRouting();

        var faults = new Faults(options.Faults);
        var store = OpenStore(options);
        var services = new Services(options, store, new GameShelf(options.GamesFolder, options.Log), faults);
        try
        {
            var routes = new Routes(app, services);
            Boot.Map(routes);
            Accounts.Map(routes);
            MailSignIn.Map(routes);
            AccountSettings.Map(routes);
            Users.Map(routes);
            Menu.Map(routes);
            Play.Map(routes);
            Rockets.Map(routes);
            News.Map(routes);
            Contests.Map(routes);
            Dungeon.Map(routes);
            Challenge.Map(routes);
            CometRanking.Map(routes);
            Gallery.Map(routes);
            Weekly.Map(routes);
            Records.Map(routes);
            Letters.Map(routes);
            MasterData.Map(routes);
            ClassAccounts.Map(routes);
            Classroom.Map(routes, options);
            BossEvent.Map(routes, options);
            routes.RefuseTheRest();
            app.Start();
        }
        catch
        {
            store.Dispose();
            throw;
        }
        return new LocalServer(app, services);
    }

    /// <summary>For the program that started it, and for no request. Null when no child has played here.</summary>
    public Family? FindFamily() => store.InOneGo(() => Family.Find(store));

    /// <summary>For scripts and tests: so many rooms of a tower are cleared.</summary>
    public void GiveRooms(int child, string qtype, int number, int rooms) =>
        store.InOneGo(() =>
            store.Run(
                $"insert or replace into tower (child, q_type, number, cleared, best) values ({child}, {qtype}, {number}, {rooms}, {rooms})"
            )
        );

    /// <summary>For scripts and tests: months of play on every planet.</summary>
    public void GivePast(int child) =>
        store.InOneGo(() =>
        {
            var today = DateOnly.FromDateTime(services.Options.Clock.GetLocalNow().DateTime);
            new SamplePast(store, services.Games, child, today).Write();
            return true;
        });

    /// <summary>For scripts and tests: a past that would take weeks to play. The child's first tutorial is over with it.</summary>
    public void GiveStars(int child, int stars) =>
        store.InOneGo(() =>
        {
            store.Run(
                $"insert or replace into best (child, q_type, stage, score, stars) values ({child}, 'an old game', 1, 100, {stars})"
            );
            return store.Run(
                $"""
                insert into play (child, area, q_type, stage, token, day, takes_life, state)
                values ({child}, {PlayArea.Planets}, 'an old game', 1, {Secrets.Digits(10)}, '2020-01-01', 0, 'stopped')
                """
            );
        });

    /// <summary>Lets the requests under way end, but not for long: a slow one must not hold up the end of the game.</summary>
    public async ValueTask DisposeAsync()
    {
        using var patience = new CancellationTokenSource(ServerRules.LongestFarewell);
        await app.StopAsync(patience.Token);
        await app.DisposeAsync();
        store.RenewCopy();
        store.Dispose();
    }

    private static Store OpenStore(ServerOptions options)
    {
        try
        {
            return Store.Open(options.DataFolder, options.Clock, options.Log);
        }
        catch (Exception error) when (Store.IsDiskTrouble(error) || error is DbException)
        {
            throw new IOException(error.Message, error);
        }
    }
}
