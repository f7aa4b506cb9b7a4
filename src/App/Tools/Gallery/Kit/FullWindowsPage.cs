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
        form.SetClickedBackButton(() => form.Hide(true));
        Offer("Edit a child", () => form.Show(true));

        var transfer = RestoreWindow.Create(page);
        transfer.SetOnClickedCloseButton(transfer.Hide);
        Offer("Transfer", () => transfer.Show(force: false));
        AddCockpits(page);
    }

    private void AddCockpits(Node page)
    {
        const string Name = "Planet",
            Phrase = "A catch phrase",
            Info = "What a child finds on this planet.";
        var cockpit = CockpitWindow.Create(page);
        cockpit.onClickedBackButton = cockpit.onFinishedEntryAnimation = cockpit.Hide;
        Offer(
            "Cockpit",
            () =>
            {
                cockpit.SetValues(useLife: false, PlanetController.PictureOf(Planet.taikai), Name, Phrase, Info);
                cockpit.Show();
            }
        );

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
                planet.Zoom = 1;
                planet.Y = 0;
                second.SetValues(useLife: true, Name, Phrase, Info);
                second.Show(lockPlanet: true);
            }
        );
    }
}
