/*
 * Builds the night scene and plays it as one clip. OnCreated must have run before Play, which
 * finds the clip by the name it was added under; the clip ends by fading out the whole node.
 */
namespace Games.ArrowMaze;

/// <summary>How it all began: the thief sneaks down a street at night, and the police car comes after him.</summary>
public sealed class ChaseIntro : Component
{
    private const float Street = -215,
        OffStage = 1100;

    private ClipPlayer animator = null!;

    public void Play() => animator.Play("Background");

    protected override void OnCreated()
    {
        Node.OutlivesQuestions = true;
        var night = GameArt.Get(this, "night");
        Make.Picture(Node, night, "night", night.Size);
        var thief = Make.Picture(Node, GameArt.Get(this, "thief_0"), "thief", new Vector2(330), new Vector2(-60, Street + 30));
        var car = Make.Picture(Node, GameArt.Get(this, "car_side"), "car", new Vector2(420), new Vector2(-OffStage, Street)).Node;
        animator = Node.Add<ClipPlayer>();
        // Appended steps follow one another: 0.5 + 0.45 + 0.4 + 0.55 + 0.4 + 0.2 = 2.5 seconds.
        // The joined punch runs beside the thief's last hops and adds nothing. The controller
        // hides this node after the same time, so a longer clip would be cut off.
        animator.Add(
            "Background",
            clip =>
                clip.Append(thief.Node.HopTo(new Vector2(170, thief.Node.Y), 24, 0.5f, 2))
                    .Append(car.MoveXTo(-230, 0.45f).Ease(Ease.OutBack))
                    .Call(() => thief.Picture = GameArt.Get(this, "thief_startled"))
                    .Append(thief.Node.HopTo(new Vector2(200, thief.Node.Y), 130, 0.4f))
                    .Append(thief.Node.HopTo(new Vector2(OffStage, thief.Node.Y), 30, 0.55f, 3))
                    .Join(car.PunchAngles(new Vector3(0, 0, 6), 0.4f))
                    .Append(car.MoveXTo(OffStage, 0.4f).Ease(Ease.InQuad))
                    .Append(Node.FadeTo(0, 0.2f))
        );
    }
}
