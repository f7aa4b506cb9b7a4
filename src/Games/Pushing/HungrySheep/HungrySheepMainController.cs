/*
 * Lets the child drag a parent sheep over the board tile by tile. Build lays out the pictures and
 * a pen above them. The pen reports tiles to OnTileEntered, which first lifts a sheep and then
 * asks for a step, and Animate shows each step taken. headSheepIndex is null while nothing is
 * held, and Animate moves it along with the head, so that the next step starts from the right
 * tile. The characters stand in the order of Board.Flock, on which the pairing in Flock() rests.
 * OnReleased or Celebrate ends the hold.
 */
using Games.Kit.Paths;

namespace Games.HungrySheep;

/// <summary>The child picks up a parent sheep and leads it over the field, with its lambs in tow.</summary>
[Game("hungrysheep", Preview = 4)]
public sealed class HungrySheepMainController : BoardGame<HungrySheepBoard, SheepStep>
{
    private const float EatAfterSeconds = 0.2f;

    private CellField cells;
    private List<HungrySheepCharacter> characters = [];
    private bool isPressed;

    /// <summary>The tile of the sheep that is held.</summary>
    private int? headSheepIndex;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    private float LiftHeight =>
        Math.Max(Board.Grid.Columns, Board.Grid.Rows) switch
        {
            3 or 4 => 19,
            5 or 6 => 16,
            _ => 13,
        };

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        Screen.AddLandscape(Colour.Hex("#f2c879"), Art("landscape"));
        var example = Art("example");
        Make.Picture(ExampleCard.Create(Screen, "panel_blue", example.Size), example, "example", example.Size);
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        if (question.name != HungrySheepRules.Tutorial || characters.Count == 0)
            return;
        foreach (var (character, _) in Flock().Where(one => one.Sheep.IsParent))
            character.StartBounce();
    }

    protected override HungrySheepBoard Read(JsonMap question)
    {
        // With no characters Flock() yields nothing, so the old sheep cannot be paired with the
        // new flock before Build makes theirs.
        characters = [];
        (isPressed, headSheepIndex) = (false, null);
        return new(question);
    }

    protected override void Build()
    {
        cells = new CellField(Board.Grid);
        Fit(cells);
        MazePictures.Slab(Field, cells.Size, cells.Cell, Colour.Hex("#b57c48"));
        foreach (var (cell, type) in Board.Tiles.Index())
            Make.Picture(Field, Art($"{type}".ToLowerInvariant()), "tile", new Vector2(cells.Cell), cells.At(cell)).Mirrored =
                Board.Grid.IsEven(cell);
        MazePictures.Walls(Field, cells, [], Colour.Hex("#fff3dc"));
        // The order of creation gives the layers: scarves, then sheep, then the sheet that catches
        // the pointer.
        var links = new Node("links", Field);
        characters = [.. Board.Flock.Select(sheep => HungrySheepCharacter.Create(Field, links, sheep))];
        var sheet = Make.Box(Field, "sheet", cells.Size);
        sheet.Add<HitArea>();
        var pen = sheet.Add(
            new CellPen
            {
                Field = Field,
                Cells = cells,
                IsLikely = IsLikely,
            }
        );
        pen.Entered += OnTileEntered;
        pen.Lifted += OnReleased;
    }

    protected override void ShowBoard()
    {
        foreach (var (character, sheep) in Flock())
            character.Place(cells.At(sheep.TileIndex));
        CheckOnGrass();
        DrawScarf();
    }

    protected override Task Animate(HungrySheepBoard before, SheepStep step)
    {
        // The board has moved already, so the head is found on step.To and no longer on step.From.
        foreach (var (character, sheep) in GroupAt(step.To))
            character.StepTo(cells.At(sheep.TileIndex));
        DrawScarf();
        headSheepIndex = step.To;
        Play("move");
        // The glide is not waited for. StepTo copes with a call in mid-glide by dropping the old
        // tween and going on from where the sheep is.
        return Task.CompletedTask;
    }

    protected override async Task Celebrate()
    {
        await Wait.Seconds(EatAfterSeconds);
        // A release after this returns early from OnReleased and so does not put the eating sheep
        // back into a standing pose.
        headSheepIndex = null;
        foreach (var (character, sheep) in Flock())
        {
            character.Eat();
            if (sheep.IsParent)
                Effects.Stars(character.Node);
        }
        Play("put");
    }

    protected override bool Ignores(SheepStep step) => !Board.GetCheckTargets(step.From).Contains(step.To);

    protected override IEnumerable<Gesture> Gestures(SheepStep step) =>
        [Gesture.Stroke(0.15f, Field.ToCanvas(cells.At(step.From)), Field.ToCanvas(cells.At(step.To)))];

    /// <summary>The bouncing parents are this game's guide.</summary>
    protected override void Guide() { }

    private IEnumerable<(HungrySheepCharacter Character, Sheep Sheep)> Flock() => characters.Zip(Board.Flock);

    private IEnumerable<(HungrySheepCharacter Character, Sheep Sheep)> GroupAt(int tile) =>
        Flock().Where(one => one.Sheep.ColorType == Board.SheepAt(tile)?.ColorType);

    private bool IsLikely(int tile) =>
        headSheepIndex is { } head ? tile == head || Board.IsPassable(tile) : Board.SheepAt(tile) is { IsParent: true };

    private void OnTileEntered(int tile)
    {
        if (headSheepIndex is { } head)
            Move(new SheepStep(head, tile));
        else if (!isPressed && IsReady && Board.SheepAt(tile) is { IsParent: true })
            LiftSheep(tile);
        // Set after the test above, so only the first tile of a press can lift a sheep; a finger
        // that lands on bare ground and slides onto a parent lifts nothing.
        isPressed = true;
    }

    private void LiftSheep(int tile)
    {
        headSheepIndex = tile;
        foreach (var character in characters)
            character.StopBounce();
        foreach (var (character, _) in GroupAt(tile))
            character.Lift(LiftHeight);
    }

    private void OnReleased()
    {
        isPressed = false;
        if (headSheepIndex is null)
            return;
        headSheepIndex = null;
        CheckOnGrass();
        // On a solved board Celebrate plays this sound.
        if (!Board.IsSolved)
            Play("put");
    }

    private void CheckOnGrass()
    {
        // Posing also resets the height, which is how a lifted chain comes down again.
        foreach (var (character, sheep) in Flock())
        {
            if (Board.IsOnGrass(sheep))
                character.StandOnGrass();
            else
                character.StandOnGrand();
        }
    }

    private void DrawScarf()
    {
        foreach (var group in Enum.GetValues<ColorType>().Select(Board.Group))
        foreach (var (place, sheep) in group.Index())
        {
            // Only neighbours in the chain are tied. Of four sheep folded into a square, the first
            // and the last stand side by side but get no scarf between them.
            var linked = group.Where((_, other) => Math.Abs(other - place) == 1).Select(other => Board.Flock[other].TileIndex);
            characters[sheep]
                .ShowScarfs(side => Board.Grid.Next(Board.Flock[sheep].TileIndex, side) is { } next && linked.Contains(next));
        }
    }
}
