/*
 * Turns the strokes of the pen into moves of the snakes. Build makes a new board with its view and
 * ties the pen to Enter and Deselect. The first snake that a stroke meets is held until the finger
 * lifts, and each further cell cuts it, lets it grow or makes it push in vain. Enter changes the
 * snake first, then redraws its view, and after growth looks whether the board is solved.
 */
using Games.Kit.Paths;

namespace Games.FiveLongSnakes;

/// <summary>Feeding every snake until it is five cells long. A touch on its own body cuts a snake back.</summary>
[Game("fivelongsnakes", Preview = 12)]
public sealed class FiveLongSnakesController : ManyPathsGame
{
    private const float Rim = 26;

    private static readonly ColourBands<Colour> Jungle = new(
        (1, Colour.Hex("#3fae7c")),
        (20, Colour.Hex("#2fa596")),
        (40, Colour.Hex("#5c9e48")),
        (60, Colour.Hex("#27857a")),
        (80, Colour.Hex("#24684f"))
    );

    /// <summary>The snake that is being dragged.</summary>
    private FiveLongSnakesSnakeTile? lastSnakeTile;

    public FiveLongSnakesBoard Board { get; private set; } = null!;

    public BerryPatch Patch { get; private set; } = null!;

    public override void Furnish()
    {
        var card = FurnishWithCard("panel_green", "panel_green");
        Screen.AddScenery(Folder);
        BerryPatch.ShowExample(card);
    }

    protected override void Build(JsonMap question)
    {
        // The old tile belongs to the previous board and would not be found among the new patch's
        // snakes.
        lastSnakeTile = null;
        Board = new FiveLongSnakesBoard(question.Texts("maze"));
        Screen.Tint(Jungle[question.Int("sortingnum")]);
        var pen = Spread(Board.Grid, Rim);
        Patch = BerryPatch.Create(pen.Field, Board);
        pen.IsLikely = IsLikely;
        pen.Entered += Enter;
        pen.Lifted += Deselect;
        Guide(this, () => pen.Held is not null);
    }

    /// <summary>
    /// With no snake held, any snake's cell is likely. With one held, it is the head, the cell just
    /// behind it (a step back), or a free cell beside the head while the snake can still grow.
    /// </summary>
    private bool IsLikely(int cell) =>
        lastSnakeTile is not { } snake
            ? Board.IsTilePositionTaken(cell)
            : cell == snake.Head
                || (snake.Cells is [.., var neck, _] && neck == cell)
                || (Board.IsFree(cell) && snake.IsNextIndexNearby(cell) && !snake.IsCompleted());

    private void Enter(int cell)
    {
        if (!IsReady)
            return;
        // A finger that trembles back onto the head must not start its shake afresh.
        if (cell == lastSnakeTile?.Head)
            return;
        // A stroke that begins on bare ground holds nothing yet, so it can still pick up the first
        // snake it crosses.
        lastSnakeTile ??= Board.SnakeAt(cell);
        if (lastSnakeTile is not { } snake)
            return;
        var view = Patch.Snakes[snake];
        // Picking a snake up comes through here too. On the head nothing is cut and the view just
        // turns selected; on the second cell of five, two cells remain.
        if (snake.DoesContainTileIndex(cell))
        {
            snake.ReduceSnakeLength(cell);
            view.ReOrderBody(isSelected: true);
        }
        else if (Board.IsFree(cell) && snake.InsertSnakeBody(cell))
        {
            PlayAudio(GameSounds.Get(this, "eat"));
            view.ReOrderBody(isSelected: true);
            view.Head.Gulp();
            // Growth is the one move that can complete a snake, so cuts need no check.
            EnumCheckAnswer();
        }
        else if (snake.IsNextIndexNearby(cell) || Board.IsTilePositionTaken(cell))
        {
            // Reached by a rock beside the head, another snake's cell at any distance, or a free
            // cell beside a full snake's head. The sound is left out while an earlier push still
            // runs.
            if (view.Head.ChangeToStuckState(snake.GetBodyDirection(cell), snake.Cells.Count))
                PlayAudio(GameSounds.Get(this, "stuck"));
        }
    }

    private void Deselect()
    {
        // When the game is not ready the view keeps its look, but the hold is dropped all the
        // same.
        if (IsReady && lastSnakeTile is { } snake)
            Patch.Snakes[snake].ReOrderBody(isSelected: false);
        lastSnakeTile = null;
    }

    private void EnumCheckAnswer()
    {
        if (!Board.IsSolved)
            return;
        Win(() =>
        {
            foreach (var view in Patch.Snakes.Values)
                view.ChangeToWinningState();
            // The task is already complete, so the win does not wait for the heads to finish
            // hopping.
            return Task.CompletedTask;
        });
    }
}
