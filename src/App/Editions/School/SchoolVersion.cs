namespace Brelvox.UI.School;

public enum AppVersion
{
    JapanClassroom,
    Pellak,
    America,
    Dravel,
    Cambodia,
    VelmontKids,
    Monitor,
}

/// <summary>Which of the school and kids-store editions runs, if one does.</summary>
public static class SchoolVersion
{
    public static AppVersion Version { get; set; } = AppVersion.JapanClassroom;
}
