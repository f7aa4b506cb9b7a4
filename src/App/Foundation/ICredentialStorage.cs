namespace Brelvox.Utils;

/// <summary>The safe place of this computer for passwords. Whatever goes wrong there is only logged, and then nothing is kept.</summary>
public interface ICredentialStorage
{
    Task Store(string key, string secret);

    /// <returns>Empty when there is none.</returns>
    Task<string> Read(string key);

    Task Delete(string key);
}
