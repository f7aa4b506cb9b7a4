namespace Games.SeeAbove;

/// <summary>The child flies through one of three mazes and picks its map. The pick is final; the drone then rises and shows the maze from above.</summary>
[Game("seeabove")]
public sealed class SeeAboveController : ChoiceGame
{
    private const float OverviewSeconds = 1.2f,
        GrowSeconds = 0.25f,
        ShownFlightSeconds = 1.8f;

    private const float Gap = 16,
        LargestStick = 430;

    /// <summary>The question's keys: first that of the maze being flown, then those whose maps are called "fakeA" and "fakeB".</summary>
    private readonly string[] mazeType = [.. SeeAboveRules.Keys];

    /// <summary>For each button, what its map is called. "ans" is the right one, whichever key its maze came from.</summary>
    private readonly string[] answerNames = [.. SeeAboveRules.Keys];

    /// <summary>In the order of the names: the first is being flown.</summary>
    private List<SeeAboveMaze> offered = [];
    private MazeScene answerMaze = null!;
    private bool isHumming;

    public SeeAboveDrone Player { get; private set; } = null!;
    public SeeAboveJoyCon JoyCon { get; private set; } = null!;
    public IReadOnlyList<MazeMap> Maps { get; private set; } = [];

    public override bool IsReady => base.IsReady && JoyCon.IsEnabled;

    public override IReadOnlyList<ShownAnswer> Shown =>
        [.. Maps.Select(map => new ShownAnswer(SeeAboveRules.Keys[offered.IndexOf(map.Maze)], map.Node.Parent!))];

    protected override string RightAnswer => SeeAboveRules.Ans;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node), smallBuddy: true);
        Screen.Panel.Get<Image>()!.Enabled = false;
        var room = Screen.Panel.Size;
        // The maps stand in a column beside the view, or on a narrow screen in a row below it.
        var along = room.X > room.Y * 1.25f ? Vector2.UnitY : Vector2.UnitX;
        var across = Vector2.One - along;
        var step = (Vector2.Dot(room, along) + Gap) / SeeAboveRules.Keys.Count;
        var cards = Make.Box(Screen.Panel, "maps", default, across * (new Vector2(step - Gap) - room) / 2);
        var space = MazeScene.CreateWindow(Make.Box(Screen.Panel, "window", room - across * step, across * step / 2));
        answerMaze = new Node("maze", space.Node).Add<MazeScene>();
        Player = new Node("player", space.Node).Add<SeeAboveDrone>();
        Maps =
        [
            .. Enumerable
                .Range(0, SeeAboveRules.Keys.Count)
                .Select(i => AddMap(cards, i, step - Gap, along * new Vector2(i - 1, 1 - i) * step)),
        ];
        var below = Screen.Side.Size - new Vector2(20, Buddy.SmallHeight);
        JoyCon = SeeAboveJoyCon.Create(Screen.Side, MathF.Min(LargestStick, below.X), new Vector2(0, -Buddy.SmallHeight / 2));
        JoyCon.Held += OnStickHeld;
        JoyCon.Moved += Player.Steer;
    }

    public override void Load()
    {
        isTutorial = GamePreview.IsRunning;
        base.Load();
        AddOnFinshedEvent(SwitchOff);
    }

    protected override void Build(JsonMap question)
    {
        var mazes = SeeAboveRules.Keys.ToDictionary(key => key, key => SeeAboveMaze.Read(question, key));
        if (!restarted)
            mazeType.Shuffle();
        offered = [.. mazeType.Select(key => mazes[key])];
        answerMaze.Show(offered[0]);
        Player.Enter(offered[0]);
        ShakeAnswer(offered);
        if (isTutorial)
            Run(DropDown);
        else
            JoyCon.Enable();
        if (gameReady)
            Hum(fast: false);
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        Hum(fast: false);
    }

    /// <summary>Stick and maps change sides.</summary>
    public override void SetToLeftHandMode()
    {
        Screen.SetToLeftHandMode();
        foreach (var part in Screen.Panel.Children)
            part.Anchored = part.Anchored with { X = -part.Anchored.X };
    }

    /// <summary>In the tutorial the maps come only when the drone has been flown.</summary>
    public override IEnumerable<Gesture> Show(string move)
    {
        if (isTutorial)
        {
            Vector2 Knob(float x, float y) => JoyCon.Node.ToCanvas(new Vector2(x, y) * SeeAboveJoyCon.Radius);
            yield return Gesture.Stroke(ShownFlightSeconds, Knob(0, 0), Knob(0, 0.9f), Knob(0.7f, 0.6f), Knob(0.9f, 0.1f));
        }
        foreach (var gesture in base.Show(move))
            yield return gesture;
    }

    protected override async Task Reveal(string answer)
    {
        SwitchOff();
        PlayAudio(SoundFiles.Effect(AudioName.SE_SUBMIT));
        Play("drone_up");
        await Player.MoveCameras();
    }

    protected override string AnswerData(string answer) => answer;

    private void OnStickHeld(bool isHeld)
    {
        StopAudio();
        Hum(fast: isHeld);
    }

    private MazeMap AddMap(Node cards, int index, float size, Vector2 at)
    {
        MazeMap map = null!;
        AnswerPads
            .Choice(cards, $"{index + 1}", new Vector2(size), at, content => map = content.Add<MazeMap>(), () => Pick(index))
            .select = null;
        return map;
    }

    /// <summary>The hum must not go on into the next game of a mix.</summary>
    protected override void OnDisabled() => SwitchOff();

    /// <summary>The tutorial: the maze from above, down into it, and after the first touch of the stick the maps.</summary>
    private async Task DropDown()
    {
        var buttons = Maps.Select(map => map.Node.Parent!).ToList();
        JoyCon.Disable();
        Player.ShowFromAbove();
        buttons.ForEach(button => button.Zoom = 0);
        await Wait.Until(() => gameReady);
        await Wait.Seconds(OverviewSeconds);
        await Player.DropRider();
        JoyCon.Enable();
        await JoyCon.BeckonUntilHeld();
        foreach (var button in buttons)
            await button.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack);
    }

    /// <summary>Deals the maps to the buttons; a restart keeps their order.</summary>
    private void ShakeAnswer(IReadOnlyList<SeeAboveMaze> mazes)
    {
        if (!restarted)
            answerNames.Shuffle();
        foreach (var (name, maze) in SeeAboveRules.Keys.Zip(mazes))
            MapCalled(name).Show(maze);
    }

    private MazeMap MapCalled(string name) => Maps[Array.IndexOf(answerNames, name)];

    private void Hum(bool fast)
    {
        PlayAudioLoop(SoundFiles.Effect(fast ? AudioName.SE_DRONE_01_FAST : AudioName.SE_DRONE_01));
        isHumming = true;
    }

    private void SwitchOff()
    {
        JoyCon.Disable();
        if (isHumming)
            StopAudio();
        isHumming = false;
    }
}
