using Games.Kit.Dragging;

namespace Games.ShareCherries;

/// <summary>A plate, its eater, and the sign with the number that it wants.</summary>
public sealed class ShareCherriesPlate : Component
{
    public static readonly Vector2 Size = new(710, 232);

    private const float scale = 0.88f,
        WidestPitch = 165,
        PlateWidth = 510,
        BiteSeconds = 0.1f;

    private const int Bites = 6;

    private static readonly Colour red = new(0.933f, 0.267f, 0.267f),
        green = new(0.333f, 0.667f, 0.4f);

    private readonly List<ShareCherriesCherry> cherries = [];
    private Node layoutGroup = null!,
        shadow = null!,
        player = null!;
    private Image infoPanel = null!,
        face = null!;
    private Label costText = null!;

    /// <param name="side">1 when the eater sits at the right end, -1 at the left.</param>
    public void SetPlate(int cherryCost, int eater, int side)
    {
        Image Part(Node parent, string art, Vector2 at = default)
        {
            var picture = GameArt.Get(this, art);
            return Make.Picture(parent, picture, art, picture.Size, at with { X = at.X * side });
        }

        Part(Node, "blanket", new Vector2(0, -48));
        shadow = Part(Node, "plate_glow", new Vector2(-110, -52)).Node;
        shadow.SetActive(false);
        Part(Node, "plate", new Vector2(-110, -52));
        player = Part(Node, $"eater_{eater}", new Vector2(272, 0)).Node;
        player.Scale = new Vector3(side, 1, 1);
        face = Part(player, "face_waiting");
        infoPanel = Part(Node, "sign_waiting", new Vector2(152, 58));
        infoPanel.Mirrored = side < 0;
        costText = Make.Text(infoPanel.Node, $"{cherryCost}", 66, new Vector2(92), new Vector2(-6 * side, 3));
        layoutGroup = Make.Box(Node, "bunches", Vector2.Zero, new Vector2(-112 * side, -22));
        layoutGroup.Zoom = scale;
    }

    public void Highlight(Draggable? over) => shadow.SetActive(over is not null);

    public void AddCherry(ShareCherriesCherry cherry)
    {
        cherries.Add(cherry);
        cherry.currentPlate = this;
        MoveCherries();
    }

    public void RemoveCherry(ShareCherriesCherry cherry)
    {
        cherries.Remove(cherry);
        cherry.currentPlate = null;
        MoveCherries();
    }

    public void MoveCherries()
    {
        var row = new CellField(cherries.Count, 1, MathF.Min(WidestPitch, PlateWidth / Math.Max(1, cherries.Count)));
        foreach (var (place, cherry) in cherries.Index())
            cherry.Drag.PutOn(layoutGroup, row.At(place)).Ease(Ease.OutExpo);
    }

    public void UpdateStatus(bool isFull)
    {
        infoPanel.Picture = GameArt.Get(this, isFull ? "sign_content" : "sign_waiting");
        costText.Colour = isFull ? green : red;
        ShowFace(isFull ? "content" : "waiting");
    }

    public async Task AnimateGoal()
    {
        var mouth = layoutGroup.ToLocal(player.CanvasCentre);
        foreach (var (order, cherry) in cherries.OrderBy(cherry => Vector2.Distance(cherry.Node.Anchored, mouth)).Index())
        {
            Tween
                .Sequence(this)
                .Wait(0.25f + order * 2 * BiteSeconds)
                .Append(cherry.Node.MoveTo(mouth, 0.3f))
                .Join(cherry.Node.ScaleTo(0, 0.3f).Ease(Ease.InCubic));
        }
        for (var bite = 0; bite < Bites; bite++)
        {
            ShowFace("biting");
            await Wait.Seconds(BiteSeconds);
            ShowFace("chewing");
            await Wait.Seconds(BiteSeconds);
        }
    }

    private void ShowFace(string look) => face.Picture = GameArt.Get(this, $"face_{look}");
}
