/*
 * Lists what a cell can hold; BluePanel to PinkPanel must keep the order of ColourLetters, because
 * PanelOf adds a letter's index to BluePanel.
 */
namespace Games.PaintInOrder;

public enum PanelTypes
{
    Blank,
    Roller,
    BlueRoller,
    RedRoller,
    YellowRoller,
    GreenRoller,
    PinkRoller,
    BluePanel,
    RedPanel,
    YellowPanel,
    GreenPanel,
    PinkPanel,
    WhitePanel,

    /// <summary>Takes no paint.</summary>
    NonePanel,
}
