namespace Core;

// What a saved play holds. The names are the saved file's.
public partial class GameModel
{
    public void UpdateAnswer(Status status, string? answerContents)
    {
        if (answers.Count == 0)
            return;
        answers[^1] = answers[^1] with
        {
            status = status,
            answer = answerContents ?? "",
            second = currentQuestionStartTime - playTime,
        };
    }

    /// <summary>The server has not answered the report of the start yet.</summary>
    public bool StartIncomplete() => !started || playId == "" || token == "";

    /// <summary>Of a saved play: its time has run out, and only its report is missing.</summary>
    public static bool IsOver(JsonMap saved) => saved.Number("playTime") < 0;

    public string SerializeGameData() =>
        string.Join(
            ',',
            qtype,
            stage,
            courseIndex,
            stage == Stage.dungeon,
            dungeonLevel,
            questionsAnswered + startDungeonNum,
            dungeonPlayAfterReset
        );

    public string ToJson() =>
        Json.Write(
            new JsonMap
            {
                ["qtype"] = qtype,
                ["stage"] = (int)stage,
                ["courseIndex"] = courseIndex,
                ["playId"] = playId,
                ["token"] = token,
                ["dungeonLevel"] = dungeonLevel,
                ["currentQuestionLevels"] = currentQuestionLevels,
                ["scores"] = scores.Select(row => new JsonMap
                {
                    ["normal"] = row.normal,
                    ["hint"] = row.hint,
                    ["minus"] = row.minus,
                    ["bonus"] = row.bonus,
                    ["bonusHint"] = row.bonusHint,
                }),
                ["targetScore"] = targetScore,
                ["mixGame"] = mixGame,
                ["practiseGame"] = practiseGame,
                ["freePlay"] = freePlay,
                ["expedition"] = expedition,
                ["bonusRate"] = bonusRate,
                ["isBonusQuestion"] = isBonusQuestion,
                ["consecutiveWrongAnswers"] = consecutiveWrongAnswers,
                ["playTime"] = playTime,
                ["newScore"] = newScore,
                ["correctCount"] = correctCount,
                ["questionNum"] = questionNum,
                ["questionsAnswered"] = questionsAnswered,
                ["pauseCount"] = pauseCount,
                ["gameNum"] = gameNum,
                ["currentQuestionStartTime"] = currentQuestionStartTime,
                ["answers"] = answers.Select(answer => answer.ToJson()),
            }
        );

    /// <summary>Takes over a saved play; the question that was on screen comes next.</summary>
    public void RestoreScore(string json)
    {
        var saved = Json.TryParseMap(json) ?? throw new FormatException("The saved play can't be read.");
        restoredScore = true;
        qtype = saved.Text("qtype", qtype);
        stage = (Stage)saved.Int("stage", (int)stage);
        courseIndex = saved.Int("courseIndex", courseIndex);
        playId = saved.Text("playId", playId);
        token = saved.Text("token", token);
        isStartUnderWay = playId == "";
        dungeonLevel = saved.Int("dungeonLevel", dungeonLevel);
        if (saved.ContainsKey("currentQuestionLevels"))
            currentQuestionLevels = [.. saved.Ints("currentQuestionLevels")];
        if (saved.ContainsKey("scores"))
            scores =
            [
                .. saved
                    .Maps("scores")
                    .Select(row => new Score(
                        row.Int("normal"),
                        row.Int("hint"),
                        row.Int("minus"),
                        row.Int("bonus"),
                        row.Int("bonusHint")
                    )),
            ];
        targetScore = saved.Int("targetScore", targetScore);
        mixGame = saved.Flag("mixGame", mixGame);
        practiseGame = saved.Flag("practiseGame", practiseGame);
        freePlay = saved.Flag("freePlay", freePlay);
        expedition = saved.Flag("expedition", expedition);
        bonusRate = (float)saved.Number("bonusRate", bonusRate);
        isBonusQuestion = saved.Flag("isBonusQuestion", isBonusQuestion);
        consecutiveWrongAnswers = saved.Int("consecutiveWrongAnswers", consecutiveWrongAnswers);
        playTime = (float)saved.Number("playTime", playTime);
        newScore = saved.Int("newScore", newScore);
        correctCount = saved.Int("correctCount", correctCount);
        questionNum = saved.Int("questionNum", questionNum);
        questionsAnswered = saved.Int("questionsAnswered", questionsAnswered);
        pauseCount = saved.Int("pauseCount", pauseCount);
        gameNum = saved.Int("gameNum", gameNum);
        currentQuestionStartTime = (float)saved.Number("currentQuestionStartTime", currentQuestionStartTime);
        if (saved.ContainsKey("answers"))
            answers = [.. saved.Maps("answers").Select(DataController.Answer.From)];

        // Of a play that is over only the report is missing: its last answer stands as it is.
        IsScored = playTime < 0;
        if (answers.Count > 0 && !IsScored)
            answers[^1] = answers[^1] with { stopped = true };
        // Plays in order go by the place in the level, which taking questions out would shift.
        if (!stage.GoesInOrder())
            questionManager.SetQuestionAnsweredData(answers.Select(answer => answer.name));
        mixQuestionManager?.SetPointer(gameNum);
        // The questions may have changed since: a level that is gone must not stop the play.
        SelectLevel(Math.Clamp(currentQuestionLevels[gameNum], 0, questionManager.NumberOfLevels() - 1));
    }
}
