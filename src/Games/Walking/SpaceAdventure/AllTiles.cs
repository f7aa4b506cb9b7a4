/*
 * Draws one cell from the board's codes, reports taps on it and lights it while it can be reached.
 * Initialize adds the pictures and has to come before TileAnim, which needs the light.
 */
namespace Games.SpaceAdventure;

/// <summary>One cell of space: floor or rock, perhaps a black hole, and a light while the ship can hop here.</summary>
public sealed class AllTiles : Component
{
    private const float LightsAfter = 0.15f,
        WhirlSeconds = 1;

    private Image light = null!;
    private Node? blackHoleObj;
    private Tween? glimmer;

    public void Initialize(SpaceAdventureBoard board, int tileNum, Action onClick)
    {
        Add(board.Grid.IsEven(tileNum) ? "floor_0" : "floor_1");
        light = Add("light");
        if (board.IsBlock(tileNum))
            Add("rock");
        if (board.IsBlackHole(tileNum))
            blackHoleObj = Add("black_hole").Node;
        // A size of 270 and a pitch of 256 give a margin of -7, so the hit areas of neighbours
        // meet without overlapping.
        Node.Add<HitArea>().Margin = (SpaceAdventureController.Pitch - Node.Size.X) / 2;
        Node.Add(new Tap(onClick));
    }

    public void TileAnim(bool isReachable)
    {
        // The old fade is stopped before the light is cleared, or it would go on lighting a cell
        // now out of reach.
        glimmer?.Kill();
        light.Alpha = 0;
        if (isReachable)
            glimmer = Tween.Sequence(this).Wait(LightsAfter).Append(light.FadeTo(1, LightsAfter));
    }

    public void BlackHoleAnim(bool isStraight) => blackHoleObj?.TurnBy(isStraight ? 180 : -180, WhirlSeconds);

    private Image Add(string art)
    {
        var image = Make.Picture(Node, GameArt.Get(this, art), art, Node.Size);
        image.CatchesPointer = false;
        return image;
    }

    private sealed class Tap(Action onClick) : Component, IPointerClick
    {
        public void OnPointerClick(PointerEvent e) => onClick();
    }
}
