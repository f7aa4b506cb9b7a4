namespace Core;

/// <summary>The time left, as in "3:00". It changes colour towards the end, and its clock rattles through the last seconds.</summary>
public sealed class HudTimer
{
    private const float WarningFrom = 30,
        DangerFrom = 10;

    private readonly Node clock;
    private readonly Label textTimer;
    private int shownSeconds = -1;

    public HudTimer(Node place)
    {
        clock = Make.Ornament(place, "icons/clock", 100, new Vector2(-90, 0)).Node;
        textTimer = Make.Text(place, "-:--", 66, new Vector2(180, 100), new Vector2(52, 3)).AlignLeft().OneLine();
    }

    public void Show(float playtime)
    {
        if (playtime <= WarningFrom)
            textTimer.Colour = playtime <= DangerFrom ? BaseColors.DANGER_TIME : BaseColors.WARNING_TIME;
        var seconds = Math.Max(0, (int)playtime);
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        textTimer.Text = $"{seconds / 60}:{seconds % 60:00}";
        if (seconds < DangerFrom)
            clock.PunchAngles(new Vector3(0, 0, 14), 0.4f);
    }
}
