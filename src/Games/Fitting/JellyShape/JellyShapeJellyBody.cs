/*
 * Shows a jelly and its hole and plays their tweens. OnCreated makes both pictures, unseen;
 * Initialize gives them the look of the level and clears what an earlier splash left;
 * StartAnimation shows the jelly and drops it in. After that, EmphasizeShape pulses the hole for a
 * wrong item, and JellyShakeAnimation wobbles and bursts the jelly for the right one.
 */
namespace Games.JellyShape;

/// <summary>The jelly with its hole. It drops in, wobbles when the hole is filled, and bursts.</summary>
public sealed class JellyShapeJellyBody : Component
{
    private const float HoleScale = 0.6f;

    /// <summary>By level: a dark shade of the jelly's own colour.</summary>
    private static readonly Colour[] HoleColours = [.. new[] { "#7d1240", "#14562c", "#8a3a00", "#35207c" }.Select(Colour.Hex)];

    private Image image = null!;
    private Image hole = null!;
    /// <summary>
    /// Part of each picture name, and read as level - 1 in HoleColours, so it must stay from 1 to
    /// 4.
    /// </summary>
    private int level = 1;

    public Node holeRect => hole.Node;

    /// <summary>Without a level that has pictures, jelly and hole keep their look.</summary>
    public void Initialize(JellyShapePuzzle puzzle)
    {
        if (puzzle.HasLevel)
        {
            level = puzzle.Level;
            hole.Picture = GameArt.Get(this, JellyShapePuzzle.PictureName(puzzle.Hole));
            hole.UseNaturalSize();
            hole.Colour = HoleColours[level - 1];
        }
        // A splash leaves the hole switched off and the node growing towards 15. These lines undo
        // both, but alpha stays 0 until StartAnimation.
        Show("normal");
        holeRect.SetActive(true);
        holeRect.Zoom = HoleScale;
        Node.Zoom = 1;
        Node.Group().Alpha = 0;
    }

    public void StartAnimation()
    {
        Node.Group().Alpha = 1;
        Node.ScaleTo(1, 0.5f).From(new Vector3(5)).OnComplete(() => Node.PunchScale(new Vector3(0.07f, -0.07f, 0), 0.6f, 4));
    }

    /// <summary>
    /// Four runs go up, down, up and down, so the hole ends at its own 0.6. An odd number would
    /// leave it at 0.7.
    /// </summary>
    public void EmphasizeShape() => holeRect.ScaleTo(0.7f, 0.1f).Ease(Ease.InCubic).Loop(4, Loops.Yoyo);

    /// <summary>
    /// The steps before onSplash take 0.1 + 3 * 0.1 + 0.75 + 0.2 = 1.35 seconds. It runs just
    /// before the burst, so the caller can clear away what lies on the jelly.
    /// </summary>
    public void JellyShakeAnimation(Action onSplash)
    {
        Show("correct");
        Tween
            .Sequence(this)
            .Call(PlayWiggleClip)
            .Wait(0.1f)
            .Call(PlayWiggleClip)
            .Append(Node.ScaleTo(0.9f, 0.1f))
            .Append(Node.ScaleTo(1, 0.1f))
            .Append(Node.ScaleTo(0.9f, 0.1f))
            .Append(Node.ScaleTo(1.1f, 0.75f))
            .Wait(0.2f)
            .Call(onSplash)
            .Call(SplashAnimation);
    }

    protected override void OnCreated()
    {
        image = Node.Add<Image>();
        hole = Make.Picture(Node, null, "hole", Vector2.Zero, new Vector2(0, -52));
        hole.Flat = 1;
        Node.Group().Alpha = 0;
    }

    private void SplashAnimation()
    {
        holeRect.SetActive(false);
        Show("splash");
        Play("splash");
        // Starts again from 1, as the wobble ended at 1.1. The fade is over after 0.3 seconds, so
        // the jelly is gone long before it reaches 15.
        Node.ScaleTo(15, 1.7f).From(Vector3.One);
        Node.FadeTo(0, 0.3f);
    }

    private void PlayWiggleClip() => Play("wiggle");

    private void Show(string look) => image.Picture = GameArt.Get(this, $"jelly_{level}_{look}");

    /// <summary>
    /// The controller above plays the sound, so this node must lie below one in the tree.
    /// </summary>
    private void Play(string sound) => Node.GetAbove<AbstractGameController>()!.PlayAudio(GameSounds.Get(this, sound));
}
