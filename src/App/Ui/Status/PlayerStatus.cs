namespace Brelvox.UI;

/// <summary>The bar that says who plays: name, rocket, stars and lives.</summary>
public sealed class PlayerStatus : Component
{
    private const float Height = 118;

    private Image imageRocket = null!, imageRocketTint = null!;
    private Label textPlayerName = null!, textStarsCount = null!;
    private LifeDisplay lives = null!;
    private Vector2 defaultPos;

    public float showAnimDuration { get; set; } = 0.5f;

    public static PlayerStatus Create(Node parent)
    {
        var bar = new Node("status", parent) { Anchor = new Vector2(0.5f, 0), Pivot = new Vector2(0.5f, 0), Size = new Vector2(MathF.Min(World.Current.CanvasSize.X - 80, 1500), Height), Anchored = new Vector2(0, 22) };
        return bar.Add<PlayerStatus>();
    }

    public void SetValues(BaseResponse.UserInfo user)
    {
        textPlayerName.Text = user.nickname;
        textStarsCount.Text = $"{user.star}";
        RocketPicture.Set(imageRocket, imageRocketTint, user.rocket_id, user.rocket_color_id);
        lives.Set(user.life, user.is_week_limit, user.week_life);
    }

    public void Show(bool withAnimation)
    {
        if (withAnimation) Node.AnchoredTo(defaultPos, showAnimDuration).Ease(Ease.OutExpo);
        else Node.Anchored = defaultPos;
    }

    protected override void OnCreated()
    {
        Node.Add<Image>().Picture = Make.Art("panels/header_bar");
        var half = Node.Size.X / 2;
        imageRocket = Make.Picture(Node, null, "rocket", new Vector2(100), new Vector2(-half + 90, 6));
        imageRocketTint = Make.Picture(Node, null, "rocket colour", new Vector2(100), new Vector2(-half + 90, 6));
        textPlayerName = Make.Text(Node, "", 46, new Vector2(330, 80), new Vector2(-half + 330, 2));
        Make.Picture(Node, "icons/star", new Vector2(70), new Vector2(20, 3));
        textStarsCount = Make.Text(Node, "0", 50, new Vector2(150, 80), new Vector2(125, 2), Colour.Hex("#ffd24a"));
        lives = new LifeDisplay(Node, 72, new Vector2(half - 190, 2));
        defaultPos = Node.Anchored;
        Node.Anchored = defaultPos with { Y = -150 };
    }
}
