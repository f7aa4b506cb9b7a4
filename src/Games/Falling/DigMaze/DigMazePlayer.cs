/*
 * Draws the miner and animates what DigGame asks of him; it decides nothing about the rules. Setup
 * must run once before anything else, and PlayerInit then places him for a board. The outer node
 * carries his place in the mine, while the figure inside it is mirrored, pushed and posed.
 * Direction and PickelCount are the shared state from which Stand restores the resting look after
 * an animation.
 */
namespace Games.DigMaze;

/// <summary>The miner: a body in one of the poses art/miner_*, drawn facing right, and the pickaxe in his hand.</summary>
public sealed class DigMazePlayer : Component
{
    private const float Cell = CellField.UsualCell,
        FrameSeconds = 0.1f,
        BumpLength = 50;

    private Func<string, Picture> art = null!;
    private CellField cells;
    private Node figure = null!,
        pickaxe = null!;
    private Image image = null!;
    private Direction direction;

    public PickelCounter Counter { get; private set; } = null!;

    /// <summary>As shown, which may lag behind the board.</summary>
    public int PickelCount { get; private set; }

    private bool HasPickel => PickelCount > 0;

    public void Setup(Func<string, Picture> art, CellField cells, bool isTutorial)
    {
        (this.art, this.cells) = (art, cells);
        // It stands on its feet, so that a squash keeps it on the ground.
        figure = Make.Box(Node, "figure", Vector2.Zero, new Vector2(0, -Cell / 2));
        image = Make.Picture(figure, null, "body", new Vector2(Cell), new Vector2(0, Cell / 2));
        pickaxe = Make.Picture(figure, art("tool"), "tool", new Vector2(Cell * 0.62f)).Node;
        // The pivot lies near one end, so that the tool swings instead of turning about its
        // middle.
        pickaxe.Pivot = new Vector2(0.5f, 0.12f);
        pickaxe.Anchored = new Vector2(56, 46);
        // The counter hangs on the outer node, so it is not mirrored with the figure.
        Counter = new PickelCounter(Node, art, isTutorial);
    }

    public void PlayerInit(int cell, int pickelCount)
    {
        // A walk or fall still running would carry him away from the new cell.
        Node.KillTweens();
        Node.Anchored = cells.At(cell);
        direction = Direction.Down;
        SetPickel(pickelCount);
        // Cells are numbered row by row, so with 8 columns cells 0 to 7 are the open air and 8 is
        // the first underground.
        Counter.PickelBubbleChange(isUnderground: cell >= cells.Columns);
        Stand();
    }

    /// <summary>
    /// Changes the number only; the tool in his hand appears or goes at the next Stand.
    /// </summary>
    public void SetPickel(int count)
    {
        PickelCount = count;
        Counter.Show(count);
    }

    public async Task Move(Direction way, int cell)
    {
        ChangeDirection(way);
        var walk = Node.AnchoredTo(cells.At(cell), 2 * FrameSeconds).Ease(Ease.Linear);
        // Sideways he shows the walking pose for the first half of the 0.2 seconds. Up and down he
        // keeps the standing pose.
        if (!way.IsVertical())
        {
            Pose("walk");
            await Wait.Seconds(FrameSeconds);
            Stand();
        }
        await walk;
    }

    /// <summary>Ends as the pickaxe strikes.</summary>
    public async Task BreakRock(Direction way)
    {
        ChangeDirection(way);
        // Draws back for 0.1 seconds and strikes in 0.05. Left needs no angle of its own, as the
        // figure is mirrored; the next Stand resets the tool.
        await pickaxe.SpinTo(40, FrameSeconds);
        await pickaxe.SpinTo(
            way == Direction.Up ? 0
                : way == Direction.Down ? -150
                : -85,
            FrameSeconds / 2
        );
    }

    public async Task CannotMoveAnimation(Direction way)
    {
        ChangeDirection(way);
        // Down makes him hop upwards and the sides push him towards the obstacle, while up only
        // turns him.
        if (way != Direction.Up)
            await figure.PunchPosition((way == Direction.Down ? Vector2.UnitY : CellField.Way(way)) * BumpLength, FrameSeconds);
    }

    /// <returns>The seconds until he lands.</returns>
    public float Fall(int from, int to)
    {
        Counter.PickelBubbleChange(isUnderground: to >= cells.Columns);
        // The integer division gives whole rows: from cell 10 to 26 with 8 columns is 2 rows, or
        // 0.2 seconds. The tween is started but not awaited, so the caller has to wait.
        var seconds = (to - from) / cells.Columns * FrameSeconds;
        if (seconds <= 0)
            return 0;
        Pose("drop");
        Node.AnchoredTo(cells.At(to), seconds).Ease(Ease.Linear);
        return seconds;
    }

    public void AfterFall(bool justFall)
    {
        Stand();
        if (justFall)
            image.Node.PunchScale(new Vector3(0.15f, -0.15f, 0), 2 * FrameSeconds, vibrations: 2);
    }

    public async Task PickUpPickel(int count)
    {
        SetPickel(count);
        Counter.Rejoice();
        Pose("cheer");
        // With his last pickaxe gone, Stand had hidden the tool, and the cheering pose does not
        // bring it back.
        pickaxe.SetActive(true);
        await Wait.Seconds(2 * FrameSeconds);
        Stand();
    }

    /// <summary>
    /// Takes about 0.7 seconds and leaves him flat, until a call that ends in Stand raises him.
    /// </summary>
    public async Task FlattenPlayer()
    {
        Pose("flat");
        pickaxe.SetActive(false);
        await image.Node.PunchScale(new Vector3(0.15f, 0, 0), 4 * FrameSeconds);
        await Wait.Seconds(3 * FrameSeconds);
    }

    public async Task GoalAnimation()
    {
        Pose("cheer");
        pickaxe.SetActive(false);
        Counter.Hide();
        // A child of the figure, so that the prize hops along with him.
        var prize = Make.Picture(figure, art("prize"), "prize", new Vector2(Cell), new Vector2(0, Cell * 1.3f)).Node;
        prize.ScaleTo(1, 3 * FrameSeconds).From(0).Ease(Ease.OutBack);
        var joy = Make.Box(Node, "joy", new Vector2(Cell * 2));
        joy.MoveFirst();
        Effects.Stars(joy);
        figure.MoveYTo(figure.Y + 36, 2 * FrameSeconds).Loop(4, Loops.Yoyo);
        // A fixed 0.4 seconds, not tied to the end of the hops.
        await Wait.Seconds(4 * FrameSeconds);
    }

    private void ChangeDirection(Direction way)
    {
        direction = way;
        Stand();
    }

    private void Stand()
    {
        // The side pose is drawn facing right, so left is its mirror image.
        figure.Scale = new Vector3(direction == Direction.Left ? -1 : 1, 1, 1);
        pickaxe.SetActive(HasPickel);
        pickaxe.Angle = -20;
        Pose(
            direction switch
            {
                Direction.Up => "up",
                Direction.Down => HasPickel ? "front" : "empty",
                _ => "side",
            }
        );
    }

    private void Pose(string pose) => image.Picture = art("miner_" + pose);
}
