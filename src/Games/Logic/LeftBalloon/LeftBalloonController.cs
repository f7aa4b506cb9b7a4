/*
 * Runs a question in which one tap picks a balloon and then all arrows fly. Furnish makes the sky,
 * which Build empties and fills again with the balloons and arrows of a BalloonScene. Reveal marks
 * the chosen balloon, shoots the arrows one after another and cheers if the balloon is still
 * whole. The balloon nodes bear the names from BalloonScene, and those names are also the answers.
 */
using Games.Archery;

namespace Games.LeftBalloon;

/// <summary>The child taps the balloon that no arrow will hit; then the arrows fly. There is one try.</summary>
[Game("leftballoon")]
public sealed class LeftBalloonController : ChoiceGame
{
    /// <summary>On question 1 the finger points at this one.</summary>
    public const int TutorialBalloon = 1;

    private const float AimSeconds = 0.3f,
        ShotSeconds = 0.6f,
        RestSeconds = 0.5f,
        MeadowHeight = 230;

    private static readonly (string Picture, Colour Colour)[] Animals =
    [
        ("bear", Colour.Hex("#ffb066")),
        ("cat", Colour.Hex("#ffe066")),
        ("pig", Colour.Hex("#ffa6c4")),
        ("mouse", Colour.Hex("#cdb0ff")),
        ("bear", Colour.Hex("#9be37f")),
    ];

    private Node sky = null!;
    private BalloonScene scene = null!;
    private List<Arrow> arrows = [];

    public List<Balloon> Balloons { get; private set; } = [];

    public override IReadOnlyList<ShownAnswer> Shown =>
        Balloons.ConvertAll(balloon => new ShownAnswer(balloon.Node.Name, balloon.Node));

    /// <summary>Only one balloon can be chosen, so with several survivors, or none, no answer is right.</summary>
    protected override string? RightAnswer => scene.Survivors.ToList() is [var only] ? BalloonScene.BalloonName(only) : null;

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.Tint(Colour.Hex("#a8e2ff"));
        screen.AddScenery(Folder);
        AddMeadow(screen.Panel);
        // The arrows fly on until nobody sees them any more.
        screen.Panel.Add<ClipBox>();
        sky = Make.Picture(screen.Board, Art("sky"), "sky", BalloonScene.Size).Node;
        sky.Zoom = screen.FillScale(sky.Size);
        screen.FitScenery(sky);
        SafeExample.Show(screen, Art);
        Furnish(screen);
    }

    protected override void Build(JsonMap question)
    {
        PlayAssist.Finish();
        // The old balloons and arrows are children of the sky, so it must be emptied before the
        // new ones are made.
        sky.DestroyChildren();
        scene = BalloonScene.Read(question);
        LoadNextBalloons();
    }

    protected override async Task Reveal(string answer)
    {
        var chosen = Balloons.First(balloon => balloon.Node.Name == answer);
        chosen.Choose();
        PlayAudio(SoundFiles.Effect(AudioName.SE_SUBMIT));
        // Tapping the balloon that the finger points at ends the pointing; after any other choice,
        // the next Build does it.
        if (Balloons.IndexOf(chosen) == TutorialBalloon)
            PlayAssist.Finish();
        await Wait.Seconds(AimSeconds);
        await ShotArrows();
        await Wait.Seconds(RestSeconds);
        // Bursts are delayed calls, so this must wait for them. The last arrow has had 0.6 + 0.5 =
        // 1.1 seconds, which is 1430 units at its speed of 1300 and more than the sky's diagonal
        // of about 1189.
        if (!chosen.Figure.IsBurst)
        {
            chosen.Figure.Rejoice();
            Effects.Stars(chosen.Node);
        }
        await Wait.Seconds(RestSeconds);
    }

    private void AddMeadow(Node panel)
    {
        var size = new Vector2(panel.Size.X, MeadowHeight);
        // This puts the picture's lower edge on that of the panel: with a panel 1000 high the
        // middle is at (230 - 1000) / 2 = -385, and the edge at -385 - 115 = -500.
        var foot = new Vector2(0, (size.Y - panel.Size.Y) / 2);
        Make.Picture(panel, Art("meadow"), "meadow", size, foot).Node.MoveFirst();
    }

    private void LoadNextBalloons()
    {
        var firstAnimal = Chance.Below(Animals.Length);
        // The balloons must come before the arrows, as each arrow is given this list when it is
        // made.
        Balloons = [.. scene.Balloons.Select((at, index) => CreateBalloon(index, at, firstAnimal))];
        arrows = [.. scene.Arrows.Select(CreateArrow)];
        if (isSortingNumOne && Balloons.Count > TutorialBalloon)
            PlayAssist.Tap(sky, scene.Balloons[TutorialBalloon]);
    }

    private async Task ShotArrows()
    {
        foreach (var arrow in arrows)
        {
            // The wait is shorter than the flight of 1 second, so the next arrow starts while this
            // one is still on its way.
            arrow.Shot(false);
            await Wait.Seconds(ShotSeconds);
        }
    }

    private Balloon CreateBalloon(int index, Vector2 at, int firstAnimal)
    {
        var balloon = Make.Box(sky, BalloonScene.BalloonName(index), new Vector2(136), at).Add<Balloon>();
        // Neighbours in the list take neighbouring looks, so up to five balloons all differ. With
        // a first animal of 3, balloon 2 gets (3 + 2) % 5 = 0.
        var (picture, colour) = Animals[(firstAnimal + index) % Animals.Length];
        balloon.Init(Art(picture), colour, () => Pick(index));
        return balloon;
    }

    private Arrow CreateArrow(ArrowPlace place, int index)
    {
        var node = ArcheryArt.Add(sky, Art("arrow"), BalloonScene.ArrowName(index), BalloonScene.ArrowLength, place.At).Node;
        node.Angle = place.Angle;
        return node.Add(new Arrow(place, Balloons));
    }
}
