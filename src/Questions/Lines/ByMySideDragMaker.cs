using Brelvox.Engine.Storage;
using Games.ByMySide;

namespace Brelvox.Questions.Lines;

/// <summary>Gardens like those of the walked game, but not the same ones, and without seeds that must be kept dry.</summary>
public sealed class ByMySideDragMaker() : ByMySideMaker(new ByMySideDragRules())
{
    protected override JsonMap? Draw(GardenRecipe recipe, Random random)
    {
        var (fewest, most) = (recipe.Numbers.Start.Value, recipe.Numbers.End.Value);
        return base.Draw(recipe with { Numbers = Math.Max(1, fewest)..Math.Max(1, most) }, new Random(random.Next()));
    }
}
