using Brelvox.Engine.Space;

namespace Games.Foldpaper;

/// <summary>The open sheet, how its flap lies when folded, and the three pictures.</summary>
public sealed record FoldPaperPuzzle(Sheet Paper, Quaternion Folded, IReadOnlyList<Sheet> Pictures)
{
    public const string PaperKey = "paper";

    /// <summary>What each picture's name adds to the question's.</summary>
    public static readonly string[] PictureNames = ["-ans", "-1", "-2"],
        AngleKeys = ["x", "y", "z"];

    public Sheet Outcome => Paper.WithFlapTurned(Folded);

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static FoldPaperPuzzle Read(JsonMap question)
    {
        var recipe = Recipes.Of(question, typeof(FoldPaperPuzzle));
        var angles = Array.ConvertAll(AngleKeys, key => (float)question.Number(key, double.NaN));
        if (!angles.All(float.IsFinite))
            throw new FormatException("\"x\", \"y\" and \"z\" must be numbers.");
        return new(
            Sheet.Parse(recipe.Text(PaperKey)),
            Turns.FromAngles(new Vector3(angles)),
            [.. PictureNames.Select(name => Sheet.Parse(recipe.Text(name)))]
        );
    }
}
