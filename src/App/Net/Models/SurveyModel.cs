namespace Brelvox.Models;

/// <summary>A survey: one question, with its choices in groups.</summary>
public sealed class SurveyModel
{
    public string question = "",
        Thank_you_message = "";
    public Categories[] categories = [];

    public sealed class Categories
    {
        public string category = "";
        public Choice[] choices = [];
    }

    public sealed class Choice
    {
        public int choice_id;

        /// <summary>Its text.</summary>
        public string conclusion = "";

        /// <summary>It counts only with something typed beside it.</summary>
        public bool is_free_text;
    }
}
