namespace Brelvox.UI;

public static class PartnerTalk
{
    /// <summary>The child's own partner says the messages. Ends when the child has tapped through them and the window has closed.</summary>
    public static async Task Say(this RadioMessenger messenger, IReadOnlyList<string> messages, bool isSkippable)
    {
        var isDone = false;
        messenger.SetValues(messages, BaseResponse.PartnerId, isSkippable);
        messenger.SetOnFinishedMessage(() => isDone = true);
        messenger.Show();
        await Wait.Until(() => isDone);
    }
}
