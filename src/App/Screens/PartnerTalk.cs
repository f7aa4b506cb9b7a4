namespace Brelvox.UI;

public static class PartnerTalk
{
    /// <summary>The child's own partner says the messages. Ends when the child has tapped through them and the window has closed.</summary>
    /// <param name="partnerId">Another speaker; -1 is a voice without a face.</param>
    public static async Task Say(
        this RadioMessenger messenger,
        IReadOnlyList<string> messages,
        bool isSkippable,
        int? partnerId = null
    )
    {
        var isDone = false;
        messenger.SetValues(messages, partnerId ?? BaseResponse.PartnerId, isSkippable);
        messenger.SetOnFinishedMessage(() => isDone = true);
        messenger.Show();
        await Wait.Until(() => isDone);
    }
}
