namespace Brelvox.UI;

/// <summary>The code that carries an account's id and device number to another device. It is only scrambled: whoever has it has the account.</summary>
public sealed partial class RestoreQRCode
{
    /// <summary>The letter of each digit.</summary>
    private const string encryptTable = "kTqZbWxHnF";
    private const char delimiter = '-',
        delimiterIdPass = '_';

    /// <exception cref="FormatException">One of the two is empty or not made of digits.</exception>
    public static string EncryptRestoreCode(string originAccountId, string originDeviceId) =>
        EncryptCode(originAccountId) + delimiterIdPass + EncryptCode(originDeviceId);

    /// <summary>A zero is added; then come the letters of the even places, and after them those of the odd ones.</summary>
    public static string EncryptCode(string? originCode)
    {
        if (string.IsNullOrEmpty(originCode))
            throw new FormatException("Nothing Code Error");
        if (!originCode.All(char.IsAsciiDigit))
            throw new FormatException("Only digits can be encoded.");
        var letters = (originCode + "0").Select(digit => encryptTable[digit - '0']).ToArray();
        return string.Concat(letters.Where((_, place) => place % 2 == 0))
            + delimiter
            + string.Concat(letters.Where((_, place) => place % 2 == 1));
    }

    /// <exception cref="FormatException">It is no such code.</exception>
    public static (string AccountId, string DeviceId) DecryptRestoreCode(string encryptedCode) =>
        encryptedCode.Split(delimiterIdPass) is [var id, var number, ..]
            ? (DecryptCode(id), DecryptCode(number))
            : throw NoCode();

    /// <exception cref="FormatException">It is no such code.</exception>
    public static string DecryptCode(string encryptedCode)
    {
        if (encryptedCode.Split(delimiter) is not [{ Length: > 0 } even, var odd, ..])
            throw NoCode();
        var letters = string.Concat(even.Select((letter, place) => place < odd.Length ? $"{letter}{odd[place]}" : $"{letter}"));
        return string.Concat(letters.Select(DigitOf))[..^1];
    }

    private static int DigitOf(char letter) => encryptTable.IndexOf(letter) is >= 0 and var digit ? digit : throw NoCode();

    private static FormatException NoCode() => new("This is no transfer code.");
}
