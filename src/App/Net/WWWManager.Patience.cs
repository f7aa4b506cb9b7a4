namespace Brelvox.HTTP;

// What a child can do about a server that takes its time.
public sealed partial class WWWManager
{
    private const double PatienceSeconds = 10;

    /// <summary>All tries together can take over a minute. A child who can go nowhere meanwhile need not wait for their end.</summary>
    private static async Task OfferToGiveUp(Asked asked, Func<bool> isOver)
    {
        await Wait.RealSeconds(PatienceSeconds);
        await Wait.Until(() => isOver() || IsStuck());
        if (!isOver())
            NoticeBoard.Instance.Show(
                LocalText.Get("通信エラー/まだまっています"),
                LocalText.Get("通信エラー/ここをおすとやめる"),
                onTap: () => asked.GivenUp.TrySetResult(),
                staysUntilTapped: true,
                isMoot: () => isOver() || !IsStuck()
            );
    }

    /// <summary>Behind the black veil, or where the back key rests.</summary>
    private static bool IsStuck() =>
        !IsAsking && (SceneLoader.Instance.IsWaitingForServer || AndroidEscapeKeyHandler.Instance.GetOnEscape() is null);
}
