/*
 * Builds the choice of a partner from a column of cards and a stage, and saves the result. A
 * card's toggle leads to SelectPartnerId, which remembers the number and shows that partner on the
 * stage; the stage's button then leads to OnClickedChooseButton. That sends the profile with the
 * new partner and moves the opening on. The two halves are placed by the hand that the child uses.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.OnBoarding;

/// <summary>The child picks one of three cards; that partner steps on the stage and tells of itself.</summary>
public sealed class PartnerSelectionPresenter : Component
{
    private const float BlackVeilTime = 0.1f,
        CardSize = 296,
        StageX = 170;

    private readonly List<Node> hands = [];
    private UserModel userModel = null!;
    private PartnerStage stage = null!;
    /// <summary>
    /// Stays 0 until a card is picked. The button that sends it sits in a part of the stage that is
    /// hidden until then, so a pick comes first.
    /// </summary>
    private int selectedPartnerId;

    protected override void OnCreated()
    {
        Scenery.Sky(Node);
        Scenery.Ground(Node, StoryArt.Get("home_planet"));
        userModel = Node.Add<UserModel>();
        stage = Make.Box(Node, "stage", Vector2.Zero).Add<PartnerStage>();
        stage.OnChosen = () => Run(OnClickedChooseButton);
        var cards = Make.Box(Node, "cards", Vector2.Zero);
        Make.Picture(cards, "panels/panel_night", new Vector2(CardSize + 64, 1040));
        var group = cards.Add<ToggleGroup>();
        for (var partnerId = 1; partnerId <= 3; partnerId++)
            AddCard(cards, group, partnerId);

        // The cards lie under the hand that taps, so that it covers nothing.
        var cardsX = MathF.Min(Scenery.Across(1) - CardSize / 2 - 52, 620);
        // The cards stand at 620 at most; on a narrow screen they move inwards to leave 52 beside
        // them. With the edge at 800 that is 800 - 148 - 52 = 600. Left-handers get the negative
        // position, and the flip mirrors the column as a whole.
        ByHand(cards, cardsX).Setup(leftyAction: node => node.Scale = new Vector3(-1, 1, 1));
        ByHand(stage.Node, -StageX).Setup();
    }

    protected override void OnStart() => SceneLoader.Instance.LoadingGradient(false, 0.3f);

    private HandednessSetter ByHand(Node part, float rightHandedX) =>
        new()
        {
            gameObject = part,
            rightPositionTransform = Make.Box(Node, "right-handed", Vector2.Zero, new Vector2(rightHandedX, 0)),
            leftPositionTransform = Make.Box(Node, "left-handed", Vector2.Zero, new Vector2(-rightHandedX, 0)),
        };

    private void AddCard(Node cards, ToggleGroup group, int partnerId)
    {
        // The first card is on top: numbers 1, 2 and 3 get the heights 324, 0 and -324.
        var place = new Vector2(0, (2 - partnerId) * (CardSize + 28));
        var card = Make.Picture(cards, Make.Art("panels/tile_tint"), $"partner card {partnerId}", new Vector2(CardSize), place);
        card.Colour = NameRibbon.TintOf(partnerId);
        Scenery.Partner(card.Node, partnerId, CardSize * 0.8f, new Vector2(0, 8));
        var frame = Make.Picture(card.Node, "panels/frame_selected", new Vector2(CardSize + 44));
        // The frame lies over its card and is larger, so it would take the taps meant for the
        // toggle.
        frame.CatchesPointer = false;
        var toggle = card.Node.Add(new Toggle { Mark = frame.Node, Group = group });
        // Also called when another card of the group switches this one off, which must select
        // nothing.
        toggle.Changed += isOn =>
        {
            if (isOn)
                SelectPartnerId(partnerId);
        };
        var hand = Scenery.Prop(card.Node, "icons/finger", 150, new Vector2(100, -90)).Node;
        hand.ScaleTo(0.8f, 0.5f).Loop(Loops.Yoyo);
        hands.Add(hand);
    }

    private void SelectPartnerId(int partnerId)
    {
        selectedPartnerId = partnerId;
        AudioManager.Instance?.PlaySE(AudioName.SE_SELECT_PROMENU);
        HiddenHand();
        stage.AppearPartner(partnerId);
    }

    private void HiddenHand()
    {
        // One pick shows that the child has understood, so the hands leave all cards, not just the
        // tapped one.
        foreach (var hand in hands)
            hand.SetActive(false);
    }

    private async Task OnClickedChooseButton()
    {
        SceneLoader.Instance.LoadingBlack(true, BlackVeilTime);
        // The call takes the whole profile, so the current values go along unchanged and the
        // partner is the one new value.
        var (valid, _, list) = await userModel.EditUserWithValidate(
            BaseResponse.UserId,
            BaseResponse.Nickname,
            BaseResponse.BirthYear,
            BaseResponse.BirthMonth,
            BaseResponse.RocketId,
            selectedPartnerId,
            BaseResponse.IsLefty,
            BaseResponse.ShowRanking
        );
        // A name that has come to be refused can't be mended here. The story goes on, and the lobby asks for another.
        if (!valid || list is not null)
            OpeningStateManager.Instance?.SetState(OpeningState.PartnerSelectionCompleted);
        // Lifted whichever way the call ended. With a valid answer but no list the state stays as
        // it was, so the child is still here and can press the button again.
        SceneLoader.Instance.LoadingBlack(false, BlackVeilTime);
    }
}

public sealed class PartnerSelectionScene : ScreenTemplate
{
    public override string Name => SceneName.PARTNER_SElECTION;

    public override void Build(Node root) => root.Add<PartnerSelectionPresenter>();
}
