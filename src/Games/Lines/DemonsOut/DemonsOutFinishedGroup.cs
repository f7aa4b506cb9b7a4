/*
 * Draws the straw to which the animals hop after a win, and the figures that then dance on it.
 * Create places the straw low in the drawing order; Setup must run before Play, which takes the
 * controller, the number of animals and their kind from it. ArtOf turns a kind into the picture
 * name that other classes use too.
 */
namespace Games.DemonsOut;

public enum AnimalType
{
    Chick,
    Horse,
    Sheep,
    Pig,
}

/// <summary>The bed of straw in which the animals gather when they are safe.</summary>
public sealed class DemonsOutFinishedGroup : Component
{
    private const int MostFigures = 4,
        MostChicks = 3,
        MostCheers = 2,
        StrawOrder = -40;
    private const float Gap = 62,
        Stagger = 0.1f;

    private AbstractGameController controller = null!;
    private AnimalType animalType;
    private int animalCount,
        sePlayCount;

    public static DemonsOutFinishedGroup Create(Node parent, Vector2 at, float scale)
    {
        var group = new Node("merge point", parent) { Anchored = at, Zoom = scale }.Add<DemonsOutFinishedGroup>();
        DemonsOutTileObject.UpdateSortingOrder(group.Node, StrawOrder);
        Make.Picture(group.Node, GameArt.Get(group, "straw"), "straw", new Vector2(116), new Vector2(0, -14));
        return group;
    }

    /// <summary>
    /// Horse gives "horse", and callers build "horse_win" or "field_horse" from it, so renaming a
    /// member of the enum changes which pictures are asked for.
    /// </summary>
    public static string ArtOf(AnimalType type) => type.ToString().ToLowerInvariant();

    public void Setup(AbstractGameController cntr, int count, AnimalType type)
    {
        (controller, animalCount, animalType) = (cntr, count, type);
        sePlayCount = 0;
    }

    /// <summary>One after the other they pop out of the straw, and dance.</summary>
    public void Play()
    {
        // Lifts the straw and its figures from behind the creatures to the front.
        Node.Get<DrawOrder>()!.Order = short.MaxValue;
        var count = Math.Min(animalCount, animalType == AnimalType.Chick ? MostChicks : MostFigures);
        var picture = GameArt.Get(this, ArtOf(animalType) + "_win");
        for (var i = 0; i < count; i++)
        {
            var figure = Make.Picture(Node, picture, "figure", new Vector2(DemonsOutTileObject.Size)).Node;
            // Centres the row and lowers every second figure: three stand at x -62, 0 and 62, with
            // y 16, -2 and 16.
            var place = new Vector2((i - (count - 1) / 2f) * Gap, 16 - i % 2 * 18);
            figure.Zoom = 0;
            Tween
                .Sequence(Node)
                .Wait(i * Stagger)
                .Call(PlayWinSE)
                .Append(figure.HopTo(place, 60, 0.3f))
                .Join(figure.ScaleTo(1.15f, 0.3f).Ease(Ease.OutBack))
                .Append(figure.HopTo(place, 24, 1, 3));
        }
    }

    private void PlayWinSE()
    {
        // Each figure calls this as it pops out, but just the first two calls since Setup make a
        // sound.
        if (sePlayCount++ < MostCheers)
            controller.PlayAudio(GameSounds.Get(this, "animals_win"));
    }
}
