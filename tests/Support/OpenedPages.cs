using Brelvox.Utils;

namespace Brelvox.Tests;

/// <summary>The web pages that the game opens from now on. No browser sees them.</summary>
public sealed class OpenedPages : List<string>
{
    public OpenedPages() =>
        OutsideLink.Browser = page =>
        {
            Add(page.AbsoluteUri);
            return Task.FromResult(true);
        };
}
