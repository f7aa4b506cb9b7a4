/*
 * Sets the blade's pose in the level, either from number controls or from two clicks on the solid.
 * CreateSubEditorForShapeAngles swaps the controls when the shape or the mode calls for others,
 * then fills them from the level. OnClicked gathers markers, and the second one hands over to
 * ProcessEditorGuidedCut, which poses the blade and has TakeBladePose copy that pose back. Typed
 * numbers and taken poses end in a rebuild, so the question is loaded again from its JSON text.
 */
namespace Games.DanmenKaizen;

// Placing the blade: by numbers, or by two clicks on the solid.
public sealed partial class DanmenEditor
{
    private const float SamePoint = 0.00001f;

    /// <summary>
    /// A key's index is also the axis in blade_rotate_around, so the order x, y, z must stay.
    /// </summary>
    private static readonly string[] AxisKeys = ["BladeRotateAroundValueX", "BladeRotateAroundValueY", "BladeRotateAroundValueZ"];

    /// <summary>
    /// Holds at most one marker between clicks, because the second click uses up both.
    /// </summary>
    private readonly List<Node> editorCutGuides = [];

    /// <summary>What the blade's controls were made for. They stay while it does: a field that is being typed in must not go.</summary>
    private (bool IsRound, bool IsCustom)? bladeControls;

    public void CreateSubEditorForShapeAngles(int shapeType, bool customMode)
    {
        // A question that places its blade freely on the round solid keeps its numbers.
        var isRound = shapeType == DanmenParameters.RoundShape && !customMode;
        // The field starts as null, which equals no pair, so the first call builds the controls.
        if (bladeControls != (isRound, customMode))
        {
            bladeControls = (isRound, customMode);
            Delete(["CustomModeValue", "BladePositionValue", "BladeRotateAroundValue", "BladeGetEditorTransform", .. AxisKeys]);
            if (isRound)
                AddQuarterTurns();
            else
                AddFreeControls(customMode);
        }
        if (customMode)
            Panel.SetVector3EditorValue("BladePositionValue", new Vector3(Level.blade_position));
        if (!isRound)
            Panel.SetVector3EditorValue("BladeRotateAroundValue", new Vector3(Level.blade_rotate_around));
        else
            Fill(() =>
            {
                // An angle of 90 selects entry 1 and any other angle entry 0, so [0, 90, 0] shows
                // as "0", "90", "0".
                foreach (var (axis, key) in AxisKeys.Index())
                    Panel.SetDropDownValue(key, Level.blade_rotate_around[axis] == 90 ? 1 : 0);
            });
    }

    public void OnClicked(Vector2 canvasPoint)
    {
        // Outside custom mode, or when the ray misses the solid, the click leaves no marker.
        if (!Level.blade_custom_mode || game.Raycast(game.game3DCamera.RayAt(canvasPoint)) is not var (solid, point))
            return;
        Log.Info($"hit: {solid.Node.Name} ({nameof(SolidPiece)})");
        var marker = Make.Solid(game.rootObject, DanmenParameters.cutGuideTemplate, Colour.White).Node;
        marker.WorldPosition = point;
        editorCutGuides.Add(marker);
        if (editorCutGuides.Count == 2)
            ProcessEditorGuidedCut();
    }

    /// <summary>Both markers are taken as the unturned solid has them, since it is cut that way.</summary>
    private void ProcessEditorGuidedCut()
    {
        var way = editorCutGuides[1].Position - editorCutGuides[0].Position;
        // Two clicks on one spot give a zero direction, since normalising a zero vector would
        // yield NaN. A way of (0, 3, 4) has length 5 and becomes (0, 0.6, 0.8).
        var direction = way.Length() > SamePoint ? Vector3.Normalize(way) : Vector3.Zero;
        game.bladeController.SetBladePositionAndDirection(editorCutGuides[0].Position, direction);
        editorCutGuides.ForEach(marker => marker.Destroy());
        editorCutGuides.Clear();
        // The ray has to start outside the solid.
        game.bladeController.SetBladePositionBackward();
        // Comes after the step backward, so the level stores the pose from which the ray starts.
        TakeBladePose();
    }

    private void AddQuarterTurns()
    {
        foreach (var (axis, key) in AxisKeys.Index())
            AddDropDown(key, ["0", "90"], index => Change(() => Level.blade_rotate_around[axis] = index * 90, rebuild: true));
    }

    private void AddFreeControls(bool customMode)
    {
        AddToggle("CustomModeValue", "Custom Blade Pos", customMode, SetCustomMode);
        if (customMode)
            AddVector("BladePositionValue", numbers => Level.blade_position = numbers);
        AddVector("BladeRotateAroundValue", numbers => Level.blade_rotate_around = numbers);
        if (customMode)
            Panel.AddButton("BladeGetEditorTransform", "Sync Blade Transform", TakeBladePose);
    }

    /// <summary>
    /// The handler reads the numbers from the panel at the moment of the change, so the key must be
    /// that of the field being added.
    /// </summary>
    private void AddVector(string key, Action<float[]> set) =>
        Panel.AddVector3Editor(key, () => Change(() => set(LevelData.Numbers(Panel.GetVector3EditorValue(key))), rebuild: true));

    private void SetCustomMode(bool isOn)
    {
        // Must precede the call below. That call deletes this very toggle and adds it again with
        // the new state.
        Level.blade_custom_mode = isOn;
        CreateSubEditorForShapeAngles(Level.shape_type, isOn);
    }

    private void TakeBladePose()
    {
        var holder = game.bladeController.Node;
        Level.blade_position = LevelData.Numbers(holder.Position);
        Level.blade_rotate_around = LevelData.Numbers(BladePose.AnglesOf(holder.Rotation));
        SyncJsonAndGridLayout(true);
    }
}
