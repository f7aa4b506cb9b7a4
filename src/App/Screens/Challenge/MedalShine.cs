namespace Brelvox.UI.Challenge;

/// <summary>The gleam that runs across a round medal, from the upper left to the lower right.</summary>
public sealed class MedalShine : Component
{
    /// <summary>The disc's share of the medal's picture.</summary>
    private const float Disc = 0.8f;

    private Tween? seqShine;

    public bool IsRunning => seqShine is { IsOver: false };

    public static MedalShine Create(Node medal)
    {
        var streak = Props.Picture(medal, "medal_streak", new Vector2(1, 0.28f) * medal.Size.X * Disc).Node;
        streak.Angle = 45;
        streak.SetActive(false);
        return streak.Add<MedalShine>();
    }

    public void Show(float pause)
    {
        seqShine?.Kill();
        Node.SetActive(true);
        Place(-1);
        seqShine = Tween.Sequence(this).Wait(pause).Append(Tween.Count(this, -1f, 1f, 1, Place)).Loop();
    }

    public void Hide()
    {
        seqShine?.Kill();
        Node.SetActive(false);
    }

    /// <summary>It is always as long as the disc is wide at that place, so it needs no mask.</summary>
    private void Place(float along)
    {
        Node.Anchored = Vector2.Normalize(new Vector2(1, -1)) * along * Node.Size.X / 2;
        Node.Scale = new Vector3(MathF.Sqrt(MathF.Max(0, 1 - along * along)), 1, 1);
    }
}
