/*
 * Builds the swamp for a question and plays out what the board decides. Build lays tiles,
 * crocodiles, goal and player on one SlantedBoard, and ShowBoard then sets the player down on its
 * cell. Animate glides the player to the cell the board now holds, while Bump shows a refused
 * step, either as a crocodile's attack or as a knock against a wall. Things on swamp.Ground are
 * placed with swamp.Field.At, those in swamp.Figures with swamp.At, and the two must not be mixed.
 */
namespace Games.Crocodile;

/// <summary>A koala steers through a swamp to a gem, keeping out of the crocodiles' sight.</summary>
[Game("crocodile", Preview = 6)]
public sealed class CrocodileController : PadMaze<CrocodileBoard>
{
    private const float Squash = 0.68f,
        LargestScale = 1.1f,
        GemHeight = 55;

    private const string GoalClip = "tc_crocodile_goal_completeAnim";

    private static readonly Vector2 Margin = new(30, 90);

    /// <summary>By the board's size.</summary>
    private static readonly Dictionary<int, int> Foliages = new()
    {
        [5] = 1,
        [6] = 2,
        [8] = 3,
        [10] = 4,
    };

    /// <summary>One for each foliage: evening falls as the boards grow.</summary>
    private static readonly string[] Waters = ["#86e2d0", "#7cdcc0", "#72cfdc", "#62bab4", "#4a8fb4", "#456fa8"];

    /// <summary>
    /// Keyed by the crocodile's own cell, so that BeAttacked can find the one that watches a given
    /// cell.
    /// </summary>
    private readonly Dictionary<int, CrocodileEnemy> crocodiles = [];
    private SlantedBoard swamp = null!;
    private CrocodilePlayer player = null!;
    private ClipPlayer goalAnimator = null!;
    private Image creek = null!;
    private Image[] foliage = [];

    protected override bool HasUndo => false;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        base.Furnish();
        creek = Screen.AddLandscape(Colour.Hex("#c98f52"), Art("creek"));
        // The banks hang on the creek's parent, so the creek has to exist by now. They have no
        // picture until SizeBoard picks one.
        foliage = [AddBank(isRight: false), AddBank(isRight: true)];
    }

    /// <summary>Both hands find the same screen.</summary>
    public override void SetToLeftHandMode() { }

    protected override Node Pads() => GamePads.SlantedArrows(Screen, Move);

    protected override CrocodileBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        swamp = SlantedBoard.Create(Field, new CellField(Board.Grid), Squash);
        MazePictures.Slab(swamp.Ground, swamp.Field.Size, swamp.Field.Cell, Colour.Hex("#a9925a"));
        foreach (var cell in Board.Grid.Cells)
            CrocodileTile.Create(swamp, Board, cell);
        // Emptied first, so that no crocodile of an earlier board is found under its old cell.
        crocodiles.Clear();
        foreach (var (cell, facing) in Board.Crocodiles)
            crocodiles[cell] = CrocodileEnemy.Create(swamp, cell, facing);
        AddGoal();
        player = CrocodilePlayer.Create(swamp);
        SizeBoard(Board.Grid.Rows);
    }

    protected override void ShowBoard()
    {
        player.Node.Anchored = swamp.At(Board.Player);
        // The player's image starts without a picture, and this call gives it its first one.
        player.SetDirection(Direction.Down);
    }

    protected override async Task Animate(CrocodileBoard before, Direction way)
    {
        player.SetDirection(way);
        player.MovePlayer(Board.Player, attack: false);
        // The wait outlasts the glide of 0.1 seconds. The winning step skips it, so nothing here
        // holds up the end of the game.
        if (!Board.IsSolved)
            await Wait.Seconds(0.15);
    }

    protected override async Task Bump(Direction way)
    {
        player.SetDirection(way);
        // A target here means that the way is open but watched, so the crocodile strikes. Without
        // one the boat only knocks against something.
        if (Board.Target(way) is { } watched)
        {
            await BeAttacked(watched);
            return;
        }
        Play("wall_hit");
        player.ShakePlayer(way);
        await Wait.Seconds(0.2);
    }

    protected override Task Celebrate()
    {
        player.OnGoal();
        goalAnimator.Play(GoalClip);
        return Task.CompletedTask;
    }

    /// <summary>The plants hang on the panel's edge, so that they fill the diamond's corners on any screen.</summary>
    private Image AddBank(bool isRight)
    {
        var bank = Make.Picture(creek.Node.Parent!, null, "foliage", new Vector2(340, 900));
        bank.Node.Anchor = bank.Node.Pivot = new Vector2(isRight ? 1 : 0, 0.5f);
        bank.Mirrored = isRight;
        return bank;
    }

    /// <summary>
    /// Needs a cell that a crocodile in the dictionary faces. The boat glides in for 0.1 seconds,
    /// the jet starts at 0.05, the whirl at 0.1, and at 0.25 the boat is thrown back to
    /// Board.Player, where it lands at 0.55. The last wait holds the sequence until 0.75, so that
    /// the throw and the whirl are over before Bump returns.
    /// </summary>
    private async Task BeAttacked(int watched)
    {
        var crocodile = crocodiles[Board.GetFacingCroc(watched)!.Value];
        player.MovePlayer(watched, attack: false);
        await Tween
            .Sequence(this)
            .Wait(0.05f)
            .Call(() => crocodile.Run(() => crocodile.OnEnterPath(watched)))
            .Call(() => Play("croc_beam"))
            .Wait(0.05f)
            .Call(() => player.OnAttack(0.35f))
            .Call(() => Play("cat_spin"))
            .Wait(0.15f)
            .Call(() => player.MovePlayer(Board.Player, attack: true))
            .Wait(0.5f);
    }

    private void AddGoal()
    {
        var cell = swamp.Field.Cell;
        Make.Picture(swamp.Ground, MazePictures.Art("goal_ring"), "ring", new Vector2(cell * 0.9f), swamp.Field.At(Board.Goal));
        var goal = Make.Box(swamp.Figures, "goal", new Vector2(cell), swamp.At(Board.Goal));
        // The lift rises in the goal clip while the gem inside it hovers, so the two movements act
        // on different nodes and add up.
        var lift = new Node("lift", goal);
        var gem = Make.Picture(lift, Art("gem"), "gem", new Vector2(cell * 0.85f), new Vector2(0, GemHeight)).Node;
        gem.Hover(seconds: 0.8f);
        goalAnimator = goal.Add<ClipPlayer>()
            .Add(
                GoalClip,
                clip =>
                    clip.Append(lift.MoveYTo(cell * 0.75f, 0.3f).Ease(Ease.OutBack))
                        .Call(() => Effects.Stars(gem))
                        .Append(gem.PunchScale(0.35f, 0.5f, 4))
            );
    }

    private void SizeBoard(int size)
    {
        Field.Zoom = Screen.FillScale(swamp.Node.Size + Margin, LargestScale);
        swamp.Node.Y = -Margin.Y / 4;
        // Sizes missing from the table fall back to 0: 8 rows give look 3, 7 rows give 0, and 12
        // rows give 5, the last water. The same number picks the foliage picture, so each water
        // needs a foliage of its number.
        var look = size > 10 ? Waters.Length - 1 : Foliages.GetValueOrDefault(size);
        creek.Colour = Colour.Hex(Waters[look]);
        foreach (var bank in foliage)
            bank.Picture = Art($"foliage_{look}");
    }
}
