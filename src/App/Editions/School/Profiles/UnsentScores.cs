/*
 * Keeps an account's plays as one JSON text in the preferences, under a key that ends with the
 * account's name. It caches no list: adding and removing each read the stored plays anew, change
 * them and write the whole back, so two instances for one account see the same plays.
 */
namespace School.Online;

/// <summary>The best plays of an account that its server has not taken yet. They outlive the run.</summary>
internal sealed class UnsentScores(string account)
{
    private readonly string key = "SCHOOL_EDITION_UNSENT" + account;

    public List<Play> All() =>
        [
            .. (Json.TryParseMap(Preferences.Text(key))?.Maps("plays") ?? []).Select(play => new Play(
                play.Text("qtype"),
                play.Int("stage"),
                play.Int("score")
            )),
        ];

    /// <summary>
    /// Sorted by score first, so that DistinctBy meets the highest of each game and stage before
    /// the others: 70 and then 90 for the same stage leave only 90.
    /// </summary>
    public void Add(Play play) =>
        Store(All().Append(play).OrderByDescending(one => one.Score).DistinctBy(one => (one.Qtype, one.StageIndex)));

    /// <summary>
    /// Records are equal only if game, stage and score all match, so a better play added while this
    /// one was on its way stays.
    /// </summary>
    public void Remove(Play play) => Store(All().Where(one => one != play));

    private void Store(IEnumerable<Play> plays)
    {
        List<object?> rows =
        [
            .. plays.Select(play => new JsonMap
            {
                ["qtype"] = play.Qtype,
                ["stage"] = play.StageIndex,
                ["score"] = play.Score,
            }),
        ];
        if (rows.Count == 0)
            Preferences.Delete(key);
        else
            Preferences.Set(key, Json.Write(new JsonMap { ["plays"] = rows }));
        Preferences.Save();
    }

    public sealed record Play(string Qtype, int StageIndex, int Score);
}
