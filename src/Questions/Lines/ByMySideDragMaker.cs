using Brelvox.Engine.Storage;
using Games.ByMySide;
using Games.Kit;

namespace Brelvox.Questions.Lines;

/// <summary>A few maps, so that the launcher has something to load.</summary>
public sealed class ByMySideDragMaker : Maker
{
    private static readonly string[] Maps = ["s,.,./1,.,./.,.,g", "s,.,.,./.,2,.,./.,.,.,g", "s,.,.,./.,3,.,./.,.,.,./1,.,.,g"];

    public override GameRules Rules { get; } = new ByMySideDragRules();

    public override List<JsonMap> Make() =>
        Record([.. Maps.Select((map, i) => (new JsonMap { ["map"] = map.Split('/').ToList<object?>() }, i + 1, i + 1.0))]);
}
