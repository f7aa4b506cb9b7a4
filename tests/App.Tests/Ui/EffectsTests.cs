/*
 * Runs each listed particle effect in a world of its own and checks that the pictures it uses
 * exist.
 */
using Brelvox.Engine.Art;
using Brelvox.Engine.Effects;
using Brelvox.Engine.Objects;
using Brelvox.UI;

namespace Brelvox.Tests.Ui;

public class EffectsTests
{
    [Fact]
    public void Each_shows_pictures_that_exist()
    {
        Func<Node, Particles>[] all =
        [
            Effects.Confetti,
            Effects.Popper,
            Effects.Stars,
            Effects.Smoke,
            Effects.Sparkles,
            Effects.FallingStars,
        ];
        foreach (var make in all)
        {
            var world = new World();
            var effect = make(world.Scene);
            // Gives effects that emit over time the chance to have particles.
            for (var i = 0; i < 20; i++)
                world.Step();
            // Without particles the picture check below could pass with nothing to look at.
            Assert.NotEqual(0, effect.Count);
            Assert.All(effect.Pictures, picture => Assert.True(Pictures.Exists(picture.Name), picture.Name));
        }
    }
}
