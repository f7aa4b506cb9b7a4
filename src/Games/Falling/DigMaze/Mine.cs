/*
 * Keeps one node for each tile of a DigBoard, found by the tile's name, which stays the same while
 * it falls. The constructor draws the empty shaft and gives the rocks their colours; Show then
 * makes the nodes and must run before Fall, Digged or Shake look them up. Fall only starts the
 * tweens and returns their length, so the caller waits and may call Show again to match the board
 * exactly.
 */
namespace Games.DigMaze;

/// <summary>The picture of the shaft and of all that lies in it.</summary>
public sealed class Mine
{
    private const float Cell = CellField.UsualCell,
        BreakSeconds = 0.1f;

    /// <summary>Seconds for each row.</summary>
    private const float FallSpeed = 0.15f;

    /// <summary>
    /// The tile is the one the node was made from, so its cells may be out of date after a fall;
    /// only its state is read.
    /// </summary>
    private readonly Dictionary<string, (DigTile Tile, Node Node)> views = [];
    private readonly Dictionary<string, Colour> colours = [];
    private readonly Func<string, Picture> art;
    private readonly CellField cells;
    private readonly Node fallAreaRect;

    public Mine(Node parent, DigBoard board, Func<string, Picture> art, Colour tunnel, IReadOnlyList<Colour> palette)
    {
        this.art = art;
        cells = new CellField(board.Grid);
        var underground = board.Grid.Cells.Skip(cells.Columns).ToList();
        // The box reaches 8 beyond the cells at the sides and below, while its top is flush with
        // the lower edge of the open-air row.
        Make.Box(parent, "shaft", cells.Size - new Vector2(-16, Cell - 8), new Vector2(0, -Cell / 2 - 4))
            .Add(new Fill { Colour = tunnel });
        foreach (var cell in underground)
            Make.Picture(parent, MineArt.Get("tunnel"), "tunnel", new Vector2(Cell), cells.At(cell));
        // Made after the tunnels, so that the tiles lie over them.
        fallAreaRect = new Node("fall area", parent);
        // Colours go by the order of the rocks and start again when the palette runs out: with 8
        // colours, the ninth rock has the first one's. They stay by name, so a rock drawn anew
        // looks the same.
        foreach (var (index, rock) in board.Tiles.Where(tile => tile.State == TileState.Rock).Index())
            colours[rock.Name] = palette[index % palette.Count];
    }

    public void Show(DigBoard board)
    {
        var tiles = board.Tiles.ToList();
        // The list is needed because Remove changes the views during the loop.
        foreach (var name in views.Keys.Except(tiles.Select(tile => tile.Name)).ToList())
            Remove(name).Destroy();
        foreach (var tile in tiles)
        {
            var node = views.TryGetValue(tile.Name, out var view) ? view.Node : Create(tile);
            // An unfinished fall would pull the node off the place set next.
            node.KillTweens();
            node.Anchored = cells.At(tile.Cells[0]);
        }
    }

    public void Hide(TileState state)
    {
        foreach (var view in views.Values.Where(view => view.Tile.State == state))
            view.Node.SetActive(false);
    }

    /// <summary>Cracks run through the whole rock, and it goes up in dust.</summary>
    public async Task Digged(string name)
    {
        const float DustSeconds = 0.4f;
        // Taken from the views first, so a later Show or Fall no longer finds it. The name must be
        // a rock's, since only rocks have a colour.
        var node = Remove(name);
        // The first child is the blob behind the faces.
        var faces = node.Children.Skip(1).ToList();
        foreach (var face in faces)
            face.Get<Image>()!.Picture = MineArt.Get("cracks");
        await node.PunchPosition(new Vector2(12, 0), BreakSeconds);
        foreach (var face in faces)
        {
            // The dust belongs to the fall area and outlives the rock's node. It is not awaited:
            // the method ends after the 0.1 seconds of shaking.
            var dust = Make.Picture(fallAreaRect, "effects/puff", new Vector2(Cell * 0.7f), node.Anchored + face.Anchored);
            dust.Colour = colours[name];
            dust.FadeTo(0, DustSeconds);
            dust.Node.ScaleTo(2, DustSeconds).OnComplete(dust.Node.Destroy);
        }
        node.Destroy();
    }

    /// <returns>The seconds until the last thing has landed.</returns>
    public float Fall(DigBoard before, DigBoard board, float crushingSink)
    {
        var longest = 0f;
        var earlier = before.Tiles.ToDictionary(tile => tile.Name, tile => tile.Cells[0]);
        foreach (var tile in board.Tiles)
        {
            // A pickaxe that has fallen into the miner's hands is known by its old name until it has landed.
            var name = earlier.ContainsKey(tile.Name) ? tile.Name : tile.Name[DigTile.TakenMark.Length..];
            // Whole rows between the first cells, plus the sink for a crusher. With 8 columns, 10
            // to 26 is 2 rows and 0.3 seconds; with a sink of -0.7 it is 1.3 rows and 0.195
            // seconds.
            var rows = (tile.Cells[0] - earlier[name]) / cells.Columns + (board.Crushers.Contains(name) ? crushingSink : 0);
            if (rows <= 0)
                continue;
            views[name].Node.AnchoredYTo(cells.At(earlier[name]).Y - rows * Cell, rows * FallSpeed).Ease(Ease.Linear);
            longest = MathF.Max(longest, rows * FallSpeed);
        }
        return longest;
    }

    public void Shake(IEnumerable<string> names)
    {
        foreach (var name in names)
            views[name].Node.PunchPosition(new Vector2(0, 12), 0.2f).Loop(2);
    }

    /// <summary>
    /// The name must be among the views. The node is only handed over, and the caller has to
    /// destroy it.
    /// </summary>
    private Node Remove(string name)
    {
        views.Remove(name, out var view);
        return view.Node;
    }

    /// <summary>Its origin is the middle of its first cell.</summary>
    private Node Create(DigTile tile)
    {
        var node = new Node(tile.Name, fallAreaRect);
        var (grid, first) = (cells.Grid, tile.Cells[0]);
        if (tile.State == TileState.Rock)
        {
            // Offsets from the first cell in reading order. A column may be negative: a cell one
            // row down and one to the left is (-1, 1).
            var squares = tile.Cells.Select(cell => (grid.Column(cell) - grid.Column(first), grid.Row(cell) - grid.Row(first)));
            CellBlob.Create(node, [.. squares], Cell, colours[tile.Name]);
        }
        // The picture's name is the state in small letters, such as "goal"; blocks share one from
        // MineArt.
        var picture = tile.State == TileState.Block ? MineArt.Get("block") : art(tile.State.ToString().ToLowerInvariant());
        foreach (var cell in tile.Cells)
            Make.Picture(node, picture, "face", new Vector2(Cell), cells.At(cell) - cells.At(first));
        if (tile.State is TileState.Goal or TileState.Pickaxe)
            node.Children[0].Pulse(1.08f, 0.6f);
        views[tile.Name] = (tile, node);
        return node;
    }
}
