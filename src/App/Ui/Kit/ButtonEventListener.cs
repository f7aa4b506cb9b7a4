namespace Brelvox.UI;

/// <summary>The button of menus, windows and results.</summary>
public class ButtonEventListener : PressEffect;
