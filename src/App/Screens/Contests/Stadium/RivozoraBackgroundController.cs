using static Brelvox.Models.RivozoraResponse;

namespace Brelvox.UI.Rivozora;

/// <summary>The stadium: at sunset for a monthly contest, at night for a world cup. Its crowd is two pictures that take turns.</summary>
public sealed class RivozoraBackgroundController : Component
{
    private const float SwitchIntervalSeconds = 1;

    private Image air = null!;
    private Node stadium = null!;

    /// <summary>Before the stars and behind the stands.</summary>
    public Node Sky { get; private set; } = null!;

    public static RivozoraBackgroundController Create(Node parent) =>
        Make.Cover(parent, "background").Add<RivozoraBackgroundController>();

    /// <param name="taikaiType">All but a world cup get the monthly look.</param>
    public void Apply(Taikai.Type taikaiType)
    {
        StopAllRoutines();
        var kind = taikaiType == Taikai.Type.WorldCup ? "worldcup" : "monthly";
        air.Picture = ContestLook.Art(kind + "_sky");
        stadium.DestroyChildren();
        var first = BuildFrame(kind, 1);
        var second = BuildFrame(kind, 2);
        Run(async () =>
        {
            for (var isFirst = true; ; isFirst = !isFirst)
            {
                first.SetActive(isFirst);
                second.SetActive(!isFirst);
                await Wait.Seconds(SwitchIntervalSeconds);
            }
        });
    }

    protected override void OnCreated()
    {
        air = Make.BareSky(Node);
        Sky = Make.Cover(Node, "above the stands");
        stadium = Make.Cover(Node, "stadium");
    }

    /// <summary>A narrow screen shows the pictures' middle.</summary>
    private Node BuildFrame(string kind, int number)
    {
        var frame = Make.Cover(stadium, $"{kind} frame {number}");
        foreach (var part in (ReadOnlySpan<string>)["stands", "front_row"])
        {
            var picture = ContestLook.Picture(frame, $"{kind}_{part}_{number}", default).Node;
            picture.Y = (picture.Size.Y - World.Current.CanvasSize.Y) / 2;
        }
        return frame;
    }
}
