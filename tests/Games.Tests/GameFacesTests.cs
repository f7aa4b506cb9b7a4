/*
 * Compares all the games in GameRules.All with each other, by name in four languages and by
 * thumbnail. Both tests collect the clashing pairs or groups as sentences and fail with the whole
 * list, so one run names every clash. Thumbnail draws a game's picture small, so that the overall
 * look counts and not fine detail.
 */
using Brelvox.Engine.Art;
using Brelvox.Questions;
using Games.Kit;
using SkiaSharp;

namespace Brelvox.Tests;

/// <summary>A child tells the games apart by their names and thumbnails.</summary>
public sealed class GameFacesTests
{
    private const int Side = 24;

    /// <summary>Of 255, on average over all pixels and colours. A copy with one small thing changed stays below it.</summary>
    private const double LeastDifference = 20;

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    [InlineData("Chinese")]
    [InlineData("Khmer")]
    public void No_two_games_share_a_name(string language)
    {
        LocalText.Language = language;
        // Both sources of names are checked, each within itself. Blanks and case are dropped
        // before grouping, so "River Maze" and "Rivermaze" would clash.
        Func<string, string>[] namings = [GameTexts.NameOf, qtype => LocalText.Get(qtype + "Title")];

        var shared =
            from naming in namings
            from same in GameRules.All.Keys.GroupBy(qtype => string.Concat(naming(qtype).Split()).ToLowerInvariant())
            where same.Count() > 1
            select $"{string.Join(" and ", same)}: {same.Key}";

        Assert.True(!shared.Any(), string.Join('\n', shared));
    }

    [Fact]
    public void No_two_thumbnails_look_alike()
    {
        // Drawn once into a list, because the comparison below goes over the pictures again and
        // again.
        var thumbnails = GameRules.All.Values.Select(rules => (rules.Qtype, Pixels: Thumbnail(rules))).ToList();

        // Each picture meets just the later ones, so a pair is compared once and never with
        // itself. Byte differences are taken as int and cannot wrap. A full change of 255 in 5 %
        // of the values averages 12.75 and is alike; in 10 % it averages 25.5 and is not.
        var alike =
            from one in thumbnails.Index()
            from other in thumbnails.Skip(one.Index + 1)
            let difference = one.Item.Pixels.Zip(other.Pixels, (a, b) => Math.Abs(a - b)).Average()
            where difference < LeastDifference
            select $"{one.Item.Qtype} and {other.Qtype} differ by {difference:0.0}";

        Assert.True(!alike.Any(), string.Join('\n', alike));
    }

    private static byte[] Thumbnail(GameRules rules)
    {
        using var drawing = SvgFile.Read(Path.Combine(Project.FolderOf(rules), "art", "thumbnail.svg"));
        using var bitmap = new SKBitmap(Side, Side);
        using var canvas = new SKCanvas(bitmap);
        // Transparent parts become white, since alpha is left out of the result.
        canvas.Clear(SKColors.White);
        // Width and height are scaled separately, so a drawing of any proportions fills the square
        // and all arrays have 24 * 24 * 3 = 1728 values.
        canvas.Scale(Side / drawing.CullRect.Width, Side / drawing.CullRect.Height);
        canvas.DrawPicture(drawing);
        return [.. bitmap.Pixels.SelectMany(pixel => (byte[])[pixel.Red, pixel.Green, pixel.Blue])];
    }
}
