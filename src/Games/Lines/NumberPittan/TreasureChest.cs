namespace Games.NumberPittan;

/// <summary>The magpie's chest, left of the tray where the panel has room for it. It springs open when the boxes are closed.</summary>
public sealed class TreasureChest : Component
{
    private const float LeastSize = 120,
        MostSize = 190,
        Gap = 40,
        FootHeight = 50,
        RattlePause = 4;

    private Image? chest;

    public void Close(float boardWidth)
    {
        chest?.Node.Destroy();
        chest = null;
        var size = MathF.Min((Node.Size.X - boardWidth) / 2 - Gap, MostSize);
        if (size < LeastSize)
            return;
        var place = new Vector2(-(boardWidth + size + Gap / 2) / 2, FootHeight + (size - Node.Size.Y) / 2);
        chest = Make.Picture(Node, "icons/box_gold_closed", new Vector2(size), place);
        chest.CatchesPointer = false;
        Tween.Sequence(chest.Node).Wait(RattlePause).Append(chest.Node.PunchAngles(new Vector3(0, 0, 5), 0.6f, 5)).Loop();
    }

    public void Open()
    {
        if (chest is null)
            return;
        chest.Picture = Make.Art("icons/box_gold_open");
        chest.Node.PunchScale(0.2f, 0.5f, 3);
        Effects.Sparkles(chest.Node);
    }
}
