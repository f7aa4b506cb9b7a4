/*
 * Shows the play count introduction at four aspect ratios from 4:3 to 16:9 and checks that the
 * close button's outer edge stays within the right half of the canvas.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Tools;
using Brelvox.UI;

namespace Brelvox.Tests.Parents;

public class PopupPlayCountIntroductionTests
{
    [Theory]
    [InlineData(4f / 3)]
    [InlineData(1.36f)]
    [InlineData(1.6f)]
    [InlineData(16f / 9)]
    public void It_lies_within_the_window_with_its_close_button(float aspect)
    {
        PopupPlayCountIntroduction.Create(Hand.NewScreen(aspect)).Show();
        Hand.Pass();
        var button = OnScreen.Find("close")!;
        Assert.InRange(button.ToCanvas(new Vector2(button.Size.X / 2, 0)).X, 0, World.Current.CanvasSize.X / 2);
    }
}
