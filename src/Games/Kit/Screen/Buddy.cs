namespace Games.Kit;

/// <summary>The child's partner beside the board: it tells the rule in a few words and feels with the child.</summary>
public sealed class Buddy : Component
{
    /// <summary>What a small partner and its bubble take of the column.</summary>
    public const float SmallHeight = 395;

    private PartnerFaceController figure = null!;
    private float bubbleHeight;
    private Onlooker? companion;

    /// <param name="side">In a column the partner stands at the upper end and speaks downwards; in a strip it speaks to the right.</param>
    /// <param name="small">Leaves room in the column for direction pads.</param>
    public static Buddy Create(Node side, bool small = false)
    {
        var size = small ? 205 : 300;
        var node = IsStrip(side)
            ? Make.Box(side, "buddy", new Vector2(side.Size.Y), new Vector2(-480, 0))
            : Make.Box(side, "buddy", new Vector2(size), new Vector2(0, (side.Size.Y - size) / 2));
        return node.Add<Buddy>(buddy => buddy.bubbleHeight = small ? 145 : 170);
    }

    /// <summary>From now on the onlooker cheers, starts and calms down with the partner.</summary>
    public void ShareFeelingsWith(Onlooker onlooker) => companion = onlooker;

    /// <summary>A move that could not be made.</summary>
    public void Startle()
    {
        figure.SuprisedAnimtion(EyesDirection.Center);
        companion?.Startle();
        CalmDownAfter(0.8);
    }

    public void Cheer()
    {
        figure.ProudAnimtion();
        companion?.Cheer();
        CalmDownAfter(2);
        figure.Node.HopTo(Vector2.Zero, 40, 0.5f, 2);
    }

    protected override void OnCreated()
    {
        Node.OutlivesQuestions = true;
        Node.Group().CatchesPointer = false;
        figure = PartnerFaceController.Create(Node, PartnerIds.Current, Node.Size.X);
        CalmDown();
        figure.Node.Hover(8, 1.4f);
    }

    protected override void OnStart()
    {
        // The window around a preview tells the rule already, in letters that can be read.
        if (GamePreview.IsRunning)
            return;
        var rule = GameTexts.RulesOf(Node.GetAbove<AbstractGameController>()?.Node.Name ?? "");
        if (IsStrip(Node.Parent!))
        {
            var line = Make.Picture(Node, "panels/speech_bubble", new Vector2(920, 112), new Vector2(590, 0)).Node;
            Node.Add(new MarkPlace { Words = line });
            Make.Picture(line, "panels/speech_tail", new Vector2(60), new Vector2(-472, 4)).Node.Angle = 90;
            Make.Text(line, Flowing(rule), 40, line.Size - new Vector2(70, 30), new Vector2(0, 4), Make.Ink);
            return;
        }
        var below = new Vector2(0, -(Node.Size.Y + bubbleHeight) / 2 - 20);
        var bubble = Make.Picture(Node, "panels/speech_bubble", new Vector2(Node.Parent!.Size.X - 20, bubbleHeight), below);
        Node.Add(new MarkPlace { Words = bubble.Node });
        Make.Picture(bubble.Node, "panels/speech_tail", new Vector2(60), new Vector2(0, bubbleHeight / 2 + 15));
        Make.Text(bubble.Node, rule, 34, bubble.Node.Size - new Vector2(44, 40), new Vector2(0, 4), Make.Ink);
    }

    /// <summary>Without the breaks made for a narrow bubble. Chinese has no blanks in their place.</summary>
    public static string Flowing(string rule) => rule.Replace("\n", LocalText.Language == "Chinese" ? "" : " ");

    private static bool IsStrip(Node side) => side.Size.X > side.Size.Y;

    private void CalmDown()
    {
        figure.IdleAnimtion(blink: true, EyesDirection.Center);
        companion?.Calm();
    }

    private void CalmDownAfter(double seconds)
    {
        StopAllRoutines();
        Run(async () =>
        {
            await Wait.Seconds(seconds);
            CalmDown();
        });
    }
}
