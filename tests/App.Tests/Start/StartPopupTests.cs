/*
 * Checks two popups of the title on a bare screen, without a game or a server: the one that shows
 * a notice as a picture, and the fuller promotion with its codes. Both are shown first and given a
 * moment with Hand.Pass before they are measured or tapped.
 */
using Brelvox.Constants;
using Brelvox.Engine.Art;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.UI;
using Brelvox.UI.Start;

namespace Brelvox.Tests.Start;

public class StartPopupTests
{
    /// <summary>
    /// The width is always 1092, so 546 by 2000 is doubled to a height of 4000. A picture without
    /// width would mean dividing by zero; it gets the height 0 instead.
    /// </summary>
    [Theory]
    [InlineData(546, 2000, 4000)]
    [InlineData(0, 2000, 0)]
    public void A_tall_picture_fills_the_width_and_keeps_its_shape(float width, float height, float shownHeight)
    {
        var popup = ImageInfoPopup.Create(Hand.NewScreen());
        popup.Show(new DrawnPicture(new(width, height), _ => { }));
        popup.onClickedCloseButton = popup.Hide;
        Hand.Pass();
        Assert.Equal(new(1092, shownHeight), popup.Node.GetBelow<ScrollView>()!.Content.Size);
        Hand.Tap("close");
        Assert.False(popup.Node.IsActive);
    }

    [Theory]
    [InlineData("12345678", "トバリン/いっかつ", @"^\d+-\d+-3$")]
    [InlineData("12345678", "トバリン/まいつき", @"^\d+-\d+-1$")]
    [InlineData(null, "トバリン/まいつき", "^$")]
    public void The_fuller_promotion_has_a_code_for_each_plan(string? account, string plan, string code)
    {
        var screen = Hand.NewScreen();
        if (account is not null)
            Preferences.Set(PlayerPrefsKey.ACCOUNT_ID, account);
        // The clipboard starts with other text, so the case without an account shows that the tap
        // really empties it rather than leaving it alone.
        Clipboard.Text = "something else";
        TovarinPopup.Create<TovarinPopupOriginal>(screen, ParentalGatePopup.Create(screen), ReportPopup.Create(screen)).Show();
        Hand.Pass();
        Hand.Tap(plan);
        Assert.Matches(code, Clipboard.Text);
    }
}
