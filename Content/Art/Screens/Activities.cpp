#include <fmt/format.h>

#include "Base/Records/PinGroupKey.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// The ground of a mode: an empty panel, over which all others lie. What comes up by itself waits for a panel of this
// name.
ScreenPart Ground() { return ScreenPart("UIMainPanel").Fill().With("PersistentPanel", "{}"); }

ScreenPart Activity(ScreenPart ground) {
    return ScreenPart("").Fill().With("PanelStackPushBehaviour", R"({"_panel":"UIMainPanel"})").Add(std::move(ground));
}

using enum Base::PinGroupKey;
constexpr Base::PinGroupKey ownPins = PipoTalk | ConstructionProgress | SpecialBuilding | ShopProductBubble |
                                      SiteGroupBubble | ResourceSiteBubble | BlockPieceReward |
                                      SpecialBuildingNewBuffBubble | ResidenceCollectBubble | CleanRobotPin |
                                      ReceiveSpecialBlockGiftAvailableBubble;
constexpr Base::PinGroupKey visitPins =
    PipoTalk | Blueprint | HomeLikeBubble | AttractionLike | SendSpecialBlockGiftAvailableBubble;

// With the mode's buttons, and what floats over its village while nothing lies in front.
ScreenPart VillageGround(std::string_view group, Base::PinGroupKey pins) {
    return Ground()
        .With("GlobalTabBarMaskBehaviour", fmt::format(R"({{"_activate{}Group":true}})", group))
        .With("PinActiveBehaviour", fmt::format(R"({{"_pinGroupKeys":{}}})", static_cast<int>(pins)));
}
ScreenPart VillageActivity(std::string_view group, Base::PinGroupKey pins = {}) {
    return Activity(VillageGround(group, pins));
}

// Beside the market: the way to what the owner of the village has built.
ScreenPart AttractionsButton() {
    ScreenPart safe("Safe");
    return safe.Fill()
        .With("SafeArea", safeArea)
        .Add(Slot("UIVisitAttractionsButton").At({1, 0}, {-214, 58}, {104, 104}));
}

const RegisterScreens activities([](ScreenFolder& screens) {
    screens.Add("MyVillageActivity", VillageActivity("MyVillage", ownPins));
    screens.Add("SomeoneVillageActivity",
                Activity(VillageGround("SomeoneVillage", visitPins).Add(AttractionsButton())));
    screens.Add("EmptyCellActivity", VillageActivity("EmptyCell"));
    screens.Add("UnknownWaitingActivity", VillageActivity("UnknownWaiting"));
    // For all modes that have none of their own.
    screens.Add("DefaultActivity", Activity(Ground().With("GlobalUIActiveBehaviour", "{}").Add(LeaveButton())));
    // From above all villages there is only the way home, as there is while one rates them.
    screens.Add("VillageExploreActivity",
                ScreenPart("").Fill().With("GlobalTabBarMaskBehaviour", R"({"_activateCityRatingVillageGroup":true})"));
});

}

}
