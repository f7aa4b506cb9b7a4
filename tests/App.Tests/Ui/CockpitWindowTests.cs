/*
 * Opens the same CockpitWindow twice and checks that its entry callback runs once per opening,
 * however often go is tapped.
 */
using Brelvox.UI;

namespace Brelvox.Tests.Ui;

public sealed class CockpitWindowTests
{
    [Fact]
    public void Go_enters_once_for_each_opening()
    {
        var entries = 0;
        var window = CockpitWindow.Create(Hand.NewScreen());
        window.SetFinishedEntryAnimation(() => entries++);
        for (var opening = 1; opening <= 2; opening++)
        {
            window.SetValues(useLife: true, Make.Art("planets/planet_main"), "Name", "Phrase", "Info");
            window.Show();
            Hand.Pass();

            Hand.Tap("go");
            // The second tap must not enter again; the long wait lets the entry animation end
            // before the count is read.
            Hand.Tap("go", thenWait: 2);
            window.Hide();
            Hand.Pass();

            Assert.Equal(opening, entries);
            Assert.False(Hand.CanTouch("go"));
        }
    }
}
