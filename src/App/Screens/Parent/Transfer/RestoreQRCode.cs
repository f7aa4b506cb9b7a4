using QRCoder;

namespace Brelvox.UI;

/// <summary>Shows the link that moves this device's account as a QR code.</summary>
public sealed partial class RestoreQRCode : Component
{
    private const int Pixels = 256;

    private PixelPicture? picture;

    /// <exception cref="FormatException">This device has no account.</exception>
    public static string Link =>
        Settings.Text("applink_url", "brelvox://applink/")
        + "restore/?code="
        + EncryptRestoreCode(Preferences.Text(PlayerPrefsKey.ACCOUNT_ID), Preferences.Text(PlayerPrefsKey.DEVICE_ID));

    public static RestoreQRCode Create(Node parent, float size, Vector2 at) =>
        Make.Picture(parent, null, "QR code", new Vector2(size), at).Node.Add<RestoreQRCode>();

    protected override void OnStart()
    {
        try
        {
            Get<Image>()!.Picture = picture = Paint(Link);
        }
        catch (FormatException error)
        {
            Log.Warn($"There is no QR code: {error.Message}");
        }
    }

    protected override void OnDestroyed() => picture?.Release();

    /// <summary>Every module gets the same whole number of pixels; what is left over widens the white margin.</summary>
    private static PixelPicture Paint(string text)
    {
        using var code = QRCodeGenerator.GenerateQrCode(text, QRCodeGenerator.ECCLevel.Default);
        var modules = code.ModuleMatrix;
        var side = Pixels / modules.Count;
        var margin = (Pixels - side * modules.Count) / 2;
        var picture = new PixelPicture(Pixels, Pixels);
        picture.Fill(0, 0, Pixels, Pixels, Colour.White);
        for (var row = 0; row < modules.Count; row++)
        for (var column = 0; column < modules.Count; column++)
            if (modules[row][column])
                picture.Fill(margin + column * side, margin + row * side, side, side, Colour.Black);
        return picture;
    }
}
