using Games.Kit.Solids;

namespace Games.SpotDiff;

/// <summary>Three figures, one of them odd. The first pick is the answer; then all three turn the same way, so that the child sees why.</summary>
public sealed class SpotDiffController : ChoiceGame
{
    public const int Figures = 3;

    private const float RotateTime = 1,
        Growth = 1.1f;

    private static readonly float[] ChoiceAngle = [0, 90, 180, -90];
    private static readonly Vector3 Aside = new(0, SpotDiffPuzzle.Yaw, 0);
    private static readonly Vector3 OriginAngle = new(90, 0, 30);

    private SpotDiffPuzzle puzzle = null!;
    private int ans;

    public SpotDiffStand[] Stands { get; set; } = [];

    public override IReadOnlyList<ShownAnswer> Shown =>
        [.. Stands.Select(stand => new ShownAnswer(NameOf(ReferenceEquals(stand.Figure, puzzle.Odd)), stand.SelectButton))];

    protected override string RightAnswer => SpotDiffRules.OddOne;

    protected override void Build(JsonMap question)
    {
        puzzle = SpotDiffPuzzle.Read(question);
        RandChoice();
        RandAngle();
    }

    public void OnPointerDown() => Play("switch_down");

    public void OnClickChoice(int i)
    {
        if (!IsReady)
            return;
        Play("switch_up");
        Answer(NameOf(i == ans));
        Stands[i].LightLamp();
    }

    private static string NameOf(bool isOdd) => isOdd ? SpotDiffRules.OddOne : SpotDiffRules.Twin;

    private static Vector3 AnglesOf(int[] turns) => new(ChoiceAngle[turns[0]], ChoiceAngle[turns[1]], ChoiceAngle[turns[2]]);

    private static int[] AnyTurns() => [.. Enumerable.Range(0, 3).Select(_ => Chance.Below(ChoiceAngle.Length))];

    private void RandChoice()
    {
        ans = Chance.Below(Figures);
        // One scale for all three, or their size would tell.
        var radius = MathF.Max(puzzle.Odd.Radius, puzzle.Twin.Radius) * Growth;
        for (var i = 0; i < Figures; i++)
        {
            Stands[i].Show(i == ans ? puzzle.Odd : puzzle.Twin, CubeColours.OfDifficulty(question.sortingnum), puzzle.Rotate);
            Stands[i].View.Frame(radius);
        }
    }

    /// <summary>The twins differ in their turn about every axis.</summary>
    private void RandAngle()
    {
        var first = AnyTurns();
        var second = Array.ConvertAll(first, turn => (turn + 1 + Chance.Below(ChoiceAngle.Length - 1)) % ChoiceAngle.Length);
        var twins = new Queue<int[]>([first, second]);
        for (var i = 0; i < Figures; i++)
            Stands[i].View.Figure.Angles =
                Aside + (puzzle.Rotate ? AnglesOf(i == ans ? AnyTurns() : twins.Dequeue()) : Vector3.Zero);
    }

    protected override async Task Reveal(string answer)
    {
        PlayAudio(SoundFiles.Effect(AudioName.SE_SUBMIT));
        await Wait.Seconds(puzzle.Rotate ? 0.2 : 0.4);
        if (puzzle.Rotate)
        {
            Play("rotation");
            foreach (var stand in Stands)
                stand.View.Figure.TurnTo(OriginAngle, RotateTime).Ease(Ease.OutExpo);
            await Wait.Seconds(RotateTime);
        }
        foreach (var twin in Stands.Where(stand => stand != Stands[ans]))
            twin.View.Colour = CubeColours.Pale;
        await Stands[ans].View.Figure.ScaleTo(Growth, 0.2f);
    }
}
