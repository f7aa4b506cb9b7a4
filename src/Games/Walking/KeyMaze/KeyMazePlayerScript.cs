/*
 * Turns and moves the raccoon and keeps the key pictures on its belt in step with it.
 * InitializePlayer has to run before any turn, since each turn adjusts the belt. Steps, bumps,
 * undos and the final cheer all go through PlayerTurnFace, so that CurrentDirection, the look of
 * the body and the belt agree.
 */
namespace Games.KeyMaze;

/// <summary>The raccoon, with the keys that it still has on its belt.</summary>
public sealed class KeyMazePlayerScript : MazeWalker
{
    private const float KeySize = 52,
        KeyStep = 28,
        BeltY = -46,
        BumpOffset = 15,
        GoalHop = 40,
        QuickSeconds = 0.1f;

    /// <summary>
    /// The shape is enough as a key, because the rack deals each shape at most once.
    /// </summary>
    private readonly Dictionary<KeyType, Image> allKeyImages = [];
    private Node belt = null!;

    public Direction CurrentDirection { get; private set; } = Direction.Down;

    public void InitializePlayer(List<KeyObjectClass> keyObjects)
    {
        belt = Make.Box(Body, "belt", Vector2.Zero, new Vector2(0, BeltY));
        foreach (var (i, key) in keyObjects.Index())
        {
            // Centres the row on the belt: three keys hang at -28, 0 and 28, two at -14 and 14.
            var at = new Vector2((i - (keyObjects.Count - 1) / 2f) * KeyStep, 0);
            var picture = KeyMazeParameter.PictureOf(this, "key", key.Type);
            allKeyImages[key.Type] = Make.Picture(belt, picture, "key", new Vector2(KeySize), at);
        }
    }

    public void PlayerTurnFace(Direction direction)
    {
        CurrentDirection = direction;
        Face(direction);
        UpdateKeyDirection();
    }

    public Tween PlayerMove(Direction dir, Vector2 nextTile)
    {
        PlayerTurnFace(dir);
        return Walk(dir, nextTile, KeyMazeParameter.BaseSpeed);
    }

    /// <summary>Up and down it nudges the wall; sideways it starts back from it.</summary>
    public Tween PlayerHittingWall(Direction direction)
    {
        PlayerTurnFace(direction);
        var offset = CellField.Way(direction) * new Vector2(-BumpOffset, BumpOffset);
        // The second loop runs backwards, so the raccoon ends where it stood, after 0.1 seconds
        // each way.
        return Node.AnchoredTo(Node.Anchored + offset, QuickSeconds).Ease(Ease.Linear).Loop(2, Loops.Yoyo);
    }

    public void PlayerUndo(Direction dir, Vector2 prevTile)
    {
        Place(prevTile);
        PlayerTurnFace(dir);
    }

    /// <param name="trigger">True shows the key.</param>
    public void SetKeyUse(bool trigger, KeyObjectClass keyObject) =>
        allKeyImages[keyObject.Type].FadeTo(trigger ? 1 : 0, QuickSeconds).Ease(Ease.Linear);

    public void PlayerGoal()
    {
        // Looking down also brings the belt back if the last step went up.
        PlayerTurnFace(Direction.Down);
        Pose("proud");
        // Completing ends any running tween at its target, so the hop doesn't start from a
        // half-finished pose.
        Body.KillTweens(complete: true);
        Body.HopTo(Vector2.Zero, GoalHop, 4 * KeyMazeParameter.BaseSpeed, 2);
        Effects.Stars(Node);
    }

    /// <summary>From behind the keys can't be seen, and from the side they hang closer together.</summary>
    private void UpdateKeyDirection()
    {
        belt.SetActive(CurrentDirection != Direction.Up);
        // Sideways the column step gives the sign, which mirrors the row for one of the two sides.
        // Up and down have no column step, and would squeeze the belt to nothing.
        belt.Scale = new Vector3(CurrentDirection.IsVertical() ? 1 : 0.8f * CurrentDirection.Step().Columns, 1, 1);
    }
}
