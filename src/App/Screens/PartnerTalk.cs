namespace Brelvox.UI;

public static class PartnerTalk
{
    /// <summary>The child's own partner says the messages. Ends when the child has tapped through them and the window has closed.</summary>
    /// <param name="partnerId">Another speaker; -1 is a voice without a face.</param>
    public static Task Say(this RadioMessenger messenger, IReadOnlyList<string> messages, bool isSkippable, int? partnerId = null)
    {
        messenger.SetValues(messages, partnerId ?? BaseResponse.PartnerId, isSkippable);
        return Wait.Callback(finished =>
        {
            messenger.SetOnFinishedMessage(finished);
            messenger.Show();
        });
    }
}
