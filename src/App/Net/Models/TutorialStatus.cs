namespace Brelvox.Models;

/// <summary>How far the present child has come in the first tutorial. It lasts for the run and is not stored.</summary>
public static class TutorialStatus
{
    public enum Status
    {
        /// <summary>No tutorial is running.</summary>
        None,

        /// <summary>The child has been sent to the main game planet.</summary>
        Finished_Entry,
        Finished_PlayFirstTime,
        Finished_PlaySecondTime,
        Finished_PlayThirdTime,
    }

    public static Status Progress { get; set; }
}
