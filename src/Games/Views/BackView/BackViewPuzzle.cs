namespace Games.BackView;

/// <summary>What a question's name stands for.</summary>
/// <param name="Model">As it is seen from behind: the game turns it round before it shows it.</param>
/// <param name="Views">The first is the right one.</param>
public sealed record BackViewPuzzle(PaperFigure Model, IReadOnlyList<PaperFigure> Views)
{
    public const string ModelKey = "parts";

    /// <summary>Behind the question's name they name its views.</summary>
    public static readonly string[] Suffixes = ["-1", "-2", "-3"];

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static BackViewPuzzle Read(JsonMap question)
    {
        var recipe = Recipes.Of(question, typeof(BackViewPuzzle));
        return new(PaperFigure.Read(recipe, ModelKey), Array.ConvertAll(Suffixes, suffix => PaperFigure.Read(recipe, suffix)));
    }
}
