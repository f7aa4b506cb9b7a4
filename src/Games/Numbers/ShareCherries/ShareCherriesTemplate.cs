namespace Games.ShareCherries;

public sealed class ShareCherriesTemplate : GameTemplate
{
    public override string Qtype => "sharecherries";

    public override int PreviewNumber => 10;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.AddLandscape(Colour.Hex("#ffd0de"), Pictures.Get($"{Folder}/art/orchard"));
        return root.Add(
            new ShareCherriesController
            {
                useRestart = true,
                Screen = screen,
                Field = new Node("field", screen.Panel),
                Buddy = Buddy.Create(screen.Side),
            }
        );
    }
}
