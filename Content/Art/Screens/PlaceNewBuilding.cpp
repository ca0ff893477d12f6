/*
 * Builds and registers the two screens on which a held segment is put down. Both take the held
 * part and the leave button from shared code and differ in the manager on the root, which finds
 * the held part by its path. The first keeps everything in Ground, which it pushes as a panel,
 * while the second has its parts directly under the root.
 */
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/VillageEditParts.h"

// Where players find a place for what they have chosen: a new building, or an attraction from the storage.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// FixedDayNightTimeBehaviour and DayNightTimeOverride belong together: the override finds the time
// at ".", the root, where both stand. The manager's paths go through Ground, so that name must
// stay.
ScreenPart PlaceNewBuildingActivity() {
    return ScreenPart("")
        .Fill()
        .With("PanelStackPushBehaviour", R"({"_panel":"Ground"})")
        .With("FixedDayNightTimeBehaviour", R"({"_time":{"_progress":0}})")
        .With("DayNightTimeOverride", R"({"_dayNightTime":"."})")
        .With("SegmentPutDownVfxManager", VillageEditParts::PutDownEffect())
        .With("MyVillageVisibilityControlBehaviour", R"({"_setting":"PlaceNewBuildingVisibility"})")
        .With("PlaceNewBuildingManager", R"({"_topCurrencyList":"Ground/Currencies","_held":"Ground/Held",
"_putDownVfxManager":".","_spendEffectTarget":"Ground/Held/Widget"})")
        .Add(ScreenPart("Ground")
                 .Fill()
                 .With("PersistentPanel", "{}")
                 .With("GlobalUIActiveBehaviour", "{}")
                 .With("HeldSegmentTaps", R"({"_held":"@/Held"})")
                 .Add(VillageEditParts::HeldSegment("Ground/Held"))
                 .Add(ScreenPart("Currencies")
                          .Fill()
                          .With("SafeArea", safeArea)
                          .With("ShowTopCurrencyListBehaviour", R"({"_container":"@","_currencyFlags":"BlockPiece"})"))
                 .Add(LeaveButton()));
}

// Held has no Ground before it here, so both components that name it use the short path. Nothing
// in this function is called Corner: that path depends on the shared parts.
ScreenPart PlaceArchivedAttractionPanel() {
    return ScreenPart("")
        .Fill()
        .With("GlobalUIActiveBehaviour", "{}")
        .With("FixedDayNightTimeBehaviour", R"({"_time":{"_progress":0}})")
        .With("DayNightTimeOverride", R"({"_dayNightTime":"."})")
        .With("HeldSegmentTaps", R"({"_held":"Held"})")
        .With("PlaceArchivedAttractionManager", R"({"_held":"Held","_hiddenOnDrop":"Corner","_dropDelay":0.9})")
        .Add(VillageEditParts::HeldSegment("Held"))
        .Add(LeaveButton("PanelExitActionBehaviour"));
}

const RegisterScreens placing([](ScreenFolder& screens) {
    // Pins would catch the taps that move the building.
    screens.Art.AddSettings({"PlaceNewBuildingVisibility"}, "MyVillageVisibilitySetting",
                            R"({"HidePinDecorators":true,"HideCleanRobot":true,"HideCoinFountainFx":true})");
    screens.Add("PlaceNewBuildingActivity", PlaceNewBuildingActivity());
    screens.Add("UIPlaceArchivedAttractionPanel", PlaceArchivedAttractionPanel());
});

}

}
