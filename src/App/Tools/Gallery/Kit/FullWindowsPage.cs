/*
 * Offers the large windows with sample data, so that they open without a server: rockets, the form
 * for a child, the transfer, two cockpits and a news entry. Most are created once while the page
 * is built, and their close callbacks only hide them, so they can be shown again. The news entry
 * is the exception: it is created at each request and destroyed by its own button.
 */
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.Tools;

public sealed class FullWindowsPage : WindowsPage
{
    public override string Title => "Windows";

    protected override void AddWindows(Node page)
    {
        var rockets = RocketWindow.Create(page);
        rockets.SetValues(Samples.Stars, 3, 2, Samples.Rockets);
        rockets.SetOnClickedCloseButton(rockets.Hide);
        Offer("Rockets", rockets.Show);

        var form = UserEdit.Create(page);
        form.SetValues(Samples.User());
        // The back button only hides the form; nothing here stores what was typed.
        form.SetClickedBackButton(() => form.Hide(true));
        Offer("Edit a child", () => form.Show(true));

        var transfer = RestoreWindow.Create(page);
        transfer.SetOnClickedCloseButton(transfer.Hide);
        Offer("Transfer", () => transfer.Show(force: false));
        AddCockpits(page);
        Offer("A news entry", () => ShowNews(page));
    }

    private static void ShowNews(Node page)
    {
        var news = NewsNode.Create(page, 1100);
        news.date.Text = "2026/04/07";
        news.title.Text = "The contest is over";
        // Text and names are added in reading order: the paragraph first, then a box that takes
        // the five names.
        news.bodyObj("Thank you all for playing. These children were the quickest of all who took part this month:");
        var names = news.nameBoxObj();
        foreach (var name in (string[])["Mika", "Ren", "Aoi", "Christo...", "たろう"])
            NewsNode.nameObj(names, name);
        news.url.Text = "https://example.org (closes this)";
        news.urlBtn.OnPointerClickFinished += news.Node.Destroy;
    }

    private void AddCockpits(Node page)
    {
        const string Name = "Planet",
            Phrase = "A catch phrase",
            Info = "What a child finds on this planet.";
        var cockpit = CockpitWindow.Create(page);
        // The end of the entry animation hides the window just as the back button does, since no
        // planet follows in the gallery.
        cockpit.onClickedBackButton = cockpit.onFinishedEntryAnimation = cockpit.Hide;
        Offer(
            "Cockpit",
            () =>
            {
                cockpit.SetValues(useLife: false, PlanetController.PictureOf(Planet.taikai), Name, Phrase, Info);
                cockpit.Show();
            }
        );

        // The second cockpit works on a real planet node instead of a picture. The planet gets a
        // sky of its own, which stays inactive until the window is asked for and is switched off
        // again by either way out.
        var space = Make.Sky(page);
        var planet = PlanetController.Create(space, Planet.premium, 560).Node;
        space.SetActive(false);
        var second = CockpitWindowV2.Create(page, planet);
        second.onClickedBackButton = () =>
        {
            second.Hide();
            space.SetActive(false);
        };
        second.onFinishedEntryAnimation = () => space.SetActive(false);
        Offer(
            "Second cockpit",
            () =>
            {
                space.SetActive(true);
                // Zoom and height are put back before each showing, so that it starts from the
                // same pose whatever an earlier one did to the planet.
                planet.Zoom = 1;
                planet.Y = 0;
                second.SetValues(useLife: true, Name, Phrase, Info);
                second.Show(lockPlanet: true);
            }
        );
    }
}
