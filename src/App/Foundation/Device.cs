using System.Runtime.InteropServices;

namespace Brelvox;

/// <summary>What this copy of the game and the computer below it say of themselves.</summary>
public static class Device
{
    public const string Version = "1.0.0";
    public const int Build = 1;
    public const string Store = "google";

    /// <summary>The kind of computer, never its name: that may be a person's.</summary>
    public static string Model { get; } = $"{RuntimeInformation.OSDescription} ({RuntimeInformation.OSArchitecture})";

    /// <summary>What an attribution service knows this copy by. Without such a service it is empty.</summary>
    public static string InstallId => Settings.Text("install_id");

    /// <summary>The computer's language, as in "ja_JP.UTF-8" or "ja". The program, scripts and tests put it here.</summary>
    public static string Language { get; set; } = "";

    /// <summary>How far local time is ahead of UTC: "09:00:00", or "-05:00:00" in the west.</summary>
    public static string TimeZone
    {
        get
        {
            var offset = GameTime.Calendar.GetLocalNow().Offset;
            return (offset < TimeSpan.Zero ? "-" : "") + offset.ToString(@"hh\:mm\:ss");
        }
    }
}
