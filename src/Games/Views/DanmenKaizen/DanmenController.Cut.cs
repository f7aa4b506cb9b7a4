using Brelvox.Engine.Space;

namespace Games.DanmenKaizen;

// The cut behind the doors, and the dots and lines that mark it.
public sealed partial class DanmenController
{
    /// <summary>The piece on the blade's left, and the one on its right.</summary>
    public SolidPiece[] slicedPieces { get; private set; } = [];

    /// <summary>One line on each piece.</summary>
    public List<OutlineLine> lineRendererList { get; } = [];
    public List<Node> lineDotList { get; } = [];

    private Node editorDotParent => slicedPieces[levelData.MainPiece].Node;

    /// <returns>The first solid on the stage that a ray meets, and where.</returns>
    public (SolidPiece Solid, Vector3 Point)? Raycast(Ray ray) =>
        (
            from shape in game3DCamera.Node.AllBelow<SolidShape>()
            let distance = shape.DistanceOnRay(ray)
            where distance is not null && shape.Get<SolidPiece>() is not null
            orderby distance
            select ((SolidPiece, Vector3)?)(shape.Get<SolidPiece>()!, ray.At(distance!.Value))
        ).FirstOrDefault();

    /// <returns>False when the blade points at nothing.</returns>
    public bool Precut()
    {
        var blade = bladeController.GetBladeTransform();
        if (Raycast(new Ray(blade.Position, blade.Forward)) is not var (solid, _))
        {
            Log.Error("切る処理にエラーが出ました！ 剣のポジション・ローテーションのご確認をお願いします！");
            return false;
        }
        (slicedPieces, var cutVertices) = solid.Cut(blade.Position, blade.Plane.Normal, parameters.slicedSurfaceMaterial);
        solid.Node.Destroy();
        var outline = Outline.Trace(cutVertices, levelData.precut_algo, levelData.shape_type, parameters);
        if (outline.Radius is { } radius)
            Log.Info($" Radius: {radius}");
        foreach (var piece in slicedPieces)
        {
            piece.Node.Tag = "Game";
            if (IsLiveEditing)
                piece.AddCollider();
            lineRendererList.Add(new OutlineLine(piece.Node, outline, shapeLineMaterial));
        }
        lineDotList.Clear();
        AddDots(outline.Dots);
        return true;
    }

    /// <summary>Does nothing while there is no cut.</summary>
    public void SetCustomOutline(IReadOnlyList<Vector3> points)
    {
        if (lineRendererList.Count == 0)
            return;
        lineDotList.ForEach(dot => dot.Destroy());
        lineDotList.Clear();
        AddDots(points);
        // The points are the solid's own, whatever shift and scale a round line had been given.
        lineRendererList.ForEach(line => line.Follow(new Outline(points, points)));
    }

    private void AddDots(IEnumerable<Vector3> points)
    {
        foreach (var (index, point) in points.Index())
        {
            var dot = Make.Solid(editorDotParent, DanmenParameters.dotTemplate, Colour.White, point).Node;
            dot.SetActive(levelData.ShowsDot(index));
            lineDotList.Add(dot);
        }
    }

    private void ShowLines() => lineRendererList.ForEach(line => line.Show());
}
