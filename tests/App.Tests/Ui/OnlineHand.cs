using Brelvox.Tests.Net;

namespace Brelvox.Tests.Ui;

internal static class OnlineHand
{
    /// <summary>Waits for it as long as the server takes, and taps it.</summary>
    public static async Task Tap(this OnlineGame game, string what)
    {
        await game.Until(() => Hand.CanTouch(what));
        // Its window may still be growing.
        Hand.Pass();
        Hand.Tap(what);
    }
}
