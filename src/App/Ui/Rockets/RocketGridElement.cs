namespace Brelvox.UI;

/// <summary>One rocket of the grid, over the stars that earn it. One not yet earned is a silhouette.</summary>
public sealed class RocketGridElement : Component
{
    private Node objectSelectedFrame = null!;
    private Action? onClickedOwn;

    public static RocketGridElement Create(Node parent, Vector2 size, RocketResponse.Rocket rocket)
    {
        const float RimScale = 0.6f;
        var card = Make.Picture(parent, Make.Art("panels/panel_white"), $"rocket {rocket.rocket_id}", size);
        card.BorderScale = RimScale;
        if (!rocket.is_active)
            card.Colour = Colour.Hex("#7f8cc9");
        RocketPicture
            .Create(card.Node, MathF.Min(size.X, size.Y - 66), new Vector2(0, 26))
            .Set(rocket.rocket_id, 1, !rocket.is_active);
        var foot = 40 - size.Y / 2;
        Make.Ornament(card.Node, "icons/star", 40, new Vector2(-34, foot));
        Make.Text(
            card.Node,
            $"{rocket.stars}",
            32,
            new Vector2(70, 44),
            new Vector2(22, foot),
            rocket.is_active ? Make.Ink : Colour.White
        );
        var frame = Make.Picture(card.Node, "panels/frame_selected", size + new Vector2(12));
        frame.BorderScale = RimScale;
        var element = card.Node.Add(new RocketGridElement { objectSelectedFrame = frame.Node });
        // A child may go back and forth between two rockets as fast as it likes.
        card.Node.Press(element.OnClickedOwn, SEType.None).InvokeTime = 0;
        return element;
    }

    public void AddOnClickedOwn(Action action) => onClickedOwn += action;

    public void OnClickedOwn() => onClickedOwn?.Invoke();

    public void VisibleSelectFrame(bool visible) => objectSelectedFrame.SetActive(visible);
}
