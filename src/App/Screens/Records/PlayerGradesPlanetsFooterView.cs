/*
 * Lays the icons out in a centred row and keeps one of them marked. Taps on icons and arrows meet
 * in SelectIndex, which wraps the index, drops a repeat, marks the planet and then calls onChosen.
 * The owner uses SelectedToggle for a planet it opens itself, so that it gets no report back. An
 * index means the same planet in planets, in the icons and in currentInteractableIndex.
 */
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.PlayerGrades;

/// <summary>An icon for each open planet, of which the chosen one is in colour, and two arrows that go round them.</summary>
internal sealed class PlayerGradesPlanetsFooterView
{
    private const float Step = 150,
        MarkerTime = 0.1f;

    private readonly Planet[] planets;
    private readonly Image[] interactableInIconViews;
    private readonly Node navigationBar;
    private readonly Action<Planet> onChosen;

    /// <summary>-1 while a planet without an icon is shown.</summary>
    private int currentInteractableIndex = -1;

    public PlayerGradesPlanetsFooterView(Node page, Planet[] planets, Action<Planet> onChosen)
    {
        (this.planets, this.onChosen) = (planets, onChosen);
        // Two steps more than the icons, as room for the arrows: five planets give 7 * 150 = 1050.
        // An empty list is counted as one, which gives 450.
        var width = (Math.Max(1, planets.Length) + 2) * Step;
        var bar = Make.Picture(page, "panels/header_bar", new Vector2(width, 130), new Vector2(0, -462)).Node;
        navigationBar = Make.Picture(bar, "panels/round_white", new Vector2(140)).Node;
        interactableInIconViews = [.. planets.Select((planet, index) => AddIcon(bar, planet, index))];
        foreach (var (icon, way) in ((string, int)[])[("arrow_left", -1), ("arrow_right", 1)])
        {
            var at = new Vector2(way * (width / 2 - 68), 0);
            // The index is read at the moment of the tap. From -1, the right arrow leads to the
            // first planet, and the left one gives -2, which wraps to the last.
            var arrow = Make.RoundButton(bar, "blue", icon, 104, at, () => SelectIndex(currentInteractableIndex + way));
            arrow.InvokeTime = 0;
            // With no planets SelectIndex would read from an empty array.
            arrow.Interactable(planets.Length > 0);
        }
    }

    /// <summary>Marks a planet without reporting it. With one that has no icon, none is marked.</summary>
    public void SelectedToggle(Planet planet)
    {
        // IndexOf gives -1 for a planet without an icon, and ElementAtOrDefault turns that into
        // null.
        currentInteractableIndex = Array.IndexOf(planets, planet);
        var chosen = interactableInIconViews.ElementAtOrDefault(currentInteractableIndex);
        foreach (var icon in interactableInIconViews)
            icon.Grey = icon == chosen ? 0 : 1;
        navigationBar.SetActive(chosen is not null);
        if (chosen is not null)
            navigationBar.MoveXTo(chosen.Node.X, MarkerTime);
    }

    private Image AddIcon(Node bar, Planet planet, int index)
    {
        // Centred on the bar: four planets stand at -225, -75, 75 and 225. The 2f keeps the half
        // that integer division would lose.
        var at = new Vector2((index - (planets.Length - 1) / 2f) * Step, 4);
        var icon = Make.Picture(bar, PlanetController.PictureOf(planet), $"icon {planet}", new Vector2(124), at);
        icon.Node.Press(() => SelectIndex(index));
        return icon;
    }

    private void SelectIndex(int index)
    {
        index =
            index >= planets.Length ? 0
            : index < 0 ? planets.Length - 1
            : index;
        // Covers a tap on the marked icon, and the arrows when there is a single planet.
        if (index == currentInteractableIndex)
            return;
        SelectedToggle(planets[index]);
        onChosen(planets[index]);
    }
}
