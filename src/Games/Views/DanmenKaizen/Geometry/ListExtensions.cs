/*
 * Takes one submesh out of a mesh, along with just the vertices that its triangles name.
 * GetSubmesh wraps the source in a Vertices and fills an empty one from it, vertex by vertex,
 * while a dictionary turns old indices into new ones. AssignTo then writes the collected channels
 * to a new mesh. The source mesh is only read.
 */
namespace Games.DanmenKaizen;

public static class ListExtensions
{
    /// <summary>One submesh as a mesh of its own, with only the vertices that it uses, in the order of their first use.</summary>
    /// <returns>Null when there is no such submesh.</returns>
    public static SolidMesh? GetSubmesh(this SolidMesh aMesh, int aSubMeshIndex)
    {
        if (aSubMeshIndex < 0 || aSubMeshIndex >= aMesh.Submeshes.Count)
            return null;
        var source = new MeshExtension.Vertices(aMesh);
        var destination = new MeshExtension.Vertices();
        var newIndices = new Dictionary<int, int>();
        // ConvertAll goes through the indices in order, so a vertex is copied when first met and
        // looked up after that. The indices 7, 3, 9, 9, 3, 5 become 0, 1, 2, 2, 1, 3, with four
        // vertices copied. Triangles keep their order and winding.
        var triangles = Array.ConvertAll(
            aMesh.Submeshes[aSubMeshIndex],
            index => newIndices.TryGetValue(index, out var known) ? known : newIndices[index] = destination.Add(source, index)
        );
        // IsCapped stays false here, even when the submesh taken was the cap of a cut.
        var mesh = new SolidMesh();
        destination.AssignTo(mesh);
        mesh.Submeshes.Add(triangles);
        return mesh;
    }

    public static class MeshExtension
    {
        /// <summary>A mesh's vertices, one list for each channel; a channel that is absent is null.</summary>
        public sealed class Vertices
        {
            private List<Vector3>? verts,
                normals;
            private List<Vector2>? uv1,
                uv2,
                uv3,
                uv4;
            private List<Vector4>? tangents;
            private List<uint>? colors;
            private List<BoneWeight>? boneWeights;

            public Vertices() => verts = [];

            public Vertices(SolidMesh aMesh)
            {
                verts = Copy(aMesh.Positions);
                (uv1, uv2, uv3, uv4) = (Copy(aMesh.Uvs[0]), Copy(aMesh.Uvs[1]), Copy(aMesh.Uvs[2]), Copy(aMesh.Uvs[3]));
                normals = Copy(aMesh.Normals);
                tangents = Copy(aMesh.Tangents);
                colors = Copy(aMesh.Colours);
                boneWeights = Copy(aMesh.BoneWeights);
            }

            /// <returns>The index that the vertex has here.</returns>
            public int Add(Vertices aOther, int aIndex)
            {
                // Read before the position is added, so the count is the new vertex's own index.
                var index = verts?.Count ?? 0;
                Take(ref verts, aOther.verts, aIndex);
                Take(ref uv1, aOther.uv1, aIndex);
                Take(ref uv2, aOther.uv2, aIndex);
                Take(ref uv3, aOther.uv3, aIndex);
                Take(ref uv4, aOther.uv4, aIndex);
                Take(ref normals, aOther.normals, aIndex);
                Take(ref tangents, aOther.tangents, aIndex);
                Take(ref colors, aOther.colors, aIndex);
                Take(ref boneWeights, aOther.boneWeights, aIndex);
                return index;
            }

            /// <summary>
            /// An absent channel leaves the target's own array in place.
            /// </summary>
            public void AssignTo(SolidMesh aTarget)
            {
                aTarget.Positions = verts?.ToArray() ?? aTarget.Positions;
                foreach (var (set, uvs) in new[] { uv1, uv2, uv3, uv4 }.Index())
                    aTarget.Uvs[set] = uvs?.ToArray() ?? aTarget.Uvs[set];
                aTarget.Normals = normals?.ToArray() ?? aTarget.Normals;
                aTarget.Tangents = tangents?.ToArray() ?? aTarget.Tangents;
                aTarget.Colours = colors?.ToArray() ?? aTarget.Colours;
                aTarget.BoneWeights = boneWeights?.ToArray() ?? aTarget.BoneWeights;
            }

            /// <summary>
            /// An empty channel becomes null, so that Take passes over it instead of indexing into
            /// an empty list.
            /// </summary>
            private static List<T>? Copy<T>(T[] channel) => channel.Length == 0 ? null : [.. channel];

            /// <summary>
            /// The list is made with the first vertex that has the channel. Channels stay in step
            /// only while each added vertex comes from a source with the same channels.
            /// </summary>
            private static void Take<T>(ref List<T>? channel, List<T>? source, int index)
            {
                if (source is not null)
                    (channel ??= []).Add(source[index]);
            }
        }
    }
}
