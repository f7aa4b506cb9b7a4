namespace Brelvox.Utils.V2;

/// <summary>A service that exists once for the whole run: the first one stays through all scenes, later ones remove their own object.</summary>
public abstract class SingletonComponent<T> : Component
    where T : SingletonComponent<T>, new()
{
    private static T? instance;
    private static World? world;
    private static bool isQuitting;

    public static bool ApplicationIsQuitting
    {
        get => isQuitting || World.Current.WantsToQuit;
        set => isQuitting = value;
    }

    /// <summary>Null when the game is closing and there is none yet, and in a world aside, which is so kept silent and unreported.</summary>
    public static T? Instance
    {
        get
        {
            if (Registered is { } known)
                return known;
            if (ApplicationIsQuitting || World.IsAside)
                return null;
            return Registered = World.Current.Root.GetBelow<T>(alsoInactive: true) ?? AddToScene();
        }
    }

    private static T? Registered
    {
        get => world == World.Current ? instance.OrNull() : null;
        set
        {
            instance = value;
            world = World.Current;
        }
    }

    public static T AddToScene() => new Node(typeof(T).FullName!).Add<T>();

    protected override void OnCreated()
    {
        if (Registered != null)
        {
            Node.Destroy();
            return;
        }
        Registered = (T)this;
        Node.SetParent(World.Current.Kept, keepPlace: false);
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }
}
