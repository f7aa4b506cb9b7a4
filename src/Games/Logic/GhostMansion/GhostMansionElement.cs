/*
 * Shows one cell of the dark house and keeps count of the lights on it. SetValues must come first,
 * for it makes the pictures that the other methods switch, and which ones exist depends on the
 * cell: a bookcase has no light, lamp or ghost. IlluminateFloor and DarkenFloor are called once
 * for each ray or lamp that comes or goes, and the light fades only when the count leaves zero or
 * returns to it.
 */
namespace Games.GhostMansion;

/// <summary>One room on the screen: a bookcase that stops the light, or a floor with its light, its lamp or its ghost.</summary>
public sealed class GhostMansionElement : Component, IPointerClick
{
    private const float LightSeconds = 0.2f;

    /// <summary>Of its room, so that no wall hides the lamp's ring.</summary>
    private const float LampShare = 0.86f;

    private Image objectLight = null!;
    private Node objectMiss = null!,
        objectLamp = null!;
    private Node? rectGhostSleeping,
        rectGhostWaking;
    private Tween? lightFade;
    private Action onClicked = null!;
    /// <summary>
    /// Two lamps that light the same floor make this 2; taking one away leaves 1 and the floor
    /// stays bright, taking the other makes it 0 and the light fades.
    /// </summary>
    private int illuminatedCount;

    public bool Illuminated => illuminatedCount > 0;

    public void SetValues(GhostMansionBoard board, int index, Action onClicked)
    {
        this.onClicked = onClicked;
        if (board.HasBlock(index))
        {
            Node.Name = "None";
            Add("bookcase");
            // The light, miss and lamp pictures stay null here, so a bookcase must not be lit,
            // given a lamp or made to blink. Rays stop before it, which keeps the sweeps away.
            return;
        }
        Add("floor").Colour = board.Grid.IsEven(index) ? Colour.White : Colour.Hex("#d9d9e6");
        objectLight = Hidden("light");
        objectMiss = Hidden("miss").Node;
        objectLamp = Hidden("lamp").Node;
        objectLamp.Size *= LampShare;
        if (!board.HasGhost(index))
            return;
        Node.Name = "Ghost";
        rectGhostSleeping = Add("ghost_sleeping").Node;
        rectGhostWaking = Hidden("ghost_waking").Node;
        // The waking ghost swells to 1.25 of its size, beyond its own room, and has to be drawn
        // above what lies around it.
        rectGhostWaking.Add<DrawOrder>().Order = 1;
        PlayIdlingAnimation(rectGhostSleeping);
    }

    public void PutLamp()
    {
        objectLamp.SetActive(true);
        objectLamp.ScaleTo(1, LightSeconds).From(0.5f).Ease(Ease.OutBack);
    }

    public void RemoveLamp() => objectLamp.SetActive(false);

    public void IlluminateFloor()
    {
        if (illuminatedCount++ > 0)
            return;
        // A fade-out left running would switch the light off at its end, under the new light.
        lightFade?.Kill();
        objectLight.Node.SetActive(true);
        objectLight.Alpha = 0;
        lightFade = objectLight.FadeTo(1, LightSeconds);
    }

    public void DarkenFloor()
    {
        // At zero there is nothing to withdraw, and the count must not go below it, or the next
        // light would not show.
        if (illuminatedCount == 0 || --illuminatedCount > 0)
            return;
        lightFade?.Kill();
        lightFade = objectLight.FadeTo(0, LightSeconds).OnComplete(() => objectLight.Node.SetActive(false));
    }

    public void PlayMissingAnimation(float duration) =>
        Tween
            .Sequence(Node)
            .Call(() => objectMiss.SetActive(true))
            .Wait(duration * 0.25f)
            .Call(() => objectMiss.SetActive(false))
            .Wait(duration * 0.25f)
            .Loop(2);

    /// <summary>
    /// For ghost cells alone, as others have no ghost pictures. The shares 0.2, 0.6 and 0.2 add up
    /// to the duration, after which the ghost sleeps again.
    /// </summary>
    public void PlayAngryAnimation(float duration)
    {
        ShowGhost(isAwake: true);
        Tween
            .Sequence(Node)
            .Append(rectGhostWaking!.ScaleTo(1.25f, duration * 0.2f).Ease(Ease.OutBack))
            .Wait(duration * 0.6f)
            .Append(rectGhostWaking!.ScaleTo(1, duration * 0.2f).Ease(Ease.InBack))
            .OnComplete(() => ShowGhost(isAwake: false));
    }

    public void Cheer()
    {
        // Every element is called, bookcases too: their count stays 0, so the missing lamp is not
        // touched, and the ghost is null unless the cell has one.
        if (Illuminated && objectLamp.ActiveSelf)
            objectLamp.HopTo(Vector2.Zero, 36, 0.5f, 2);
        rectGhostSleeping?.PunchAngles(new Vector3(0, 0, 10), 0.8f, 3);
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => onClicked();

    private static void PlayIdlingAnimation(Node ghost) => ghost.Hover(10, 1, Ease.Linear);

    private void ShowGhost(bool isAwake)
    {
        rectGhostSleeping!.SetActive(!isAwake);
        rectGhostWaking!.SetActive(isAwake);
    }

    private Image Add(string art) => Make.Picture(Node, GameArt.Get(this, art), art, Node.Size);

    private Image Hidden(string art)
    {
        var image = Add(art);
        image.Node.SetActive(false);
        return image;
    }
}
