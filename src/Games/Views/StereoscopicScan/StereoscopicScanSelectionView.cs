/*
 * Shows one choice's model from the shared look angle and repaints it in green or pink once the
 * answer is judged.
 */
using Games.Kit.Solids;

namespace Games.StereoscopicScan;

/// <summary>One of the choices. All are drawn to one scale, so that their heights can be held against the scan.</summary>
public sealed class StereoscopicScanSelectionView : ScanModelView
{
    private const float ViewHeight = 11.8f;
    private static readonly Colour ModelCorrectColor = new(0.082f, 0.8f, 0.321f),
        OutlineCorrectColor = new(0.176f, 0.894f, 0.415f),
        ModelInCorrectColor = new(1, 0.29f, 0.564f),
        OutlineInCorrectColor = new(1, 0.435f, 0.65f);
    private static readonly Vector3 ToViewer = Sight.ToViewer(LookViewAngle);

    public static StereoscopicScanSelectionView Create(Node parent, Vector2 size) =>
        Make.Space(parent, size, Vector2.Zero, LookViewAngle, fieldOfView: 0).Node.Add<StereoscopicScanSelectionView>();

    public void SetModel(StereoscopicScanModelInfo model)
    {
        Show(model, ToViewer);
        Camera.Frame([.. model.Parts.SelectMany(part => part.Positions)]);
        // Must follow Frame, since it corrects the height that Frame has fitted to the model's
        // points. Models that need 9 or 11 are both shown at 11.8 and so share a scale; one that
        // needs 13 keeps 13 and comes out smaller.
        Camera.ViewHeight = MathF.Max(ViewHeight, Camera.ViewHeight);
    }

    public void SetCorrectColor() => Paint(ModelCorrectColor, OutlineCorrectColor);

    public void SetIncorrectColor() => Paint(ModelInCorrectColor, OutlineInCorrectColor);
}
