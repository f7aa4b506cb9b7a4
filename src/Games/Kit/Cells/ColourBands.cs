namespace Games.Kit;

/// <summary>A look for each stretch of difficulty numbers: <c>new ColourBands&lt;Colour&gt;((1, green), (40, blue))</c>.</summary>
/// <param name="bands">Each with the first number that has it, rising.</param>
public sealed class ColourBands<TLook>(params (int From, TLook Look)[] bands)
{
    public TLook this[int sortingnum] => bands.LastOrDefault(band => band.From <= sortingnum, bands[0]).Look;
}
