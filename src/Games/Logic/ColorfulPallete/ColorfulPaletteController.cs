/*
 * Turns drags from the palette into moves on the board. A press picks the sauce, a drag selects
 * and previews the group under the finger, and a release starts a splash that stays in
 * splashesPending until it has spread; only then does the board take the sauce. The answer is
 * committed as soon as the pending splashes will fill the last empty groups, but it is submitted
 * only after they have ended and the board is solved. In live editing the editor loads the boards
 * instead, and taps paint.
 */
using Games.InGameEditor;

namespace Games.ColorfulPallete;

/// <summary>
/// The child drags sauces onto the groups of an omelette. It is no <c>BoardGame</c>: a drop changes the board only when its splash
/// has spread, and meanwhile the play goes on.
/// </summary>
[Game("colorfulpalette", Preview = 8)]
public sealed class ColorfulPaletteController : MiniGame, IPlaysMoves
{
    private const float DragSeconds = 0.3f,
        JoySeconds = 0.35f;

    /// <summary>
    /// Accepted drops that the board does not hold yet. Their groups can be neither selected nor
    /// wiped until the splash ends.
    /// </summary>
    private readonly List<ColorfulPaletteSplashPaletteAnimation> splashesPending = [];
    private Onlooker chef = null!;
    private ColorfulPaletteEditor? editor;
    private CellBlockPattern selectedPattern;
    /// <summary>
    /// Null when no group is previewed. The conflicts are left stale then, so they may be read only
    /// while this is set.
    /// </summary>
    private int? selectedGroup;

    /// <summary>Where the held sauce would meet itself in the selected group.</summary>
    private List<(int Cell, Direction Side)> conflicts = [];

    /// <summary>
    /// Once the child has dragged a sauce, later questions start without the tutorial.
    /// </summary>
    private bool isPlayable,
        hasDragged;

    public InGameLevelEditor inGameLevelEditor { get; private set; } = null!;
    public Griddle Table { get; private set; } = null!;
    public ColorfulPaletteBoard Board { get; private set; } = null!;

    /// <summary>
    /// A pending splash means that the board is still behind the moves made, so the next move has
    /// to wait.
    /// </summary>
    public bool IsReady => isPlayable && TakesInput && splashesPending.Count == 0;

    private bool IsAnswerWrong => conflicts.Count > 0;

    /// <summary>No group will be empty once the splashes have ended.</summary>
    private bool IsQuestionSolved => Board.EmptyGroups.All(IsSplashing);

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.Tint(Colour.Hex("#f6c98a"));
        screen.AddScenery(Folder);
        Furnish(screen);
        useRestart = true;
        chef = Onlooker.BelowBuddy(this, "octopus");
        Table = new Griddle(screen, this);
        inGameLevelEditor = InGameLevelEditor.Create(Node);
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        HideBoard();
        chef.Calm();
        // The editor is made once and then reset for each question; its reset loads an empty
        // author's board through LoadLevel.
        if (inGameLevelEditor.IsLiveEditing())
        {
            (editor ??= new ColorfulPaletteEditor(inGameLevelEditor, this)).Reset();
            return;
        }
        LoadLevel(LevelData.Read(question), playable: true);
        if (!hasDragged && !isScreenshot)
            Run(ShowTutorial);
    }

    /// <param name="playable">False for an author's board, which takes no sauce.</param>
    public void LoadLevel(LevelData levelData, bool playable)
    {
        HideBoard();
        Board = new ColorfulPaletteBoard(levelData);
        Table.Show(Board, IsLefty());
        isPlayable = playable;
    }

    /// <summary>
    /// Also resets the state of play, so LoadLevel calls it before it replaces the board. The check
    /// for a pending answer has to come before the list is cleared.
    /// </summary>
    public void HideBoard()
    {
        PlayAssist.Finish();
        // An author has cut the last splash short: its answer will never come.
        if (answering && splashesPending.Count > 0)
            MoveFinished();
        splashesPending.Clear();
        (selectedGroup, isPlayable) = (null, false);
        KeepInputOpen(false);
        Table.Clear();
    }

    /// <summary>
    /// The name is that of the palette node. On a board that takes no sauce, no bottle appears.
    /// </summary>
    public void OnPressPalette(string paletteName, Vector2 at)
    {
        if (!isPlayable)
            return;
        selectedPattern = Sauces.GetCellBlockPatternFromSprite(Sauces.GetPatternSpriteFromPaletteName(paletteName));
        Table.Hold(selectedPattern, at);
        Play("drag");
    }

    public void OnDragPalette(PointerEvent e)
    {
        hasDragged = true;
        PlayAssist.Finish();
        Table.MoveHeld(e.At);
        // Leaving the cells takes the preview back, so a release beside the board drops nothing.
        if (!isPlayable || e.Over?.GetAbove<ColorfulPaletteCellBlock>() is not { } cell)
        {
            UnselectCellBlockGroup();
            return;
        }
        var (group, state, pattern) = Board[cell.Index];
        if (IsSplashing(group))
            return;
        if (group != selectedGroup)
            UnselectCellBlockGroup();
        // An empty group takes any sauce and a painted one only a different sauce; a given group
        // is never selected.
        if (state == CellBlockState.Empty || state == CellBlockState.Filled && pattern != selectedPattern)
            SelectCellBlockGroup(group);
    }

    public void OnReleasePalette(Vector2 at)
    {
        Table.HideHeld();
        // A refused drop only takes the preview back. The group is tested first, because the
        // conflicts mean nothing without one.
        if (selectedGroup is not { } group || IsAnswerWrong || !isPlayable || model.IsTimeUp())
        {
            UnselectCellBlockGroup();
            return;
        }
        // Cleared without UnselectCellBlockGroup, which would wipe the preview before the splash
        // has spread.
        selectedGroup = null;
        // The drop keeps its own group and sauce, since the child may pick up another sauce before
        // the splash ends.
        var splash = new ColorfulPaletteSplashPaletteAnimation
        {
            Drop = new SauceMove(group, selectedPattern),
            OnUnselectBorder = _ => Table[group].UnselectCellBlocksBorder(),
            OnSplashAnimationEnded = OnSplashAnimationEnded,
        };
        // Must precede IsQuestionSolved, which counts this splash: with groups 1 and 2 empty and 1
        // still splashing, a drop on 2 completes the question although the board shows both as
        // empty.
        splashesPending.Add(Table.AddSplash(at).Add(splash));
        if (!IsQuestionSolved)
            return;
        OnClickAnswer();
        KeepInputOpen(true);
    }

    public void OnClickedCellBlock(int cell)
    {
        // Once there is an editor, a tap paints even on a board that is being tried out.
        if (editor is not null)
        {
            editor.Paint(cell);
            return;
        }
        // Only sauce that the child has put down can be wiped; given and empty groups ignore the
        // tap.
        if (Board[cell] is not { state: CellBlockState.Filled, groupId: var group } || IsSplashing(group))
            return;
        Play("wipe");
        UpdateCellBlockGroup(group, CellBlockPattern.Empty);
        if (!answering)
            return;
        // The board was full and is no longer: without this, the end of the time would wait for an answer that never comes.
        KeepInputOpen(false);
        MoveFinished();
    }

    public void PrintCellBlockGroup(int group)
    {
        if (group >= 1)
            Table[group].PrintCellBlocks();
    }

    /// <summary>
    /// The text must equal that of a move the board allows now; First throws otherwise.
    /// </summary>
    public IEnumerable<Gesture> Show(string move)
    {
        var drop = Board.Moves().First(known => known.ToString() == move);
        return [Gesture.Stroke(DragSeconds, Table.PlaceOf(drop.Pattern), Table[drop.Group].Place)];
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        AddOnSendToBackgroundEvent(() =>
        {
            Table.HideHeld();
            if (splashesPending.Count > 0)
                UnselectCellBlockGroup();
        });
    }

    private async Task ShowTutorial()
    {
        await Wait.EndOfFrame();
        // Without a solution, or with no move left to make, no hint is shown.
        if (Board.Solve() is [var first, ..])
            PlayAssist.Move(Node, Node.ToLocal(Table.PlaceOf(first.Pattern)), Node.ToLocal(Table[first.Group].Place));
    }

    private bool IsSplashing(int group) => splashesPending.Exists(splash => splash.Drop.Group == group);

    /// <summary>The commit closes the game to the finger, but the child may still change its mind during the last splash.</summary>
    private void KeepInputOpen(bool open) => Table.Node.Group().IgnoresParents = open;

    private void SelectCellBlockGroup(int group)
    {
        var found = Board.Conflicts(new SauceMove(group, selectedPattern)).ToList();
        // Group 0 means no group. The same group is drawn again only if its conflicts have
        // changed, as when a neighbour's splash ends under a resting finger.
        if (group < 1 || group == selectedGroup && found.SequenceEqual(conflicts))
            return;
        (selectedGroup, conflicts) = (group, found);
        Table[group].SelectCellBlocks(selectedPattern, conflicts);
        if (IsAnswerWrong)
            chef.Startle();
    }

    private void UnselectCellBlockGroup()
    {
        if (selectedGroup is not { } group)
            return;
        selectedGroup = null;
        Table[group].UnselectCellBlocks();
        chef.Calm();
    }

    private void UpdateCellBlockGroup(int group, CellBlockPattern pattern)
    {
        // The board goes first, because the group redraws itself from it.
        Board.UpdateCellBlockGroup(group, pattern);
        Table[group].UpdateCellBlock();
    }

    private void OnSplashAnimationEnded(ColorfulPaletteSplashPaletteAnimation splash)
    {
        // HideBoard may have dropped this splash; its sauce must not reach the next board.
        if (!splashesPending.Remove(splash))
            return;
        UpdateCellBlockGroup(splash.Drop.Group, splash.Drop.Pattern);
        Table[splash.Drop.Group].Cheer();
        Play("drop");
        // The board may be unsolved here, if a group was wiped during the last splash; play then
        // simply goes on.
        if (splashesPending.Count == 0 && Board.IsSolved)
            Run(Serve);
    }

    private async Task Serve()
    {
        // Set before the wait, so that no sauce is taken while the celebration runs.
        isPlayable = false;
        KeepInputOpen(false);
        Buddy.Cheer();
        chef.Cheer();
        Effects.Stars(Screen.Board);
        foreach (var group in Table.Groups)
            group.Cheer();
        await Wait.Seconds(JoySeconds);
        await SubmitAnswer(true, null);
    }
}
