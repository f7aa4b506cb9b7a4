/*
 * Keeps a list of mesh views and the look last set, which a view takes on when it joins and again
 * at each Set.
 */
using Brelvox.Engine.Space;

namespace Games.DanmenKaizen;

/// <summary>One look for several meshes: all that wear it change together.</summary>
public sealed class SharedMaterial
{
    private readonly List<MeshView> wearers = [];

    public Colour Colour { get; private set; } = Colour.Clear;
    public bool Lit { get; private set; }

    public void Set(Colour colour, bool lit = false)
    {
        (Colour, Lit) = (colour, lit);
        // Views no longer alive are dropped first, so Dress does not write to them.
        wearers.RemoveAll(view => !view.Alive);
        wearers.ForEach(Dress);
    }

    public MeshView Wear(MeshView view)
    {
        wearers.Add(view);
        Dress(view);
        return view;
    }

    private void Dress(MeshView view) => (view.Colour, view.Lit) = (Colour, Lit);
}
