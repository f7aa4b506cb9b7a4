namespace Games.KeyMaze;

/// <summary>A key on its hook. Its outline stays when it is gone.</summary>
public sealed class KeyMazeKeyPlaceHolderItemScript : Component
{
    private const float Rise = 100;

    private Image onImage = null!;

    public void Initialize(KeyType shape)
    {
        Make.Picture(Node, KeyMazeParameter.PictureOf(this, "slot", shape), "off", Node.Size);
        onImage = Make.Picture(Node, KeyMazeParameter.PictureOf(this, "key", shape), "on", Node.Size);
    }

    public Tween OnKeyUsed() => MoveKey(Rise, 0, KeyMazeParameter.KeyUnlockedDuration);

    public Tween OnKeyReset() => MoveKey(0, 1, KeyMazeParameter.KeyUnlockedDuration / 2);

    /// <summary>A gate asks for this key in vain.</summary>
    public void Miss() => Node.PunchAngles(new Vector3(0, 0, 18), 0.4f);

    private Sequence MoveKey(float y, float alpha, float seconds) =>
        Tween
            .Sequence(this)
            .Append(onImage.Node.MoveYTo(y, seconds).Ease(Ease.Linear))
            .Join(onImage.FadeTo(alpha, seconds).Ease(Ease.Linear));
}
