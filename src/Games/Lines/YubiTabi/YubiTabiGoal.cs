namespace Games.YubiTabi;

/// <summary>The mother duck at the end of the road.</summary>
public sealed class YubiTabiGoal : Component
{
    private const float FrameSeconds = 0.5f,
        SoundDelay = 0.25f;

    /// <summary>The picture of the two together is larger. Moved by this, the mother stays where she stood.</summary>
    private static readonly Vector2 Shift = new(-43, 80);

    private Image image = null!;

    public static YubiTabiGoal Create(Node parent, Vector2 at, bool looksRight)
    {
        var goal = Make.Box(parent, "mother", new Vector2(RoadMaze.GoalSize), at).Add<YubiTabiGoal>();
        goal.image = goal.Node.Add(new Image { Picture = GameArt.Get(goal, "mother"), Mirrored = looksRight });
        goal.Node.Breathe(1.04f, 1.1f);
        return goal;
    }

    public void GoalAnimation()
    {
        After(SoundDelay, () => Node.GetAbove<YubiTabiController>()!.PlayAudio(GameSounds.Get(this, "goal")));
        GameArt.Loop(this, image, FrameSeconds, "together_1", "together_2");
        image.UseNaturalSize();
        Node.Anchored += image.Mirrored ? Shift with { X = -Shift.X } : Shift;
        Node.PunchPosition(new Vector2(0, 24), 0.7f, 4, 0);
    }
}
