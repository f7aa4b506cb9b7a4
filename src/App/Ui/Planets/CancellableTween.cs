namespace Brelvox.UI;

internal static class CancellableTween
{
    /// <summary>Waits for a tween. A cancellation stops it where it is and ends the caller's task as cancelled.</summary>
    public static async Task Until(this Tween tween, CancellationToken token)
    {
        using (token.Register(() => tween.Kill()))
            await tween;
        token.ThrowIfCancellationRequested();
    }
}
