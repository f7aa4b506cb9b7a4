namespace Games.Piping;

/// <summary>The train, seen from above, with its driver who looks out of the roof and always stays upright.</summary>
public sealed class PipingTrain : Component
{
    /// <summary>By level: picture and sound, the seconds for one panel, and by how much for each panel the sound ends earlier than the run.</summary>
    private static readonly (string Name, float Interval, float Lead)[] Kinds =
    [
        ("tram", 0.3f, 0),
        ("locomotive", 0.22f, 0.01f),
        ("express", 0.16f, 0.013f),
        ("bulletTrain", 0.11f, 0.0158f),
    ];

    private Image driver = null!;

    /// <summary>It has stopped shaking and begins to roll.</summary>
    public event Action? Departing;

    public Image Body { get; private set; } = null!;

    /// <summary>1 to 4: the more rows, the faster the train.</summary>
    public int Level { get; private set; }

    public SoundClip? Sound => GameSounds.Get(this, Kind.Name);

    private (string Name, float Interval, float Lead) Kind => Kinds[Level - 1];

    public void SetLevel(int rows)
    {
        Level = Math.Clamp(rows - 1, 1, Kinds.Length);
        Node.Group().CatchesPointer = false;
        Body = Make.Picture(Node, GameArt.Get(this, Kind.Name), "body", Node.Size);
        driver = Make.Picture(Node, GameArt.Get(this, "driver"), "driver", Node.Size * 0.56f, new Vector2(0, 24));
        driver.Node.Rock(6, 0.8f);
    }

    public float RunAnimDuration(int panels) => Kind.Interval * (panels + 1);

    public async Task VibrateTrain()
    {
        driver.Picture = GameArt.Get(this, "driver_proud");
        await Node.MoveYTo(Node.Y + 10, 0.05f).Ease(Ease.Linear).Loop(4, Loops.Yoyo);
    }

    /// <summary>To the edge of the grid, along the rails of every panel, and more slowly into its home.</summary>
    public async Task RunAnimation(List<Passage> route, CellField cells, SoundClip? sound, Action<int> onEnter)
    {
        Departing?.Invoke();
        var step = Kind.Interval;
        var halfCell = new Vector2(cells.Cell / 2, 0);
        var run = Tween.Sequence(this).Append(Node.MoveBy(halfCell, step / 2).Ease(Ease.Linear));
        foreach (var passage in route)
        {
            run.Call(() => onEnter(passage.Id));
            run.Append(Tween.Count(this, 0f, 1f, step, share => Place(cells, passage, share)).Ease(Ease.Linear));
        }
        run.Append(Node.MoveTo(cells.At(route[^1].Id - 1) + halfCell * 2, step));
        run.Call(step / 2 + (step - Kind.Lead) * (route.Count + 1), () => AudioManager.Instance?.StopSE());
        if (sound is not null)
            AudioManager.Instance?.PlaySE(sound);
        await run;
    }

    private void Place(CellField cells, Passage passage, float share) =>
        (Node.Anchored, Body.Node.Angle) = passage.Pose(cells, share);
}
