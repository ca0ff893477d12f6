/*
 * Builds the event page on which a row of houses scrolls sideways, each with a reward card and its
 * price in sweets. The page presenter gets a hidden house as the original cell and the row as the
 * root for cells. Parts find each other by paths made of their names, so a renamed part needs its
 * paths changed too. Paths that start with "@" begin at the part that holds the component, the
 * others at the page.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/EventCells.h"
#include "Content/Art/Screens/EventParts.h"
#include "Content/Art/Screens/EventScenes.h"
#include "Content/Art/Screens/Screens.h"

// From door to door for sweets: behind each one waits a reward.
namespace Nimb::Content {

using namespace EventCells;
using namespace EventParts;

namespace {

constexpr Vector2 houseSize{320, 640};

ScreenPart SweetsSign(float size) { return Disc("Sign", "#E8625AFF", size).Add(Glyph("Candy", white, size * 0.42f)); }

// The sweets that it costs stand over the card.
ScreenPart Price() {
    return ScreenPart("Price")
        .At({0.5f, 1}, {0, 36}, {136, 64})
        .With("UIImage", Plate(white, 32, fmt::format("{},{}", unseen, shadow)))
        .Add(SweetsSign(52).At({0, 0.5f}, {6, 0}, {52, 52}))
        .Add(Told("Text", {text, 34}).At({1, 0.5f}, {-14, 0}, {58, 48}));
}

ScreenPart House() {
    ScreenPart house("House");
    return house.At({0.5f, 0.5f}, {}, houseSize)
        .With("UIEventRewardCellProvider", R"({"_reward":"@/Reward"})")
        .Add(ScreenPart("Picture")
                 .At({0.5f, 0}, {0, -20}, {360, 360})
                 .With("UIImage", Picture("Event_SweetsHouse", white)))
        .Add(RewardCard("Originals/House/Reward")
                 .At({0.5f, 1}, {0, -44}, rewardSize)
                 .With("UIHalloween2023CandyEventCellPresenter",
                       R"({"_text":"@/Price/Text","_uiEventRewardCellPresenter":"@"})")
                 .Add(Price()));
}

ScreenPart Street() {
    ScreenPart street("Street"), view("View"), houses("Houses");
    // The width of 100 doesn't last: the fitter sets it from the houses. Four take 40 + 4 * 320 +
    // 3 * 24 = 1392 and fit in the street's 1436, while five take 1736 and scroll.
    houses.At({0, 0.5f}, {}, {100, houseSize.y})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleLeft","Spacing":24,"Padding":{"Left":20,"Right":20},
"ControlWidth":false,"ControlHeight":false})")
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})");
    view.Fill().Add(std::move(houses));
    return street.At({0.5f, 0.5f}, {0, -60}, {1436, houseSize.y})
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Houses","Viewport":"@/View","Vertical":false})")
        .Add(std::move(view));
}

// Tells where sweets come from.
ScreenPart Help() {
    constexpr Vector2 size{320, 92};
    // The click calls a component on the button itself, so that component has to be added below.
    return MainButton("Help", "Event.LearnMore", blue, "@:EventContentsGuideOpenActionBehaviour", "Execute", size)
        .At({1, 1}, {-20, -4}, size)
        .With("EventContentsGuideOpenActionBehaviour", "{}");
}

ScreenPart CandiesPage() {
    ScreenPart body("Body");
    body.Add(Street()).Add(Counter("Bag", SweetsSign(72))).Add(Help());
    return EventPage("UIEventRewardPagePresenter", R"({"_cellRoot":"Safe/Body/Street/View/Houses",
"_originalCell":"Originals/House","_scrollDirection":"Horizontal"})",
                     EveningVillage("#27305FFF", "#E9935FFF"), std::move(body), SceneLight::Night)
        .With("UIHalloween2023CandyEventPagePresenter",
              R"({"_text":"Safe/Body/Bag/Text","_uiEventRewardPagePresenter":"."})")
        .Add(ScreenPart("Originals").Hidden().Add(House()));
}

const RegisterScreens candies([](ScreenFolder& screens) { screens.Add("UIEventPage_Candies", CandiesPage()); });

}

}
