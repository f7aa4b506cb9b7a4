/*
 * Shows the level editor at work on an empty game whose one text repeats what the handlers
 * receive. The controls are added whether or not the program runs in editing mode, and the text
 * tells which it is.
 */
using Brelvox.Tools;

namespace Games.InGameEditor;

/// <summary>The gallery's page with one control of each kind, and what they tell their game.</summary>
public sealed class LevelEditorPage : GalleryPage
{
    public override string Title => "Level editor";

    public override void Build(Node page)
    {
        var game = Make.Cover(page, "game");
        var told = Make.Text(game, "", 60, page.Size * 0.7f);
        var editor = InGameLevelEditor.Create(game);
        told.Text = editor.IsLiveEditing() ? "Change something." : "The panel shows with\n./play --scene _Gallery --edit";
        // Taking params lets this serve as the handler of both lists, which pass an array, and for
        // the camera's single vector.
        void Tell(params Vector3[] positions) => told.Text = string.Join('\n', positions);

        editor.AddInputField("Name", "Name", ContentType.Standard, text => told.Text = text);
        editor.AddDropDown("Side", ["front", "left", "top"], _ => told.Text = editor.GetDropDownValue("Side"));
        editor.AddToggle("Mirrored", "Mirrored", true, EditorParts.Line, isOn => told.Text = $"{isOn}");
        editor.AddVector3Editor("Camera", () => Tell(editor.GetVector3EditorValue("Camera")));
        editor.SetVector3EditorValue("Camera", new Vector3(30, -35.5f, 0));
        editor.AddArrayPositionEditor("Cubes", ContentType.IntegerNumber, Tell);
        // Filling a list from code doesn't call its handler, so the text stays as it was.
        editor.AddPositionsToExistingPositionEditor("Cubes", [Vector3.Zero, Vector3.UnitX, new Vector3(1, -2, 12)]);
        editor.AddArrayPositionPairEditor("Moves", ContentType.IntegerNumber, Tell);
        editor.AddPositionsToExistingPositionPairEditor("Moves", [0, 0, 0, 0, 1, 0]);
        // The update reaches Tell with no positions, which empties the text.
        editor.AddButton("Clear", "No cubes", () => editor.ResetArrayPositionsValue("Cubes", shouldUpdate: true));
    }
}
