namespace Games.GravityMaze;

/// <summary>Lets one more key press a button: who hangs on the ceiling reaches for "down".</summary>
public sealed class SecondKey(LongPressButton button, Key key) : Component
{
    protected override void OnEnabled()
    {
        World.Current.Pointer.KeyWasPressed += Press;
        World.Current.Pointer.KeyWasReleased += Release;
    }

    protected override void OnDisabled()
    {
        World.Current.Pointer.KeyWasPressed -= Press;
        World.Current.Pointer.KeyWasReleased -= Release;
    }

    private void Press(Key pressed)
    {
        if (pressed == key)
            button.PressByKey();
    }

    private void Release(Key released)
    {
        if (released == key)
            button.ReleaseByKey();
    }
}
