/*
 * Tries out the drawing of text: several scripts, tags, an outline, a heavy weight, shrinking and
 * typing. Build places the samples at fixed positions; the typed one goes on by itself, because
 * its completion handler starts it again.
 */
namespace Brelvox.Tools;

public sealed class TextPage : GalleryPage
{
    private static readonly string[] Greetings =
    [
        "こんにちは！ きょうも いっしょに 宇宙へ いこう。",
        "Hello! Let's fly to the stars together today.",
        "你好！今天也一起飞向星空吧。",
        "សួស្តី! តោះយើងហោះទៅកាន់ផ្កាយជាមួយគ្នា។",
    ];

    public override string Title => "Text";

    public override void Build(Node page)
    {
        var wide = new Vector2(1340, 90);
        // The lines sit at 450, 355, 260 and 165, above the tags at 50.
        for (var i = 0; i < Greetings.Length; i++)
            Make.Text(page, Greetings[i], 52, wide, new Vector2(0, 450 - i * 95));
        Make.Text(
            page,
            "Tags: <color=#ffd75e>colour</color>, <size=80>size</size> and <b>bold</b>",
            48,
            wide,
            new Vector2(0, 50),
            bold: false
        );
        var outlined = Make.Text(page, "Outline ふちどり 123", 84, wide, new Vector2(0, -70), Colour.Hex("#ffd75e"));
        outlined.Outlined(8);
        var black = Make.Text(page, "Black 極太", 48, new Vector2(260, 90), new Vector2(560, -70));
        // Style is replaced by a changed copy, so its other settings stay as they were.
        black.Style = black.Style with { Black = true };

        var box = Make.Picture(page, "panels/panel_white", new Vector2(480, 220), new Vector2(-420, -290)).Node;
        // The margin of 30 on each side leaves 420 by 160, too little for this text at size 60, so
        // it has to shrink.
        Make.Text(
            box,
            "Too much text for its box grows smaller until all of it fits.",
            60,
            box.Size - new Vector2(60),
            colour: Make.Ink
        );
        var bubble = Make.Picture(page, "panels/panel_white", new Vector2(800, 220), new Vector2(260, -290)).Node;
        var typing = Make.Text(bubble, "", 48, bubble.Size - new Vector2(60), colour: Make.Ink).Node.Add<Typing>();
        // Set before the first Type, so that its end is caught too; each repeat follows after two
        // seconds.
        typing.OnCompleted = () => typing.After(2, () => typing.Type(Greetings[0]));
        typing.Type(Greetings[0]);
    }
}
