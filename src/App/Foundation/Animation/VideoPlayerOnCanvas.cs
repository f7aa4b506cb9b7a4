/*
 * Puts a film's texture on an image when the player reports its start, and takes the waiting
 * graphic away a little later. Disabling the component brings that graphic back, so the next
 * showing starts covered too.
 */
using Brelvox.Engine.Video;

namespace Brelvox;

/// <summary>Shows a film on an image. A stand-in covers the image until the film's first frames are on screen.</summary>
public sealed class VideoPlayerOnCanvas : Component
{
    private const int FramesUntilSeen = 2;

    private SoundMixer? mixer;

    public Graphic waitPrepareGraphic { get; set; } = null!;
    public Image outputRawImage { get; set; } = null!;
    public VideoPlayer videoPlayer { get; set; } = null!;

    /// <summary>Plays the film's own sound.</summary>
    public bool addAudio { get; set; }

    public void SetVideoClip(VideoClip clip) => videoPlayer.Clip = clip;

    protected override void OnCreated()
    {
        // addAudio is read only here, so it has to be set before the component is created. Without
        // it, or without an AudioManager, mixer stays null.
        if (addAudio && AudioManager.Instance is { } audio)
            (mixer, videoPlayer.AudioOutput) = (audio.Mixer, audio.AddSource());
        videoPlayer.Started += OnVideoStarted;
    }

    protected override void OnDisabled() => waitPrepareGraphic.Enabled = true;

    protected override void OnDestroyed()
    {
        videoPlayer.Started -= OnVideoStarted;
        // Takes the film's source out of the mixer again; with a null mixer nothing is removed.
        if (videoPlayer.AudioOutput is { } source)
            mixer?.RemovePlayer(source);
    }

    private void OnVideoStarted() =>
        Run(async () =>
        {
            outputRawImage.Picture = videoPlayer.Texture;
            // The texture is already on the image, but the cover stays for two more frames so that
            // no empty picture shows.
            await Wait.Frames(FramesUntilSeen);
            waitPrepareGraphic.Enabled = false;
        });
}
