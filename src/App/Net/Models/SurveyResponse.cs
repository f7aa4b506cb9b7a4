using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>Sends the parents' answer to a survey.</summary>
public sealed class SurveyResponse : BaseResponse
{
    /// <param name="title">Names the survey.</param>
    public Task<bool> PostSurveyAnswer(string title, SurveyAnswerModel answer, Action? onCancelled)
    {
        var form = new Form
        {
            { "title", title },
            { "data1", answer.data1 },
            { "data2", answer.data2 },
            { "data3", answer.data3 },
            { "data4", answer.data4 },
            { "data5", answer.data5 },
        };
        return Ask.Send(Urls.SURVEY_ANSWER, form, onCancel: onCancelled);
    }
}

/// <summary>The choice's text, what was typed beside it, and the choice's group; the last two stay empty.</summary>
public sealed class SurveyAnswerModel
{
    public string data1 = "",
        data2 = "",
        data3 = "",
        data4 = "",
        data5 = "";
}
