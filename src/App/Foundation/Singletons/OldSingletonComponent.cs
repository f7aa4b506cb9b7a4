namespace Brelvox;

/// <summary>
/// A service that is found in the scene or made on first use. One that was made lives on; one that was found goes with its scene, and the next use finds the next.
/// </summary>
public abstract class OldSingletonComponent<T> : ComponentWithInit
    where T : OldSingletonComponent<T>, new()
{
    private static T? _instance;
    private static World? world;

    public static T Instance
    {
        get
        {
            if (world == World.Current && _instance.IsAlive())
                return _instance!;
            world = World.Current;
            _instance = world.Root.GetBelow<T>();
            if (_instance != null)
            {
                _instance.InitIfNeeded();
                return _instance;
            }
            // Being created, it asks for the instance itself, is found, and sets itself up.
            return _instance = new Node(typeof(T).FullName!, world.Kept).Add<T>();
        }
    }

    protected override void OnCreated()
    {
        if (Instance != this)
            Log.Error($"{typeof(T).FullName} is duplicated");
    }
}
