using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Text;

namespace Brelvox.Engine.Canvas;

/// <summary>Text in the object's box. Taps go through to what lies below.</summary>
public sealed class Label : Graphic
{
    private readonly TextLayout layout = new();
    private float scale = PaintScale.Screen;

    public Label() => CatchesPointer = false;

    public string Text { get; set; } = "";

    public TextStyle Style { get; set; } = new();

    /// <summary>Only the first ones are drawn: a text being typed out.</summary>
    public int ShownCharacters { get; set; } = int.MaxValue;

    /// <summary>The letters as laid out, for who needs carets or the size of the text.</summary>
    public TextLayout Layout
    {
        get
        {
            layout.Lay(Text, Style, Node.Box, scale);
            return layout;
        }
    }

    public Vector2 TextSize => Layout.TextSize;

    internal override int Layers => Style.OutlineWidth > 0 ? 2 : 1;

    public override void Draw(Painter painter)
    {
        if (Text.Length == 0 || ShownCharacters == 0 || Colour.A * painter.GroupAlpha <= 0)
            return;
        scale = painter.PixelsPerLocalUnit;
        layout.Lay(Text, Style, Node.Box, scale);
        layout.Draw(painter.List, painter.Matrix, painter.Clip, Colour.WithAlpha(Colour.A * painter.GroupAlpha), ShownCharacters);
    }
}
