namespace Games.Pittan;

public sealed class PittanTemplate() : DrawingGameTemplate<PittanController>(panel: "panel_cream", cardPanel: "panel_white")
{
    public override string Qtype => "pittan";

    protected override (Vector2 From, Vector2 To) PreviewStroke => (new(0, 6), new(104, 6));

    protected override void Furnish(PittanController game, Node card)
    {
        game.Desk = game.Screen.Panel.Add<Desk>();
        game.Preview = Make.Box(card, "preview", Vector2.Zero, new Vector2(0, 6)).Add<PittanPreview>();
    }
}
