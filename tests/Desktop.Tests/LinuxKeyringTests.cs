/*
 * Runs LinuxKeyring against a small shell script in place of the system's command, so no real
 * keyring is touched. The keyring gets the command's path through its constructor, hands the
 * password over on standard input and reads it back from standard output.
 */
using System.Runtime.Versioning;
using Brelvox.Desktop.Keyring;

namespace Brelvox.Tests;

[UnsupportedOSPlatform("windows")]
public sealed class LinuxKeyringTests : IDisposable
{
    /// <summary>Stands in for the system's command. It keeps what it is given beside itself, under its last argument.</summary>
    private const string Command = """
        #!/bin/sh
        for key; do :; done
        case $1 in
            store) cat >"$0.$key" ;;
            lookup) cat "$0.$key" ;;
            clear) rm "$0.$key" ;;
        esac
        """;

    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task A_password_comes_back_as_it_was_until_it_is_deleted()
    {
        var command = Path.Combine(folder, "keyring");
        File.WriteAllText(command, Command);
        // The owner needs the right to read as well as to execute, because the shell has to read
        // the script.
        File.SetUnixFileMode(command, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        var keyring = new LinuxKeyring("home", command);
        // The leading blank, umlaut, line break, quotes and dollar sign would be changed by
        // trimming, a wrong encoding or shell expansion.
        await keyring.Store("pass", " äpple\n\"$x\"");
        Assert.Equal((" äpple\n\"$x\"", ""), (await keyring.Read("pass"), await keyring.Read("token")));
        await keyring.Delete("pass");
        Assert.Equal("", await keyring.Read("pass"));
    }

    [Fact]
    public async Task Without_the_command_nothing_is_kept()
    {
        var keyring = new LinuxKeyring("home", Path.Combine(folder, "none"));
        // Storing must end quietly although the command can't be started.
        await keyring.Store("pass", "apple");
        Assert.Equal("", await keyring.Read("pass"));
    }
}
