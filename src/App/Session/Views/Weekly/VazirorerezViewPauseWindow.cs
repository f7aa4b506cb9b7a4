using Brelvox.UI.Menu;

namespace Core;

/// <summary>The pause of the weekly game: its rules in words, under the planet's picture.</summary>
public sealed class VazirorerezViewPauseWindow : PauseWindow
{
    public VazirorerezViewPauseWindow(Node parent, string qtype)
        : base(parent)
    {
        Title.Text = GameTexts.NameOf(qtype);
        Make.Ornament(Node, "planets/planet_weekly", CardSize.Y * 1.15f, CardAt).Node.Hover().RealTime();
        var rules = Make.Picture(Node, "panels/panel_white", new Vector2(1320, 240), new Vector2(0, -375)).Node;
        Make.Text(rules, GameTexts.RulesOf(qtype), 54, rules.Size - new Vector2(100, 50), new Vector2(0, 6), Make.Ink);
    }

    protected override string Home => Launch.IsExpedition ? SceneName.SCENE_LAUNCH : SceneName.SCENE_VAZIROREREZ;
}
