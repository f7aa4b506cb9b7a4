using Brelvox.Engine.Storage;
using Games.BlackWhiteTictactoe;
using Games.Kit;

namespace Brelvox.Questions.Versus;

/// <summary>Every match begins alike, so one empty question is enough.</summary>
public sealed class BlackWhiteTictactoeMaker : Maker
{
    public override GameRules Rules { get; } = new BlackWhiteTictactoeRules();

    public override List<JsonMap> Make() => Record([(new JsonMap(), 1, 1)]);
}
