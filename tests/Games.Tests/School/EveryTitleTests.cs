/*
 * Checks for the chosen games that the Khmer title on a tile and the rule in the stage window are
 * well formed and not shrunk too far. Both theories fill the real widget on a new screen, read the
 * text and its size, then put a single character in the same label and measure again for a
 * yardstick. The language is a static setting, so each theory sets it before it fills the widget.
 */
using System.Text.RegularExpressions;
using Brelvox.Engine.Canvas;
using Brelvox.UI.School;
using Core;

namespace Brelvox.Tests;

public sealed partial class EveryTitleTests
{
    /// <summary>Of the size that a short title has on a tile.</summary>
    private const float SmallestShare = 0.6f;

    public static TheoryData<string> Games =>
        ChosenGames.Among(SchoolMenu.AllGames.Games.Select(game => game.Qtype).Where(KnownGame.Exists));

    [Theory]
    [MemberData(nameof(Games))]
    public void The_title_is_well_formed_Khmer_and_readable_on_its_tile(string qtype)
    {
        LocalText.Language = "Khmer";
        var tile = SchoolGameGridElement.Create(Hand.NewScreen(), UI.Make.Art("panels/card_free"));
        tile.SetValues(qtype);
        var name = tile.Node.GetBelow<Label>()!;
        var (title, size) = (name.Text, name.TextSize);
        // One letter has room at full size and so gives the height to compare with. Text and size
        // are read before this, since it overwrites them.
        name.Text = "ក";

        Assert.Matches(KhmerLetter(), title);
        Assert.DoesNotMatch(MarkWithoutBase(), title);
        Assert.True(size.Y >= SmallestShare * name.TextSize.Y, $"\"{title}\" is too long to be read on a tile.");
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void The_rule_keeps_its_lines_and_is_readable_in_the_stage_window(string qtype)
    {
        var card = new UI.GameCard(Hand.NewScreen(), () => { });
        foreach (var language in LocalText.Codes.Keys)
        {
            LocalText.Language = language;
            card.Set(qtype, 1);
            var rule = card.Main.AllBelow<Label>().Single(label => label.Text == GameTexts.RulesOf(qtype));
            // Khmer letters in Khmer only: this catches a rule that falls back to another
            // language.
            Assert.Equal(language == "Khmer", KhmerLetter().IsMatch(rule.Text));
            Assert.DoesNotMatch(MarkWithoutBase(), rule.Text);
            // A rule of two lines that wraps into three gives about 1.5 times the height of a line
            // and breaks the upper bound of 1.1; a shrunken one falls below 0.6.
            var lineHeight = rule.TextSize.Y / rule.Text.Split('\n').Length;
            rule.Text = rule.Text[..1];

            Assert.InRange(lineHeight / rule.TextSize.Y, SmallestShare, 1.1f);
        }
    }

    [GeneratedRegex(@"\p{IsKhmer}")]
    private static partial Regex KhmerLetter();

    // What is drawn on a dotted circle: a sign after no letter, two vowels, or a subscript sign without its consonant.
    [GeneratedRegex(@"(?<![\u1780-\u17D3\u200C\u200D])[\u17B6-\u17D3]|[\u17B6-\u17C5]{2}|\u17D2(?![\u1780-\u17B3])")]
    private static partial Regex MarkWithoutBase();
}
