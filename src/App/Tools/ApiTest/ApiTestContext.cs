using Brelvox.Models.Dungeon;

namespace Brelvox.ApiTest;

/// <summary>What the scene has learnt of the account, for later cases to read.</summary>
public sealed class ApiTestContext
{
    public bool SessionValidated { get; set; }

    public bool ExecutionOriginalUsersCaptured => ExecutionOriginalActiveUserIds.Count > 0;

    /// <summary>This run has changed which users are active.</summary>
    public bool ExecutionTargetChanged { get; set; }

    /// <summary>Who was active before this run.</summary>
    public List<int> ExecutionOriginalActiveUserIds { get; } = [];

    /// <summary>Without the free slots.</summary>
    public BaseResponse.UserInfo[] Users { get; set; } = [];

    /// <summary>The one that requests are made for.</summary>
    public BaseResponse.UserInfo? ActiveUser { get; set; }

    /// <summary>The one that this run acts on.</summary>
    public BaseResponse.UserInfo? TargetUser { get; set; }

    /// <summary>Made for a run, and deleted after it.</summary>
    public BaseResponse.UserInfo? SandboxUser { get; set; }

    public SpaceResponse? SpaceMenu { get; set; }
    public ZuvaruvideResponse? Zuvaruvide { get; set; }
    public RivozoraResponse? Rivozora { get; set; }
    public DungeonMapResponse? DungeonMap { get; set; }
    public VazirorerezResponse? Vazirorerez { get; set; }
    public ChallengeMenuResponse? Challenge { get; set; }
    public ChallengeMenuResponse.CometQuestion? CurrentCometQuestion { get; set; }
    public ChallengeMenuResponse.CometSubQuestion? CurrentCometSubQuestion { get; set; }
    public ChallengeMenuResponse.CometQuestionSelected? CurrentOpenQuestion { get; set; }

    public ApiTestInputSet Inputs { get; } = new();

    public BaseResponse.UserInfo? FirstActiveUser => Array.Find(Users, user => user.is_active);

    public BaseResponse.UserInfo[] OriginalUsers =>
        Array.FindAll(Users, user => ExecutionOriginalActiveUserIds.Contains(user.user_id));

    public BaseResponse.UserInfo? FindUser(int userId) => UserModel.FindUserById(Users, userId);
}

/// <summary>What the e-mail, contact and survey cases send.</summary>
public sealed class ApiTestInputSet
{
    public string Email { get; set; } = "";
    public string ContactName { get; set; } = "API Test";
    public string ContactMail { get; set; } = "";
    public string ContactKind { get; set; } = "other";
    public string ContactBody { get; set; } = "API test contact";
    public string SurveyTitle { get; set; } = "api_test";
    public string Survey1 { get; set; } = "1";
    public string Survey2 { get; set; } = "2";
    public string Survey3 { get; set; } = "3";
    public string Survey4 { get; set; } = "4";
    public string Survey5 { get; set; } = "5";
}
