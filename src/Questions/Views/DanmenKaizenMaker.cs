/*
 * Makes questions that show a solid being cut and ask which picture matches the cut face. The
 * known cuts of the solids are worked out once, on first use, and shared by later draws. A draw
 * picks a solid, lines up pictures of different kinds and looks for a cut of that solid that
 * leaves the true one; if there is none, it returns null. Marked then adds outline and dots, and
 * needs the solid already set in the level.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.DanmenKaizen;
using Games.Kit;

namespace Brelvox.Questions.Views;

/// <param name="Solids">So many from the start of the list.</param>
/// <param name="FromOneSolid">The wrong pictures are other cuts of the same solid.</param>
/// <param name="MostDots">Three dots settle a plane; further corners are then for the child to find.</param>
public sealed record DanmenRecipe(int Solids, int LeastSlant, int MostSlant, bool FromOneSolid, int MostDots = 12);

public sealed class DanmenKaizenMaker() : BoardMaker<DanmenRecipe>(new DanmenKaizenRules())
{
    /// <summary>
    /// A solid's index here is also written as its shape_type, so both must follow the order of
    /// solidTemplates.
    /// </summary>
    private static readonly Lazy<List<KnownCut>[]> Cuts = new(() =>
        [.. DanmenParameters.solidTemplates.Select(solid => KnownCut.AllOf(solid))]
    );

    protected override int MostTries => 12_000;

    protected override IReadOnlyList<Stretch<DanmenRecipe>> Stretches { get; } =
    [
        new(1, 2, 1, 1, new(3, 0, 0, false)),
        new(3, 10, 1, 1, new(11, 0, 0, false)),
        new(11, 22, 1, 1, new(20, 0, 0, false)),
        new(23, 39, 1, 1, new(11, 1, 1, false)),
        new(40, 64, 1, 1, new(20, 1, 1, true)),
        new(65, 87, 1, 1, new(20, 1, 2, true)),
        new(88, 100, 1, 1, new(20, 2, 2, true, MostDots: 3)),
    ];

    protected override JsonMap? Draw(DanmenRecipe recipe, Random random)
    {
        var solid = random.Next(recipe.Solids);
        bool Fits(KnownCut cut) => cut.Slant >= recipe.LeastSlant && cut.Slant <= recipe.MostSlant;
        // With one solid, cuts of any slant may lend a wrong picture; the true one is held to the
        // slant range further down.
        var source = recipe.FromOneSolid ? Cuts.Value[solid] : Cuts.Value.Take(recipe.Solids).SelectMany(all => all).Where(Fits);
        // One picture is taken from each kind, so two of the same kind are never offered together.
        var kinds = source
            .Select(cut => cut.Picture)
            .Distinct()
            .GroupBy(picture => DanmenParameters.modelAnswers[picture].Kind)
            .ToArray();
        if (kinds.Length < LevelData.Choices)
            return null;
        random.Shuffle(kinds);
        var lineup = Lineup.Of(random, kinds.Take(LevelData.Choices).Select(kind => kind.ElementAt(random.Next(kind.Count()))));
        // The true picture may come only from another solid or from a slant out of range; then
        // this try is given up.
        var cuts = Cuts.Value[solid].FindAll(cut => cut.Picture == lineup.True && Fits(cut));
        if (cuts.Count == 0)
            return null;
        // The copy matters: Marked sets values on it, and the shared cut in Cuts must stay as it
        // was.
        var level = random.OneOf(cuts).Level with { shape_type = solid, answer_choices = [lineup.True, .. lineup.Fakes] };
        var question = Marked(level, recipe.MostDots, random).ToJson();
        foreach (var key in QuestionKeys.Common)
            question.Remove(key);
        return question;
    }

    /// <summary>Gives the cut its outline, and lets the piece move away that already lies nearer to the plate.</summary>
    private static LevelData Marked(LevelData level, int mostDots, Random random)
    {
        var plane = BladePose.Of(level).Plane;
        // KnownCut.AllOf keeps only blades whose plane leaves a face, so there is a value here.
        var (rim, face) = DanmenKaizenRules.FaceOf(level.Solid, plane)!.Value;
        var cut = MeshCutter.Cut(level.Solid.Mesh, plane);
        var middles = Array.ConvertAll(cut.Pieces, piece => Bounds.Of(piece.Positions).Centre);
        // Z decides and height counts a tenth: at equal Z, a first piece lying 1 higher gives 0.1,
        // hence true.
        level.is_left_main_part = middles[1].Z - middles[0].Z + (middles[0].Y - middles[1].Y) / 10 > 0;

        level.precut_algo = (int)PrecutAlgorithm.PolygonConvexHullType2;
        // The computed outline serves only if the face is straight and each corner may have a dot
        // and gets one. With mostDots 3, a four-cornered face fails and gets a custom outline with
        // three corners dotted.
        var isTraced =
            !face.IsCurved
            && face.Corners.Length <= mostDots
            && PolygonOutlines.PrecutPolygonConvexHullType2(cut.CutVertices).Dots.Count == face.Corners.Length
            && DanmenKaizenRules.IsOutlined(level, rim);
        if (isTraced)
            return level;
        var dotted = face.IsCurved ? AlongCurve(face, rim) : face.Corners.Shuffled(random).Take(mostDots).ToList();
        // Positions and visibility both follow face.Bends, so their order must stay the same.
        return level with
        {
            use_custom_line_and_dot = true,
            custom_line_and_dot_positions = Array.ConvertAll(
                LevelData.Numbers(face.Bends.Select(i => rim[i])),
                number => MathF.Round(number, 2)
            ),
            dot_visibility = [.. face.Bends.Select(i => dotted.Contains(i) ? 1 : 0)],
        };
    }

    /// <summary>The corners, and so many dots along the curve that nobody takes them for corners.</summary>
    private static List<int> AlongCurve(Section face, List<Vector3> rim)
    {
        const float Gap = 0.62f;
        var dotted = face.Corners.ToList();
        // Each new dot is measured against those already taken, corners first. Without corners,
        // the first bend gets a dot.
        foreach (var bend in face.Bends)
            if (dotted.TrueForAll(other => Vector3.Distance(rim[other], rim[bend]) > Gap))
                dotted.Add(bend);
        return dotted;
    }
}
