/*
 * Lists the gazes in the order in which PartnerFaceController's Ways table is indexed.
 */
namespace Brelvox.UI;

public enum EyesDirection
{
    Center,
    Top,
    TopRight,
    Right,
    BottomRight,
    Bottom,
    BottomLeft,
    Left,
    TopLeft,
}
