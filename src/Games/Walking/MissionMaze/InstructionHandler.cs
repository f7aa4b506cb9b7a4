/*
 * Shows one instruction as a numbered card that can flash. SetType must come before FlashingFrame,
 * which swaps the picture made there.
 */
namespace Game.MissionMaze;

/// <summary>A card of the strip.</summary>
public sealed class InstructionHandler : Component
{
    private Image card = null!;

    public InstructionType Instruction { get; private set; }

    /// <param name="number">Its place in the strip, from 1.</param>
    public void SetType(InstructionType instruction, int number)
    {
        Instruction = instruction;
        card = Make.Picture(Node, GameArt.Get(this, "card"), "card", Node.Size);
        Make.Picture(Node, GameArt.Get(this, $"sign_{instruction}".ToLowerInvariant()), "sign", Node.Size);
        Make.Text(Node, $"{number}", 28, new Vector2(44), Node.Size * new Vector2(-0.32f, -0.25f), Make.Ink);
    }

    /// <summary>
    /// Each flash is a dark and a lit wait, so two flashes at 0.1 take 0.4 seconds. The last beat
    /// leaves the card unlit.
    /// </summary>
    public void FlashingFrame(float flashTime, int numOfTimes) =>
        Flashing.Start(this, flashTime, numOfTimes, lit => card.Picture = GameArt.Get(this, lit ? "card_lit" : "card"));
}
