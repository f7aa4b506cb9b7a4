namespace Games.Rittai;

/// <summary>A maze on two levels: ladders lead up, bridges across, and a warp pad to the other one with its number.</summary>
[Game("rittai")]
public class RittaiWarpController : WalkerGame<RittaiPlayer>
{
    /// <summary>Steep, so that a block hides little of the ground behind it.</summary>
    protected const float CameraPitch = 72;

    protected RittaiLook Look { get; private set; } = null!;

    protected override SoundClip? GoalClip => GameSounds.Get(Look, "goal");

    public override void Furnish()
    {
        Look = Node.Add(NewLook());
        Furnish(GameScreen.Create(Node, "panel_cream"));
        Screen.AddScenery(Folder);
    }

    public void PlayWarpAudio() => Play("warp");

    protected virtual RittaiLook NewLook() => new CakeLook();

    protected override RittaiPlayer MakeMaze(JsonMap puzzle)
    {
        var stage = RittaiStage.Read(puzzle);
        var colours = Look.Bands[question.sortingnum];
        Screen.Tint(colours.Panel);
        var mazeParent = CameraSetup(stage, CameraPitch);
        Look.Build(mazeParent, stage, colours);
        var warps = stage.Warps.ToDictionary(cell => cell, cell => WarpPad.Create(mazeParent, stage, cell, this, Unit));
        foreach (var (cell, pad) in warps)
            pad.Partner = stage.Partner(cell) is { } other ? warps[other] : null;
        MakeGoals(mazeParent, stage, Look.Art("prize"));
        var player = new Node("player", mazeParent).Add(new RittaiPlayer(this, stage.NewBody(), warps));
        player.Dress(Look.Figure, Unit);
        return player;
    }
}
