/*
 * Draws one player and plays its motions: a step, the entry into the goal, a bump at the edge and
 * a run into a tornado. Moving and the final shrinking act on Node, the pulse and the hiding on
 * its child look, so they do not disturb each other. The pupils hang below the whites, which hang
 * below look, and so follow all of these. MoveGoal runs on unattended, while the other motions
 * hand their tween to the caller to await.
 */
namespace Games.ExTwinMaze;

/// <summary>The sun, who follows the pads, or the moon, who mirrors them. Its eyes look where it goes.</summary>
public sealed class ExTwinMazePlayer : Component
{
    private const float BaseSpeed = 0.2f,
        TornadoDuration = 0.6f,
        WhirlSeconds = 0.7f,
        BumpSeconds = 0.16f,
        EyeSeconds = 0.1f,
        EyeReach = 12,
        EyeSpread = 25,
        PupilSize = 28;

    private static readonly Vector2 BumpReach = new(10, 20),
        EyeHeight = new(0, 10);

    private TileType type;
    private Node look = null!,
        whiteEyes = null!,
        blackEyes = null!;

    public static string ArtOf(TileType kind) => kind == TileType.OppositePlayer ? "moon" : "sun";

    public static ExTwinMazePlayer Create(Node parent, TileType type)
    {
        var size = new Vector2(CellField.UsualCell);
        var player = Make.Box(parent, "player", size).Add<ExTwinMazePlayer>();
        player.type = type;
        player.look = Make.Picture(player.Node, GameArt.Get(player, ArtOf(type)), "look", size * 1.08f).Node;
        player.look.Pulse(0.96f, 0.9f);
        player.whiteEyes = Make.Picture(player.look, GameArt.Get(player, "eye_whites"), "whites", size, EyeHeight).Node;
        player.blackEyes = new Node("pupils", player.whiteEyes);
        foreach (var x in (float[])[-EyeSpread, EyeSpread])
            Make.Picture(player.blackEyes, GameArt.Get(player, "pupil"), "pupil", new Vector2(PupilSize), new Vector2(x, 0));
        return player;
    }

    public void Place(Vector2 at)
    {
        Node.Anchored = at;
        blackEyes.Anchored = Vector2.Zero;
    }

    public Tween Move(Direction way, Vector2 to)
    {
        MoveEye(way);
        return Glide(to, BaseSpeed);
    }

    /// <summary>It vanishes into the goal.</summary>
    public void MoveGoal(Direction way, Vector2 to)
    {
        Move(way, to);
        // The glide takes 0.2 s. Shrinking starts at 0.1 s and ends at 0.3 s, when the zoom drops
        // from 0.5 to 0, so the player still gets smaller after it has arrived.
        Tween.Sequence(this).Wait(BaseSpeed / 2).Append(Node.ScaleTo(0.5f, BaseSpeed)).Call(() => Node.Zoom = 0);
    }

    public Tween MoveWhenHitWall(Direction way)
    {
        MoveEye(way);
        // Both targets are worked out while the sequence is being built, before anything moves, so
        // Node.Anchored in the last line is still the starting place. The player must be at rest
        // when this is called, or it would return to a spot between cells.
        return Tween
            .Sequence(this)
            .Append(Glide(Node.Anchored + CellField.Way(way) * BumpReach, BumpSeconds))
            .Call(() => MoveEyesCenter(EyeSeconds))
            .Append(Glide(Node.Anchored, BumpSeconds));
    }

    /// <summary>A whole cell there, a wait, and back.</summary>
    /// <param name="tornado">The one that it runs into; null when only another player does.</param>
    public Tween MoveWhenHitTornado(Direction way, ExTwinMazeTile? tornado)
    {
        if (tornado is not null)
        {
            ChangeEyeScale(1.25f, 0.5f);
            Run(() => TornadoAction(tornado));
        }
        MoveEye(way);
        // It arrives after 0.2 s, waits 0.6 s and is back at 1 s. TornadoAction hides the face
        // from 0.2 s to about 0.9 s, so it is seen again halfway back.
        return Tween
            .Sequence(this)
            .Append(Glide(Node.Anchored + CellField.Way(way) * Node.Size, BaseSpeed))
            .Wait(TornadoDuration)
            .Call(() => ChangeEyeScale(1, 1))
            .Call(() => MoveEyesCenter(BaseSpeed))
            .Append(Glide(Node.Anchored, BaseSpeed));
    }

    private async Task TornadoAction(ExTwinMazeTile tornado)
    {
        await Wait.Seconds(BaseSpeed);
        look.Group().Alpha = 0;
        await tornado.TornadoAction(WhirlSeconds, type);
        look.Group().Alpha = 1;
    }

    private Tween Glide(Vector2 to, float seconds) => Node.AnchoredTo(to, seconds).Ease(Ease.Linear);

    private void MoveEye(Direction way) => TurnEyes(CellField.Way(way) * EyeReach, EyeSeconds);

    private void MoveEyesCenter(float seconds) => TurnEyes(Vector2.Zero, seconds);

    private void TurnEyes(Vector2 to, float seconds)
    {
        // A turn that is still running would pull the pupils towards its own target at the same
        // time.
        blackEyes.KillTweens();
        blackEyes.AnchoredTo(to, seconds).Ease(Ease.Linear);
    }

    private void ChangeEyeScale(float whites, float pupils)
    {
        whiteEyes.Zoom = whites;
        // The pupils inherit the zoom of the whites, so it is divided out: 0.5 with whites at 1.25
        // gives 0.4, which shows as 0.5.
        foreach (var pupil in blackEyes.Children)
            pupil.Zoom = pupils / whites;
    }
}
