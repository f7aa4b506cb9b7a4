/*
 * Cuts a piece out of the whole picture. Draw puts the full ground into a clipping window of one
 * cell, shifted so that the piece's cell lies in it, and adds the figures on that cell's seams. A
 * figure straddles its seam, so the window shows one half and the piece next door the other.
 */
namespace Games.Puzzle;

/// <summary>Draws the pieces of a <see cref="PuzzleScene"/>.</summary>
public static class PuzzleArt
{
    private const float FigureSize = 124,
        PlaceStep = 34;

    private static readonly Colour[] Colours =
    [
        Colour.Hex("#ff5d55"),
        Colour.Hex("#ffdf45"),
        Colour.Hex("#56d46a"),
        Colour.Hex("#ffa8e4"),
        Colour.White,
    ];

    public static Picture Get(string name) => Pictures.Get("Games/Fitting/Puzzle/art", name);

    /// <summary>Fills an object of a cell's size with a piece.</summary>
    public static Node Draw(Node parent, PuzzleScene scene, int piece)
    {
        var places = new CellField(scene.Grid);
        var (cell, figures) = scene[piece];
        var window = Make.Box(parent, "picture", new Vector2(places.Cell));
        window.Add<ClipBox>();
        window.Group().CatchesPointer = false;
        var whole = Make.Picture(
            window,
            Pictures.Get(scene.ArtFolder, scene.Theme),
            "ground",
            places.Size,
            -places.At(cell)
        ).Node;
        var seams = PuzzleScene.Seams(scene.Grid);
        foreach (var seam in PuzzleScene.SeamsOf(scene.Grid, cell))
        {
            var (one, other) = (places.At(seams[seam].One), places.At(seams[seam].Other));
            // Cells with the same Y lie side by side, so the seam between them runs along Y.
            var along = one.Y == other.Y ? Vector2.UnitY : Vector2.UnitX;
            var figure = figures[seam];
            var name = $"{scene.Theme}_{figure.Kind}";
            // Place 0, 1 or 2 puts the figure at -34, 0 or 34 from the middle of the seam.
            var at = (one + other) / 2 + along * (figure.Place - 1) * PlaceStep;
            Make.Picture(whole, Pictures.Get(scene.ArtFolder, name + "_tint"), name, new Vector2(FigureSize), at).Colour =
                Colours[figure.Colour];
            Make.Picture(whole, Pictures.Get(scene.ArtFolder, name), "face", new Vector2(FigureSize), at);
        }
        return window;
    }
}
