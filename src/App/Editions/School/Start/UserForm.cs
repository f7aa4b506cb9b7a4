/*
 * Lets a name and a writing hand be entered for one slot, but stores nothing itself. Fill loads
 * the slot from LocalProfiles, and the menu's Save, called through onSubmit, reads Slot, Name and
 * IsLefty back. Whether onDelete is null decides between the form for a new child and the one for
 * changes.
 */
namespace Brelvox.UI.School;

/// <summary>A child's name and writing hand on the blackboard: for a new child, and for changes.</summary>
internal sealed class UserForm
{
    private const int LongestName = 16;

    private readonly TextField inputFieldName;
    private readonly SwitchButtonController leftySwitchButtonController;
    private readonly RocketPicture rocket;

    /// <param name="onDelete">Null for a child who isn't there yet.</param>
    public UserForm(Node parent, string titleKey, Action onSubmit, Action? onDelete, Action onClose)
    {
        Page = Make.Cover(parent, titleKey);
        var board = Schoolyard.Blackboard(Page, titleKey, partnerId: onDelete is null ? 1 : 2, onClose);
        Make.Ornament(board, "effects/glow", 400, new Vector2(-370, 50));
        rocket = RocketPicture.Create(board, 340, new Vector2(-370, 50));
        rocket.HasFlame = true;
        rocket.Node.Hover();
        Make.Text(board, LocalText.Get("PC/なまえ"), 44, new Vector2(660, 70), new Vector2(180, 190)).AlignLeft();
        inputFieldName = Make.Field(board, "", new Vector2(680, 110), new Vector2(180, 95), maxLength: LongestName);
        inputFieldName.Node.Name = "name field";
        inputFieldName.WaitsForText = true;
        // Submitting from the field runs the same action as the button, so both pass the menu's
        // check for an empty name.
        inputFieldName.Submitted += onSubmit;
        Make.Text(board, LocalText.Get("PC/ひだりきき"), 44, new Vector2(480, 80), new Vector2(90, -50)).AlignLeft();
        leftySwitchButtonController = SwitchButtonController.Create(board, false, new Vector2(445, -50));
        leftySwitchButtonController.SetOnClickedOwn(() => IsLefty = !IsLefty);

        var size = new Vector2(420, 120);
        // Alone, the button stands in the middle. With a delete button the two centres are 480
        // apart, which leaves 60 between widths of 420.
        Make.Button(board, "orange", LocalText.Get("PC/けってい"), size, new Vector2(onDelete is null ? 0 : 240, -240), onSubmit);
        if (onDelete is not null)
            Make.Button(board, "pink", LocalText.Get("PC/このこをけす"), size, new Vector2(-240, -240), onDelete);
    }

    public Node Page { get; }

    public int Slot { get; private set; }

    /// <summary>
    /// " Mia " gives "Mia", and blanks alone give "", which Save refuses.
    /// </summary>
    public string Name => inputFieldName.Text.Trim();

    public bool IsLefty
    {
        get;
        // Stores the value and moves the switch in one step, so a tap and Fill both keep the
        // picture equal to the state.
        private set => leftySwitchButtonController.Switch(field = value);
    }

    /// <summary>Shows what is stored of a slot, ready for typing.</summary>
    public void Fill(int slot)
    {
        Slot = slot;
        IsLefty = LocalProfiles.IsUserLefty(slot);
        rocket.SetForSlot(slot);
        inputFieldName.Text = LocalProfiles.UserName(slot);
        AskForName();
    }

    public void AskForName() => inputFieldName.Focus();
}
