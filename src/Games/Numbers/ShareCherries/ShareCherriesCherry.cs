using Games.Kit.Dragging;

namespace Games.ShareCherries;

/// <summary>One bunch. Its home is its branch.</summary>
public sealed class ShareCherriesCherry : Component
{
    public const float Size = 140;

    private const float WiggleAngle = 8;

    private Node image = null!;

    public required int Index { get; init; }
    public required int cherryAmount { get; init; }
    public Draggable Drag { get; private set; } = null!;
    public ShareCherriesPlate? currentPlate { get; set; }

    /// <param name="carried">An object of the scale that it has in the hand.</param>
    public void SetCherry(Node carried, Func<bool> isFree, Action pressed)
    {
        image = Make.Picture(Node, GameArt.Get(this, $"bunch_{cherryAmount}"), "picture", Node.Size).Node;
        Drag = Node.Add(
            new Draggable
            {
                Board = carried,
                IsFree = isFree,
                Grip = _ => Vector2.Zero,
            }
        );
        Drag.Missed += Settle;
        Node.Add(
            new PressLift
            {
                Seconds = 0.15f,
                Growth = Ease.InExpo,
                JumpsToFinger = false,
                Pressed = pressed,
                PutBack = Settle,
            }
        );
    }

    /// <summary>Swings to and fro, to be taken. A swing under way is finished.</summary>
    public async Task WiggleCherry(Func<bool> wiggling)
    {
        for (var angle = WiggleAngle; wiggling(); angle = -angle)
            await image.TurnTo(angle, 0.6f);
        image.TurnTo(0, 0.3f);
    }

    private void Settle()
    {
        Play("release");
        if (currentPlate is null)
            ReturnToBranch();
        else
            currentPlate.MoveCherries();
    }

    private void ReturnToBranch()
    {
        Play("return");
        Drag.GoHome().Ease(Ease.OutExpo);
    }

    private void Play(string sound) => Node.GetAbove<AbstractGameController>()!.PlayAudio(GameSounds.Get(this, sound));
}
