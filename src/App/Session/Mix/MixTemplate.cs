using Ids = Const.Qtypes;

namespace Core;

/// <summary>The template of every play that mixes games: only the host. The content of the play names the games.</summary>
internal sealed class MixTemplate(string qtype) : GameTemplate
{
    public static IEnumerable<GameTemplate> AllMixes =>
        new[]
        {
            Ids.BOSS,
            Ids.MIX,
            Ids.TUTORIAL,
            Ids.TUTORIAL2,
            Ids.WORLDCUP,
            Ids.WORLDCUP_PRACTICE,
            Ids.MONTHLY,
            Ids.MONTHLY_PRACTICE,
        }.Select(qtype => new MixTemplate(qtype));

    public override string Qtype => qtype;

    public override string Folder => "App/Session/Mix";

    protected override AbstractGameController Build(Node root) => root.Add<WorldCupController>();
}
