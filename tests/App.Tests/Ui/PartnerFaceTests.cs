/*
 * Watches a partner's idle face for blinks, counted as frames in which the pupil is invisible, and
 * for side effects on memory and on the shared random numbers.
 */
using Brelvox.Engine.Canvas;
using Brelvox.UI;
using Core;

namespace Brelvox.Tests.Ui;

public class PartnerFaceTests
{
    [Fact]
    public void A_partner_blinks_without_garbage_and_without_touching_the_chance_of_a_play()
    {
        var face = PartnerFaceController.Create(Hand.NewScreen(), 1, 200);
        var pupil = face.Node.Find("pupil")!.Get<Image>()!;
        Chance.Seed(5);
        var untouched = Chance.Share();
        // Seeding again rewinds Chance, so the draw at the end equals untouched only if the face
        // took none in between.
        Chance.Seed(5);
        face.IdleAnimtion(true, EyesDirection.Center);
        Hand.Pass(10);

        var closedFrames = 0;
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < 300; frame++)
        {
            Hand.Step();
            if (pupil.Alpha == 0)
                closedFrames++;
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.InRange(closedFrames, 4, 25);
        Assert.Equal(untouched, Chance.Share());
    }
}
