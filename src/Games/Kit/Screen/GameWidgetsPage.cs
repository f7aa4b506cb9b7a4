/*
 * Builds the same row of pads and answer widgets twice, then disables every ControllerBound in the
 * lower one, so both states can be compared. The callbacks are empty: a press reports to no game.
 */
using Brelvox.Tools;

namespace Games.Kit;

/// <summary>The gallery's page of what games put beside their boards: above at work, below switched off.</summary>
public sealed class GameWidgetsPage : GalleryPage
{
    public override string Title => "Game widgets";

    public override void Build(Node page)
    {
        var room = Make.Box(page, "widgets", new Vector2(2400, 1080));
        // Only the width counts, and nothing is enlarged: a page 1200 wide gives 0.5, one of 3000
        // stays at 1.
        room.Zoom = MathF.Min(1, page.Size.X / room.Size.X);
        Row(Make.Box(room, "on", default, new Vector2(0, 270)));
        var off = Make.Box(room, "off", default, new Vector2(0, -230));
        Row(off);
        // Runs after Row, since the search finds only widgets that already exist.
        foreach (var widget in off.AllBelow<ControllerBound>())
            widget.Disable();
    }

    private static void Row(Node row)
    {
        // The columns lie at x = -430, 35, 500 and 965.
        var columns = Enumerable
            .Range(0, 4)
            .Select(i => Make.Box(row, "column", new Vector2(i == 0 ? 500 : 430, 500), new Vector2(i * 465 - 430, 0)))
            .ToArray();
        GamePads.EightArrows(row, 440, new Vector2(-940, 0), _ => { });
        GamePads.UndoAmid(GamePads.Arrows(columns[0], 440, new Vector2(-20, 0), _ => { }), () => { });
        GamePads.Undo(columns[1], new Vector2(0, 170), () => { });
        AnswerPads.TrueFalse(columns[1], _ => { });
        AnswerPads.Go(columns[2], () => { }, new Vector2(0, 170));
        // At x = -110 and 110, 195 wide, the two choices leave 25 between them.
        for (var i = 0; i < 2; i++)
        {
            var choice = AnswerPads.Choice(
                columns[2],
                $"choice {i}",
                new Vector2(195),
                new Vector2(i * 220 - 110, -120),
                content => Make.Picture(content, "icons/gift", content.Size)
            );
            if (i == 1)
                choice.Select();
        }
        AnswerPads.Counter(columns[3], 20, _ => { });
    }
}
