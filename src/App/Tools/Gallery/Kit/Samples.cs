/*
 * Supplies the gallery's pages with records of users, rockets, games and results. The records are
 * built anew at each access, so a page may change one, as with can_play or is_locked, without
 * touching another page's. Games have four stages: those with a given star value are open, the
 * rest are locked with zero stars. Games and results share the one Qtype.
 */
namespace Brelvox.Tools;

/// <summary>Made-up records for the gallery's pages, which need no server.</summary>
internal static class Samples
{
    public const int Stars = 52;

    /// <summary>
    /// Rocket prices rise by 15 from zero. With 52 stars the first four (0, 15, 30, 45) are active;
    /// the fifth, at 60, is not.
    /// </summary>
    public static RocketResponse.Rocket[] Rockets =>
        [
            .. Enumerable
                .Range(0, 10)
                .Select(i => new RocketResponse.Rocket
                {
                    rocket_id = i + 1,
                    stars = i * 15,
                    is_active = i * 15 <= Stars,
                }),
        ];

    /// <summary>
    /// Takes the first known game, so that pictures and names can be found; "mix" steps in when the
    /// list is empty.
    /// </summary>
    public static string Qtype => KnownGame.Qtypes.FirstOrDefault() ?? "mix";

    /// <summary>
    /// Twelve numbered paragraphs, so it is easy to see how far the text has been moved.
    /// </summary>
    public static string LongText =>
        string.Join(
            '\n',
            Enumerable
                .Range(1, 12)
                .Select(i =>
                    $"{i}. ながい ぶんしょうは ゆびで うごかせます。 A long text wraps at the edge and is pushed up by the finger."
                )
        );

    /// <summary>
    /// A weekLife that is given, even 0, turns the weekly limit on; only null leaves it off. An
    /// empty life array is kept as it is, since just null is replaced by [1, 1, 0].
    /// </summary>
    public static BaseResponse.UserInfo User(int[]? life = null, int? weekLife = null) =>
        new()
        {
            user_id = 1,
            nickname = "そら",
            birthday = "2019-04-01",
            partner_id = 2,
            rocket_id = 3,
            rocket_color_id = 2,
            star = Stars,
            show_ranking = true,
            life = life ?? [1, 1, 0],
            is_week_limit = weekLife is not null,
            week_life = weekLife ?? 0,
        };

    /// <param name="stars">Of each stage that has been reached; the others are locked.</param>
    public static ZuvaruvideResponse.Content Game(string kind, params int[] stars) =>
        new()
        {
            q_type = Qtype,
            kind = kind,
            can_play = true,
            star_cnt = [stars.Sum(), 12],
            stages =
            [
                .. Enumerable
                    .Range(1, 4)
                    .Select(number => new ZuvaruvideResponse.Stage
                    {
                        number = number,
                        best_star = stars.ElementAtOrDefault(number - 1),
                        can_play = number <= stars.Length,
                        is_locked = number > stars.Length,
                    }),
            ],
        };

    /// <summary>
    /// The score lies below the best score, so this is a play without a new record.
    /// </summary>
    public static ZuvaruvideResponse.PlayData Result =>
        new()
        {
            q_type = Qtype,
            stage = 2,
            score = 240,
            best_score = 310,
            best_star = 2,
            rating = 4,
            rankings = [12, 0, 1234],
            is_child = true,
            is_end = true,
        };
}
