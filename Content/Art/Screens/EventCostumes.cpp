/*
 * Builds the costume party: a page with two guests above a card of missions, a popup with a grid
 * of costumes, and the cell for that grid. The page's presenter gets a hidden mission row as
 * template and an empty column as the root for its cells. The popup knows its cell by the name
 * under which it is registered at the end. In the cell, one state decides what the button says,
 * while each tap goes to the same operation.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/EventCells.h"
#include "Content/Art/Screens/EventParts.h"
#include "Content/Art/Screens/EventScenes.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/WardrobeParts.h"

// A costume party, and what can be worn there.
namespace Nimb::Content {

using namespace EventCells;
using namespace EventParts;

namespace {

// Three missions with their gaps take 3 * 128 + 2 * 12 = 408, which fits in the 418 that the
// margins leave.
constexpr float rowsHeight = 458;
constexpr Vector2 costumeSize{560, 208};

ScreenPart Guest(const char* name, float place, float height) {
    return ScreenPart(name)
        .Share({0.5f, 0}, {0.5f, 1}, {height * 0.8f, -rowsHeight + 60}, {place, rowsHeight / 2})
        .With("RawImage", R"({"RaycastTarget":false})")
        .With("PipoPreviewImage", "{}")
        .With("UIPipoFullImageRenderPresenter", "{}");
}

ScreenPart Missions() {
    ScreenPart missions("Missions");
    return missions.At({0.5f, 0}, {}, {missionSize.x + 40, rowsHeight})
        .With("UIImage", Plate(card, 44, shadow))
        .Add(ScreenPart("Rows").Fill({40, 40}).With(
            "VerticalLayoutGroup", R"({"ChildAlignment":"UpperCenter","Spacing":12,"ControlWidth":false,
"ControlHeight":false})"));
}

ScreenPart CostumesPage() {
    ScreenPart body("Body");
    // The order sets the depth: the front guest stands before the back one, and the missions card
    // covers the feet of both.
    body.Add(Guest("Back", 150, 560))
        .Add(Guest("Front", -130, 620))
        .Add(MainButton("Clothes", "Event.PartyClothes", blue, ".:UIEventHalloweenCostumePagePresenter",
                        "HandleOnClickOpenCostumeListButton", {380, 112})
                 .At({1, 0}, {-20, rowsHeight + 40}, {380, 112}))
        .Add(Missions());
    return EventPage("UIEventHalloweenCostumePagePresenter", R"({"_cellRoot":"Safe/Body/Missions/Rows",
"_cellTemplate":"Originals/Mission","_frontPipoPresetKey":25,"_backPipoPresetKey":22,"_frontPipoFullImageRender":"Safe/Body/Front",
"_backPipoFullImageRender":"Safe/Body/Back","_frontPipoAnimationState":"Cheer","_backPipoAnimationState":"Wave",
"_targetCostumeCategoryKey":"Top"})",
                     EveningVillage("#3B2A5EFF", "#D0738AFF"), std::move(body), SceneLight::Night)
        .Add(ScreenPart("Originals").Hidden().Add(MissionRow("Originals/Mission")));
}

// "Empty" has no label and isn't among the states of Shown, so such a cell is left with its bare
// plate.
constexpr States costumeStates{"Owned", "NotOwned", "Wearing", "Empty"};

ScreenPart StateLabel(const char* name, std::string_view key, std::string_view color, std::string_view state) {
    return costumeStates.Show(ScreenPart(name)
                                  .Fill()
                                  .With("UIImage", Plate(color, 32, unseen))
                                  .Add(Says("Label", key, {white, 30}).Fill({28, 12})),
                              {state});
}

ScreenPart CostumeCell() {
    ScreenPart cell = Row("", costumeSize), wear("Wear");
    wear.At({1, 0}, {-22, 22}, {290, 72})
        .With("TouchArea", "{}")
        .Add(ScreenPart("Touch").Fill({0, -24}).With("TouchArea", "{}"))
        .Add(StateLabel("PutOn", "Event.PutOn", blue, "Owned"))
        .Add(StateLabel("Look", "Event.TryOn", calm, "NotOwned"))
        .Add(StateLabel("Worn", "Event.Worn", green, "Wearing"));
    // Set on the button around the labels, so it holds whichever label is seen. It has to come
    // before the button is moved into Shown.
    CallsOnClick(wear, ".:UIEventHalloweenCostumeCellPresenter", "HandleOnClickWearButton");
    ScreenPart shown("Shown");
    shown.Fill()
        .Add(ScreenPart("Window")
                 .At({0, 0.5f}, {18, 0}, {172, 172})
                 .With("UIImage", Plate(ScreenLooks::cell, 28, unseen))
                 .Add(WardrobeParts::CostumePicture()))
        .Add(Told("Name", {text, 34, "MiddleLeft"}).At({1, 1}, {-22, -26}, {326, 56}))
        .Add(std::move(wear));
    // Paths start at the cell's root, where both the controller and the presenter sit. The labels
    // lie within Shown, so they vanish with it.
    return cell
        .With("SimpleFSMController",
              costumeStates.Switch({"Shown:SimpleFSMSetActive", "Shown/Wear/PutOn:SimpleFSMSetActive",
                                    "Shown/Wear/Look:SimpleFSMSetActive", "Shown/Wear/Worn:SimpleFSMSetActive"}))
        .With("UIEventHalloweenCostumeCellPresenter", R"({"_simpleFSMController":".",
"_contentsLoader":"Shown/Window/Costume","_costumeItemNameText":"Shown/Name"})")
        .Add(costumeStates.Show(std::move(shown), {"Owned", "NotOwned", "Wearing"}));
}

ScreenPart CostumePopup() {
    ScreenPart paper = Card({1260, 900}, "Event.PartyClothes"), ready("Ready");
    // The sign takes the strip from 46 to 106 below the card's top, and the grid starts at 140.
    // Worn is seen in the second state alone; in the first the place stays empty.
    ready.At({1, 1}, {-150, -46}, {330, 60})
        .With("SimpleFSMController", TwoStates({"@/Worn:SimpleFSMSetActive"}))
        .Add(SeenIn(ScreenPart("Worn")
                        .Fill()
                        .With("UIImage", Plate(green, 30, unseen))
                        .Add(Says("Label", "Event.ReadyForParty", {white, 28}).Fill({28, 8})),
                    "01"));
    // The grid is 1180 wide, and two cells of 560 take 1120 of it.
    paper.Add(Grid("Grid", "UIEventCostumeCell", 2).Fill({80, 176}, {0, -52})).Add(std::move(ready));
    return Popup("UIEventHalloweenCostumePopupPresenter",
                 R"({"_gridView":"Card/Grid","_costumeWearFSMController":"Card/Ready"})", std::move(paper));
}

// The cell is a screen of its own, and its name must match the one given to Grid.
const RegisterScreens costumes([](ScreenFolder& screens) {
    screens.Add("UIEventPage_Costumes", CostumesPage());
    screens.Add("UIEventCostumePopup", CostumePopup());
    screens.Add("UIEventCostumeCell", CostumeCell());
});

}

}
