/*
 * Shows one game at a time with its name, rules and a running preview, and passes the start tap to
 * whoever opened the popup. Show stores the list and the action, picks the practice or the play
 * button and fades in; the arrows go through TurnTo, and Refresh rebuilds the page from
 * currentIndex. Show and Hide share Fade, which blocks the window's input until a fade-in has
 * completed. One instance can be opened repeatedly, as Hide only deactivates it.
 */
using static Brelvox.Models.RivozoraResponse;

namespace Brelvox.UI.Rivozora;

/// <summary>The games of a course or a challenge, one on each page, and the button that starts the play.</summary>
public sealed class RivozoraPreviewPopup : Component
{
    private const float FadeSeconds = 0.2f;

    private readonly Node window,
        previewMaskRoot,
        practiceButton,
        playButton;
    private readonly Label contentNameText,
        contentRuleText;
    private readonly PageArrows arrows;
    private readonly PageDots points;
    private Category.Content[] contents = [];
    private Action? onClickedStart;
    private int currentIndex;

    public RivozoraPreviewPopup(Node parent)
    {
        // The component attaches itself to a fresh node; the lines below need Node and so must
        // come after this.
        Make.Cover(parent, nameof(RivozoraPreviewPopup)).Add(this);
        // Outside the window, so that it stops taps also while that takes none.
        Node.Add(new Fill { Colour = Colour.Black.WithAlpha(ResultFrame.Dimness) });
        window = Make.Cover(Node, "window");
        window.Add<Layer>();
        var panel = Make.Picture(window, "panels/panel_popup", new Vector2(1240, 730), new Vector2(0, 45)).Node;
        contentNameText = ResultFrame.Heading(panel, "violet", "");
        Make.CloseButton(panel, Hide);

        var previewAt = new Vector2(-210, 0);
        Make.Picture(panel, "panels/panel_cream", new Vector2(660, 500), previewAt);
        previewMaskRoot = Make.Box(panel, "preview", new Vector2(610, 440), previewAt + new Vector2(0, 5));
        previewMaskRoot.Add<ClipBox>();
        Make.Picture(panel, "panels/frame_standard", new Vector2(680, 520), previewAt).CatchesPointer = false;
        contentRuleText = Make.Text(panel, "", 42, new Vector2(400, 300), new Vector2(350, 100), Make.Ink);
        Make.Ornament(panel, $"partners/partner_{PartnerIds.Current}_drone", 220, new Vector2(355, -165)).Node.Hover().RealTime();
        points = new PageDots(panel, new Vector2(0, -298));
        arrows = new PageArrows(panel, new Vector2(630, 0), OnClickedPrevious, OnClickedNext);

        // Both buttons lie on the same spot and run the same action; Show makes just one of them
        // visible.
        practiceButton = Footer("blue", "diziz/れんしゅうスタート");
        playButton = Footer("orange", "diziz/ほんばんスタート");
        Node.SetActive(false);
    }

    /// <summary>
    /// Null contents count as an empty list, which gives a page without name, rules or preview.
    /// </summary>
    public void Show(Category.Content[]? contents, bool isPractice, Action? onClickedStart)
    {
        this.contents = contents ?? [];
        this.onClickedStart = onClickedStart;
        currentIndex = 0;
        practiceButton.SetActive(isPractice);
        playButton.SetActive(!isPractice);
        Node.SetActive(true);
        // Input returns only at the end of the fade, so a tap during the opening cannot start a
        // game.
        Fade(1).From(0).OnComplete(() => window.TakeInput(true));
        Refresh();
    }

    public void Hide()
    {
        // A popup that is already inactive needs no fade, and starting one would serve nothing.
        if (!Node.ActiveSelf)
            return;
        arrows.Stop();
        // The preview goes at once instead of running on behind the fade; the node itself is
        // switched off when the fade ends.
        previewMaskRoot.DestroyChildren();
        Fade(0).OnComplete(() => Node.SetActive(false));
    }

    public void OnClickedPrevious() => TurnTo(currentIndex - 1);

    public void OnClickedNext() => TurnTo(currentIndex + 1);

    /// <summary>The popup stays open: the play's veil covers it.</summary>
    public void OnClickedStart() => onClickedStart?.Invoke();

    private Node Footer(string colour, string textKey) =>
        Make.Button(window, colour, LocalText.Get(textKey), new Vector2(620, 140), new Vector2(0, -425), OnClickedStart).Node;

    private ValueTween<float> Fade(float alpha)
    {
        // An unfinished fade must not live on: the completion of a fade-out would switch off a
        // popup that has just been shown again.
        Node.StartAfresh();
        window.TakeInput(false);
        return Node.FadeTo(alpha, FadeSeconds).Ease(Ease.Linear).RealTime();
    }

    private void TurnTo(int index)
    {
        // The pages do not wrap round. With three games the valid indices are 0 to 2, so -1 and 3
        // leave the page as it is.
        if (index < 0 || index >= contents.Length)
            return;
        currentIndex = index;
        Refresh();
    }

    private void Refresh()
    {
        arrows.Show(currentIndex, contents.Length);
        points.Show(currentIndex, contents.Length);
        previewMaskRoot.DestroyChildren();
        // Emptied first, so that a page without a game does not keep the texts of the one before.
        contentNameText.Text = contentRuleText.Text = "";
        // An empty list yields null here and ends the refresh. Otherwise the lower-case type is
        // the key for name, rules and preview alike.
        if (contents.ElementAtOrDefault(currentIndex)?.q_type.ToLowerInvariant() is not { } qtype)
            return;
        contentNameText.Text = GameTexts.NameOf(qtype);
        contentRuleText.Text = GameTexts.RulesOf(qtype);
        // A preview that throws costs only the picture: the error is logged, half-built children
        // are removed, and the texts and the start button stay usable.
        try
        {
            GamePreview.Create(previewMaskRoot, qtype);
        }
        catch (Exception error)
        {
            Log.Error($"The preview of {qtype} failed", error);
            previewMaskRoot.DestroyChildren();
        }
    }
}
