/*
 * Makes yes-or-no questions about folding nets, in equal numbers of both answers, for makers that
 * supply the recipes, the sketches and the board format. For each stretch, Make calls Gather once
 * for closing and once for non-closing nets, pairs the results and spreads them over the question
 * numbers. Gather repeats Try until it has enough different forms, and Try runs Draw and Write and
 * lets the rules judge the net. The set of taken keys passes through all stretches, so no board is
 * chosen twice.
 */
using Brelvox.Engine.Storage;
using Games.Development;
using Games.Kit;
using Games.Nets;

namespace Brelvox.Questions.Solids;

/// <summary>Few nets close and many don't, so both kinds are gathered apart, and every stretch gets as many of the one as of the other.</summary>
public abstract class FoldingMaker<TRecipe>(DevelopmentRules rules) : Maker
{
    private const int QuestionsPerNumber = 3,
        MostTries = 60_000,
        Patience = 3000;

    public override GameRules Rules => rules;

    protected abstract IReadOnlyList<(int First, int Last, TRecipe Recipe)> Stretches { get; }

    public override List<JsonMap> Make()
    {
        var kept = new List<(JsonMap Board, int Number, double Effort)>();
        var taken = new HashSet<string>();
        foreach (var (first, last, recipe) in Stretches)
        {
            // Seeding with the stretch's first number makes the draws repeatable from run to run.
            var random = new Random(first);
            var numbers = last - first + 1;
            var wanted = numbers * QuestionsPerNumber;
            // Stretch 1 to 10 wants 30 boards, so 15 of each kind. An odd total is rounded up here
            // and cut back by Take below. The second Gather asks for no more than the first found,
            // and Zip drops whatever has no partner.
            var closing = Gather(recipe, true, (wanted + 1) / 2, random, taken);
            var boards = closing
                .Zip(Gather(recipe, false, closing.Count, random, taken), (yes, no) => new[] { yes, no })
                .SelectMany(pair => pair);
            var chosen = boards.Take(wanted).ToList();
            // Integer division spreads the boards evenly: with 30 boards for 10 numbers, i = 0 to
            // 2 give the first number and i = 29 gives 29 * 10 / 30 = 9, the last. As both lists
            // run from easy to hard, effort tends to rise with the number.
            kept.AddRange(chosen.Select((board, i) => (board, first + i * numbers / chosen.Count, rules.Solve(board)!.Effort)));
        }
        return Record(kept);
    }

    /// <summary>"bool" and the marks of colliding faces need not be right yet.</summary>
    /// <returns>A net with the codes of its faces; null when the dice fell badly.</returns>
    protected abstract (Net Net, Func<NetFace, string> CodeOf)? Draw(TRecipe recipe, Random random);

    protected abstract JsonMap Write(TRecipe recipe, List<List<string>> rows);

    protected static string PlainCode(NetFace face) =>
        (face.Parent is null ? "B" : "")
        + (
            face.Shape == FaceShape.Triangle ? "E"
            : face.Shape == FaceShape.Rect ? "Y"
            : face.Shape == FaceShape.LongRect ? "T"
            : "S"
        );

    /// <returns>From easy to hard, of as many different forms as there are.</returns>
    private List<JsonMap> Gather(TRecipe recipe, bool closes, int wanted, Random random, HashSet<string> taken)
    {
        var forms = new Dictionary<string, List<(JsonMap Board, string Key)>>();
        // A copy, so that boards found here but not chosen stay free for later calls.
        var known = new HashSet<string>(taken);
        for (int tries = 0, lastFind = 0; tries < MostTries && forms.Count < wanted; tries++)
        {
            // Gives up on new forms after a long dry spell, but only once there are enough
            // different boards to fill up with twins of known forms.
            if (tries - lastFind > Patience && known.Count - taken.Count >= wanted)
                break;
            if (Try(recipe, closes, random) is not { } board || Fairness.Repeats.Key(rules, board) is var key && !known.Add(key))
                continue;
            if (forms.TryAdd(rules.Form(board), []))
                lastFind = tries;
            forms[rules.Form(board)].Add((board, key));
        }
        // Takes the first board of every form before any second one, so twins come in only when
        // the forms run out.
        var chosen = forms
            .Values.SelectMany(twins => twins.Index())
            .OrderBy(twin => twin.Index)
            .Take(wanted)
            .Select(twin => twin.Item)
            .ToList();
        taken.UnionWith(chosen.Select(one => one.Key));
        return [.. chosen.Select(one => one.Board).OrderBy(board => rules.Solve(board)!.Effort)];
    }

    /// <summary>
    /// Writes the board twice: first to let the rules read the net and tell whether it closes, then
    /// with the marks for colliding faces, which are known only after that reading. A board that
    /// loses faces in reading, has the wrong answer or fails the check gives null.
    /// </summary>
    private JsonMap? Try(TRecipe recipe, bool closes, Random random)
    {
        if (Draw(recipe, random) is not var (sketch, codeOf))
            return null;
        JsonMap Board(Func<NetFace, string> code)
        {
            var board = Write(recipe, RandomNets.Rows(sketch, code, isSquare: true));
            board["bool"] = closes;
            return board;
        }
        var net = rules.Read(Board(codeOf)).Net;
        if (net.Faces.Count != sketch.Faces.Count || net.Closes != closes)
            return null;
        // Of two colliding faces only the later one gets the "W".
        var wrong = net.Overlaps.Select(pair => pair.Later.Cell).ToHashSet();
        var marked = Board(face => codeOf(face) + (wrong.Contains(face.Cell) ? "W" : ""));
        return rules.Check(marked).Any() ? null : marked;
    }
}
