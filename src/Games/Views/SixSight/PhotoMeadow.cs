/*
 * Builds the island scene once and then only switches toy cameras on and off. The constructor lays
 * the land, the plinth and the plants, then goes through the table of distances to set up a camera
 * and a smoke marker for each place, and hides the cameras at the end. To move from one camera to
 * another, a caller hides them all and shows the new one.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.SixSight;

/// <summary>A little island with the figure in the middle and a toy camera on one of four sides.</summary>
public sealed class PhotoMeadow
{
    private const float Ground = -0.3f;

    private static readonly Vector3 Middle = new(0, Ground, 1.5f);
    private static readonly Island Land = new(new Vector2(5.9f, 4.8f));

    /// <summary>
    /// Its keys decide which places get a camera and a marker. The default view has none, so asking
    /// to show or puff it would throw.
    /// </summary>
    private static readonly Dictionary<CameraPositions, float> Distances = new()
    {
        [CameraPositions.Front] = 5.2f,
        [CameraPositions.Right] = 4.2f,
        [CameraPositions.Left] = 4.2f,
        [CameraPositions.Top] = 3.4f,
    };

    // They stand on the diagonals, where they come into no photo.
    private static readonly (string Picture, float Width, float X, float Z)[] Plants =
    [
        ("tree", 2, 4.2f, 3.5f),
        ("flowers", 1, -4, 4.2f),
        ("flowers", 0.8f, 3, -2.4f),
    ];

    private readonly Dictionary<CameraPositions, Node> camera3DObjects = [],
        markers = [];

    public PhotoMeadow(Node window, Func<string, Picture> art)
    {
        Space = SpaceWindow.Create(window, fieldOfView: 0);
        Make.Solid(Space.Node, Land.Build(Colour.Hex("#a4ec92"), Colour.Hex("#eab77c"), 0.04f), Colour.White, Middle);
        Plinth = new Plinth(Space.Node, Colour.Hex("#ffe9c4"), -Ground);
        // A plant's middle lies 0.45 of its width above the ground: for the tree, -0.3 + 0.9 =
        // 0.6.
        foreach (var (picture, width, x, z) in Plants)
            Make.Sprite(Space.Node, art(picture), width, new Vector3(x, Ground + width * 0.45f, z), facesCamera: true);
        foreach (var (place, distance) in Distances)
        {
            var angles = SixSightCameraController.AnglesAt(place);
            // Goes out from the point looked at, along the line of sight, so the camera's angles
            // and its position agree.
            var position = SixSightCameraController.TargetLookAt + Sight.ToViewer(angles) * distance;
            // The length stops half the plinth's room short of the target. The last value is the
            // height above the ground, which the camera overhead goes without.
            camera3DObjects[place] = ToyCamera.Create(
                Space.Node,
                distance - Plinth.Room / 2,
                place == CameraPositions.Top ? null : position.Y - Ground
            );
            camera3DObjects[place].Position = position;
            camera3DObjects[place].Angles = angles;
            markers[place] = SpaceMarker.Over(camera3DObjects[place]);
        }
        HideCameras();
    }

    public Diorama Space { get; }

    public Plinth Plinth { get; }

    /// <summary>The rim of the island and the highest camera.</summary>
    public IReadOnlyList<Vector3> Extent =>
        [
            .. Land.Rim(Middle - Vector3.UnitY * Island.Height),
            camera3DObjects[CameraPositions.Top].Position + Vector3.UnitY * 0.9f,
        ];

    public void HideCameras()
    {
        foreach (var camera in camera3DObjects.Values)
            camera.SetActive(false);
    }

    /// <summary>
    /// Leaves the other cameras as they are.
    /// </summary>
    public void ShowCamera(CameraPositions place) => camera3DObjects[place].SetActive(true);

    /// <summary>Smoke where a camera is about to appear.</summary>
    public void Puff(CameraPositions place) => Effects.Smoke(markers[place]);
}
