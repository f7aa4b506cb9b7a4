/*
 * Shows one cell and counts its monster's life down during the explosions, apart from the board.
 * SetValues has to run first, as it makes the pictures that the other methods change. Only a cell
 * with a monster gets the monster picture and life label; elsewhere MonsterLife stays 0, which
 * Damage and Won check before they touch either.
 */
using Games.Archery;

namespace Games.MonsterBomb;

/// <summary>One cell on the screen: a monster, a stone, or a place for a bomb. Its floor glows with the bombs that will hit it.</summary>
public sealed class MonsterBombElement : Component, IPointerClick
{
    private const float Size = CellField.UsualCell;

    private static readonly Colour DefaultBackgroundColor = Colour.Hex("#e6ecf5");

    private static readonly Colour[] ExplosionLevelColors = Array.ConvertAll(
        ["#f9c9aa", "#f2a98c", "#ef8d74", "#ed7e65", "#e76758"],
        Colour.Hex
    );

    private Image imageBackground = null!;
    private Node objectBomb = null!;
    private Image? monster;
    private Label? textMonsterLife;
    private Action onPointerClicked = null!;
    private int level;

    public int MonsterLife { get; private set; }

    public void SetValues(MonsterBombBoard board, int index, Action onClicked)
    {
        onPointerClicked = onClicked;
        imageBackground = Make.Picture(Node, Art("floor"), "floor", new Vector2(Size));
        objectBomb = ArcheryArt.Add(Node, ArcheryArt.Get("bomb"), "bomb", Size).Node;
        if (board.IsStone(index))
            ArcheryArt.Add(Node, Art("stone"), "stone", Size);
        if (board.MonsterLife(index) is { } life)
            CreateMonster(life);
    }

    public void SetBombVisible(bool visible)
    {
        // The controller calls this for all cells after a move, so the pop-in is kept for a bomb
        // that was hidden until now.
        if (visible && !objectBomb.ActiveSelf)
            objectBomb.ScaleTo(1, 0.2f).From(0.5f).Ease(Ease.OutBack);
        objectBomb.SetActive(visible);
    }

    /// <summary>
    /// Level 1 takes the first colour and level 5 the last; the range check keeps the index inside
    /// the array.
    /// </summary>
    public void SetExplosionLevel(int explosionLevel) =>
        imageBackground.Colour =
            explosionLevel >= 1 && explosionLevel <= ExplosionLevelColors.Length
                ? ExplosionLevelColors[explosionLevel - 1]
                : DefaultBackgroundColor;

    /// <summary>One fire has arrived.</summary>
    public void Damage()
    {
        // Further fires may reach a monster whose life is used up; the count must not fall below
        // 0.
        if (MonsterLife == 0)
            return;
        textMonsterLife!.Text = $"{--MonsterLife}";
        monster!.Picture = Art($"monster{level}_damaged");
        var shake = monster.Node.ShakePosition(15, 0.2f, vibrations: 20);
        // Dying waits for the shake to end, so that the damaged look is seen first.
        if (MonsterLife == 0)
            shake.OnComplete(Die);
    }

    /// <summary>A monster that is still standing gloats.</summary>
    public void Won()
    {
        if (MonsterLife == 0)
            return;
        monster!.Picture = Art($"monster{level}_won");
        monster.Node.HopTo(Vector2.Zero, 26, 0.6f, 2);
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => onPointerClicked();

    private Picture Art(string name) => GameArt.Get(this, name);

    private void CreateMonster(int life)
    {
        MonsterLife = life;
        // Lives of 3 and more share the third set of pictures, and 0 uses the first. The level
        // stays fixed while MonsterLife falls, so a monster with 3 lives keeps its own look when
        // hurt.
        level = Math.Clamp(life, 1, 3);
        monster = ArcheryArt.Add(Node, Art($"monster{level}"), "monster", Size);
        monster.Node.Breathe(0.95f, 0.7f + Chance.Below(5) * 0.1f);
        var badge = ArcheryArt.Add(Node, Art("heart"), "life", 108, new Vector2(50, -52)).Node;
        textMonsterLife = Make.Text(badge, $"{life}", 62, new Vector2(90), new Vector2(0, 3), Colour.White);
        textMonsterLife.Style = textMonsterLife.Style with { OutlineWidth = 6, OutlineColour = Colour.Hex("#8a1f3c") };
    }

    private void Die()
    {
        monster!.Picture = Art("monster_dead");
        // The label's parent is the heart, so heart and number vanish together.
        textMonsterLife!.Node.Parent!.SetActive(false);
    }
}
