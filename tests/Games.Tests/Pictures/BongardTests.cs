/*
 * Tests puzzles in which one panel breaks a rule that the others share. Panels are given by number
 * codes, and BongardPuzzle looks for the odd one and names the rule. BongardRules reports
 * questions with a second candidate, and played games check the answer sent and the layout for
 * each difficulty.
 */
using Brelvox.Engine.Storage;
using Games.Bongard;
using Games.Kit;

namespace Brelvox.Tests.Pictures;

public class BongardTests
{
    private const string Qtype = "bongard";

    // Four flowers; the last has a petal more.
    private const string Flowers = "60004, 60014, 60024, 61034";

    /// <summary>
    /// The expected value is the place of the odd panel in the list, from 0, with "none" and no
    /// rule where no single panel stands out.
    /// </summary>
    [Theory]
    [InlineData(Flowers, "3", "count")]
    [InlineData("50000, 51100, 50200, 52200", "2", "balance")]
    [InlineData("201000, 211000, 222000, 233000", "0", "twins")]
    [InlineData("30000, 38000, 35000, 32000", "1", "dented")]
    [InlineData("70000, 70100, 70000, 71100, 70200, 70200", "3", "way")]
    [InlineData("70000, 70000, 71000, 71000", "none", null)]
    [InlineData("43040, 43010, 43140, 43010", "2", "shape")]
    [InlineData("40041, 41140, 42041, 40040", "none", null)]
    public void The_odd_panel_breaks_what_all_others_share(string panels, string odd, string? rule)
    {
        // The first panel is given as the answer whatever the case, so the result must come from
        // the panels themselves.
        var question = $"{{{Keys(panels, panels.Split(',')[0])}}}";
        Assert.Equal(odd, HandMade.Solution(Qtype, question));
        Assert.Equal(rule, BongardPuzzle.Read(Json.TryParseMap(question)!).Rule?.Name);
    }

    /// <summary>
    /// The rows differ only in the fifth panel: with 70000 there instead of 70200, the answer 71100
    /// is no longer the only odd one.
    /// </summary>
    [Theory]
    [InlineData("70000, 70100, 70000, 71100, 70200, 70200", false)]
    [InlineData("70000, 70100, 70000, 71100, 70000, 70200", true)]
    public void The_check_finds_another_panel_that_stands_alone(string panels, bool isUnfair) =>
        Assert.Equal(isUnfair, new BongardRules().Check(Json.TryParseMap($"{{{Keys(panels, "71100")}}}")!).Any());

    /// <summary>
    /// The last case has readable codes, but its answer is not among the panels.
    /// </summary>
    [Theory]
    [InlineData("60004, 60014, 60024, \"../x\"", "60004")]
    [InlineData("60004, 60014, 60024, 69001", "60004")]
    [InlineData(Flowers, "60044")]
    public void Says_what_cannot_be_read(string panels, string ans) =>
        Assert.Throws<FormatException>(() => BongardPuzzle.Read(Json.TryParseMap($"{{{Keys(panels, ans)}}}")!));

    [Theory]
    [InlineData("3", "Correct")]
    [InlineData("0", "Incorrect")]
    public void The_first_tap_counts_and_the_fitting_place_is_sent(string tapped, string verdict)
    {
        using var play = new SolidPlay<BongardController>(Qtype, Keys(Flowers, "\"61034\""));
        var shown = play.Game.Shown.ToList();
        Assert.False(play.Game.hintPanel.IsActive);
        // False sorts before true, so the chosen panel is tapped first and the others after it;
        // those later taps must change nothing.
        foreach (var panel in shown.OrderBy(panel => panel.Name != tapped))
            play.Make(Gesture.Hold(panel.Card.CanvasCentre, 0.2f));
        Assert.True(play.Game.hintPanel.IsActive);
        play.WaitForAnswer();
        // Both verdicts carry the place of the fitting card as shown, not that of the tapped one.
        Assert.Equal([$"{verdict} {shown.FindIndex(panel => panel.Card.Name == "61034")}"], play.Answers);
    }

    [Theory]
    [InlineData(0, true, false)]
    [InlineData(1, false, false)]
    [InlineData(2, false, true)]
    public void The_difficulty_scatters_and_turns_the_panels(int difficulty, bool isRow, bool isTurned)
    {
        using var play = new SolidPlay<BongardController>(Qtype, Keys(Flowers, "61034", difficulty));
        var panels = play.Game.Shown.Select(panel => panel.Card).ToList();
        // One distinct height means that all panels stand in a row.
        Assert.Equal(isRow, panels.DistinctBy(panel => panel.Y).Count() == 1);
        Assert.Equal(isTurned, panels.Exists(panel => panel.Find("picture")!.Angle != 0));
    }

    private static string Keys(string panels, string ans, int difficulty = 0) =>
        $"\"panels\": [{panels}], \"ans\": {ans}, \"difficulty\": {difficulty}";
}
