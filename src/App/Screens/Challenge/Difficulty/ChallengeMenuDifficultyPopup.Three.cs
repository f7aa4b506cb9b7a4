/*
 * Builds and plays the three-step layout of the popup. CreateThreeStepParts makes the ticker and
 * both status labels once, ShowStatus picks a label when Setup brings a question, and
 * ShowThreeItems plays the entrance when the popup is shown. The entrance and the endless ticker
 * are separate sequences, both taken from NewSequence so that StopAll ends them.
 */
namespace Brelvox.UI.Challenge;

// Three steps: all are seen, the locked ones pale, and a line of text runs below them.
public sealed partial class ChallengeMenuDifficultyPopup
{
    private const float TickerSeconds = 10,
        TickerHeight = 90;

    private Node cgAnnouncement = null!,
        rectAnnouncement = null!;
    private Label[] textAnnouncements = [];

    /// <summary>For a past question, and for the present one.</summary>
    private Node[] goProblemStatuses = [];

    private void CreateThreeStepParts(Node left, Node right)
    {
        cgAnnouncement = Make.Box(left, "ticker", new Vector2(left.Size.X, TickerHeight), new Vector2(0, -260));
        cgAnnouncement.Add<Fill>().Colour = Colour.Hex("#141c4d").WithAlpha(0.7f);
        cgAnnouncement.Add<ClipBox>();
        rectAnnouncement = Make.Box(cgAnnouncement, "strip", Vector2.Zero);
        textAnnouncements =
        [
            .. Enumerable
                .Range(0, 5)
                .Select(_ => Make.Text(rectAnnouncement, "", 46, new Vector2(6000, TickerHeight), colour: Props.Gold).OneLine()),
        ];
        goProblemStatuses = [Status("raveru/メニュー/過去問", Colour.White), Status("raveru/メニュー/開催中", Props.Gold)];
        Props.Picture(right, "captain", new Vector2(270), new Vector2(0, -215));

        Node Status(string key, Colour colour) =>
            Make.Text(right, LocalText.Get(key), 38, new Vector2(right.Size.X - 40, 60), new Vector2(0, -40), colour)
                .OneLine()
                .Outlined()
                .Node;
    }

    private void ShowStatus()
    {
        // Both labels sit at the same place, so exactly one of them may be active.
        goProblemStatuses[0].SetActive(!question.in_progress);
        goProblemStatuses[1].SetActive(question.in_progress);
    }

    private void ShowThreeItems()
    {
        StartInstructionAnimation();
        var card = selectedItem.Node;
        var show = NewSequence().Append(card.FadeTo(1, 0.25f).From(0)).Join(card.ScaleTo(1, 0.35f).From(1.2f));
        foreach (var (step, item) in items.Index())
        {
            item.Setup(Steps[step]);
            // With three items the first argument is 0.2, 0.1 and 0, so the last step gets the
            // smallest value.
            show.Join(item.Show(0.1f * (items.Length - 1 - step), Steps[step].openable));
        }
        show.Append(cgAnnouncement.FadeTo(1, 0.2f).From(0));
        // FindIndex gives -1 when no step is flagged, and otherwise the first flagged one. The
        // flag is cleared while the sequence is being built, so the next showing of the same data
        // doesn't celebrate again.
        if (Array.FindIndex(Steps, step => step.show_animation) is >= 0 and var unlocked)
        {
            show.Wait(1.5f).Append(items[unlocked].Cleared());
            Steps[unlocked].show_animation = false;
        }
        // Input comes back only here, after the whole entrance. The ticker loops and so can't be
        // part of this sequence.
        show.OnComplete(() => SetCanvasGroupEnable(true));
    }

    /// <summary>The copies move on by exactly one, so that the restart can't be seen.</summary>
    private void StartInstructionAnimation()
    {
        var text =
            question.display_message != ""
                ? question.display_message
                : LocalText.Get("raveru/モード選択/トレーニング→マスター→ウルトラのじゅんにちょうせんしよう！");
        foreach (var copy in textAnnouncements)
            copy.Text = text;
        var width = textAnnouncements[0].TextSize.X;
        // One text plus a gap of about half its width, in whole units: a width of 1001.5 gives
        // 1001 + 501 = 1502. The copies then stand at -1502, 0, 1502, 3004 and 4506, and a shift
        // by -1502 puts each where its left neighbour began.
        var stride = MathF.Floor(width) + MathF.Ceiling(width / 2);
        foreach (var (place, copy) in textAnnouncements.Index())
            copy.Node.X = (place - 1) * stride;
        NewSequence().Append(rectAnnouncement.AnchoredXTo(-stride, TickerSeconds).From(0).Ease(Ease.Linear)).Loop();
    }
}
