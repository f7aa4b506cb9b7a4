using System.Text;

namespace Brelvox.Desktop;

/// <summary>Asks in the terminal for what must not stand on the command line, which every user of the computer can read.</summary>
internal static class HiddenInput
{
    /// <summary>From the keyboard without showing it, or from a pipe.</summary>
    /// <param name="name">As in "Password".</param>
    /// <returns>Null when the pipe is empty.</returns>
    public static string? Read(string name)
    {
        if (Console.IsInputRedirected)
            return Console.ReadLine();
        Console.Write($"{name}: ");
        var typed = new StringBuilder();
        for (var key = Console.ReadKey(true); key.Key != ConsoleKey.Enter; key = Console.ReadKey(true))
        {
            if (key.Key == ConsoleKey.Backspace)
                typed.Length = Math.Max(0, typed.Length - 1);
            else if (!char.IsControl(key.KeyChar))
                typed.Append(key.KeyChar);
        }
        Console.WriteLine();
        return $"{typed}";
    }
}
