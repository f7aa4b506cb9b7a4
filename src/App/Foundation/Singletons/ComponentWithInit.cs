namespace Brelvox;

/// <summary>A component with a set-up that runs once, when someone first needs it.</summary>
public abstract class ComponentWithInit : Component
{
    private bool _isInitialized;

    protected virtual void Init() { }

    public void InitIfNeeded()
    {
        if (_isInitialized)
            return;
        Init();
        _isInitialized = true;
    }
}
