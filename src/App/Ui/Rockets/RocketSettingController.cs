/*
 * Draws one rocket on a panel and turns taps on its colour pots into a callback. OnCreated builds
 * the parts, and SetValues then fills them and may be called again for each new choice. A tap
 * changes nothing here by itself: it goes out through onClickedColoringButton, and the tick and
 * paint move when the owner answers with another SetValues. SetValues has to come before the first
 * tap, because the id sent along is the one it stored.
 */
namespace Brelvox.UI;

/// <summary>The chosen rocket in large, with its name and the pots of paint.</summary>
public sealed class RocketSettingController : Component
{
    private const float RestHeight = 15,
        PotSize = 124;

    private readonly List<Node> ticks = [];
    private RocketPicture imageRocket = null!;
    private Node objectQuestionMark = null!,
        pots = null!;
    private Label textRocketName = null!;
    private int rocketId;

    /// <summary>Gets the shown rocket's id and the tapped colour's id.</summary>
    public Action<int, int>? onClickedColoringButton { get; set; }

    public static RocketSettingController Create(Node parent, Vector2 size, Vector2 at) =>
        Make.Picture(parent, Make.Art("panels/panel_blue"), "rocket preview", size, at).Node.Add<RocketSettingController>();

    public void SetValues(int rocketId, int rocketColorId, bool isActive)
    {
        this.rocketId = rocketId;
        imageRocket.Set(rocketId, rocketColorId, !isActive);
        imageRocket.HasFlame = isActive;
        objectQuestionMark.SetActive(!isActive);
        textRocketName.Text = isActive ? LocalText.Get($"ロケット/名前/{rocketId}") : "? ? ?";
        // An unearned rocket dims the pots, but this class does not test the state on a tap;
        // RocketWindow.OnColoring ignores taps for such a rocket.
        pots.Group().Alpha = isActive ? 1 : 0.4f;
        // Colour ids start at 1 and ticks were added in id order, so ticks[0] belongs to colour 1.
        // An id outside that range shows no tick.
        for (var i = 0; i < ticks.Count; i++)
            ticks[i].SetActive(isActive && i + 1 == rocketColorId);
    }

    public void OnClickedColoringButton(int rocketColorId) => onClickedColoringButton?.Invoke(rocketId, rocketColorId);

    protected override void OnCreated()
    {
        var plate = Make.Picture(Node, "panels/header_bar", new Vector2(Node.Size.X - 50, 116), new Vector2(0, 345)).Node;
        textRocketName = Make.Text(plate, "", 46, plate.Size - new Vector2(60, 20));
        Make.Ornament(Node, "effects/glow", 500, new Vector2(0, RestHeight));
        // The carrier bobs instead of the rocket, between heights 15 and 25, so the glow and the
        // question mark beside it stay still.
        var carrier = Make.Box(Node, "carrier", default, new Vector2(0, RestHeight));
        imageRocket = RocketPicture.Create(carrier, 460);
        carrier.AnchoredYTo(RestHeight + 10, 0.1f).Ease(Ease.Linear).Loop(Loops.Yoyo);
        objectQuestionMark = Make.Ornament(Node, "icons/question", 130, new Vector2(0, RestHeight + 20)).Node;
        pots = Make.Box(Node, "colours", default, new Vector2(0, -305));
        for (var colorId = 1; colorId <= RocketPicture.ColourCount; colorId++)
            AddPot(colorId);
    }

    private void AddPot(int colorId)
    {
        // Centres the row on 0 with 150 between pots: four colours would stand at -225, -75, 75
        // and 225.
        var place = new Vector2((colorId - (RocketPicture.ColourCount + 1) / 2f) * (PotSize + 26), 0);
        var pot = Make.Picture(pots, Make.Art("panels/round_white"), $"colour {colorId}", new Vector2(PotSize), place).Node;
        Make.Box(pot, "paint", new Vector2(PotSize * 0.72f), new Vector2(0, 4)).Add<RoundBox>().Colour = RocketPicture.ColourOf(
            colorId
        );
        ticks.Add(Make.Ornament(pot, "icons/check", PotSize * 0.6f, new Vector2(0, 4)).Node);
        pot.Press(() => OnClickedColoringButton(colorId)).InvokeTime = 0;
    }
}
