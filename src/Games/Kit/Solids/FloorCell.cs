namespace Games.Kit.Solids;

/// <summary>A cell of the floor: x to the right, z away from the viewer.</summary>
public readonly record struct FloorCell(int X, int Z)
{
    public Vector3 Middle => new(X, 0, Z);

    /// <summary>A cube here covers most of the other cell, for a camera that looks from the front right.</summary>
    public bool Hides(FloorCell other) => other.Z == Z + 1 && other.X - X is 0 or -1;

    public override string ToString() => $"{X},{Z}";
}
