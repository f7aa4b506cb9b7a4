/*
 * Shows a text as a row of digit slots, each a stack of the layers from DigitPictures. SetNumbers
 * sizes the box, adds slots when the text grows, and hides or refills those it has. Nothing is
 * visible before its first call.
 */
namespace Brelvox.UI.Dungeon;

/// <summary>A number built of bricks in a floor's colour, or of gold. Its box is as wide as its digits.</summary>
public class DungeonNumber : Component
{
    /// <summary>
    /// Narrower than the pictures, which are 170 wide, so neighbours overlap by 38.
    /// </summary>
    private const float DigitWidth = 132;

    private static readonly Colour Rim = Colour.Hex("#fffaf0"),
        RimOfGold = Colour.Hex("#63401d");

    private readonly List<Slot> slots = [];

    public DungeonNumber(Node parent, Vector2 at = default) => Make.Box(parent, "number", DigitPictures.Size, at).Add(this);

    public string Text { get; private set; } = "";
    public bool IsGold { get; private set; }

    /// <summary>Of the last number that was not gold.</summary>
    public Colour currentColor { get; private set; } = new(0, 0, 0, 0);

    /// <summary>
    /// Gold passes the present colour on, so that currentColor outlives a golden number instead of
    /// turning black.
    /// </summary>
    public void SetNumbers(string num, ColorName color, bool isGold) =>
        SetNumbers(num, isGold ? currentColor : DungeonColorTable.ParseColor(color), isGold);

    public void SetNumbers(string num, Colour colour, bool isGold)
    {
        (Text, IsGold, currentColor) = (num, isGold, colour);
        Node.Size = Node.Size with { X = num.Length * DigitWidth };
        while (slots.Count < num.Length)
            slots.Add(new Slot(Node));
        // Slots beyond the text are hidden and kept for later. The row is centred: the two digits
        // of "50" stand at -66 and 66 in a box 264 wide. A sign without pictures leaves a gap of
        // one digit.
        for (var i = 0; i < slots.Count; i++)
        {
            var digit = i < num.Length ? DigitPictures.Of(num[i]) : null;
            slots[i].Node.SetActive(digit is not null);
            slots[i].Node.Anchored = new Vector2((i - (num.Length - 1) / 2f) * DigitWidth, 0);
            if (digit is not null)
                slots[i].Show(digit, colour, isGold);
        }
    }

    /// <summary>Takes the tint off the rims.</summary>
    public void SetClear() => slots.ForEach(slot => slot.Base.Colour = Colour.White);

    private sealed class Slot
    {
        private readonly Image color,
            gold,
            bricks,
            shine;

        public Slot(Node number)
        {
            // Node must be set first, as Layer parents to it. The calls run from left to right, so
            // bricks and shine are created after the gold.
            Node = new Node("digit", number);
            (Base, color, gold, bricks, shine) = (Layer(), Layer(), Layer(), Layer(), Layer());

            Image Layer() => Make.Box(Node, "layer", DigitPictures.Size).Add(new Image { CatchesPointer = false });
        }

        public Node Node { get; }
        public Image Base { get; }

        public void Show(DigitPictures digit, Colour colour, bool isGold)
        {
            (Base.Picture, color.Picture, gold.Picture) = (digit.Base, digit.Color, digit.Gold);
            (bricks.Picture, shine.Picture) = (digit.Bricks, digit.Shine);
            Base.Colour = isGold ? RimOfGold : Rim;
            color.Colour = colour;
            gold.Node.SetActive(isGold);
        }
    }
}

/// <summary>
/// Stays empty until SetColor is called, which writes the slash as a text of one sign.
/// </summary>
public sealed class DungeonNumberSlash(Node parent, Vector2 at = default) : DungeonNumber(parent, at)
{
    public void SetColor(ColorName color, bool isGold) => SetNumbers("/", color, isGold);
}
