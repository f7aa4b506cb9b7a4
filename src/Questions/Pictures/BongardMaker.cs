using Brelvox.Engine.Storage;
using Games.Bongard;

namespace Brelvox.Questions.Pictures;

/// <param name="Rules">The names of the traits that may be asked for.</param>
/// <param name="Noise">So many more dials vary, without meaning anything.</param>
public sealed record BongardRecipe(int Panels, int Difficulty, int Noise, params string[] Rules);

public sealed class BongardMaker() : BoardMaker<BongardRecipe>(new BongardRules())
{
    private const int Mendings = 150;

    private static readonly string[] Plain = ["count", "filled", "open", "inside", "size", "bent", "curved"],
        Subtle = ["corners", "balance", "twins", "matching", "way", "dented", "ends"],
        Likenesses = ["balance", "twins", "matching", "ends"];

    public override int ThinkingSeconds => 7;

    protected override int MostTries => 6000;

    protected override IReadOnlyList<Stretch<BongardRecipe>> Stretches { get; } =
    [
        new(1, 3, 1, 1, new(4, 0, 0, "colour", "shape")),
        new(4, 10, 1, 1, new(4, 0, 0, Plain)),
        new(11, 19, 1, 1, new(4, 0, 1, [.. Plain, "colour", "shape"])),
        new(20, 29, 1, 1, new(4, 1, 0, Subtle)),
        new(30, 39, 1, 1, new(4, 1, 2, [.. Plain, "shape", "corners"])),
        new(40, 54, 1, 1, new(6, 1, 1, [.. Plain, .. Subtle])),
        new(55, 64, 1, 1, new(4, 2, 2, [.. Subtle, "count", "size"])),
        new(65, 82, 1, 1, new(6, 2, 2, [.. Plain, .. Subtle])),
        new(83, 100, 1, 1, new(6, 2, 3, [.. Subtle, "count"])),
    ];

    protected override JsonMap? Draw(BongardRecipe recipe, Random random)
    {
        var name = random.OneOf(recipe.Rules);
        var motif = random.OneOf([.. Motif.All.Where(motif => motif.Traits.Any(trait => trait.Name == name))]);
        var rule = motif.Traits.First(trait => trait.Name == name);
        var all = motif.Plates.ToArray();
        // That two things match is sooner seen in all panels but one than in one alone.
        var isShared = recipe.Difficulty < 2 && Likenesses.Contains(name);
        var model = random.OneOf(Array.FindAll(all, plate => !isShared || rule.Of(plate.Dials) == 1)).Dials;

        var dials = Enumerable.Range(0, model.Length).ToList();
        var idle = dials.FindAll(dial => all.All(plate => rule.Of(plate.Dials) == rule.Of(AtZero(plate.Dials, dial))));
        var noisy = idle.Shuffled(random).Take(recipe.Noise).ToList();
        var pool = all.Where(plate => idle.Except(noisy).All(dial => plate.Dials[dial] == model[dial]))
            .ToLookup(plate => rule.Of(plate.Dials) == rule.Of(model));
        Plate[] alike = [.. pool[true]],
            unlike = [.. pool[false]];
        // The first panel is the odd one.
        Plate PlateFor(int place) => random.OneOf(place == 0 ? unlike : alike);

        var plates = Enumerable.Range(0, recipe.Panels).Select(PlateFor).ToArray();
        var faults = Faults(new BongardPuzzle(plates), rule, noisy);
        for (var mending = 0; mending < Mendings && faults > 0; mending++)
        {
            Plate[] changed = [.. plates];
            var place = random.Next(plates.Length);
            changed[place] = PlateFor(place);
            if (Faults(new BongardPuzzle(changed), rule, noisy) is var left && left <= faults)
                (plates, faults) = (changed, left);
        }
        if (faults > 0)
            return null;
        var answer = plates[0];
        random.Shuffle(plates);
        return new JsonMap
        {
            ["panels"] = plates.Select(plate => (object?)long.Parse(plate.Code)).ToList(),
            ["ans"] = long.Parse(answer.Code),
            ["difficulty"] = recipe.Difficulty,
        };
    }

    private static int[] AtZero(int[] dials, int dial) => [.. dials.Select((setting, i) => i == dial ? 0 : setting)];

    /// <summary>Nothing more striking than the rule may single out the odd panel, nothing at all another one, and the noise must be there.</summary>
    private static int Faults(BongardPuzzle puzzle, Trait rule, List<int> noisy)
    {
        var rank = Array.IndexOf(puzzle.Motif.Traits, rule);
        return puzzle.Traits.Index().Count(trait => puzzle.AloneBy(trait.Item) is { } alone && (alone != 0 || trait.Index < rank))
            + noisy.Count(dial => puzzle.Plates.Skip(1).DistinctBy(plate => plate.Dials[dial]).Count() == 1);
    }
}
