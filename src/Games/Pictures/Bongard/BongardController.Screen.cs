/*
 * Sets up the pond screen: scenery in the corners, ducks, the parent node of the answer panels
 * with its veil, and an otter with the rule card at the side. Furnish creates the screen before
 * anything else, as the later sizes are taken from it. The veil starts hidden and is switched by
 * the tutorial, and the ducks are switched with each question's layout.
 */
namespace Games.Bongard;

// The pond with its animals.
public sealed partial class BongardController
{
    private const float OtterSize = 340;

    /// <summary>What the panels cover in any layout.</summary>
    private static readonly Vector2 Pond = new(1060, 770);

    private Node parentPanel = null!,
        tutorialGrayLayer = null!,
        frog = null!;

    /// <summary>They swim where a row of panels leaves the pond free.</summary>
    private Node ducks = null!;

    public RuleCard hintPanel { get; private set; } = null!;

    public override void Furnish()
    {
        useHint = true;
        Furnish(GameScreen.Create(Node), smallBuddy: true);
        Screen.AddLandscape(Colour.Hex("#c8f0a0"), Art("pond")).Node.Size = Screen.Panel.Size;
        AddInCorner("reeds", 170, -1, -1);
        AddInCorner("lily", 130, -1, 1);
        AddInCorner("lily", 110, 1, 1);
        frog = AddInCorner("frog", 175, 1, -1);
        ducks = Make.Picture(Screen.Board, Art("ducks"), "ducks", new Vector2(540, 180), new Vector2(0, 255)).Node;
        ducks.OutlivesQuestions = true;
        ducks.MoveXTo(30, 3).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        AddPanels();
        var bank = Make.Box(Screen.Side, "bank", Vector2.Zero);
        bank.OutlivesQuestions = true;
        Buddy.ShareFeelingsWith(new Onlooker(this, bank, "otter", OtterSize, new Vector2(0, -Screen.Side.Size.Y / 2)));
        hintPanel = RuleCard.Create(Screen.Side, holder: bank);
    }

    private Node AddInCorner(string art, float size, int x, int y)
    {
        // On a board 1000 wide a picture of 170 gets its centre at (1000 - 140) / 2 = 430, so it
        // sticks out 15 past the edge. x and y are 1 or -1 and choose the corner.
        var place = (Screen.Board.Size - new Vector2(size - 30)) / 2 * new Vector2(x, y);
        return Make.Picture(Screen.Board, Art(art), art, new Vector2(size), place).Node;
    }

    /// <summary>With the veil that leaves only the tutorial's answer bright.</summary>
    private void AddPanels()
    {
        var zoom = Screen.FillScale(Pond);
        parentPanel = Make.Box(Screen.Board, "panels", Vector2.Zero);
        parentPanel.Zoom = zoom;
        // The veil is a child of parentPanel and takes on its zoom, so size and offset are divided
        // by it: at a zoom of 0.8, a panel 1200 wide needs a veil of 1500. The negative offset
        // cancels the board's own place.
        var veil = Make.Picture(parentPanel, "panels/panel_tint", Screen.Panel.Size / zoom, -Screen.Board.Anchored / zoom);
        veil.Flat = 1;
        veil.Colour = Make.Ink.WithAlpha(0.3f);
        // Panels under the veil can still be tapped during the tutorial.
        veil.CatchesPointer = false;
        tutorialGrayLayer = veil.Node;
        tutorialGrayLayer.SetActive(false);
    }
}
