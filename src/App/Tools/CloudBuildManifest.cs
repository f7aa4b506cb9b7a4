namespace Brelvox.Utils;

/// <summary>What a build service says of the build it made, in a table "BuildManifest" that it adds.</summary>
public sealed class CloudBuildManifest
{
    public string scmCommitId = "",
        scmBranch = "",
        buildNumber = "",
        buildStartTime = "",
        projectId = "",
        bundleId = "";
    public string engineVersion = "",
        xcodeVersion = "",
        cloudBuildTargetName = "";

    /// <returns>Empty for a build without a manifest.</returns>
    public static string GetCloudBuildsBuildNumber() =>
        JsonRecord.Read<CloudBuildManifest>(BuiltInJson.ReadText("BuildManifest"))?.buildNumber ?? "";
}
