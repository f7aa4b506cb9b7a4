/*
 * Places a closed chest in the free strip on either side of the tray and later swaps both to their
 * open picture. Close rebuilds the list that Open walks, so Open does nothing before Close or
 * where the strips are too narrow.
 */
namespace Games.NumberPittan;

/// <summary>Two chests beside the tray, where the panel has room for them. They spring open when the boxes are closed.</summary>
public sealed class TreasureChests : Component
{
    private const float LeastSize = 120,
        MostSize = 190,
        Gap = 24;

    private readonly List<Image> chests = [];

    public void Close(float trayWidth)
    {
        foreach (var chest in chests)
            chest.Node.Destroy();
        chests.Clear();
        var room = (Node.Size.X - trayWidth) / 2;
        // With a panel 1000 wide and a tray of 600, room is 200, size 176, and the chests are
        // centred at -400 and 400.
        var size = MathF.Min(room - Gap, MostSize);
        if (size < LeastSize)
            return;
        foreach (var side in (int[])[-1, 1])
        {
            var chest = Make.Picture(
                Node,
                "icons/box_gold_closed",
                new Vector2(size),
                new Vector2(side * (Node.Size.X - room) / 2, -Node.Size.Y * 0.3f)
            );
            chest.CatchesPointer = false;
            // The left chest waits 3 seconds and the right one 5, so they don't rattle together.
            Tween.Sequence(chest.Node).Wait(4 + side).Append(chest.Node.PunchAngles(new Vector3(0, 0, 5), 0.6f, 5)).Loop();
            chests.Add(chest);
        }
    }

    public void Open()
    {
        foreach (var chest in chests)
        {
            chest.Picture = Make.Art("icons/box_gold_open");
            chest.Node.PunchScale(0.2f, 0.5f, 3);
            Effects.Sparkles(chest.Node);
        }
    }
}
