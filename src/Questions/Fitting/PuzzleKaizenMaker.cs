using Brelvox.Engine.Storage;
using Games.PuzzleKaizen;

namespace Brelvox.Questions.Fitting;

public sealed class PuzzleKaizenMaker() : PuzzleMaker(new PuzzleKaizenRules(), ["garden", "sweets", "toys"])
{
    /// <summary>With the same dice it would ask the other picture puzzle's questions in new clothes.</summary>
    protected override JsonMap? Draw(PuzzleRecipe recipe, Random random) => base.Draw(recipe, new Random(random.Next()));
}
