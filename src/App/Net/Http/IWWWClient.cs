namespace Brelvox.HTTP;

/// <summary>Carries one attempt of one request and tells what came of it; it decides nothing and shows nothing.</summary>
public interface IWWWClient
{
    /// <summary>Adds a form field.</summary>
    void AddData(string fieldName, string value);

    /// <summary>To be called once. Without fields and without a body it is a GET.</summary>
    /// <param name="isTexture">Asks for a picture.</param>
    Task<WWWAnswer> Request(string? byteData = null, bool isTexture = false);
}

/// <param name="Text">The answer, or what a failed attempt brought instead.</param>
/// <param name="Error">Null when it went well, otherwise the status ("404"; "0" when nobody answered).</param>
/// <param name="Timeout">Worth another try as it is.</param>
public sealed record WWWAnswer(string? Text, string? Error = null, bool Timeout = false)
{
    public PixelPicture? Sprite { get; init; }

    public bool HasFailed => Error != null || Timeout;
}
