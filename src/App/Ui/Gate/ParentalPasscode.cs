/*
 * Keeps the parental passcode in the preferences as one sealed string and checks typed digits
 * against it. Set seals with a new random salt; Matches takes the salt out of the stored text,
 * seals the typed digits with it and compares the strings. Matches may also write, because it
 * first seals a value still held as bare digits.
 */
using System.Security.Cryptography;
using System.Text;

namespace Brelvox.UI;

/// <summary>The parents' four digits. Only a salted hash of them is kept, as "salt:hash".</summary>
public static class ParentalPasscode
{
    public const int Length = 4;

    private const int SaltBytes = 16,
        HashBytes = 32,
        Rounds = 20_000;

    public static bool IsSet => Stored.Length > 0;

    private static string Stored => Preferences.Text(PlayerPrefsKey.PARENTAL_GATE_PASSCODE);

    public static void Set(string digits)
    {
        Preferences.Set(
            PlayerPrefsKey.PARENTAL_GATE_PASSCODE,
            Seal(digits, Convert.ToHexString(RandomNumberGenerator.GetBytes(SaltBytes)))
        );
        Preferences.Save();
    }

    public static bool Matches(string digits)
    {
        SealPlainDigits();
        return digits.Length == Length && Stored.Split(':') is [var salt, _] && Stored == Seal(digits, salt);
    }

    /// <summary>Earlier versions kept the digits themselves.</summary>
    public static void SealPlainDigits()
    {
        // A sealed value is 32 + 1 + 64 = 97 characters long, so it is not sealed a second time.
        if (Stored.Length == Length)
            Set(Stored);
    }

    private static string Seal(string digits, string salt)
    {
        var hash = Rfc2898DeriveBytes.Pbkdf2(digits, Encoding.UTF8.GetBytes(salt), Rounds, HashAlgorithmName.SHA256, HashBytes);
        return $"{salt}:{Convert.ToHexString(hash)}";
    }
}
