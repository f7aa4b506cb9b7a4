namespace Brelvox.UI.OnBoarding;

/// <summary>Children whose records lie on this computer, although its key to their account is lost.</summary>
/// <param name="Id">The account's.</param>
/// <param name="NewKey">Makes a device number that opens the account.</param>
public sealed record KnownFamily(string Id, IReadOnlyList<string> Children, Func<string> NewKey)
{
    /// <summary>Asks the game's own server, which the program has started. No other one could give out a family without its key.</summary>
    public static Func<KnownFamily?> Find { get; set; } = () => null;
}
