// One by one, since the model's own Image would hide the engine's.
global using CometAnswer = Brelvox.Models.ChallengeMenuResponse.CometAnswer;
global using CometAnswerImage = Brelvox.Models.ChallengeMenuResponse.CometAnswerImage;
global using CometMedal = Brelvox.Models.ChallengeMenuResponse.CometMedal;
global using CometQuestion = Brelvox.Models.ChallengeMenuResponse.CometQuestion;
global using CometSubQuestion = Brelvox.Models.ChallengeMenuResponse.CometSubQuestion;
global using QuestionDifficulty = Brelvox.Models.ChallengeMenuResponse.QuestionDifficulty;
