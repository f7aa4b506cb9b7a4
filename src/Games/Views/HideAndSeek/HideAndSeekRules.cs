/*
 * Gives the game's rules without a screen: it reads a question into a board, and boils a diorama
 * down to a form of rounded cells.
 */
namespace Games.HideAndSeek;

public sealed class HideAndSeekRules : BoardRules<Look>
{
    public override string Qtype => "hideandseek";

    public override GameKind Kind => GameKind.Junior;

    public override HideAndSeekBoard Read(JsonMap question) => new(HideAndSeekProblem.Of(question));

    public override string Form(JsonMap question)
    {
        var problem = HideAndSeekProblem.Of(question);
        // Raised owls count twice, since Covers also holds their stumps.
        var places = problem
            .Owls.Select(owl => (At: owl.Feet, What: "owl"))
            .Concat(problem.Covers.Select(cover => (cover.At, What: "cover")));
        return Forms.OfCells(places.Select(thing => ((int)MathF.Round(thing.At.X), (int)MathF.Round(thing.At.Z), thing.What)));
    }
}
