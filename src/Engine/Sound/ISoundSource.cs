namespace Brelvox.Engine.Sound;

/// <summary>Where the speakers get their samples. They ask from a thread of their own.</summary>
public interface ISoundSource
{
    /// <summary>Fills all of it with samples from -1 to 1, left and right in turn.</summary>
    void Fill(Span<float> interleavedStereo);
}
