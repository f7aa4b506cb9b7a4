namespace Brelvox.UI.Rivozora;

/// <summary>What opens over either contest's screen. None of them takes the back key: it leaves the planet at any time.</summary>
public sealed class ContestWindows(Node layer)
{
    public RivozoraPreviewPopup Preview { get; } = new(layer);

    /// <summary>The place of the screen's own result popup.</summary>
    public Node Results { get; } = Make.Cover(layer, "results");

    public RadioMessenger Radio { get; } = RadioMessenger.Create(layer);

    public RivozoraPartnerMessagePopup PartnerMessage { get; } = RivozoraPartnerMessagePopup.Create(layer);
}
