namespace Brelvox.UI.School;

public enum AppVersion { JapanClassroom, Pellak, America, Dravel, Cambodia, VelmontKids, Monitor }

/// <summary>Which school edition is running.</summary>
public static class SchoolVersion
{
    public static AppVersion Version { get; set; }
}
