/*
 * Builds the key as one mesh with a turning star behind it, and animates it in two steps. Appear
 * plays the entrance and leaves the key aimed at the door; Shoot then sends it into the keyhole.
 * The caller times the steps and destroys the node.
 */
using Brelvox.Engine.Space;

namespace Brelvox.UI.Dungeon;

/// <summary>The key that a right answer brings: it springs out of a star, spins, takes aim and flies into the door.</summary>
internal sealed class DungeonKey
{
    private static readonly Colour Gold = Colour.Hex("#ffd24a");

    private readonly Node body;
    private readonly MeshView star;

    public DungeonKey(Node space, DungeonStage stage)
    {
        Node = new Node("key", space) { Position = new Vector3(0, 0.2f, 12), Zoom = 0 };
        star = Props.Put(Node, Make.Art("effects/rays"), 11, new Vector3(0, 0, 3.5f));
        star.Node.KeepTurning(6);
        body = Make.Solid(Node, Shape(stage.Accent), Colour.White).Node;
    }

    public Node Node { get; }

    /// <summary>
    /// The quick form spins once and takes 1.6 s, the slow one spins three times and takes 3.9 s.
    /// DungeonBackground waits by these lengths.
    /// </summary>
    public void Appear(bool quickly)
    {
        var seconds = quickly ? 0.7f : 2.2f;
        Tween
            .Sequence(Node)
            .Wait(0.3f)
            .Append(Node.ScaleTo(0.85f, 0.4f).Ease(Ease.OutBack))
            .Append(body.TurnBy(Vector3.UnitY, quickly ? 360 : 1080, seconds).Ease(Ease.InOutSine))
            .Append(body.TurnTo(new Vector3(-68, 0, 0), quickly ? 0.2f : 0.7f).Ease(Ease.OutBack))
            .Join(star.FadeTo(0, 0.2f))
            .Join(Node.MoveTo(new Vector3(0, -1.8f, 10), quickly ? 0.2f : 1).Ease(Ease.InOutSine));
    }

    public void Shoot()
    {
        // Completing the entrance puts the key in its aimed pose, even if the shot comes early.
        Node.KillTweens(complete: true);
        // The keyhole is given from the room's origin, which fits the key's parent because the
        // hall at rest has its room at zero.
        Tween.Sequence(Node).Append(Node.MoveTo(DungeonHall.Keyhole, 0.2f).Ease(Ease.InQuad)).Append(Node.ScaleTo(0, 0.1f));
    }

    private static Mesh Shape(Colour jewel)
    {
        const int RingSteps = 12;
        var bow = new Vector3(0, 1.6f, 0);
        // Thirteen points for twelve steps: the last repeats the first and closes the circle.
        var ring = Enumerable
            .Range(0, RingSteps + 1)
            .Select(i => MathF.SinCos(MathF.Tau * i / RingSteps))
            .Select(way => new Vector2(1.05f + way.Cos * 0.3f, way.Sin * 0.3f));
        var key = new MeshBuilder { Colour = Gold }
            .Turned([.. ring], Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(bow))
            .RoundedBox(new Vector3(-0.27f, -2.9f, -0.27f), new Vector3(0.27f, 0.5f, 0.27f), new Vector3(0.26f))
            .RoundedBox(new Vector3(-0.6f, -0.2f, -0.36f), new Vector3(0.6f, 0.2f, 0.36f), new Vector3(0.19f))
            .RoundedBox(new Vector3(0, -2.7f, -0.2f), new Vector3(1.2f, -2.2f, 0.2f), new Vector3(0.15f))
            .RoundedBox(new Vector3(0, -1.85f, -0.2f), new Vector3(0.95f, -1.35f, 0.2f), new Vector3(0.15f))
            .Ball(bow + new Vector3(0, 1.45f, 0), new Vector3(0.33f));
        // Changed only after the gold parts are added, so that the jewel alone takes the floor's
        // accent.
        key.Colour = jewel;
        return key.Ball(bow, new Vector3(0.72f, 0.72f, 0.45f)).Outline(Make.Brown, 0.07f).Build();
    }
}
