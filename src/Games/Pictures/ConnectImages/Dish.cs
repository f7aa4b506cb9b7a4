namespace Games.ConnectImages;

/// <summary>A round dish seen from above. Its first topping lies in the middle, the others in a ring, clockwise from the top.</summary>
/// <param name="RingStart">Degrees from the top to the ring's first topping.</param>
public sealed record Dish(string Kind, IReadOnlyList<string> Toppings, int RingStart)
{
    /// <summary>What may lie on each kind. No two have the same colour or outline, so that half of one tells which it is.</summary>
    public static readonly IReadOnlyDictionary<string, string[]> Menu = new Dictionary<string, string[]>
    {
        ["pizza"] = ["tomato", "mushroom", "olive", "pepper", "egg"],
        ["tart"] = ["strawberry", "kiwi", "orange", "blueberries", "banana"],
        ["cake"] = ["heart", "star", "flower", "mint", "candy"],
        ["jelly"] = ["fish", "shell", "starfish", "turtle", "pearl"],
    };

    private const float RingRadius = 0.56f,
        LargestTopping = 0.56f;

    /// <exception cref="FormatException">There is no such dish.</exception>
    public static Dish Read(JsonMap recipe, string key)
    {
        var dish = new Dish(recipe.Text("dish"), recipe.Text(key).Split(' '), recipe.Int("ring_start"));
        return Menu.TryGetValue(dish.Kind, out var toppings) && dish.Toppings.All(toppings.Contains)
            ? dish
            : throw new FormatException($"\"{key}\" is not on the menu.");
    }

    public void Draw(Node parent, float radius, Func<string, Picture> art)
    {
        Make.Picture(parent, art(Kind), Kind, new Vector2(2 * radius));
        var step = 360f / Math.Max(1, Toppings.Count - 1);
        var size = radius * MathF.Min(LargestTopping, RingRadius * 1.06f * float.DegreesToRadians(step));
        foreach (var (place, topping) in Toppings.Index())
        {
            var at = place == 0 ? Vector2.Zero : Polar.Point(RingStart + (place - 1) * step, RingRadius * radius);
            Make.Picture(parent, art(topping), topping, new Vector2(size), at);
        }
    }
}
