using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>A number that pops up over a thing in space while the game counts along with the child.</summary>
public static class CountTag
{
    private const float Size = 76,
        PopSeconds = 0.18f;

    /// <param name="tags">A box over the space; empty it for the next question.</param>
    public static Node Show(Node tags, Node thing, int number)
    {
        var place = tags.ToLocal(thing.GetAbove<Diorama>()!.ToCanvas(thing.WorldPosition));
        var tag = Make.Ornament(tags, "panels/round_white", Size, place).Node;
        Make.Text(tag, $"{number}", Size * 0.56f, tag.Size, new Vector2(0, 5), Make.Ink).OneLine();
        tag.ScaleTo(1, PopSeconds).From(0).Ease(Ease.OutBack);
        return tag;
    }
}
