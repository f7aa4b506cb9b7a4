using Games.Kit.Dragging;

namespace Games.FashionShow;

/// <summary>The items on offer, and those of the photo that the model does not wear yet.</summary>
public sealed class FashionShowBoard
{
    public const int Slots = 6;

    private readonly List<ItemCode> missing;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public FashionShowBoard(JsonMap question)
    {
        itemList = ItemCode.InSlots(question, Slots, Wardrobe.Has);
        answerList = question.Ints("answer").ConvertAll(code => new ItemCode(code));
        if (answerList.Count == 0 || !answerList.All(Wardrobe.Has))
            throw new FormatException("\"answer\" must name items of the wardrobe.");
        photoNum = question.Int("photo");
        Outfit = Wardrobe.OutfitOn(photoNum);
        missing = [.. answerList];
    }

    public IReadOnlyList<ItemCode?> itemList { get; }
    public IReadOnlyList<ItemCode> answerList { get; }
    public int photoNum { get; }

    /// <summary>What the photo shows.</summary>
    public IReadOnlyList<ItemCode> Outfit { get; }

    public bool goalFlag => missing.Count == 0;

    /// <returns>Whether it was missing; it is then worn. A second one of the same can't stand in for another.</returns>
    public bool CheckCorrectItem(ItemCode dragItemNum) => missing.Remove(dragItemNum);
}
