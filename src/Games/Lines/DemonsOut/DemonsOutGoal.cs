namespace Games.DemonsOut;

/// <summary>An empty bed of straw that can show one kind of animal in its place.</summary>
public sealed class DemonsOutGoal : Component
{
    private Image picture = null!;

    public void ShowAnimalWithType(AnimalType animalType) =>
        picture.Picture = GameArt.Get(this, DemonsOutFinishedGroup.ArtOf(animalType) + "_win");

    protected override void OnCreated() =>
        picture = Make.Picture(Node, GameArt.Get(this, "straw"), "goal", new Vector2(DemonsOutTileObject.Size));
}
