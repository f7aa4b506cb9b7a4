namespace Brelvox.Desktop;

/// <summary>A calendar that follows a script's time, so that the same script meets the same day.</summary>
public sealed class ScriptCalendar : TimeProvider
{
    private long ticks = new DateTime(2026, 4, 6, 10, 0, 0).Ticks;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => new(Interlocked.Read(ref ticks), TimeSpan.Zero);

    public void Set(DateTime now) => Interlocked.Exchange(ref ticks, now.Ticks);

    public void Advance(double seconds) => Interlocked.Add(ref ticks, (long)(seconds * TimeSpan.TicksPerSecond));
}
