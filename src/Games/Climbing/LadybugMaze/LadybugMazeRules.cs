using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.LadybugMaze;

public sealed class LadybugMazeRules : BoardRules<Direction>
{
    /// <summary>In rods, as seen on the screen: how far from the flower's middle the ladybug and the rods before it have to stay.</summary>
    private const float LadybugClearance = 0.6f,
        RodClearance = 0.2f;

    /// <summary>In rods, as seen on the screen: parallel ones lie side by side unless one is so far ahead, and then have to be so far apart.</summary>
    private const float SideBySide = 0.7f,
        LineClearance = 0.1f;

    public override string Qtype => "ladybugmaze";

    public override LadybugMazeBoard Read(JsonMap question) => new(RodStage.Read(question));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var stage = RodStage.Read(question);
        var view = Quaternion.Inverse(Turns.FromAngles(CubeCamera.Angles));
        bool Covers(Vector3 point, float clearance) =>
            Vector3.Transform(point - stage.Goal.Middle, view) is var seen
            && seen.Z < -1
            && seen.AsVector2().Length() < clearance;
        var rodPoints = stage.Rods.SelectMany(rod =>
            Enumerable.Range(0, 5).Select(quarter => Vector3.Lerp(rod.From.Centre, rod.To.Centre, quarter / 4f))
        );
        if (Covers(stage.Start.Centre, LadybugClearance) || rodPoints.Any(point => Covers(point, RodClearance)))
            yield return "hides its flower at the start";
        if (stage.Rods.Any(one => stage.Rods.Any(other => FormOneLine(one, other, view))))
            yield return "shows two rods as one line";
    }

    /// <summary>The start and what is up are fixed, which leaves one mirror: through the start's upright edge.</summary>
    public override string Form(JsonMap question)
    {
        var stage = RodStage.Read(question);
        Cube Across(Cube point) => new(-stage.Masu - point.Z, point.Y, -stage.Masu - point.X);
        Rod Mirrored(Rod rod) => Rod.Between(Across(rod.From), Across(rod.To));
        return Forms.Of(
            stage,
            turned: pose => pose,
            mirrored: pose => new(pose.Masu, [.. pose.Rods.Select(Mirrored)], Mirrored(pose.Goal)),
            write: pose => $"{pose.Masu} {pose.Goal.Name} {string.Join(',', pose.Rods.Select(rod => rod.Name).Order())}",
            Symmetry.Mirror
        );
    }

    private static bool FormOneLine(Rod one, Rod other, Quaternion view)
    {
        if (one == other || one.Direction != other.Direction)
            return false;
        var along = Vector3.Transform(one.To.Centre - one.From.Centre, view).AsVector2();
        var apart = Vector3.Transform(other.Middle - one.Middle, view).AsVector2();
        var ahead = Vector2.Dot(apart, along) / along.LengthSquared();
        return MathF.Abs(ahead) < SideBySide && (apart - ahead * along).Length() < LineClearance;
    }
}
