namespace Core;

// Which question comes next.
public partial class GameModel
{
    /// <returns>Null when the play has no more questions.</returns>
    public Question? NextQuestion()
    {
        if (mixGame && !isFirstQuestion && !restoredScore)
        {
            gameNum = (gameNum + 1) % currentQuestionLevels.Length;
            mixQuestionManager!.SetPointer(gameNum);
            SelectLevel(currentQuestionLevels[gameNum]);
        }
        if (IsAtEnd())
            return null;
        var next = Choose();
        // A play in order goes on with the question after the one that was on screen.
        if (!restoredScore || stage is Stage.test or Stage.junior)
        {
            answers.Add(DataController.Answer.New(next.name));
            currentQuestionStartTime = playTime;
            IsScored = false;
        }
        isFirstQuestion = restoredScore = false;
        if (mixGame)
            next.question["CurrentGameNum"] = (long)gameNum;
        return next;
    }

    /// <summary>Goes on to the right level, or ends the play.</summary>
    private bool IsAtEnd()
    {
        if (stage.GoesInOrder())
        {
            if (questionNum < levelManager.NumberOfQuestions())
                return false;
            if (currentQuestionLevels[gameNum] < questionManager.NumberOfLevels() - 1)
            {
                SelectLevel(currentQuestionLevels[gameNum] + 1);
                questionNum = 0;
                return false;
            }
            if (stage == Stage.junior)
                playTime = -1;
            if (stage == Stage.dungeon)
            {
                DataSerializer.RemoveRecord();
                timesUp = true;
                onGameFinished?.Invoke();
                Run(() => Finish(isOutOfQuestions: true), scope: null);
            }
            return true;
        }
        if (stage.IsExtra())
        {
            if (newScore >= targetScore)
            {
                playTime = -1;
                return true;
            }
            SelectLevelByScore();
        }
        else if (!restoredScore)
            SelectLevelByScore();
        return false;
    }

    private Question Choose()
    {
        if (stage == Stage.dungeon && isFirstQuestion)
            return FirstOfDungeon();
        if (startQuestion != "")
            return FindStartQuestion();
        if (stage.GoesInOrder())
            return levelManager.GetQuestion(questionNum++);
        if (practiseGame)
        {
            var place = questionNum / currentQuestionLevels.Length;
            if (place >= levelManager.NumberOfQuestions())
                questionNum = place = 0;
            questionNum++;
            return levelManager.GetQuestion(place);
        }
        if (restoredScore)
            return FindRestored() ?? levelManager.GetLastAnsweredQuestion();
        return consecutiveWrongAnswers >= 2 ? levelManager.GetEasiestQuestion() : levelManager.GetRandomQuestion();
    }

    /// <summary>The one the last record names: a level that has come round again would answer with another.</summary>
    private Question? FindRestored()
    {
        if (answers.Count == 0)
            return null;
        var levels = Enumerable.Range(0, questionManager.NumberOfLevels()).Select(questionManager.GetLevel).OfType<NormalLevel>();
        return levels.Select(level => level.Find(answers[^1].name)).FirstOrDefault(found => found is not null);
    }

    private Question FirstOfDungeon()
    {
        var number = startDungeonNum;
        for (var level = 0; level < questionManager.NumberOfLevels(); level++)
        {
            var count = questionManager.GetLevel(level).NumberOfQuestions();
            if (number >= 1 && number <= count)
            {
                SelectLevel(level);
                questionNum = number;
                return levelManager.GetQuestion(number - 1);
            }
            number -= count;
        }
        throw NotFound();
    }

    private Question FindStartQuestion()
    {
        for (var level = 0; level < questionManager.NumberOfLevels(); level++)
        {
            SelectLevel(level);
            for (var i = 0; i < levelManager.NumberOfQuestions(); i++)
            {
                if (levelManager.GetQuestion(i) is not { } found || found.name != startQuestion)
                    continue;
                questionNum = i + 1;
                // It must not come again at once.
                if (!stage.GoesInOrder())
                    levelManager.SetAnsweredQuestion(startQuestion);
                startQuestion = "";
                return found;
            }
        }
        throw NotFound();
    }

    private InvalidOperationException NotFound() => new(startQuestion + "を見つかれませんでしたよん！！");

    private void SelectLevel(int index)
    {
        currentQuestionLevels[gameNum] = index;
        levelManager = questionManager.GetLevel(index);
    }

    private void SelectLevelByScore()
    {
        var reached = ScoreLevel();
        var level = questionManager.NumberOfLevels() - 1;
        while (level > 0 && questionManager.GetLevel(level).LevelNumber() > reached)
            level--;
        SelectLevel(level);
    }

    /// <summary>The difficulty that the score has earned; 0 at the start.</summary>
    private int ScoreLevel()
    {
        if (newScore == 0)
            return 0;
        for (var i = ptToLevel.Count - 1; i >= 0; i--)
            if (newScore >= ptToLevel[i])
                return i + 1;
        return 0;
    }
}
