using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Pointer;

namespace Brelvox.Engine.Canvas;

/// <param name="Keyword">Typing it into the open list finds the choice, as typing its text does.</param>
public readonly record struct Choice(string Text, Picture? Icon = null, string? Keyword = null);

/// <summary>Shows one of several choices. A tap opens the list of all above everything else, and the next tap closes it.</summary>
public sealed class DropDown : Control, IPointerClick
{
    private IReadOnlyList<Choice> choices = [];
    private ChoiceList? list;
    private int index;

    /// <summary>Whoever chose: the player or code.</summary>
    public event Action<int>? Changed;

    public IReadOnlyList<Choice> Choices
    {
        get => choices;
        set
        {
            Close();
            choices = value;
            SetSilently(index);
        }
    }

    /// <summary>Which of the choices is shown; -1 while there are none.</summary>
    public int Index
    {
        get => index;
        set => Set(value, notify: true);
    }

    public string Text => index >= 0 ? choices[index].Text : "";

    /// <summary>Shows the present choice; the list is written in its style.</summary>
    public Label? Caption { get; set; }

    public Image? Icon { get; set; }

    /// <summary>Behind the list.</summary>
    public Picture? ListPicture { get; set; }

    /// <summary>Behind the chosen row.</summary>
    public Colour Highlight { get; set; } = new(0.3f, 0.6f, 1, 0.3f);

    public float RowHeight { get; set; } = 84;

    /// <summary>Around the rows.</summary>
    public float Margin { get; set; } = 24;

    public int MostRowsInView { get; set; } = 6;

    public bool IsOpen => list is { Node.IsDoomed: false };

    public void SetSilently(int index) => Set(index, notify: false);

    public void Open()
    {
        if (!IsOpen && choices.Count > 0)
            list = ChoiceList.Open(this);
    }

    public void Close()
    {
        list?.Node.Destroy();
        list = null;
    }

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (Reacts)
            Open();
    }

    protected override void OnCreated() => SetSilently(index);

    protected override void OnDisabled() => Close();

    private void Set(int wanted, bool notify)
    {
        wanted = Math.Clamp(wanted, Math.Min(0, choices.Count - 1), Math.Max(-1, choices.Count - 1));
        var isNew = wanted != index;
        index = wanted;
        if (Caption is not null)
            Caption.Text = Text;
        if (Icon is not null)
            Icon.Picture = index >= 0 ? choices[index].Icon : null;
        if (isNew && notify)
            Changed?.Invoke(index);
    }
}
