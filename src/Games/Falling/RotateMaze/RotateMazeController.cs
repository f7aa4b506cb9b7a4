namespace Games.RotateMaze;

/// <summary>The hamster rolls to the star. The colours tell the difficulty.</summary>
[Game("rotatemaze")]
public sealed class RotateMazeController : RingMazeGame
{
    protected override bool HidesBallAtTimeUp => true;

    protected override RotateMazePictures.Look LookOf(JsonMap question) => RotateMazePictures.Looks[question.Int("sortingnum")];

    protected override Picture GoalPicture(int sortingnum) => GameArt.Get(this, "star_tint");
}
