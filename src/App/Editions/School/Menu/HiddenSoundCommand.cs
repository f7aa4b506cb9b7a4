namespace Brelvox.UI.School;

/// <summary>The teacher's way to silence the whole program, and to undo that: eight taps on the halves of the screen, whatever lies there.</summary>
public sealed class HiddenSoundCommand(Action onSwitchedOn) : Component
{
    private const int Length = 8;

    /// <summary>The first tap is the lowest bit, and 1 is left: left, right, right, left, left, left, right, left.</summary>
    private const int LeftTaps = 0b1011_1001;

    private int commandCheckCount;

    protected override void OnEnabled() => World.Current.Pointer.Pressing += Count;

    protected override void OnDisabled() => World.Current.Pointer.Pressing -= Count;

    private void Count(Vector2 at)
    {
        var wantsLeft = ((LeftTaps >> commandCheckCount) & 1) == 1;
        commandCheckCount = (wantsLeft ? at.X < 0 : at.X > 0) ? commandCheckCount + 1 : 0;
        if (commandCheckCount < Length)
            return;
        commandCheckCount = 0;
        if (AudioManager.Instance is { } audio)
            Switch(audio);
    }

    private void Switch(AudioManager audio)
    {
        if (audio.online)
        {
            audio.PlaySE(AudioName.SE_INCORRECT);
            audio.StopBGM();
            audio.online = false;
            return;
        }
        audio.online = true;
        audio.PlaySE(AudioName.SE_CORRECT);
        onSwitchedOn();
    }
}
