using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>The parents' contact form.</summary>
public sealed class InquiryResponse
{
    public const string NAME = "name";
    public const string EMAIL = "mail";
    public const string CATEGORY = "kind";
    public const string MESSAGE = "body";

    /// <summary>The server's error code for a text that is too long; the form answers it itself.</summary>
    public const string TooLong = "1002";

    public InquiryResponse? NewResponse { get; private set; }

    /// <summary>Giving up stays on the form, so nothing that was typed is lost.</summary>
    public Task<bool> Submit(string name, string mail, string kind, string body) =>
        Ask.For<InquiryResponse>(
            Urls.CONTACT,
            reply => NewResponse = reply,
            new Form
            {
                { NAME, name },
                { EMAIL, mail },
                { CATEGORY, kind },
                { MESSAGE, body },
            },
            onCancel: () => Log.Info("Contact Error"),
            ownCode: TooLong
        );
}
