/*
 * Builds the text fields once, and the target section again whenever something it depends on has
 * changed. The fields write each edit straight into the context's Inputs and are not refreshed
 * from it. Draw compares a tuple of the mode, the busy flag, the chosen id and the user objects
 * with the last one; a click on a user just changes the id in State, and the next Draw rebuilds
 * the buttons from that.
 */
using static Brelvox.ApiTest.ApiTestSessionService;

namespace Brelvox.ApiTest;

/// <summary>What the cases send, and whom they act on.</summary>
internal sealed class InputPanel
{
    private const float CaptionWidth = 110,
        FieldHeight = 24,
        UserHeight = 28,
        WidestUser = 240;

    private readonly ApiTestSceneController scene;
    private readonly Node target;
    private (bool UsesActive, bool IsBusy, int Selected, object? Current, object? Users) shown;

    public InputPanel(Node box, ApiTestSceneController scene)
    {
        this.scene = scene;
        var inputs = scene.Context.Inputs;
        Gui.Line(box, "<b>Manual Inputs</b>");
        Fields(box, ("Email", inputs.Email, text => inputs.Email = text));
        Fields(
            box,
            ("Contact Mail", inputs.ContactMail, text => inputs.ContactMail = text),
            ("Contact Kind", inputs.ContactKind, text => inputs.ContactKind = text)
        );
        Fields(
            box,
            ("Contact Body", inputs.ContactBody, text => inputs.ContactBody = text),
            ("Survey Title", inputs.SurveyTitle, text => inputs.SurveyTitle = text)
        );
        Gui.Space(box, Gui.Padding);
        Gui.Line(box, "<b>Execution Target</b>");
        target = Gui.Column(box, "target", box.Size.X);
    }

    public void Draw()
    {
        var state = scene.State;
        // The casts make the comparison one of references, so a user changed in place goes
        // unnoticed. The busy flag belongs here because the buttons are enabled or disabled when
        // they are built.
        var now = (
            state.UseActiveUserMode,
            scene.IsBusy,
            state.SelectedTargetUserId,
            (object?)scene.Context.ActiveUser,
            (object?)scene.Context.Users
        );
        if (now == shown)
            return;
        shown = now;
        target.DestroyChildren();
        Gui.Line(target, $"Mode: {(state.UseActiveUserMode ? "Use Active User" : "Sandbox User")}");
        Gui.Line(target, $"Current Active: {DescribeUser(scene.Context.ActiveUser)}");
        if (state.UseActiveUserMode)
            DrawActiveUserSelection();
    }

    private static void Fields(Node box, params (string Caption, string Text, Action<string> OnChanged)[] fields)
    {
        var row = Gui.Row(box, FieldHeight, Gui.Padding);
        // Two fields in a row of 1232 get 1240 / 2 - 126 = 494 each: with two captions of 110 and
        // three gaps of 8 they fill the row.
        var width = (row.Size.X + Gui.Padding) / fields.Length - CaptionWidth - 2 * Gui.Padding;
        foreach (var (caption, text, onChanged) in fields)
        {
            Gui.Line(row, caption, CaptionWidth);
            var field = Make.Field(row, "", new Vector2(width, FieldHeight));
            field.Node.Name = $"{caption} field";
            field.Margin = new Vector2(Gui.Padding, 0);
            field.Style = Gui.Letters with { Colour = Make.Ink };
            field.Text = text;
            // Subscribed after the text is set, so the starting value is not reported as an edit.
            field.Changed += onChanged;
        }
    }

    private void DrawActiveUserSelection()
    {
        if (scene.SelectedTargetUser is not { } selected)
        {
            Gui.Line(target, "Validate Session 後に target user を選択できます。");
            return;
        }
        Gui.Line(target, $"Selected Target: {DescribeUser(selected)}");
        var row = Gui.Row(target, UserHeight);
        var users = scene.Context.Users;
        // In a row of 1232 three users get 240 each, and eight get 150.
        var width = MathF.Min(WidestUser, row.Size.X / users.Length - Gui.Gap);
        foreach (var user in users)
        {
            var caption = (user == selected ? "[*] " : "") + DescribeUser(user);
            var button = Gui.Button(row, caption, width, () => scene.State.SelectedTargetUserId = user.user_id);
            button.Interactable(user != selected && !scene.IsBusy);
        }
    }
}
