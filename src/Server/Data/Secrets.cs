using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Brelvox.Server.Data;

/// <summary>Makes numbers nobody can guess, and the hashes that are kept in their place.</summary>
internal static class Secrets
{
    private const int Rounds = 50_000;

    public static string Digits(int count) =>
        string.Concat(
            Enumerable.Range(0, count).Select(_ => RandomNumberGenerator.GetInt32(10).ToString(CultureInfo.InvariantCulture))
        );

    public static string Token() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    public static byte[] Salt() => RandomNumberGenerator.GetBytes(16);

    /// <summary>For what people type: short, so guessing must be slow.</summary>
    public static byte[] OfPassword(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, 32);

    /// <summary>For long random tokens, which cannot be guessed anyway.</summary>
    public static byte[] OfToken(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));

    public static bool Same(byte[] one, byte[] other) => CryptographicOperations.FixedTimeEquals(one, other);
}
