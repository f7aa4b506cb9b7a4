/*
 * Sets up a page where a tap on the boss registers the signed-in child with the event server.
 * OnCreated wires the picture, the button and the popup to one BossLoader with the input off; Open
 * then checks the server, signs in and turns the input on. If the check or the sign-in fails, the
 * note says why and the input stays off.
 */
namespace Brelvox.Tools;

public sealed class BossEventScene : ScreenTemplate
{
    public override string Name => ToolScenes.BossEvent;

    public override void Build(Node root) => root.Add<BossEventScreen>();
}

/// <summary>The place where the boss's entry is tried out, with the child of the test account.</summary>
public sealed class BossEventScreen : Component
{
    private Node entry = null!;
    private Label note = null!;

    public static Picture Boss => Pictures.Get("App/Tools/Boss/art/boss");

    protected override void OnCreated()
    {
        Make.Sky(Node);
        var loader = Node.Add<BossLoader>();
        entry = Make.Cover(Node, "entry");
        Make.Ornament(entry, "effects/glow", 900, new Vector2(0, 130));
        var boss = Make.Picture(entry, Boss, "boss", new Vector2(620), new Vector2(0, 130)).Node;
        boss.Press(loader.OnClick);
        boss.Hover();
        Make.Button(entry, "orange", GameTexts.NameOf(Qtypes.BOSS), new Vector2(620, 140), new Vector2(0, -290), loader.OnClick);
        entry.TakeInput(false);
        note = Make.Text(Node, "", 36, new Vector2(1300, 70), new Vector2(0, -460));
        loader.popup = BossPopup.Create(Node, loader.Close);
    }

    protected override void OnStart() => Run(Open);

    private async Task Open()
    {
        SceneLoader.Instance.HideAllLoading();
        await BossLoader.Check(entry);
        // Check returns no value; it reports a refusal by hiding the entry.
        if (!entry.ActiveSelf)
        {
            note.Text = "No boss: it needs Japanese (--lang ja) and an event server that answers.";
            return;
        }
        try
        {
            await DeveloperPlay.SignIn();
        }
        catch (IOException error)
        {
            note.Text = error.Message;
            return;
        }
        // Stored before the input is turned on, because BossLoader registers by this name.
        Preferences.Set(BossLoader.CurrentUserName, BaseResponse.Nickname);
        note.Text = "Tap the boss, then run: ./play --teacher start boss hard";
        entry.TakeInput(true);
    }
}
