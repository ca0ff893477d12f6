/*
 * Builds the coupon page as a tree of ScreenPart values and registers it as UIEventPage_Coupons.
 * CouponsPage lays a scrolling column on a paper and keeps one hidden Coupon, which the page
 * presenter is given as its original cell. A coupon holds two rows from Stamps, empty places and
 * green stamps, with a state controller apiece, so the wanted and the present count are set apart.
 * Presenters find parts by path, so names and paths have to change together.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/EventCells.h"
#include "Content/Art/Screens/EventParts.h"
#include "Content/Art/Screens/RewardBubble.h"
#include "Content/Art/Screens/Screens.h"

// Errands in spring: each deed brings a stamp, and a full card a reward.
namespace Nimb::Content {

using namespace EventCells;
using namespace EventParts;

namespace {

constexpr int places = 9;
constexpr float stampSize = 72, stampStep = 84;
constexpr Vector2 couponSize{1396, 216};

// So many of them are seen as the state says.
ScreenPart Stamps(const char* name, ScreenPart (*make)(std::string_view name)) {
    ScreenPart stamps(name);
    std::vector<std::string> machines;
    for (int place = 0; place < places; ++place) {
        // One character per state, from 0 to 9, where 1 means seen. Place p gets p + 1 zeros: in
        // state 3, places 0 to 2 already have a 1 at index 3, while place 3 still has a 0, so
        // three are seen. State 0 hides all nine.
        std::string states(places + 1, '1');
        std::fill_n(states.begin(), place + 1, '0');
        // The path has to match the name given to the part below.
        machines.push_back(fmt::format("@/Stamp{}:SimpleFSMSetActive", place));
        stamps.Add(SeenIn(make(fmt::format("Stamp{}", place))
                              .At({0, 0.5f}, {stampStep * static_cast<float>(place), 0}, {stampSize, stampSize}),
                          states));
    }
    return stamps.At({0, 0}, {36, 28}, {stampStep * places, stampSize})
        .With("SimpleFSMController", ManyStates(places + 1, machines));
}

ScreenPart EmptyPlace(std::string_view name) { return Disc(name, white, stampSize, Border("#C3CFD8FF", 4)); }
ScreenPart Stamp(std::string_view name) { return Disc(name, green, stampSize).Add(Glyph("Flower", white, 26)); }

ScreenPart WantedBlock() {
    return ScreenPart("Wanted")
        .At({1, 0.5f}, {-330, 0}, {150, 184})
        .With("UIEventRewardCellPresenter", R"({"_itemLoader":"@/View"})")
        .Add(ScreenPart("View")
                 .Fill()
                 .With("UIImage", Plate(card, 28))
                 .With("UIContentsLoaderItemInfo", R"({"_blockIcon":"@/Block"})")
                 .Add(BlockView("Block")));
}

ScreenPart Coupon() {
    ScreenPart row = Row("Coupon", couponSize);
    // Places come before Stamps and share their measures, so a stamp lies exactly over its empty
    // place. Present ends 266 from the right edge and Max begins 262 from it, so the two numbers
    // read as a pair.
    return row.With("SimpleFSMController", "{}")
        .With("UIEventCouponMissionCellPresenter", R"({"_simpleFSMController":"@","_missionText":"@/Text",
"_itemInfo":"@/Reward/Small","_uiEventRewardCellPresenter":"@/Wanted","_conditionMaxFSMController":"@/Places",
"_conditionPresentFSMController":"@/Stamps","_conditionMaxText":"@/Max","_conditionPresentText":"@/Present",
"_rewardBubbleGroupPresenter":"@/Reward"})")
        .Add(Told("Text", {text, 38, "MiddleLeft"}).At({0, 1}, {36, -26}, {860, 60}))
        .Add(Stamps("Places", &EmptyPlace))
        .Add(Stamps("Stamps", &Stamp))
        .Add(Told("Present", {green, 56, "MiddleRight"}).At({1, 0.5f}, {-266, 0}, {90, 72}))
        .Add(Told("Max", {muted, 36, "MiddleLeft"}).At({1, 0.5f}, {-206, -6}, {56, 48}))
        .Add(WantedBlock())
        .Add(ScreenPart("Reward")
                 .At({1, 0.5f}, {-22, 0}, {168, 168})
                 .With("UIRewardBubbleGroupPresenter", R"({"_bubbleDic":{"Small":"@/Small"},"_sizeFSMController":"@"})")
                 .With("SimpleFSMController", "{}")
                 .Add(RewardBubble("Small", 168)));
}

ScreenPart CouponsPage() {
    ScreenPart body("Body"), paper("Paper"), rows("Content");
    rows.At({0.5f, 1}, {}, {couponSize.x, 100})
        .With("VerticalLayoutGroup", R"({"ChildAlignment":"UpperCenter","Spacing":14,"Padding":{"Top":20,"Bottom":20},
"ControlWidth":false,"ControlHeight":false})")
        .With("ContentSizeFitter", R"({"VerticalFit":"PreferredSize"})");
    paper.Column(0.5f, {}, couponSize.x + 40)
        .With("UIImage", Plate(card, 44, shadow))
        .Add(Scroll("Coupons", std::move(rows)).Fill({20, 20}));
    body.Add(std::move(paper));
    // The original stands at the root of the page, outside Content, so the column neither lays it
    // out nor counts its height.
    return EventPage("UIEventCouponMissionPagePresenter",
                     R"({"_scrollRect":"Safe/Body/Paper/Coupons","_originalCell":"Originals/Coupon"})",
                     OpenLand("#8CCBF0FF", "#D8EFF8FF", "#8CCB66FF"), std::move(body))
        .Add(ScreenPart("Originals").Hidden().Add(Coupon()));
}

const RegisterScreens coupons([](ScreenFolder& screens) { screens.Add("UIEventPage_Coupons", CouponsPage()); });

}

}
