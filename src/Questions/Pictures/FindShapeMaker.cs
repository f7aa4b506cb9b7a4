/*
 * Builds scenes of props whose parts are shapes, a fixed number of them of the wanted kind.
 * Stretches gives each question a recipe of its own. Draw fills an upper and a lower row with
 * props, chooses which of their roles become targets, and gives each role a kind, colour and tilt.
 * Placed then sets every prop in its own lot. Draw returns null when the props drawn cannot give
 * exactly the number of targets.
 */
using Brelvox.Engine.Storage;
using Games.FindShape;
using Games.Kit;

namespace Brelvox.Questions.Pictures;

/// <param name="Columns">So many props stand on the ground, and as many are above them.</param>
/// <param name="IsOneColour">The wanted shapes, and no others, have the sample's colour.</param>
/// <param name="Tilt">The most degrees by which a shape leans.</param>
public sealed record FindShapeRecipe(Theme Theme, ShapeKind Wanted, int Columns, bool IsOneColour, int Tilt);

/// <summary>Every picture has another backdrop and another wanted shape than the one before.</summary>
public sealed class FindShapeMaker() : BoardMaker<FindShapeRecipe>(new FindShapeRules())
{
    private const int Questions = 30,
        OneColourUpTo = 3,
        LargestProp = 290,
        Rim = 24;

    private static readonly ShapeKind[] Kinds = Enum.GetValues<ShapeKind>();

    /// <summary>
    /// Themes and kinds each go round in their own cycle. Tilt is 0 for questions 1 to 8, starts at
    /// 8 degrees in question 9 and stops growing at 22.
    /// </summary>
    protected override IReadOnlyList<Stretch<FindShapeRecipe>> Stretches { get; } =
    [
        .. from i in Enumerable.Range(0, Questions)
        let columns = i < 5 ? 3
        : i < 12 ? 4
        : 5
        let recipe = new FindShapeRecipe(
            Theme.All[i % Theme.All.Count],
            Kinds[i % Kinds.Length],
            columns,
            i < OneColourUpTo,
            i < 8 ? 0 : Math.Min(i, 22)
        )
        select new Stretch<FindShapeRecipe>(i + 1, i + 1, FindShapeScene.Targets, FindShapeScene.Targets, recipe),
    ];

    protected override JsonMap? Draw(FindShapeRecipe recipe, Random random)
    {
        // The upper row must come first, because Placed takes places below the column count as
        // upper ones.
        List<Prop> props =
        [
            .. Row(recipe.Theme.Above, recipe.Columns, random),
            .. Row(recipe.Theme.Below, recipe.Columns, random),
        ];
        // The place is kept with the role, since a prop that comes twice brings the same roles
        // twice.
        var roles = props.SelectMany((prop, place) => prop.Roles.Select(role => (Place: place, Role: role))).ToList();
        // A wheel is round whether or not circles are wanted.
        var targets = roles
            .Where(part => part.Role.Kinds.Contains(recipe.Wanted))
            .OrderBy(part => (part.Role.Kinds.Length > 1, random.Next()))
            .ToList();
        // Roles that can only be the wanted kind were sorted to the front, so one found beyond the
        // targets means that there are too many of them.
        if (
            targets.Count < FindShapeScene.Targets
            || targets.Skip(FindShapeScene.Targets).Any(part => part.Role.Kinds.Length == 1)
        )
            return null;
        targets = targets[..FindShapeScene.Targets];

        var colours = FindShapeScene.Colours.Count;
        var sample = random.Next(colours);
        JsonMap Shape(int place, Role role)
        {
            var isWanted = targets.Contains((place, role));
            // A role with the wanted kind that is no target has another kind to take, because the
            // check above lets no single-kind role be left over.
            var kind = isWanted ? recipe.Wanted : random.OneOf([.. role.Kinds.Where(kind => kind != recipe.Wanted)]);
            // The shift is counted from the sample's colour, so 0 matches it and 1 up to colours -
            // 1 never does. If there were 6 colours, sample 4 and shift 3 would give (4 + 3) % 6 =
            // 1.
            var shift =
                !recipe.IsOneColour ? random.Next(colours)
                : isWanted ? 0
                : random.Next(1, colours);
            return new JsonMap
            {
                ["kind"] = $"{kind}",
                ["colour"] = (sample + shift) % colours,
                ["tilt"] = role.IsUpright ? 0 : random.Next(-recipe.Tilt, recipe.Tilt + 1),
            };
        }
        var entries = new List<object?>();
        foreach (var (place, prop) in props.Index())
        {
            var entry = Placed(prop, place, recipe.Columns, random);
            entry["shapes"] = prop.Roles.Select(role => (object?)Shape(place, role)).ToList();
            entries.Add(entry);
        }
        var scene = new JsonMap
        {
            ["theme"] = recipe.Theme.Name,
            ["kind"] = $"{recipe.Wanted}",
            ["colour"] = sample,
            ["props"] = entries,
        };
        return new JsonMap { [Recipes.DraftKey] = scene };
    }

    /// <summary>A prop comes twice only when all have come once.</summary>
    private static IEnumerable<Prop> Row(string[] names, int count, Random random)
    {
        var mixed = names.Shuffled(random).ToList();
        return Enumerable.Range(0, count).Select(i => Prop.All[mixed[i % mixed.Count]]);
    }

    /// <summary>Each has a lot of its own; neighbours stand high and low in turn.</summary>
    private static JsonMap Placed(Prop prop, int place, int columns, Random random)
    {
        var room = FindShapeScene.Size - new System.Numerics.Vector2(2 * Rim);
        var (width, height) = ((int)room.X / columns, (int)room.Y / 2);
        // A prop may be up to half a Rim wider than its lot; slackX is then held at 0, so it stays
        // centred.
        var size = Math.Min(LargestProp, width + Rim / 2);
        var (slackX, slackY) = (Math.Max(0, width - size) / 2, (height - size) / 2);
        var column = place % columns;
        // Positions are measured from the middle of the scene: 3 columns of width 300 have their
        // centres at -300, 0 and 300. Even columns move up and odd ones down, by at least half of
        // slackY, which keeps neighbours at different heights.
        return new JsonMap
        {
            ["prop"] = prop.Name,
            ["x"] = (2 * column + 1 - columns) * width / 2 + random.Next(-slackX, slackX + 1),
            ["y"] = (place < columns ? height : -height) / 2 + (column % 2 == 0 ? 1 : -1) * random.Next(slackY / 2, slackY + 1),
            ["size"] = size,
            ["mirrored"] = random.Next(2) == 0,
        };
    }
}
