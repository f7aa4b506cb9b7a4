namespace Games.Pieces;

/// <summary>What a question's "rotatebutton" says of the button that turns a piece.</summary>
public enum RotateButton
{
    Turns = 0,
    None = 1,

    /// <summary>It beats, so that a child who has not met it yet looks there.</summary>
    Pulses = 2,
}
