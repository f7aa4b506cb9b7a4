/*
 * Builds one player's panel in the constructor and afterwards only switches what it shows. The
 * game calls Init before a round, then slides the instructions, plays the countdown, adds coins
 * and ends with ShowResult. Pads report to the game with a code made of player and direction, and
 * the game calls back to change the score. Side mirrors the layout, so both players share the same
 * code.
 */
using BoardGame;

namespace Games.CoinMazeBattle;

/// <summary>One player's side of the screen: the dragon, its coins, and below them in turn the instructions, the pads and the result.</summary>
public sealed class CoinMazeBattlePlayerMenu : Component
{
    public const float Margin = 30;

    private const float Width = 480,
        PadStep = 146,
        NotchRoom = 209;

    /// <summary>
    /// Instructions, pads and result take this same rectangle, so showing one means hiding the
    /// others.
    /// </summary>
    private static readonly Vector2 LowerSize = new(Width - 36, 470),
        LowerAt = new(0, -180);

    private readonly CoinMazeBattleController game;
    private readonly PlayerIndex playerIndex;
    private readonly Image portrait,
        resultImage;
    private readonly Label scoreText,
        resultText,
        verdict;
    private readonly Node instruction,
        result;
    private readonly CoinMazeBattleCountdown countdown;

    public CoinMazeBattlePlayerMenu(CoinMazeBattleController game, PlayerIndex playerIndex, Colour colour)
    {
        this.game = game;
        this.playerIndex = playerIndex;
        var panel = Make.Picture(game.Node, "panels/panel_tint", new Vector2(Width, 880));
        panel.Colour = Colour.Lerp(colour, Colour.White, 0.68f);
        // From here on Node is the panel, and the rest of the constructor builds on it.
        panel.Node.Add(this);
        // Side 1 gives 1, the right edge of the screen, and -1 gives 0, the left edge. With the
        // pivot on the same edge, FixRect can measure the margin from there and a zoom keeps the
        // outer edge in place.
        Node.Anchor = Node.Pivot = new Vector2((1 + Side) / 2f, 0.5f);
        portrait = Make.Picture(Node, null, "dragon", new Vector2(250), new Vector2(0, 290));
        portrait.Node.Rock(3, 1.3f);
        var plate = PlayLook.Pill(Node, PlayLook.Night, new Vector2(380, 100), new Vector2(0, 115)).Node;
        Make.Picture(plate, Art("coin"), "coin", new Vector2(116), new Vector2(-135, 0));
        scoreText = Make.Text(plate, "", 72, new Vector2(240, 100), new Vector2(40, 4), PlayLook.Gold).OneLine();
        // The countdown gets a clipped window at the portrait's place, so it runs over the dragon
        // and not over the pads.
        countdown = new CoinMazeBattleCountdown(Window(new Vector2(LowerSize.X, 250), portrait.Node.Anchored), Side, colour);

        PadGroup = Make.Box(Node, "pads", LowerSize, LowerAt).Group();
        // The index in PadWays goes into the pad's code, so the order of that list must match what
        // the board reads back from a code.
        Pads = [.. CoinMazeBattleBoard.PadWays.Select((way, dir) => AddPad(way, dir, colour))];

        // The window clips the card, which is as wide as the window; moved sideways by its own
        // width it is wholly out of sight.
        instruction = Make.Picture(Window(LowerSize, LowerAt), "panels/panel_white", LowerSize).Node;
        // The card lies over the pads and would otherwise catch the presses meant for them.
        instruction.Group().CatchesPointer = false;
        var rule = GameTexts.RulesOf(game.Node.Name);
        Make.Text(instruction, rule, 42, new Vector2(LowerSize.X - 60, 230), new Vector2(0, 90), Make.Ink);
        AddKeys(instruction, colour);

        result = Make.Box(Node, "result", LowerSize, LowerAt);
        // Made without a picture or size; SetResultSprite supplies both.
        resultImage = Make.Picture(result, null, "prize", Vector2.Zero, new Vector2(0, 70));
        var tag = PlayLook.Pill(result, PlayLook.Night, new Vector2(190, 68), new Vector2(0, -42)).Node;
        resultText = Make.Text(tag, "", 50, tag.Size, new Vector2(0, 3), PlayLook.Gold).OneLine();
        verdict = PlayLook.Banner(result, "pink", "", new Vector2(LowerSize.X, 116), new Vector2(0, -155));
    }

    /// <summary>What the screen's shape makes of a panel's size.</summary>
    public static float ScreenScale =>
        World.Current.Aspect switch
        {
            > 2.165f => 0.95f,
            > 2.055f => 1,
            > 1.777f => 0.9f,
            > 1.6f => 0.85f,
            > 1.5f => 0.8f,
            _ => 0.65f,
        };

    /// <summary>What a panel takes of the screen's width.</summary>
    public static float Room => Margin + Width * ScreenScale;

    /// <summary>
    /// Written only by SetScore, so that it agrees with the two labels.
    /// </summary>
    public int PlayerScore { get; private set; }
    public bool IsDirectionalPadPressed { get; set; }
    public CanvasGroup PadGroup { get; }

    /// <summary>In the order of their codes.</summary>
    public IReadOnlyList<CoinMazeBattleLongPressButton> Pads { get; }

    /// <summary>The first player sits on the right, at the arrow keys.</summary>
    private int Side => playerIndex == PlayerIndex.Player1 ? 1 : -1;

    /// <summary>
    /// Out of sight towards the middle of the screen: the card is 480 - 36 = 444 wide, so X is -444
    /// for the first player on the right and 444 for the second.
    /// </summary>
    private float InstructionsHidden => -Side * instruction.Size.X;

    /// <summary>As before a round, whatever the last one left half-way.</summary>
    public void Init()
    {
        SetScore(0);
        Pose("down");
        PadGroup.Alpha = 0;
        instruction.X = InstructionsHidden;
        countdown.Hide();
        result.SetActive(false);
    }

    public void AddScore()
    {
        SetScore(PlayerScore + 1);
        scoreText.Node.PunchScale(0.25f, 0.25f, 1);
        portrait.Node.PunchPosition(new Vector2(0, 22), 0.25f, 1);
    }

    public void FixRect(bool isIPhoneX)
    {
        Node.Zoom = ScreenScale;
        // Positive is to the right, so the offset is turned inwards for either side: -30 for the
        // first player and 30 for the second, or -239 and 239 with the room for a notch.
        Node.Anchored = new Vector2(-Side * (Margin + (isIPhoneX ? NotchRoom : 0)), CoinMazeBattleController.MiddleY);
    }

    public void SetInstructionsVisible(bool visible, float duration) =>
        instruction.MoveXTo(visible ? 0 : InstructionsHidden, duration).Snap();

    public void PlayCountDown5() => countdown.Play();

    public void ShowResult(bool hasWon)
    {
        // The result appears where the pads were, so they are made invisible first.
        PadGroup.Alpha = 0;
        Pose(hasWon ? "proud" : "surprised");
        SetResultSprite(Art(hasWon ? "result_won" : "result_lost"));
        verdict.Text = LocalText.Get(hasWon ? "たいせん/かち" : "たいせん/まけ");
        result.PopIn(0.35f);
        if (hasWon)
            Effects.Popper(Node);
    }

    private void SetResultSprite(Picture sprite)
    {
        resultImage.Picture = sprite;
        // Has to follow the new picture, whose size it takes; the two results need not be equally
        // large.
        resultImage.UseNaturalSize();
    }

    private Picture Art(string name) => GameArt.Get(game, name);

    private void Pose(string pose) => portrait.Picture = Art($"{CoinMazeBattleController.DragonOf(playerIndex)}_{pose}");

    private void SetScore(int score)
    {
        PlayerScore = score;
        // Tens and units are written apart: 7 becomes "+ 0 7" and 12 becomes "+ 1 2". The plate
        // and the result tag get the same text.
        scoreText.Text = resultText.Text = $"+ {score / 10} {score % 10}";
    }

    /// <summary>What slides out of it is gone.</summary>
    private Node Window(Vector2 size, Vector2 at) => Make.Box(Node, "window", size, at).Add<ClipBox>().Node;

    private CoinMazeBattleLongPressButton AddPad(Direction way, int dir, Colour colour)
    {
        var key = game.KeyOf(playerIndex, way);
        var pad = CoinMazeBattleLongPressButton.Create(PadGroup.Node, way, key, colour, PadStep, CellField.Way(way) * PadStep);
        // A press names player and direction, a release only the player.
        pad.onPress += () => game.OnDirectionalPadPressed(CoinMazeBattleBoard.PadCode(playerIndex, dir));
        pad.onRelease += () => game.OnDirectionalPadReleased((int)playerIndex);
        return pad;
    }

    /// <summary>The player's four keys, as they lie on the keyboard.</summary>
    private void AddKeys(Node card, Colour colour)
    {
        const float KeyStep = 88;
        foreach (var way in Ways.All)
        {
            // Without keys, as in a game played in turns with the mouse, the card shows no caps.
            if (game.KeyOf(playerIndex, way) is not { } key)
                continue;
            // The lower limit of 0 for y lifts the down key from (0, -1) to (0, 0), between left
            // and right. Up stays one step above, which gives the usual T of four keys.
            var step = Vector2.Max(CellField.Way(way), new Vector2(-1, 0));
            KeyCap.Add(card, key, KeyStep - 4, new Vector2(0, -160) + step * KeyStep).Colour = Colour.Lerp(
                colour,
                Colour.White,
                0.68f
            );
        }
    }
}
