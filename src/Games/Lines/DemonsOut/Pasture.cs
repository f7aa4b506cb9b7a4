/*
 * Builds the nodes of one question's field and plays the creatures' reactions to the player's
 * fences. The constructor makes everything from the board; after that the controller adds fences
 * to Yard and calls Calm, ShowFailure or Gather according to its check. Creatures and posts are
 * looked up by their Dot, so the dots passed in must come from the same board.
 */
using Games.Kit.Dots;

namespace Games.DemonsOut;

/// <summary>The picture of a field: posts, creatures and straw, and above them the two teaching aids.</summary>
public sealed class Pasture
{
    /// <summary>
    /// At equal height a post is drawn one step behind a creature.
    /// </summary>
    private const int PostOrder = -1;
    private const float PostWidth = 100;

    private readonly DemonsOutBoard board;
    private readonly Dictionary<Dot, Node> dictPosts = [];
    private readonly DemonsOutFinishedGroup finishedGroup;

    public Pasture(DemonsOutController game, Node parent, DemonsOutBoard board, AnimalType type)
    {
        this.board = board;
        Yard = new Node("yard", parent);
        Yard.Add<Layer>();
        var scale = board.Size.CreatureScale;
        foreach (var animal in board.listAnimals)
            Creatures[animal] = DemonsOutTileObject.Create(Yard, DemonsOutFinishedGroup.ArtOf(type), board.At(animal), scale);
        foreach (var villain in board.listVillains)
            Creatures[villain] = DemonsOutTileObject.Create(Yard, "wolf", board.At(villain), scale);
        foreach (var post in board.Posts)
        {
            // The root shrinks posts less than creatures: at scale 0.7 a post is about 84 wide,
            // not 70.
            var size = new Vector2(PostWidth * MathF.Sqrt(scale));
            dictPosts[post] = Make.Picture(Yard, GameArt.Get(game, "post"), "post", size, board.At(post)).Node;
            DemonsOutTileObject.UpdateSortingOrder(dictPosts[post], PostOrder);
        }
        // Every merge point gets its straw, but just the last one is kept for the dance, and
        // Gather sends the animals to that same place. A board without a merge point fails here.
        finishedGroup = board.MergePoints.ConvertAll(place => DemonsOutFinishedGroup.Create(Yard, board.At(place), scale))[^1];
        finishedGroup.Setup(game, board.listAnimals.Count, type);
        tutorialDrag = new Node("drag tutorial", parent).Add<DemonsOutDragTutorial>();
        tutorialEraser = new Node("eraser hint", parent).Add<DemonsOutEraseTutorial>();
        tutorialDrag.Hide();
        // IsShown is simply the node's active flag; left on, it would make the controller think
        // the hint is already showing and never place it.
        tutorialEraser.Hide();
    }

    /// <summary>Where all that stands on the field is drawn from back to front.</summary>
    public Node Yard { get; }

    public Dictionary<Dot, DemonsOutTileObject> Creatures { get; } = [];

    public DemonsOutDragTutorial tutorialDrag { get; }

    public DemonsOutEraseTutorial tutorialEraser { get; }

    public void ShowHeld(Dot post, bool isHeld) => dictPosts[post].ScaleTo(isHeld ? 1.25f : 1, 0.1f);

    public void Calm()
    {
        foreach (var creature in Creatures.Values)
            creature.InitIdleLoop();
    }

    /// <summary>A loop that is wrong: animals in danger are frightened, and wolves that can get at one rejoice.</summary>
    public void ShowFailure(HashSet<Dot> fencedIn)
    {
        // One wolf inside frightens all animals, those outside too; otherwise just the animals
        // left outside are frightened. Creatures that neither call picks keep their present
        // motion.
        var isWolfInside = board.listVillains.Exists(fencedIn.Contains);
        Trigger(board.listAnimals.Where(animal => isWolfInside || !fencedIn.Contains(animal)), DemonsOutTileObject.Lose);
        // Prey is an animal on the wolf's own side of the fence. With one wolf and all animals
        // inside, a second wolf outside has none and doesn't rejoice.
        bool HasPrey(Dot wolf) => board.listAnimals.Exists(animal => fencedIn.Contains(animal) == fencedIn.Contains(wolf));
        Trigger(board.listVillains.Where(wolf => !isWolfInside || HasPrey(wolf)), DemonsOutTileObject.Win);
    }

    public async Task Gather()
    {
        const float FarewellSeconds = 0.25f;
        Trigger(board.listVillains, DemonsOutTileObject.Lose);
        foreach (var animal in board.listAnimals)
            Creatures[animal].Node.HopTo(board.At(board.MergePoints[^1]), 40, FarewellSeconds);
        // Waits exactly as long as the hop, so that the animals vanish on landing and the figures
        // take their place.
        await Wait.Seconds(FarewellSeconds);
        foreach (var animal in board.listAnimals)
            Creatures[animal].Node.SetActive(false);
        finishedGroup.Play();
    }

    private void Trigger(IEnumerable<Dot> creatures, string animation)
    {
        foreach (var creature in creatures)
            Creatures[creature].TriggerAnimation(animation);
    }
}
