/*
 * Judges balloon questions by the geometry of BalloonScene, the same that decides in play which
 * balloons an arrow bursts. From it come the offers, the form, the faults and the effort.
 */
namespace Games.LeftBalloon;

public sealed class LeftBalloonRules : ChoiceRules
{
    public override string Qtype => "leftballoon";

    /// <summary>An offer's size is how lonely it is: the balloon that stands apart must not be the safe guess.</summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var scene = BalloonScene.Read(question);
        var survivors = scene.Survivors.ToList();
        // Each size sums the distances to all balloons, where its own adds 0: from (0, 0), others
        // at (30, 40) and (0, 100) give 50 + 100 = 150.
        return
        [
            .. scene.Balloons.Select(
                (at, i) =>
                    new Offer(BalloonScene.BalloonName(i), survivors.Contains(i))
                    {
                        Size = scene.Balloons.Sum(other => Vector2.Distance(at, other)),
                    }
            ),
        ];
    }

    public override string Form(JsonMap question)
    {
        var scene = BalloonScene.Read(question);
        var balloons = scene.Balloons.Select(at => ((int)at.X, (int)at.Y, "balloon"));
        return Forms.OfCells(balloons.Concat(scene.Arrows.Select(arrow => ((int)arrow.At.X, (int)arrow.At.Y, "arrow"))));
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        foreach (var fault in base.Check(question))
            yield return fault;
        var scene = BalloonScene.Read(question);
        if (!scene.Arrows.All(arrow => scene.Balloons.All(arrow.IsClearAbout)))
            yield return "has an arrow that only just hits or misses";
        // The finger only shows on question 1. A scene with a single balloon is reported too, as
        // it has no balloon number 1.
        if (question.Int("sortingnum") == 1 && !scene.Survivors.Contains(LeftBalloonController.TutorialBalloon))
            yield return "would have the finger point at a balloon that bursts";
    }

    /// <summary>The way that the eye has to follow, arrow by arrow.</summary>
    protected override double Effort(JsonMap question)
    {
        var scene = BalloonScene.Read(question);
        // Counted in arrow lengths, and only up to balloons that are hit: hits after 300 and 450
        // units give 750 / 150 = 5. An arrow that hits nothing adds 0.
        return scene.Arrows.Sum(arrow => scene.Balloons.Where(arrow.Hits).Sum(arrow.WayTo)) / BalloonScene.ArrowLength;
    }
}
