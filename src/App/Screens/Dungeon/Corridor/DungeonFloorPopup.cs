/*
 * Shows a board with one of three texts, holds it for a moment and shrinks it away. StartAnimation
 * picks the text and the colour, then starts ShowPopup without waiting for it, so a caller has to
 * allow for its length. The start banner also sends out bats. Board and text rest at zoom 0, which
 * lets the same nodes serve again.
 */
namespace Brelvox.UI.Dungeon;

/// <summary>The banner that announces the start of a tower, each new floor, and the last room.</summary>
public sealed class DungeonFloorPopup : Component
{
    private static readonly Vector2[] BatPlaces = [new(-520, 230), new(500, 270), new(-380, -240), new(560, -150), new(150, 370)];

    private readonly Node floorBoard,
        floorText,
        startImage,
        finalImage,
        floorNumImage;
    private readonly Image floorColor;
    private readonly DungeonNumber number;
    private readonly Node[] bats;

    public DungeonFloorPopup(Node parent)
    {
        new Node("floor popup", parent).Hidden().Add(this);
        floorBoard = DungeonArt.Put(Node, "floor_board").Node;
        floorText = new Node("floor text", Node);
        floorBoard.Zoom = floorText.Zoom = 0;
        startImage = Words("ダンジョン/スタート");
        finalImage = Words("ダンジョン/さいごのへや");
        floorNumImage = new Node("floor", floorText);
        floorColor = PlayLook.Pill(floorNumImage, Colour.White, new Vector2(400, 150), new Vector2(-110, -10));
        PlayLook.Shout(floorColor.Node, LocalText.Get("ダンジョン/フロア"), 96, 340, new Vector2(0, 4));
        number = new DungeonNumber(floorNumImage, new Vector2(210, -10));
        number.Node.Zoom = 1.2f;
        bats = [.. BatPlaces.Select(_ => DungeonArt.Put(Node, "bat").Node.Hidden())];

        Node Words(string key) => PlayLook.Shout(floorText, LocalText.Get(key), 130, 680, new Vector2(0, -6), PlayLook.Gold).Node;
    }

    /// <summary>
    /// Exactly one text is shown: last wins over the number, number 1 without last gives the start
    /// text, and the rest show the floor number.
    /// </summary>
    public void StartAnimation(int number, bool last, Colour color)
    {
        var first = number == 1 && !last;
        startImage.SetActive(first);
        finalImage.SetActive(last);
        floorNumImage.SetActive(!first && !last);
        floorColor.Colour = color;
        this.number.SetNumbers($"{number}", color, isGold: false);
        Node.SetActive(true);
        Run(() => ShowPopup(first));
    }

    /// <summary>
    /// Both forms last 1.9 s: the start holds for 0.5 s and spends another 0.5 s in ReleaseBats,
    /// where the others hold for 1 s.
    /// </summary>
    private async Task ShowPopup(bool first)
    {
        floorBoard.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
        await Wait.Seconds(0.2);
        floorText.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
        await Wait.Seconds(first ? 0.5 : 1);
        if (first)
            await ReleaseBats();
        floorBoard.ScaleTo(0, 0.5f).Ease(Ease.InBack);
        await Wait.Seconds(0.2);
        floorText.ScaleTo(0, 0.5f).Ease(Ease.InBack);
        await Wait.Seconds(0.5);
        foreach (var bat in bats)
            bat.SetActive(false);
    }

    private async Task ReleaseBats()
    {
        for (var i = 0; i < bats.Length; i++)
        {
            // Two bats leave together and the rest 0.2 s later. These last ones still have 0.3 +
            // 0.2 + 0.5 = 1 s, the length of their flight, before ShowPopup hides them.
            if (i == 2)
                await Wait.Seconds(0.2);
            bats[i].SetActive(true);
            bats[i].ScaleTo(1, 1).From(0);
            bats[i].AnchoredTo(BatPlaces[i], 1).From(Vector2.Zero);
            bats[i].SizeTo(bats[i].Size * new Vector2(0.7f, 1), 0.1f).Loop(14, Loops.Yoyo);
        }
        await Wait.Seconds(0.3);
    }
}
