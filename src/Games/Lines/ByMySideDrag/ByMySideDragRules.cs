namespace Games.ByMySide;

public sealed class ByMySideDragRules() : UnscoredRules(GameKind.LauncherOnly)
{
    public override string Qtype => "bymysidedrag";

    public override IEnumerable<string> Check(JsonMap question) => new ByMySideRules().Check(question);
}
