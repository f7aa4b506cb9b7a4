/*
 * Reads questions and judges them by their scans rather than by their ids. Read turns the two
 * lists of numbers into posed models, and Offers, Form and Effort compare the ScanPrint of each.
 * The hidden model comes first in all of them, so its place must be kept.
 */
using System.Globalization;

namespace Games.StereoscopicScan;

/// <summary>An answer is named by its place in the question's "models"; the first is the hidden one.</summary>
public sealed class StereoscopicScanRules : ChoiceRules
{
    public const int Slots = 3;

    /// <summary>Models whose scans differ by less cannot be told apart.</summary>
    public const float LeastDifference = 0.22f;

    public override string Qtype => "stereoscopicscan";

    public override bool IsShuffled => true;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static List<StereoscopicScanModelInfo> Read(JsonMap question)
    {
        var ids = Numbers(question, "models");
        var turns = Numbers(question, "rotates");
        // Spare turns are let through, and Zip leaves them out.
        if (ids.Count is 0 or > Slots || turns.Count < ids.Count)
            throw new FormatException($"A question has 1 to {Slots} \"models\", and \"rotates\" for each.");
        return [.. ids.Zip(turns, (id, turn) => StereoscopicScanModelPool.Get((int)MathF.Round(id), turn))];
    }

    /// <summary>
    /// The first model differs from itself by 0 and so counts as right. Another one does too if its
    /// scan comes closer than LeastDifference.
    /// </summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var prints = Read(question).ConvertAll(ScanPrint.Of);
        return
        [
            .. prints.Select(
                (print, i) => new Offer($"{i}", print.ClearestDifference(prints[0]) < LeastDifference).MadeOf(print.Samples)
            ),
        ];
    }

    /// <summary>
    /// The hidden model's key stays in front and the others are sorted, so swapping the wrong
    /// choices gives the same form.
    /// </summary>
    public override string Form(JsonMap question)
    {
        var keys = Read(question).ConvertAll(model => ScanPrint.Of(model).Key);
        return string.Join('|', keys.Skip(1).Order(StringComparer.Ordinal).Prepend(keys[0]));
    }

    /// <summary>
    /// The base check runs only when cup and tube are not offered together.
    /// </summary>
    public override IEnumerable<string> Check(JsonMap question) =>
        Numbers(question, "models") is var ids
        && ids.Contains(StereoscopicScanModelPool.Cup)
        && ids.Contains(StereoscopicScanModelPool.Tube)
            ? ["offers the cup beside the tube, and their cards look alike"]
            : base.Check(question);

    /// <summary>
    /// A turn of 0 or 180 is not counted as lying. With one turn of 90 and wrong models of likeness
    /// 0.5 and 0.25, the effort is 1 + 1 + 4 * 0.75 = 5.
    /// </summary>
    protected override double Effort(JsonMap question)
    {
        var prints = Read(question).ConvertAll(ScanPrint.Of);
        var lying = Numbers(question, "rotates").Count(turn => turn % 180 != 0);
        return 1 + lying + 4 * prints.Skip(1).Sum(prints[0].Likeness);
    }

    /// <summary>
    /// The invariant culture reads a decimal point alike on every device. Infinity and NaN would
    /// parse, so they are refused apart.
    /// </summary>
    private static List<float> Numbers(JsonMap question, string key) =>
        question
            .Texts(key)
            .ConvertAll(text =>
                float.TryParse(text, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
                    ? number
                    : throw new FormatException($"\"{key}\" holds \"{text}\", which is no number.")
            );
}
