using System.Text;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>A vertex and a fragment shader whose settings are one array of vectors, so that changing them costs one call.</summary>
internal sealed unsafe class ShaderProgram
{
    private readonly uint id;
    private readonly int settings;

    public ShaderProgram(string vertex, string fragment)
    {
        fixed (byte* vertexCode = Encoding.UTF8.GetBytes("#version 330\n" + vertex + '\0'))
        fixed (byte* fragmentCode = Encoding.UTF8.GetBytes("#version 330\n" + fragment + '\0'))
            id = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);
        fixed (byte* name = "settings\0"u8)
            settings = Rlgl.GetLocationUniform(id, (sbyte*)name);
    }

    public void Use() => Rlgl.EnableShader(id);

    public void Set(ReadOnlySpan<System.Numerics.Vector4> values)
    {
        fixed (System.Numerics.Vector4* first = values)
            Rlgl.SetUniform(settings, first, (int)ShaderUniformDataType.Vec4, values.Length);
    }
}
