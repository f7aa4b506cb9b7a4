namespace Games.Kit.Dragging;

/// <summary>A face for a thing that is carried: it waits at home, wonders in the air, and is glad on the board.</summary>
public sealed class DragFace : Component
{
    private Draggable? thing;

    /// <param name="thing">Null for one that lies on the board for good.</param>
    public static DragFace Create(Node parent, Draggable? thing, float size)
    {
        var image = Make.Picture(parent, null, "face", new Vector2(size));
        image.CatchesPointer = false;
        var face = image.Node.Add(new DragFace { thing = thing });
        thing?.Lifted += face.Refresh;
        thing?.Released += face.Refresh;
        face.Refresh();
        return face;
    }

    public void Cheer(float delay = 0) =>
        Tween.Sequence(this).Wait(delay).Call(() => Show("face_cheering")).Append(Node.PunchScale(0.35f, 0.3f, 1, 0));

    private void Refresh() =>
        Show(
            thing switch
            {
                null => "face_asleep",
                { IsCarried: true } => "face_carried",
                { IsHome: true } => "face_waiting",
                _ => "face_cheering",
            }
        );

    private void Show(string picture) => Get<Image>()!.Picture = Pictures.Get("Games/Kit/Dragging/art", picture);
}
