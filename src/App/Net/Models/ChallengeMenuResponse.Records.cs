namespace Brelvox.Models;

// What the replies of the challenge planet are made of.
public sealed partial class ChallengeMenuResponse
{
    /// <summary>The place of a step in its question.</summary>
    public enum QuestionDifficulty
    {
        Easy,
        Medium,
        Hard,
        VeryHard,
    }

    public sealed class CometQuestion
    {
        public int id;
        public string start_date = "",
            end_date = "";

        /// <summary>Its arrival has not been shown to this child yet.</summary>
        public bool to_be_watched_arrival;

        /// <summary>It can be answered now.</summary>
        public bool in_progress;

        /// <summary>The child meets it for the first time.</summary>
        public bool is_first;
        public bool to_be_read_result,
            with_parent;
        public CometCachedImage? thumbnail_image;
        public CometImage? tip_image;
        public CometSubQuestion[] sub_questions = [];

        /// <summary>One for each step.</summary>
        public CometMedal[] comet_medals = [];

        /// <summary>Empty leaves the screen's own text.</summary>
        public string display_message = "";
    }

    /// <summary>One step of a question.</summary>
    public sealed class CometSubQuestion
    {
        public int id;

        /// <summary>Each 10 fill one part of the gauge.</summary>
        public int level;
        public bool cleared,
            visible,
            openable,
            opened,
            fake_cleared;
        public int cleared_users_count;
        public CometImage? question_image;
        public CometAnswerImage[] answer_images = [];

        /// <summary>Tries allowed, and tries used.</summary>
        public int maximum_answers,
            answers_count;

        /// <summary>Its unlocking is still to be shown.</summary>
        public bool show_animation;

        /// <summary>The child's last answer.</summary>
        public int answer;
        public CometMedal? comet_medal;

        /// <summary>Below 10, that many buttons to choose from; otherwise a typed number with as many digits as this has.</summary>
        public int options;

        /// <summary>Solved, or out of tries.</summary>
        public bool IsDone => cleared || answers_count >= maximum_answers;
    }

    public sealed class CometQuestionSelected
    {
        /// <summary>Names the attempt when it is answered.</summary>
        public int id;
        public int user_id,
            comet_question_id;
    }

    public sealed class UsersCometMedals
    {
        public CometQuestion[] questions = [];

        /// <summary>The child has taken on a fourth step.</summary>
        public bool very_hard_challenged;
    }

    public sealed class CometMedal
    {
        /// <summary>Two medals that came without one are never the same.</summary>
        public string id = Guid.NewGuid().ToString();
        public string name = "",
            code = "",
            description = "";
        public CometCachedImage? image;
        public bool is_shining;
        public int stars;

        public bool IsWon => code != "" && !code.Equals("null", StringComparison.OrdinalIgnoreCase);
    }

    public sealed class CometAnswer
    {
        public int id,
            comet_open_question_id,
            answer;

        /// <summary>The answer is right.</summary>
        public bool cleared;
        public float thinking_time;
        public int sub_question_open_count;

        /// <summary>Tries used so far.</summary>
        public int nth;
        public CometMedal? medal;
    }

    /// <summary>An entry of a ranking. Its time and answer name the pages above and below it.</summary>
    public sealed class User
    {
        public string nickname = "";
        public int medals,
            elapsed_time,
            answer_id;

        /// <summary>The place.</summary>
        public int index;
    }

    public class Thumb
    {
        public string url = "";

        /// <summary>For the screen that has downloaded it.</summary>
        public PixelPicture? sprite { get; set; }
    }

    public class Image : Thumb
    {
        public Thumb? thumb;
    }

    public sealed class CometImage : Image;

    public sealed class CometCachedImage
    {
        public string url = "";
        public Thumb? thumb;

        /// <summary>Null until it has been downloaded into the cache.</summary>
        public PixelPicture? CachedSprite => CacheUtil.LoadPNG(url);
    }

    public sealed class CometAnswerImage
    {
        public Image? image;

        /// <summary>Its place among the others.</summary>
        public int sort;
    }
}
