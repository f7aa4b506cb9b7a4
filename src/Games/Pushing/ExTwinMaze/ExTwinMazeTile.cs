/*
 * Builds the pictures of one cell and animates the two special types. SetImage fills goal only for
 * a goal cell, and tornado with tornadoImage only for a tornado cell, so GoalAction and
 * TornadoAction may be called only on tiles of their own type. The controller keeps to this by
 * taking the tile under a player of a solved board, or the one for which HitsTornado is true.
 */
namespace Games.ExTwinMaze;

/// <summary>A cell of the sky: a cloud to stand on, one with a goal, or a tornado.</summary>
public sealed class ExTwinMazeTile : Component
{
    private const int TornadoFrames = 4;
    private const float SwayDegrees = 6;

    private Node goal = null!,
        tornado = null!;
    private Image tornadoImage = null!;

    /// <param name="kind">Of its maze.</param>
    public static ExTwinMazeTile Create(Node parent, Vector2 at, TileType type, TileType kind)
    {
        var tile = Make.Box(parent, "tile", new Vector2(CellField.UsualCell), at).Add<ExTwinMazeTile>();
        tile.SetImage(type, kind);
        return tile;
    }

    /// <summary>
    /// The delay equals the controller's GoalSoundAfter, so the swelling begins with the sound and
    /// the stars.
    /// </summary>
    public void GoalAction() => goal.ScaleTo(1.25f, 0.15f).Ease(Ease.Linear).Delay(0.25f);

    /// <summary>The tornado whirls a player of this kind about.</summary>
    public async Task TornadoAction(float duration, TileType kind)
    {
        tornado.SetActive(false);
        tornadoImage.Enabled = true;
        // Two legs of half the duration bring the scale back to where it began. At 0.7 s that is
        // 0.35 s each way, while the four frames last 0.175 s each.
        tornadoImage.Node.ScaleTo(0.8f, duration / 2).Ease(Ease.Linear).Loop(2, Loops.Yoyo);
        for (var frame = 0; frame < TornadoFrames; frame++)
        {
            tornadoImage.Picture = GameArt.Get(this, $"{ExTwinMazePlayer.ArtOf(kind)}_whirl_{frame}");
            await Wait.Seconds(duration / TornadoFrames);
        }
        tornadoImage.Enabled = false;
        tornado.SetActive(true);
    }

    private void SetImage(TileType type, TileType kind)
    {
        if (type == TileType.Tornado)
        {
            AddTornado(isMirrored: kind == TileType.OppositePlayer);
            return;
        }
        var art = ExTwinMazePlayer.ArtOf(kind);
        Make.Picture(Node, GameArt.Get(this, art + "_floor"), "floor", Node.Size);
        if (type == TileType.Goal)
            goal = Make.Picture(Node, GameArt.Get(this, art + "_goal"), "goal", Node.Size).Node;
    }

    private void AddTornado(bool isMirrored)
    {
        var funnel = Make.Picture(Node, GameArt.Get(this, "tornado"), "tornado", Node.Size);
        funnel.Mirrored = isMirrored;
        tornado = funnel.Node;
        tornado.Rock(isMirrored ? -SwayDegrees : SwayDegrees, 0.7f);
        tornadoImage = Make.Picture(Node, null, "whirl", Node.Size * 1.25f);
        tornadoImage.Enabled = false;
    }
}
