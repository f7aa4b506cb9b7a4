namespace Games.ByMySide;

/// <summary>The rocket behind one crackling bar for each seed.</summary>
public sealed class GoalFence : Component
{
    private const float Cell = CellField.UsualCell,
        CrackleSeconds = 0.5f;

    /// <summary>Fewer bars than these are no thicker.</summary>
    private const int BarsOfAFullFence = 4;

    private readonly List<Image> biribiriImages = [];
    private Picture[] crackle = [];
    private Picture off = null!;
    private Image goalImage = null!;
    private int frame;

    public int BarsOff { get; private set; }

    public static GoalFence Create(Node parent, int bars)
    {
        var fence = new Node("fence", parent).Add<GoalFence>();
        fence.crackle = [GameArt.Get(fence, "bar_1"), GameArt.Get(fence, "bar_2")];
        fence.off = GameArt.Get(fence, "bar_off");
        Make.Picture(fence.Node, GameArt.Get(fence, "pad"), "pad", new Vector2(Cell));
        fence.goalImage = Make.Picture(fence.Node, GameArt.Get(fence, "rocket"), "rocket", new Vector2(Cell * 0.92f));
        var size = new Vector2(Cell, Cell / Math.Max(bars, BarsOfAFullFence));
        for (var bar = 0; bar < bars; bar++)
            fence.biribiriImages.Add(
                Make.Picture(fence.Node, null, "bar", size, new Vector2(0, (bar + 0.5f) * size.Y - Cell / 2))
            );
        fence.Run(fence.ChangeBiriBiri);
        return fence;
    }

    public void UnlockBiriBiri(int count)
    {
        BarsOff = count;
        for (var bar = 0; bar < biribiriImages.Count; bar++)
            biribiriImages[bar].Picture = bar < count ? off : crackle[frame];
    }

    public void GoalDisappear() => goalImage.Enabled = false;

    private async Task ChangeBiriBiri()
    {
        while (true)
        {
            UnlockBiriBiri(BarsOff);
            await Wait.Seconds(CrackleSeconds);
            frame = 1 - frame;
        }
    }
}
