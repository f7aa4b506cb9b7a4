using Brelvox.Engine.Art;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Sound;
using Brelvox.Engine.Video;

namespace Brelvox.Tests.Foundation;

public sealed class VideoTests : AppTest
{
    /// <summary>A GIF of one pixel: half a second red, half a second blue.</summary>
    private static readonly byte[] Film = Convert.FromHexString(
        "47494638396101000100800000FF00000000FF"
            + "21F90400320000002C0000000001000100000202440100"
            + "21F90400320000002C00000000010001000002024C0100"
            + "3B"
    );

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_stand_in_goes_two_frames_after_each_start_and_the_film_loops(bool addAudio)
    {
        var node = new Node("video");
        var video = node.Add<VideoPlayerOnCanvas>(video =>
        {
            video.outputRawImage = node.Add<Image>();
            video.waitPrepareGraphic = new Node("stand-in", node).Add<Fill>();
            video.videoPlayer = node.Add<VideoPlayer>();
            video.addAudio = addAudio;
        });
        video.SetVideoClip(VideoClip.Read(Film, new SoundClip("track", "tempo 60\nlength 2\nvoice strings\nc4:2"))!);
        for (var start = 0; start < 2; start++)
        {
            World.Step();
            World.Step();
            Assert.True(video.waitPrepareGraphic.Enabled);
            World.Step();
            Assert.False(video.waitPrepareGraphic.Enabled);
            // The pattern is also false when there is no audio output at all, which is allowed
            // without addAudio.
            Assert.Equal(addAudio, video.videoPlayer.AudioOutput is { IsPlaying: true });
            // Two pictures of half a second make a film of one second, so the third look, after a
            // full second, finds red again.
            foreach (var colour in (Colour[])[new(1, 0, 0), new(0, 0, 1), new(1, 0, 0)])
            {
                Assert.Equal(colour, ((PixelPicture)video.outputRawImage.Picture!)[0, 0]);
                Pass(0.5);
            }
            // Switching the node off must silence the sound at once, without another step.
            node.SetActive(false);
            Assert.False(video.videoPlayer.AudioOutput is { IsPlaying: true });
            node.SetActive(true);
        }
    }

    [Fact]
    public void What_is_no_film_is_refused() =>
        Assert.All(
            [
                [],
                Film[..10],
            ],
            (byte[] file) => Assert.Null(VideoClip.Read(file))
        );
}
