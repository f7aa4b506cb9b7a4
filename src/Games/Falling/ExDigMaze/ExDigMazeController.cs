using Games.DigMaze;

namespace Games.ExDigMaze;

/// <summary>The dinosaur digs for its egg, and finds more pickaxes on the way. Undo takes back one step.</summary>
[Game("exdigmaze", Preview = 8)]
public sealed class ExDigMazeController : DigGame
{
    protected override Colour Frame { get; } = Colour.Hex("#ff9a6b");

    protected override Colour TunnelColour { get; } = Colour.Hex("#33224f");

    protected override IReadOnlyList<Colour> RockColours { get; } =
        Array.ConvertAll(["#ff9e80", "#8fb4ff", "#d9a0f5", "#ffd98a", "#ff9ec4", "#8fe0e8", "#d8d2ec", "#c2a184"], Colour.Hex);

    protected override float CrushingSink => 0.3f;

    protected override DigBoard Read(JsonMap question) => new ExDigMazeState(question);
}
