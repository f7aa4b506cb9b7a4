/*
 * Makes one diorama for each plan, numbered by its place in the list, which also sets its
 * difficulty. Question repeats whole drafts until one succeeds. A draft sets out the things first,
 * then seats the owls one by one, testing random perches for room and for how much of the owl each
 * side shows. Since owls can hide one another, the finished draft is tested once more.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.HideAndSeek;
using Games.Kit;

namespace Brelvox.Questions.Views;

/// <summary>Sets things on an island, then tries places for each owl until it is as well hidden as the diorama's plan asks.</summary>
public sealed class HideAndSeekMaker : Maker
{
    /// <summary>
    /// The first limit is for one owl within a draft, the second for drafts of one diorama.
    /// </summary>
    private const int TriesPerOwl = 400,
        TriesPerDiorama = 3000;

    /// <summary>
    /// The distance an owl keeps from the shore and from the edge of a thing; two owls keep twice
    /// as much between them.
    /// </summary>
    private const float Elbowroom = 0.65f;

    /// <summary>How many things, and a letter for each owl: o sits in the open, p peeps out, h is hidden from the front, d from one more side.</summary>
    private static readonly (int Props, string Owls)[] Plans =
    [
        (2, "o"),
        (2, "oo"),
        (2, "op"),
        (2, "oh"),
        (3, "oh"),
        (3, "oph"),
        (3, "ph"),
        (3, "ohh"),
        (3, "oph"),
        (3, "phh"),
        (3, "ophh"),
        (3, "hh"),
        (4, "oph"),
        (4, "ohd"),
        (4, "ophh"),
        (4, "phd"),
        (4, "ophd"),
        (4, "hhd"),
        (4, "oophd"),
        (4, "ophd"),
        (4, "opphd"),
        (4, "oohhd"),
        (4, "ophhh"),
        (4, "oophhd"),
    ];

    public override GameRules Rules { get; } = new HideAndSeekRules();

    public override List<JsonMap> Make() =>
        Record([.. Enumerable.Range(0, Plans.Length).Select(maze => (Question(maze), maze + 1, maze + 1.0))]);

    private static JsonMap Question(int maze)
    {
        // The index is the seed, so a diorama comes out alike on each run. Adding or moving a
        // random call changes it.
        var random = new Random(maze);
        // Drafts are made lazily and share one random source, so each differs and the work stops
        // at the first success.
        var recipe =
            Enumerable.Range(0, TriesPerDiorama).Select(_ => Draw(maze, random)).FirstOrDefault(drawn => drawn is not null)
            ?? throw new InvalidOperationException($"The owls of diorama {maze} find no places.");
        return new JsonMap
        {
            ["maze"] = maze,
            [Recipes.NamedDraftsKey] = new JsonMap { [HideAndSeekProblem.NameOf(maze)] = recipe },
        };
    }

    private static JsonMap? Draw(int maze, Random random)
    {
        var theme = IslandTheme.All[maze % IslandTheme.All.Count];
        var (count, plan) = Plans[maze];
        // The recipe holds this very list, so owls added later appear in it without being set
        // again.
        var owls = new List<object?>();
        var recipe = new JsonMap
        {
            ["landscape"] = theme.Name,
            ["props"] = Props(theme, count, random),
            ["owls"] = owls,
        };
        var problem = new HideAndSeekProblem(recipe);
        var firstKind = random.Next(HideAndSeekProblem.OwlKinds);
        // The plans name the open owls first, so going backwards seats the hardest to hide while
        // there is most room.
        foreach (var hiding in plan.Reverse())
        {
            // Perches are drawn only as they are tested. Just o and p may sit on a stump, about
            // half the time.
            var places = Enumerable
                .Range(0, TriesPerOwl)
                .Select(_ => AnyPerch(random, onStump: hiding is 'o' or 'p' && random.Next(2) == 0));
            if (places.FirstOrDefault(owl => HasRoom(problem, owl) && Hides(problem, owl, hiding)) is not { Feet: var feet })
                return null;
            // Four numbers an owl: kind, then x, y and z in tenths. Kinds go round in turn from a
            // random first one.
            owls.AddRange([
                (firstKind + problem.Owls.Count) % HideAndSeekProblem.OwlKinds,
                Tenths(feet.X),
                Tenths(feet.Y),
                Tenths(feet.Z),
            ]);
            // Built anew so that the next owl is tested against those already seated.
            problem = new HideAndSeekProblem(recipe);
        }
        // A later owl may have sat down before an earlier one.
        return problem.Owls.Zip(plan.Reverse()).All(owl => Hides(problem, owl.First, owl.Second)) ? recipe : null;
    }

    /// <summary>In a loose ring, far enough apart for an owl to sit between them.</summary>
    private static List<object?> Props(IslandTheme theme, int count, Random random)
    {
        // A theme needs at least count kinds, or the index below runs out of range.
        PropKind[] kinds = [.. theme.Props];
        random.Shuffle(kinds);
        var (start, paint) = (random.NextSingle() * MathF.Tau, random.Next(Prop.PaintCount));
        // Each thing strays by at most 15% of its share of the circle. With four, shares are 90
        // degrees and neighbours stay at least 76.5 apart. The radius grows with the count: 1.3 to
        // 2.1 for two, 1.9 to 2.7 for four.
        return
        [
            .. from i in Enumerable.Range(0, count)
            let angle = start + (i + random.NextSingle() * 0.15f) * MathF.Tau / count
            let radius = 0.7f + 0.3f * count + random.NextSingle() * 0.8f
            select new JsonMap
            {
                ["kind"] = $"{kinds[i]}",
                ["x"] = Tenths(MathF.Cos(angle) * radius),
                ["z"] = Tenths(MathF.Sin(angle) * radius),
                ["turn"] = random.Next(-35, 36),
                ["paint"] = (paint + i) % Prop.PaintCount,
            },
        ];
    }

    private static Perch AnyPerch(Random random, bool onStump)
    {
        // Drawn in whole tenths, as the recipe stores them, so the place tested is the place
        // written. The square's corners lie off the island; HasRoom turns those down.
        var most = Tenths(HideAndSeekProblem.IslandRadius);
        return new Perch(
            new Vector3(random.Next(-most, most), onStump ? random.Next(4, 8) : 0, random.Next(-most, most)) / 10,
            0
        );
    }

    private static bool HasRoom(HideAndSeekProblem problem, Perch owl)
    {
        // Measured on the ground, so a stump's height earns an owl no extra room.
        var place = owl.Feet with { Y = 0 };
        return place.Length() < HideAndSeekProblem.IslandRadius - Elbowroom
            && problem.Covers.All(cover => Vector3.Distance(cover.At, place) > Prop.Radius + Elbowroom)
            && problem.Owls.All(other => Vector3.Distance(other.Feet with { Y = 0 }, place) > 2 * Elbowroom);
    }

    private static bool Hides(HideAndSeekProblem problem, Perch owl, char hiding)
    {
        // Side 0 is the front. A share of 1 means wholly in sight, 0 wholly hidden.
        var front = problem.ShareInSight(owl, 0);
        var others = Enumerable.Range(1, HideAndSeekProblem.Sides - 1).Select(side => problem.ShareInSight(owl, side));
        // Except for o, some other side must show the whole owl, so that turning finds it. Front 0
        // with others 1, 0.5 and 0.6 passes for h but not for d, which needs one below 0.2. The
        // front is tested first, which spares working out the other sides.
        return hiding switch
        {
            'o' => front == 1,
            'p' => front is > 0.35f and < 0.75f && others.Contains(1),
            'h' => front == 0 && others.Contains(1),
            _ => front == 0 && others.Contains(1) && others.Min() < 0.2f,
        };
    }

    private static int Tenths(float units) => (int)MathF.Round(units * 10);
}
