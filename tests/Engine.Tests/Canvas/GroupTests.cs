/*
 * Checks how fading groups end up on screen, by painting a small tree of squares and working out
 * the colour at one point from the draw list. Each test paints world into frame; ColourAt then
 * blends that frame's triangles, following a command into its sheet in frame.Before where it has
 * one.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;

namespace Brelvox.Tests.Canvas;

public class GroupTests
{
    private readonly World world = new();
    private readonly DrawList frame = new();

    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(0.5f, 1, 0.5f)]
    [InlineData(0.5f, 0.5f, 0.25f)]
    public void A_group_fades_as_the_one_picture_that_it_makes(float outer, float inner, float green)
    {
        Square(world.Root, new Colour(1, 0, 0));
        var board = Square(world.Root, Colour.Black);
        // Board and cell each fade as a whole, so red shows through by 1 - outer whatever inner
        // is. With 0.5 and 0.5, red is 0.5 and green 0.25; squares faded singly would leave only
        // 0.5 * 0.75 * 0.75 = 0.28 red.
        board.Group().Alpha = outer;
        var cell = Square(board, Colour.Black);
        cell.X = 30;
        cell.Group().Alpha = inner;
        Square(cell, new Colour(0, 1, 0));

        world.Paint(frame, pixelsPerUnit: 0.7f);

        var seen = ColourAt(frame, new Vector2(40, 10));
        Assert.Equal(1 - outer, seen.X, 0.01f);
        Assert.Equal(green, seen.Y, 0.01f);
    }

    /// <summary>
    /// An outline lies under its letter, so the two need a sheet of their own to fade as one;
    /// without an outline none is expected.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(6, 1)]
    public void The_outline_of_fading_letters_does_not_show_through_them(float outline, int sheets)
    {
        var text = new Node("text", world.Root) { Size = new Vector2(100) };
        text.Add(
            new Label
            {
                Text = "3",
                Style = new() { OutlineWidth = outline },
            }
        );
        text.Group().Alpha = 0.5f;
        world.Paint(frame, pixelsPerUnit: 1);
        Assert.Equal(sheets, frame.Before.Count);
    }

    private static Node Square(Node parent, Colour colour)
    {
        var node = new Node("square", parent) { Size = new Vector2(100) };
        node.Add(new Fill { Colour = colour });
        return node;
    }

    /// <summary>What a display would show there.</summary>
    private Vector4 ColourAt(DrawList list, Vector2 point)
    {
        var seen = Vector4.Zero;
        foreach (var command in list.Commands)
        {
            // Looked up in frame even while list is a sheet, because sheets within sheets are
            // found there too.
            var sheet = frame.Before.Find(sheet => sheet.Page == command.Page)?.List;
            var indices = list.Indices.Slice(command.FirstIndex, command.IndexCount);
            for (var i = 0; i < indices.Length; i += 3)
            {
                var (a, b, c) = (list.Corners[indices[i]], list.Corners[indices[i + 1]], list.Corners[indices[i + 2]]);
                // The matrix takes (1, 0) to b and (0, 1) to c, so its inverse gives the point's
                // shares of both edges.
                Matrix3x2.Invert(new Matrix3x2(b.X - a.X, b.Y - a.Y, c.X - a.X, c.Y - a.Y, a.X, a.Y), out var toShares);
                var share = Vector2.Transform(point, toShares);
                if (share.X < 0 || share.Y < 0 || share.X + share.Y > 1)
                    continue;
                var own = new Vector4(a.Colour & 0xff, a.Colour >> 8 & 0xff, a.Colour >> 16 & 0xff, a.Colour >> 24) / 255;
                var uv = a.Uv + (b.Uv - a.Uv) * share.X + (c.Uv - a.Uv) * share.Y;
                // The middle of the sheet, uv 0.5, is its canvas origin, and v runs downwards.
                if (sheet is not null)
                    own *= ColourAt(sheet, new Vector2(uv.X - 0.5f, 0.5f - uv.Y) * sheet.CanvasSize);
                // Colours are already multiplied by their opacity, so own is added unscaled.
                seen = own + seen * (1 - own.W);
            }
        }
        return seen;
    }
}
