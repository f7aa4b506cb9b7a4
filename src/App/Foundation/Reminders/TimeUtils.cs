namespace Brelvox.Utils;

/// <summary>Times as whole seconds.</summary>
public static class TimeUtils
{
    /// <param name="dateTime">On the wall clock, which may be put forward or back until then.</param>
    public static int ToSecondsFromNow(DateTime dateTime)
    {
        var offset = GameTime.Calendar.LocalTimeZone.GetUtcOffset(dateTime);
        return (int)(new DateTimeOffset(dateTime, offset) - GameTime.UtcNow).TotalSeconds;
    }

    public static int MinutesToSeconds(int m) => m * 60;

    public static int HoursToSeconds(int h) => h * 3_600;

    public static int DaysToSeconds(int d) => d * 86_400;

    public static int WeeksToSeconds(int w) => w * 604_800;
}
