/*
 * Runs the bomb puzzle on the screen. Build makes one element per cell in grid order, so an index
 * in TargetElements is also the cell number on the board. A tap calls Move, and ShowBoard then
 * copies stock, bombs and glow from Board to the screen. TryOut plays the explosions on the
 * elements alone and leaves Board unchanged; Fail lets the monsters gloat before it restarts.
 */
using Games.Archery;

namespace Games.MonsterBomb;

/// <summary>The child lays bombs among the monsters and sets them off. If a monster is left, the question starts over; nothing is scored.</summary>
[Game("monsterbomb")]
public sealed class MonsterBombController : BoardGame<MonsterBombBoard, int>
{
    private const float FIRE_DURATION = 0.25f;

    private const float GloatSeconds = 0.8f;

    public StockCount BombCount { get; private set; } = null!;

    public List<MonsterBombElement> TargetElements { get; private set; } = [];

    /// <summary>
    /// Made afresh at each use, so it fits the grid of the board now in play.
    /// </summary>
    private CellField Places => new(Board.Grid);

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.Tint(Colour.Hex("#4f7f96"));
        screen.AddScenery(Folder);
        Furnish(screen, smallBuddy: true);
        GoButton = AnswerPads.Go(screen.Side, HandIn, textKey: "ゲーム/monsterbomb/ドカーン").Node;
        var countRect = Make.Picture(screen.Side, "panels/panel_cream", new Vector2(340, 200), new Vector2(0, -100)).Node;
        ArcheryArt.Add(countRect, ArcheryArt.Get("bomb"), "bomb", 150, new Vector2(-64, 8));
        BombCount = new StockCount(countRect, new Vector2(66, 2));
    }

    protected override MonsterBombBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        ArcheryArt.AddFrame(Screen, Field, Board.Grid, Colour.Hex("#2f3566"));
        TargetElements = [.. Board.Grid.Cells.Select(CreateElement)];
    }

    protected override void ShowBoard()
    {
        BombCount.Set(Board.BombCount);
        // All cells are refreshed, because one bomb changes the glow of its neighbours too.
        foreach (var (index, element) in TargetElements.Index())
        {
            element.SetBombVisible(Board.HasBomb(index));
            element.SetExplosionLevel(Board.ExplosionLevel(index));
        }
    }

    /// <summary>
    /// Tried on a copy, since Apply changes the board it is called on. Stones, monsters and an
    /// empty stock are refused, but a bomb can be taken back even when the stock is 0.
    /// </summary>
    protected override bool Ignores(int cell) => !Board.Copy().Apply(cell);

    protected override Task Animate(MonsterBombBoard before, int cell)
    {
        // Board already includes the move here, so a bomb on the cell was just put down; taking
        // one back is silent.
        if (Board.HasBomb(cell))
            PlayAudio(ArcheryArt.Drop);
        ShowBoard();
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(int cell) => [Gesture.Tap(TargetElements[cell].Node.CanvasCentre)];

    protected override async Task TryOut()
    {
        foreach (var bomb in Board.Grid.Cells.Where(Board.HasBomb))
        {
            PlayAudio(ArcheryArt.Explosion);
            TargetElements[bomb].SetBombVisible(false);
            ArcheryArt.Blast(Field, Places.At(bomb), Places.Cell * 1.3f);
            foreach (var target in Board.Grid.Around(bomb))
                ShowFire(bomb, target);
            // The wait of 0.375 s outlasts a fire's flight and fade, 0.25 + 0.1 s. So the last
            // damage has been counted before Won looks for monsters still standing.
            await Wait.Seconds(FIRE_DURATION * 1.5f);
        }
        TargetElements.ForEach(element => element.Won());
    }

    protected override async Task Fail()
    {
        Play("gloat");
        Busy();
        await Wait.Seconds(GloatSeconds);
        Free();
        IncorrectAnswerFinished();
        Restart();
    }

    protected override Task Celebrate()
    {
        Effects.Stars(Screen.Board);
        return Task.CompletedTask;
    }

    private MonsterBombElement CreateElement(int index)
    {
        var element = Make.Box(Field, $"{index}", new Vector2(Places.Cell), Places.At(index)).Add<MonsterBombElement>();
        element.SetValues(Board, index, () => Move(index));
        return element;
    }

    private void ShowFire(int bomb, int target)
    {
        var fire = ArcheryArt.Add(Field, Art("fire"), "fire", Places.Cell * 0.6f, Places.At(bomb)).Node;
        // Flight and growth run together, and the damage counts only on arrival. Fires fly to
        // stones and free cells as well, where Damage finds no life and returns.
        Tween
            .Sequence(fire)
            .Append(fire.MoveTo(Places.At(target), FIRE_DURATION).Ease(Ease.Linear))
            .Join(fire.ScaleTo(1.3f, FIRE_DURATION).Ease(Ease.Linear))
            .Call(TargetElements[target].Damage)
            .Append(fire.FadeTo(0, 0.1f).Ease(Ease.Linear))
            .OnComplete(fire.Destroy);
    }
}
