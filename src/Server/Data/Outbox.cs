using Brelvox.Server.Web;

namespace Brelvox.Server.Data;

/// <summary>E-mails that a real server would send: one text file each, in the folder "outbox" of the data folder.</summary>
internal static class Outbox
{
    public static void Write(Call call, string to, string subject, string body)
    {
        string folder = Path.Combine(call.Options.DataFolder, "outbox");
        OwnerOnly.MakeFolder(folder);
        string letter = $"To: {to}\nSubject: {subject}\n\n{body}\n";
        // The game sends a request again when the answer was lost.
        if (Directory.EnumerateFiles(folder, $"{call.Now:yyyyMMdd}-*.txt").Any(earlier => File.ReadAllText(earlier) == letter))
            return;
        string file = Path.Combine(folder, $"{call.Now:yyyyMMdd-HHmmss-fff}-{Secrets.Digits(4)}.txt");
        File.WriteAllText(file, letter);
        call.Options.Log($"Server: an e-mail was written to {file}.");
    }
}
