/*
 * Makes a question that shows rollers and offers pictures of what they might paint. Draw sets up
 * the ground and a parent set of rollers, placed by PaintInOrderMaker.Surround. Varied changes one
 * roller of that set, and Picture works out what a set leaves on the ground. Lineup.Draw is given
 * both and yields a true set and its fakes. The true set's roller codes go on the board, while the
 * answers hold pictures only.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.PaintInOrder;
using Games.PaintRoller;

namespace Brelvox.Questions.Logic;

/// <param name="Unlimited">Rollers without a number.</param>
/// <param name="Painted">Squares that are painted from the start.</param>
/// <param name="MovesRollers">The pictures differ in where a roller stands, not only in how far it gets.</param>
public sealed record PaintRollerRecipe(
    int Side,
    int Rollers,
    int Diagonals = 0,
    int Unlimited = 0,
    int Painted = 0,
    bool MovesRollers = false
);

/// <summary>Changes one set of rollers in three ways; the lot says which of the three stands on the board.</summary>
public sealed class PaintRollerMaker() : BoardMaker<PaintRollerRecipe>(new PaintRollerRules())
{
    public override int ThinkingSeconds => 7;

    protected override IReadOnlyList<Stretch<PaintRollerRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(5, 1, MovesRollers: true)),
        new(2, 3, 1, 1, new(6, 1, MovesRollers: true)),
        new(4, 10, 1, 1, new(5, 2, MovesRollers: true)),
        new(11, 13, 1, 1, new(5, 2, Unlimited: 1, MovesRollers: true)),
        new(14, 16, 1, 1, new(5, 2, Painted: 2)),
        new(17, 22, 1, 1, new(5, 2, Diagonals: 1)),
        new(23, 38, 1, 1, new(6, 3, Diagonals: 1)),
        new(39, 54, 1, 1, new(6, 4, Diagonals: 1, Unlimited: 1, Painted: 1)),
        new(55, 69, 1, 1, new(7, 4, Diagonals: 2, Painted: 2)),
        new(70, 84, 1, 1, new(7, 5, Diagonals: 2, Unlimited: 1, Painted: 2)),
        new(85, 100, 1, 1, new(7, 6, Diagonals: 3, Painted: 3)),
    ];

    protected override JsonMap? Draw(PaintRollerRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        var ground = grid.Cells.Select(cell => Heading.IsBorder(grid, cell) ? RollerArea.Blank : RollerArea.Bare).ToArray();
        // GetItems may pick a square twice, so fewer than asked can end up painted.
        foreach (var cell in random.GetItems(grid.Cells.Where(cell => ground[cell] == RollerArea.Bare).ToArray(), recipe.Painted))
            ground[cell] = RollerArea.Painted;

        // The number runs from 1 to the length of the line, which keeps 0 free for rollers without
        // a number.
        Roller Filled((int Cell, Heading Heading) place) =>
            new(place.Cell, place.Heading, 1 + random.Next(place.Heading.Across(grid, place.Cell).Length));
        if (PaintInOrderMaker.Surround(grid, recipe.Rollers, recipe.Diagonals, random)?.ConvertAll(Filled) is not { } parent)
            return null;
        // The unlimited rollers are the last in the list, and Varied counts on that. Surround puts
        // diagonals in front, so straight rollers are used up first.
        for (var i = 1; i <= recipe.Unlimited; i++)
            parent[^i] = parent[^i] with { KillingPower = 0 };

        // Picks from the rollers before the unlimited ones, so those are the same in each variant.
        // The picked one draws its number anew and, with MovesRollers, its place as well. Null
        // means that the new place was already taken.
        string[]? Varied()
        {
            var changed = parent[random.Next(parent.Count - recipe.Unlimited)];
            var others = parent.FindAll(roller => roller != changed);
            var place = recipe.MovesRollers
                ? PaintInOrderMaker.Surround(grid, 1, 0, random)![0]
                : (changed.Cell, changed.Heading);
            if (others.Exists(roller => roller.Cell == place.Cell))
                return null;
            var codes = ground.ToArray();
            foreach (var roller in others.Append(Filled(place)))
                codes[roller.Cell] = roller.ToString();
            return codes;
        }
        List<object?> Picture(string[] codes)
        {
            var outcome = new RollerArea(codes).Outcome;
            return [.. grid.Cells.Select(cell => outcome.Contains(cell) ? RollerArea.Painted : ground[cell])];
        }
        var names = PaintRollerRules.AnswerNames;
        // Sets go in along with their pictures as text, because different numbers may still paint
        // the same squares, say where one was painted from the start.
        if (Lineup.Draw(random, names.Count, Varied, codes => string.Concat(Picture(codes))) is not { } lineup)
            return null;
        var question = new JsonMap { [PaintRollerRules.QuestionArea] = lineup.True.ToList<object?>() };
        // Prepend puts the true picture under the first answer name and the fakes under those that
        // follow.
        foreach (var (name, codes) in names.Zip(lineup.Fakes.Prepend(lineup.True)))
            question[name] = Picture(codes);
        return question;
    }
}
