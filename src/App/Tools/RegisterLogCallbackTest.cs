namespace Brelvox;

/// <summary>Shows the last line of the log in a corner of any object, with a division that can be made to fail.</summary>
public sealed class RegisterLogCallbackTest : Component
{
    private Label area = null!;
    private volatile string last = "";

    protected override void OnCreated()
    {
        var panel = Make.Picture(Node, "panels/panel_white", new Vector2(700, 520), new Vector2(360, -270)).Node;
        panel.Anchor = new Vector2(0, 1);
        var num = Make.Field(panel, "num", new Vector2(200, 80), new Vector2(-220, 190));
        var res = Make.Text(panel, "", 36, new Vector2(140, 80), new Vector2(-30, 190), Make.Ink);
        Make.Button(
            panel,
            "blue",
            "test",
            new Vector2(240, 80),
            new Vector2(200, 190),
            () => res.Text = $"{10 / int.Parse(num.Text)}"
        );
        area = Make.Text(panel, "", 24, new Vector2(640, 360), new Vector2(0, -50), Make.Ink, bold: false);
        area.Style = area.Style with { AlignX = AlignX.Left, AlignY = AlignY.Top, HasTags = false };
    }

    protected override void OnEnabled() => Log.Written += Keep;

    protected override void OnDisabled() => Log.Written -= Keep;

    protected override void OnFrame() => area.Text = last;

    /// <summary>Any thread may write to the log. An error's line goes on with where it happened.</summary>
    private void Keep(LogLevel level, string text)
    {
        var lines = text.Split('\n', 2);
        last = $"condition : {lines[0]}\nstackTrace : {lines.ElementAtOrDefault(1)}\ntype : {level}";
    }
}
