/*
 * Places balloons and arrows so that the arrows hit every balloon except one. Scatter finds places
 * for the balloons, a Lineup picks the survivor, and Draw then adds arrows one at a time from
 * random proposals by AimedAt that pass HasRoom and spare the survivor. The list whole holds the
 * balloons still to be hit and shrinks with each arrow, until the last arrow takes the rest. Each
 * stage has a limited number of tries, and failure gives null. Write names balloons and arrows by
 * their index.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.LeftBalloon;

namespace Brelvox.Questions.Logic;

/// <param name="AngleStep">Arrows point in multiples of so many degrees.</param>
/// <param name="NearMiss">An arrow must only just pass the survivor.</param>
public sealed record SkyRecipe(int Balloons, int Arrows, int AngleStep, bool NearMiss = false);

/// <summary>Scatters the balloons, draws the survivor by lot, and then finds arrows for all the others.</summary>
public sealed class LeftBalloonMaker() : BoardMaker<SkyRecipe>(new LeftBalloonRules())
{
    private const int Tries = 400;

    /// <summary>The least distance between two balloons, and from an arrow to anything.</summary>
    private const float BalloonGap = 150,
        ArrowGap = 150;

    /// <summary>
    /// An arrow counts as a near miss when it passes the survivor by less than this.
    /// </summary>
    private const float NearMiss = BalloonScene.ClearMiss + 35;

    /// <summary>
    /// Both are half extents about the centre of the scene, to be compared with absolute
    /// coordinates. Balloons keep 110 from the edge, arrows half their length less 10.
    /// </summary>
    private static readonly Vector2 BalloonRoom = BalloonScene.Size / 2 - new Vector2(110),
        ArrowRoom = BalloonScene.Size / 2 - new Vector2(BalloonScene.ArrowLength / 2 - 10);

    public override int ThinkingSeconds => 6;

    protected override IReadOnlyList<Stretch<SkyRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(2, 1, 90)) { FirstMove = BalloonScene.BalloonName(LeftBalloonController.TutorialBalloon) },
        new(2, 4, 1, 1, new(3, 2, 90)),
        new(5, 9, 1, 1, new(4, 2, 90)),
        new(10, 19, 1, 1, new(5, 3, 45)),
        new(20, 34, 1, 1, new(6, 3, 45)),
        new(35, 49, 1, 1, new(7, 4, 15)),
        new(50, 66, 1, 1, new(8, 4, 1, NearMiss: true)),
        new(67, 84, 1, 1, new(9, 5, 1, NearMiss: true)),
        new(85, 100, 1, 1, new(11, 6, 1, NearMiss: true)),
    ];

    protected override JsonMap? Draw(SkyRecipe recipe, Random random)
    {
        if (Scatter(recipe.Balloons, random) is not { } balloons)
            return null;
        var lineup = Lineup.Of(random, balloons);
        var whole = lineup.Fakes.ToList();
        var arrows = new List<ArrowPlace>();
        // With 4 balloons to hit and 3 arrows left, the next may hit 1 or 2. The last must hit all
        // that remain, so whole is empty when the loop ends.
        for (var left = recipe.Arrows; left > 0; left--)
        {
            // Each takes its share of the balloons and leaves one at least for every arrow to come.
            var (fewest, most) = (left == 1 ? whole.Count : whole.Count / left, whole.Count - left + 1);
            // Nothing runs until the list is asked for, and Take(1) stops at the first arrow that
            // fits. It has to be read before arrows and whole change, because the filters look at
            // both.
            var fitting = Enumerable
                .Range(0, Tries)
                .Select(_ => AimedAt(random.OneOf(whole), recipe.AngleStep, random))
                .Where(arrow => HasRoom(arrow, balloons, arrows) && !arrow.Hits(lineup.True))
                .Where(arrow => whole.Count(arrow.Hits) is var hits && hits >= fewest && hits <= most);
            if (fitting.Take(1).ToList() is not [var found])
                return null;
            arrows.Add(found);
            // Later arrows are aimed only at what is left.
            whole.RemoveAll(found.Hits);
        }
        // One arrow close to the survivor is enough; the others may pass at any distance that
        // spares it.
        if (recipe.NearMiss && !arrows.Exists(arrow => arrow.Passes(lineup.True) < NearMiss))
            return null;
        return new JsonMap { [Recipes.DraftKey] = Write(lineup.All, arrows) };
    }

    private static List<Vector2>? Scatter(int count, Random random)
    {
        var balloons = new List<Vector2>();
        // A place too near an earlier balloon is thrown away but still uses up a try, so a crowded
        // sky can end with too few balloons and null.
        for (var tries = 0; tries < Tries && balloons.Count < count; tries++)
        {
            // The random pair is stretched to the range from -1 to 1 and scaled to the room.
            // Rounding makes the coordinates whole, so the casts in Write lose nothing.
            var at = Vector2.Round((new Vector2(random.NextSingle(), random.NextSingle()) * 2 - Vector2.One) * BalloonRoom);
            if (balloons.TrueForAll(other => Vector2.Distance(at, other) >= BalloonGap))
                balloons.Add(at);
        }
        return balloons.Count == count ? balloons : null;
    }

    private static ArrowPlace AimedAt(Vector2 balloon, int angleStep, Random random)
    {
        // A step of 90 gives 0, 90, 180 or 270 degrees. The step should divide 360, or the last
        // part of the circle is left out.
        var arrow = new ArrowPlace(balloon, random.Next(360 / angleStep) * angleStep);
        // This is the flight direction turned by a quarter and scaled to at most ClearHit either
        // way, so the line need not go through the balloon's centre.
        var aside = new Vector2(-arrow.Way.Y, arrow.Way.X) * (random.NextSingle() * 2 - 1) * BalloonScene.ClearHit;
        // The arrow is set back along its flight by at least ArrowGap. It may land outside the
        // scene or too near something, which HasRoom sorts out afterwards.
        return arrow with
        {
            At = Vector2.Round(balloon + aside - arrow.Way * random.Next((int)ArrowGap, (int)BalloonScene.Size.X)),
        };
    }

    /// <summary>
    /// Both coordinates must lie within the room, and the distances to all balloons and to the
    /// arrows placed so far must be kept.
    /// </summary>
    private static bool HasRoom(ArrowPlace arrow, List<Vector2> balloons, List<ArrowPlace> arrows) =>
        Vector2.LessThanOrEqualAll(Vector2.Abs(arrow.At), ArrowRoom)
        && balloons.TrueForAll(balloon => Vector2.Distance(arrow.At, balloon) >= ArrowGap && arrow.IsClearAbout(balloon))
        && arrows.TrueForAll(other => Vector2.Distance(arrow.At, other.At) >= ArrowGap);

    private static JsonMap Write(IReadOnlyList<Vector2> balloons, List<ArrowPlace> arrows)
    {
        var scene = new JsonMap();
        foreach (var (index, at) in balloons.Index())
            scene[BalloonScene.BalloonName(index)] = new List<object?> { (long)at.X, (long)at.Y };
        foreach (var (index, (at, angle)) in arrows.Index())
            scene[BalloonScene.ArrowName(index)] = new List<object?> { (long)at.X, (long)at.Y, (long)angle };
        return scene;
    }
}
