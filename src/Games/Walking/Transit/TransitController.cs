/*
 * Puts a transit map on the screen and plays its trips. Build scales the map and fills Field with
 * landscape, routes, places and the vehicle. FitMap has to come first there, because At needs its
 * pitch for each position. A tap reaches Move through the place's callback; Animate then shows an
 * accepted trip and Bump a refused one, and both switch the looks of the places around the
 * vehicle's ride.
 */
using Games.Kit.Paths;

namespace Games.Transit;

/// <summary>Draws the map, and turns taps on places into trips.</summary>
[Game("transit")]
public sealed class TransitController : BoardGame<TransitBoard, int>
{
    /// <summary>The least and the most room between two cells; places lie two cells apart.</summary>
    private const float NarrowestPitch = 108,
        WidestPitch = 175;

    private const float RouteWidth = 44,
        FamilySize = 310,
        AboveUndo = 185;

    private static readonly string[] Landscape = ["hill", "woods", "village"];

    private readonly Dictionary<int, Place> places = [];
    private Vehicle vehicle = null!;
    private Vector2 pitch;
    private bool hasTravelled;

    /// <summary>
    /// Follows the board. In Animate the board has already moved, so this is where the trip ends
    /// and before.Player is where it started.
    /// </summary>
    private Place Player => places[Board.Player];

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node), smallBuddy: true);
        // The map spreads over the whole panel, and so must the ice below it.
        Screen.AddLandscape(Colour.Hex("#8fd3f5"), Art("ice_field")).Node.Size = Screen.Panel.Size;
        UndoButton = GamePads.Undo(Screen, Undo);
        var foot = new Vector2(0, AboveUndo - Screen.Side.Size.Y / 2);
        Buddy.ShareFeelingsWith(new Onlooker(this, Screen.Side, "family", FamilySize, foot));
    }

    /// <summary>The map is tapped with either hand.</summary>
    public override void SetToLeftHandMode() { }

    protected override TransitBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        // Places of an earlier map would otherwise stay in the dictionary.
        places.Clear();
        hasTravelled = false;
        FitMap();
        DrawLandscape();
        // Roads bridge rivers, and tracks both.
        foreach (var route in Board.Routes.OrderBy(route => route.RouteType))
            DrawRoute(route);
        foreach (var (cell, type) in Board.Places)
        {
            var place = places[cell] = Make.Box(Field, $"place {cell}", new Vector2(Place.Size), At(cell)).Add<Place>();
            place.Initialize(type, () => Move(cell));
        }
        vehicle = new Node("vehicle", Field).Add<Vehicle>();
    }

    protected override void ShowBoard() => Player.ShowStay();

    protected override IEnumerable<Gesture> Gestures(int place) => [Gesture.Tap(places[place].Node.CanvasCentre)];

    protected override async Task Animate(TransitBoard before, int place)
    {
        hasTravelled = true;
        var from = places[before.Player];
        from.ShowPassed();
        Play(from.Art);
        await vehicle.Travel(from, Player);
        // At the goal the stay look is left out, since Celebrate gives that place its reached
        // look.
        if (!Board.IsSolved)
            ShowBoard();
    }

    protected override async Task Bump(int place)
    {
        // A child who tapped the wrong place still needs the finger.
        if (isSortingNumOne && !hasTravelled)
            Guide();
        // Hides the rider at the place while the vehicle lurches on its own; ShowBoard brings it
        // back.
        Player.ShowPassed();
        Play("crash");
        await vehicle.Lurch(Player, places[place]);
        ShowBoard();
    }

    protected override Task TakeBack(TransitBoard undone)
    {
        places[undone.Player].ShowWaiting();
        return base.TakeBack(undone);
    }

    protected override Task Celebrate()
    {
        Play("goal");
        Player.ShowReached();
        return Task.CompletedTask;
    }

    private void FitMap()
    {
        // The gaps between columns and between rows, at least 1 each, so that a map of one column
        // or row does not lead to a division by zero below.
        var steps = Vector2.Max(Vector2.One, new Vector2(Board.Grid.Columns - 1, Board.Grid.Rows - 1));
        var rim = new Vector2(Place.Size + 30, Place.Size + 50);
        // Asks for a scale at which the narrowest map fits. A grid of 5 by 3 needs 4 * 108 + 180 =
        // 612 across and 2 * 108 + 200 = 416 down.
        Field.Zoom = Screen.FillScale(steps * NarrowestPitch + rim, 1.6f);
        // Shares the room that is really there among the gaps, up to the widest pitch. With 900
        // across and 4 gaps, (900 - 180) / 4 = 180 is cut to 175. Across and down can differ.
        pitch = Vector2.Min((Screen.Board.Size / Field.Zoom - rim) / steps, new Vector2(WidestPitch));
        Field.Y = -14 * Field.Zoom;
    }

    /// <summary>
    /// The field with cells of 1 gives positions in cells, which pitch then stretches separately
    /// across and down.
    /// </summary>
    private Vector2 At(int cell) => new CellField(Board.Grid.Columns, Board.Grid.Rows, 1).At(cell) * pitch;

    private void DrawRoute(Route route)
    {
        var line = new Node("route", Field).Add(
            new Line { Width = RouteWidth, Picture = Art(route.RouteType.ToString().ToLowerInvariant()) }
        );
        line.Set(At(route.From), At(route.To));
    }

    /// <summary>Snowy hills, woods and huts on the cells that nothing comes near.</summary>
    private void DrawLandscape()
    {
        const float Size = 120,
            FromPlaces = 140,
            FromRoutes = 70;
        // Distances are measured after the stretching, so the pitch matters: the cell next to a
        // place is too near at a pitch of 130, but can be free at 175.
        bool IsFree(Vector2 at) =>
            Board.Places.Keys.All(place => Vector2.Distance(At(place), at) >= FromPlaces)
            && Board.Routes.All(route => Polyline.Distance(at, At(route.From), At(route.To)) >= FromRoutes);
        foreach (var cell in Board.Grid.Cells.Where(cell => IsFree(At(cell))))
        {
            // Chosen by calculation and not by chance, so a map looks the same each time. Cell 7
            // on a map with 4 routes gives (3 + 4) % 3 = 1, the woods.
            var art = Landscape[(cell / 2 + Board.Routes.Count) % Landscape.Length];
            Make.Picture(Field, Art(art), art, new Vector2(Size), At(cell)).CatchesPointer = false;
        }
    }
}
