namespace Brelvox.UI;

/// <summary>How code without a reference of its own reaches the scene's windows. It holds one of each kind.</summary>
public sealed class PopupLocator : Component
{
    private static readonly Dictionary<Type, Component> Known = [];

    /// <summary>Windows of this scene that are to be found before they are first shown.</summary>
    public WarningPopup? PresetWarningPopup { get; set; }
    public ReportPopup? PresetReportPopup { get; set; }
    public ParentalGatePopup? PresetParentalGatePopup { get; set; }

    public static void Add<T>(T popup)
        where T : Component
    {
        if (IsKept(popup.GetType()))
            Known[popup.GetType()] = popup;
    }

    public static new T? Get<T>()
        where T : Component => (Known.GetValueOrDefault(typeof(T)) as T).OrNull();

    public static void Remove<T>() => Known.Remove(typeof(T));

    protected override void OnStart()
    {
        foreach (var preset in new Component?[] { PresetWarningPopup, PresetReportPopup, PresetParentalGatePopup })
            if (preset is not null)
                Add(preset);
    }

    protected override void OnDestroyed() => Known.Clear();

    private static bool IsKept(Type type) =>
        type == typeof(WarningPopup) || type == typeof(ReportPopup) || type == typeof(ParentalGatePopup);
}
