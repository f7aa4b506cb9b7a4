namespace Games.OddEvenMushroom;

/// <summary>One mushroom. Each hug takes one of its caps under the ground.</summary>
public sealed class OddEvenMushroomMroomController : Component
{
    private const float LightSeconds = 0.15f,
        MeetSeconds = 0.4f,
        DiveSeconds = 0.3f;

    private static readonly string[] Looks = ["poison", "single", "double"];
    private static readonly Colour SmallLight = Colour.Hex("#fff06a"),
        BigLight = Colour.Hex("#ffa8d0");

    private Image behindImage = null!,
        mainImage = null!;

    /// <summary>The hugs that it has left.</summary>
    public required int usedTimes { get; set; }

    public void Light(bool isSmall)
    {
        behindImage.Colour = (isSmall ? SmallLight : BigLight).WithAlpha(0);
        behindImage.FadeTo(1, LightSeconds);
    }

    public void FinishAnim() => behindImage.FadeTo(0, LightSeconds);

    /// <summary>A poison mushroom wriggles into the ground.</summary>
    public void Dig()
    {
        mainImage.Node.PunchAngles(new Vector3(0, 0, 14), MeetSeconds, 8);
        Dive(mainImage, MeetSeconds);
    }

    /// <summary>One cap hops to meet its partner, and they dive together. Of a double a single stays behind.</summary>
    /// <param name="meeting">Seen from its own place.</param>
    /// <param name="lean">1 when the partner will stand at its right, -1 at its left.</param>
    public async Task StartAnim(Vector2 meeting, int lean)
    {
        const float Closeness = 0.33f,
            HugAngle = 9;
        if (usedTimes == 0)
            return;
        usedTimes--;
        mainImage.Picture = Art("single");
        mainImage.Node.SetActive(usedTimes > 0);
        var cap = Figure("single_happy");
        Node.MoveLast();
        var place = cap.Node.Anchored + meeting - new Vector2(lean * Closeness * Node.Size.X, 0);
        cap.Node.HopTo(place, Node.Size.Y / 3, MeetSeconds * 0.75f);
        cap.Node.TurnTo(-lean * HugAngle, MeetSeconds);
        await Wait.Seconds(MeetSeconds);
        await Dive(cap, DiveSeconds);
    }

    /// <summary>It is the one left over.</summary>
    public void React(bool isHappy)
    {
        mainImage.Picture = Art(isHappy ? "single_happy" : "single_sad");
        mainImage.Node.ScaleTo(1.4f, 0.25f).Ease(Ease.OutBack);
        if (isHappy)
            mainImage.Node.PunchPosition(new Vector2(0, Node.Size.Y / 3), 0.7f, 5, 0);
        else
            mainImage.Node.PunchAngles(new Vector3(0, 0, 10), 0.7f, 6);
    }

    protected override void OnCreated()
    {
        Make.Picture(Node, Art("hole"), "hole", Node.Size);
        behindImage = Make.Picture(Node, Art("light"), "light", Node.Size);
        behindImage.Alpha = 0;
        mainImage = Figure(Looks[usedTimes]);
    }

    private static Tween Dive(Image figure, float seconds) =>
        figure.Node.ScaleTo(new Vector3(0.5f, 0, 1), seconds).Ease(Ease.InBack).OnComplete(() => figure.Node.SetActive(false));

    /// <summary>It grows and leans from its foot.</summary>
    private Image Figure(string look)
    {
        var figure = Make.Picture(Node, Art(look), "figure", Node.Size);
        figure.Node.MovePivot(new Vector2(0.5f, 0.1f));
        return figure;
    }

    private Picture Art(string name) => GameArt.Get(this, name);
}
