#include <fmt/format.h>

#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

namespace {

// The ground of a mode: an empty panel, over which all others lie, and the buttons of the mode. What comes up by itself
// waits for a panel of this name.
ScreenPart Activity(std::string_view group) {
    return ScreenPart("")
        .Fill()
        .With("PanelStackPushBehaviour", R"({"_panel":"UIMainPanel"})")
        .Add(ScreenPart("UIMainPanel")
                 .Fill()
                 .With("PersistentPanel", "{}")
                 .With("GlobalTabBarMaskBehaviour", fmt::format(R"({{"_activate{}Group":true}})", group)));
}

const RegisterScreens activities([](ScreenFolder& screens) {
    for (const auto& [mode, group] : {std::pair{"MyVillage", "MyVillage"},
                                      {"SomeoneVillage", "SomeoneVillage"},
                                      {"CityRating", "CityRatingVillage"},
                                      {"EmptyCell", "EmptyCell"},
                                      {"UnknownWaiting", "UnknownWaiting"}}) {
        screens.Add(fmt::format("{}Activity", mode), Activity(group));
    }
    // From above all villages there is a way home as well.
    screens.Add("VillageExploreActivity",
                ScreenPart("").Fill().With("GlobalTabBarMaskBehaviour", R"({"_activateEmptyCellGroup":true})"));
});

}

}
