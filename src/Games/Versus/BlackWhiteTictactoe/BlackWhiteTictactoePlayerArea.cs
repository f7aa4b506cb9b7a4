/*
 * Builds and animates the panel of one side in the two-player board game. The constructor lays out
 * the pool strip, the name, the penguin and a result badge, then leaves panel, badge and
 * instruction card hidden. SetVisible runs a turn's slide and calls SetEnabled when it completes,
 * so IsEnabled turns true after the panel has arrived. The pool of pieces is a node passed in from
 * outside, and Take moves it under the panel being shown. ShowGameOver and HideBadge move the
 * badge separately from the panel.
 */
using BoardGame;

namespace Games.BlackWhiteTictactoe;

/// <summary>One player's panel. It slides in from the screen's edge for that player's turn, and for the result.</summary>
public sealed class BlackWhiteTictactoePlayerArea : Component
{
    public const float Margin = 20,
        Height = 890;

    private const float PoolX = -85,
        PoolRoom = 124,
        BadgeHiddenX = -400,
        BadgeSize = 250;

    private readonly CanvasGroup mainCanvasGroup;
    private readonly Node rootChoicesAnchor,
        instruction,
        badge;
    private readonly Image imageGameOver;
    private readonly Label verdict;
    /// <summary>
    /// The panel's X inside its home box while hidden; 0 is its shown place.
    /// </summary>
    private readonly float initialX;
    private Tween? slide;

    /// <param name="instruction">A card in a window of its own size.</param>
    public BlackWhiteTictactoePlayerArea(Node parent, TurnState side, Node instruction, float y)
    {
        Side = side;
        this.instruction = instruction;
        // One card width outwards puts the card just beside its window; ShowInstructions brings it
        // back to 0.
        instruction.X = Outwards * instruction.Size.X;
        // With a canvas 1920 wide and a Width of 400, the centre lies 960 - 20 - 200 = 740 from
        // the middle, to the right for White and to the left for Black.
        var home = new Vector2(Outwards * (World.Current.CanvasSize.X / 2 - Margin - Width / 2), y);
        var panel = Make.Picture(
            Make.Box(parent, $"{side}", Vector2.Zero, home),
            "panels/panel_tint",
            new Vector2(Width, Height)
        );
        panel.Colour = ColourOf(side);
        panel.Node.Add(this);
        // Width plus Margin is just enough to clear the screen: in the 1920 example the inner edge
        // goes from 540 to 960, the canvas edge.
        Node.X = initialX = Outwards * (Width + Margin);
        mainCanvasGroup = Node.Group();
        IMultiplayerGame.SetCanvasGroupsVisible(mainCanvasGroup, false);

        // The strip lies towards the middle of the screen: for a Width of 400 its centre is (400 -
        // 124 - 20) / 2 = 128 inwards.
        var poolAt = new Vector2(-Outwards * (Width - PoolRoom - 20) / 2, 5);
        PlayLook.Pill(Node, Colour.Hex("#7cc8ee"), new Vector2(104), poolAt).Node.Size = new Vector2(104, Height - 46);
        // Shifted by minus PoolX, because Take moves the pool to PoolX within this anchor; the two
        // cancel out and the pool ends at poolAt.
        rootChoicesAnchor = Make.Box(Node, "choices", Vector2.Zero, poolAt - new Vector2(PoolX, 0));

        var column = Make.Box(Node, "player", new Vector2(BadgeSize, Height), new Vector2(Outwards * (PoolRoom - 14) / 2, 0));
        // The column is laid out at BadgeSize and zoomed to the room beside the strip, so sizes
        // and places inside it need no change when Width does.
        column.Zoom = (Width - PoolRoom - 20) / BadgeSize;
        var isWhite = side == TurnState.White;
        var ink = isWhite ? Make.Ink : Colour.White;
        Make.Text(column, NameOf(side), 66, new Vector2(BadgeSize, 100), new Vector2(0, 345), ink).OneLine();
        Make.Picture(
                column,
                GameArt.Get(this, isWhite ? "white" : "black"),
                "penguin",
                new Vector2(BadgeSize),
                new Vector2(0, 160)
            )
            .Node.Rock(5, 0.9f);
        badge = Make.Box(column, "badge", new Vector2(BadgeSize), new Vector2(BadgeHiddenX, -160));
        badge.Group().Alpha = 0;
        imageGameOver = Make.Picture(badge, null, "picture", badge.Size);
        verdict = Make.Text(badge, "", 52, new Vector2(BadgeSize, 80), new Vector2(0, -170), ink).OneLine();
    }

    /// <summary>
    /// A narrow screen gets a fixed 300; otherwise the panel takes 21 percent of the canvas, up to
    /// 400.
    /// </summary>
    public static float Width => World.Current.Aspect < 1.335f ? 300 : Math.Min(400, World.Current.CanvasSize.X * 0.21f);

    public TurnState Side { get; }

    /// <summary>It has slid in and takes presses.</summary>
    public bool IsEnabled { get; private set; }

    /// <summary>White sits on the right.</summary>
    private int Outwards => Side == TurnState.White ? 1 : -1;

    public static Colour ColourOf(TurnState side) => Colour.Hex(side == TurnState.White ? "#fff3d6" : "#6f74c4");

    public static string NameOf(TurnState side) => LocalText.Get(side == TurnState.White ? "ペンギン/しろ" : "ペンギン/くろ");

    /// <param name="rootSharedChoices">The pool, when it is to come along.</param>
    /// <param name="rotation">For its pieces; 0 leaves them as they are.</param>
    public void SetVisible(bool isVisible, Node? rootSharedChoices, float rotation, float speed)
    {
        // A slide still under way is stopped first, so that two do not pull at the same node.
        slide?.Kill();
        // Cleared at once for showing and hiding alike; the end of the slide sets it to match
        // isVisible.
        IsEnabled = false;
        slide = Tween
            .Sequence(this)
            .Append(Node.MoveXTo(isVisible ? 0 : initialX, speed).Snap())
            .Join(mainCanvasGroup.FadeTo(isVisible ? 1 : 0, speed))
            .Ease(Ease.InOutQuad)
            .OnComplete(() => SetEnabled(isVisible));
        // Hiding leaves the pool under this panel until it is taken elsewhere.
        if (isVisible && rootSharedChoices is not null)
            Take(rootSharedChoices, rotation, speed);
    }

    public void SetEnabled(bool enabled)
    {
        IsEnabled = enabled;
        IMultiplayerGame.EnableInput(mainCanvasGroup, enabled);
    }

    public void ShowGameOver(GameOverState state)
    {
        var (art, key) = state switch
        {
            GameOverState.Winner => ("badge_winner", "たいせん/かち"),
            GameOverState.Loser => ("badge_loser", "たいせん/まけ"),
            _ => ("badge_draw", "たいせん/ひきわけ"),
        };
        imageGameOver.Picture = GameArt.Get(this, art);
        verdict.Text = LocalText.Get(key);
        MoveBadge(0, alpha: 1, seconds: 1);
    }

    public void HideBadge() => MoveBadge(BadgeHiddenX, alpha: 0, seconds: 0.5f);

    public void ShowInstructions(bool isVisible, float speed) =>
        instruction.MoveXTo(isVisible ? 0 : Outwards * instruction.Size.X, speed).Snap();

    private void MoveBadge(float x, float alpha, float seconds)
    {
        badge.MoveXTo(x, seconds).Ease(Ease.InOutQuad);
        badge.FadeTo(alpha, seconds).Ease(Ease.InOutQuad);
    }

    private void Take(Node pool, float rotation, float speed)
    {
        // Ends movements begun under the previous parent, which would compete with the move below.
        pool.KillTweens();
        pool.SetParent(rootChoicesAnchor);
        pool.MoveTo(new Vector2(PoolX, 0), speed).Snap().Ease(Ease.InOutQuad);
        if (rotation == 0)
            return;
        foreach (var choice in pool.AllBelow<BlackWhiteTictactoeTile>())
            choice.Face(rotation);
    }
}
