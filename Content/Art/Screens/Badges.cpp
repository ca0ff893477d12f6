/*
 * Builds two badge popups as trees of ScreenPart and registers them by name: one that celebrates a
 * win, one that shows a badge in detail. Components are wired by strings, JSON settings and paths
 * such as "Card/Story/Name" that count from the popup's root, so a part that is renamed or moved
 * needs its paths changed too. In the detail popup one controller switches texts and badge tint by
 * ownership, while a second one, on the picture, sets the plate's colour.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/CollectionParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// A badge that was just won, and all that there is to know of one.
namespace Nimb::Content {

using namespace ScreenKit;
using CollectionParts::PageButton;

namespace {

// Only badges of gold have them.
ScreenPart Sparks() {
    // Position is an offset from the centre, and Delay is in seconds. Different delays keep the
    // endless pulses out of step.
    struct Spark {
        Vector2 Position;
        float Size, Delay;
    };
    constexpr Spark places[] = {
        {{-230, 240}, 96, 0.3f}, {{250, 150}, 76, 0.5f}, {{-260, -90}, 56, 0.65f}, {{228, -130}, 84, 0.4f}};
    ScreenPart sparks("Sparks");
    sparks.Fill();
    // The loop has to go by reference: the index in the name is the distance of the element's
    // address from the start of the array, which gives Spark0 to Spark3. A copy would have an
    // unrelated address.
    for (const Spark& spark : places) {
        sparks.Add(ScreenPart(fmt::format("Spark{}", &spark - places))
                       .At({0.5f, 0.5f}, spark.Position, {spark.Size, spark.Size})
                       .Scaled(0)
                       .With("UIImage", Picture("Glyph_Special", white))
                       .With("TweenAnimation", fmt::format(R"({{"Kind":"Scale","Vector":[1,1,1],"Delay":{},
"Duration":0.7,"Ease":"InOutSine","Loops":-1,"LoopKind":"Yoyo"}})",
                                                           spark.Delay)));
    }
    return sparks;
}

ScreenPart RewardPopup() {
    using namespace CelebrationParts;
    constexpr float size = 640;
    ScreenPart grade("Grade");
    grade.At({0.5f, 0.5f}, {0, 130}, {size, size})
        .With("SimpleFSMController", TwoStates({"@/Sparks:SimpleFSMSetActive"}))
        .Add(Image("Badge").Fill().Scaled(0).With(
            "TweenAnimation", R"({"Kind":"Scale","Vector":[1,1,1],"Duration":0.25,"Ease":"OutBack"})"))
        .Add(SeenIn(Sparks(), "10"));
    // The badge is at scale 0 until its tween runs, which overshoots a little and settles after
    // 0.25 seconds. The Ribbon gets an empty caption here and is handed to the presenter as its
    // title group.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"BackgroundCoverMode":"Transparent","UseDefaultPopupSound":false})")
        .With("UIBadgeRewardPopupPresenter",
              R"({"_titleTextGroup":"Ribbon","_gradeFSMController":"Grade","_iconImage":"Grade/Badge"})")
        .With("SoundPlayOneShotBehaviour", R"({"_triggerType":"Enabled","_event":"event:/se/jingle/level_up"})")
        .Add(Night())
        .Add(Shine({0, 130}, 1900))
        .Add(Confetti({0, 160}, 0.2f))
        .Add(std::move(grade))
        .Add(Ribbon("Ribbon", "", {0, -290}, 860).With("UIElementSameTextGroup", R"({"_texts":["@/Words"]})"))
        .Add(MainButton("OK", "Term.OK", blue, ".:PopupCloseActionBehaviour", "Execute")
                 .At({0.5f, 0}, {0, 36}, {400, mainButtonHeight}))
        .With("PopupCloseActionBehaviour", "{}");
}

// Show and Colors pick states by these spellings, so a name changed here must be changed in the
// calls below as well.
constexpr States badgeStates{"NotOwned", "", "Owned", "", "NotOwnedSeasonal", "OwnedSeasonal"};

// The sign is 64 wide and the period starts at 82, which leaves a gap of 18. It ends at 612,
// inside the 620 of the row.
ScreenPart Season() {
    return ScreenPart("Season")
        .At({0, 1}, {0, -110}, {620, 64})
        .Add(Image("Sign").At({0, 0.5f}, {}, {64, 64}))
        .Add(Told("Period", {calm, 30, "MiddleLeft"}).At({0, 0.5f}, {82, 0}, {530, 48}));
}

// Description and HowToGet share one rectangle, which works because their states exclude each
// other. In OwnedSeasonal one sees name, season, description and date; in NotOwned just the name
// and how to get it. A new state has to go to one of the two, or the place stays empty.
ScreenPart Story() {
    ScreenPart story("Story");
    const auto owned = [](ScreenPart part) { return badgeStates.Show(std::move(part), {"Owned", "OwnedSeasonal"}); };
    return story.At({1, 0.5f}, {-64, 0}, {620, 420})
        .Add(Told("Name", {text, 52, "MiddleLeft"}).At({0, 1}, {0, -24}, {620, 76}))
        .Add(badgeStates.Show(Season(), {"NotOwnedSeasonal", "OwnedSeasonal"}))
        .Add(owned(Lines("Description", {text, 34, "UpperLeft"}).At({0, 1}, {0, -200}, {620, 110})))
        .Add(badgeStates.Show(Lines("HowToGet", {calm, 34, "UpperLeft"}).At({0, 1}, {0, -200}, {620, 110}),
                              {"NotOwned", "NotOwnedSeasonal"}))
        .Add(owned(Told("Date", {muted, 28, "MiddleLeft"}).At({0, 0}, {0, 24}, {620, 44})));
}

// Two controllers meet here. The plate follows the one on this part, which DetailPopup passes as
// the grade controller, whereas the badge's tint is switched from the popup's root. The badge is
// white in the two owned states and has the greyish colour otherwise.
ScreenPart Picture() {
    ScreenPart badge = Image("Badge");
    badge.Fill({60, 60}).With("SimpleFSMGraphicColor",
                              badgeStates.Colors("#9DB0BC90", {{"Owned", white}, {"OwnedSeasonal", white}}));
    return ScreenPart("Picture")
        .At({0, 0.5f}, {48, 0}, {480, 480})
        .With("UIImage", Plate("#FFE7B8FF", 44, unseen))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors("#FFE7B8FF", "#DDEFF8FF"))
        .Add(std::move(badge));
}

ScreenPart DetailPopup() {
    constexpr std::string_view popup = ".:UIBadgeDetailPopupPresenter";
    ScreenPart paper = Card({1280, 580});
    paper.Add(Picture())
        .Add(Story())
        .Add(PageButton("Previous", 0, popup, "OnClickPrev").At({0, 0.5f}, {-128, 0}, {104, 104}))
        .Add(PageButton("Next", 1, popup, "OnClickNext").At({1, 0.5f}, {128, 0}, {104, 104}));
    // The Switch list names the five parts that were given state-dependent settings through Show
    // or Colors. A further part of that kind belongs in this list too, under its full path from
    // the root.
    return Popup("UIBadgeDetailPopupPresenter",
                 R"({"_mainFSMController":".","_gradeFSMController":"Card/Picture","_iconImage":"Card/Picture/Badge",
"_seasonTitleImage":"Card/Story/Season/Sign","_titleText":"Card/Story/Name","_seasonPeriodText":"Card/Story/Season/Period",
"_howToGetText":"Card/Story/HowToGet","_descText":"Card/Story/Description","_acquireDateText":"Card/Story/Date",
"_previousButton":"Card/Previous","_nextButton":"Card/Next"})",
                 std::move(paper))
        .With("SimpleFSMController",
              badgeStates.Switch({"Card/Picture/Badge:SimpleFSMGraphicColor", "Card/Story/Season:SimpleFSMSetActive",
                                  "Card/Story/Description:SimpleFSMSetActive", "Card/Story/HowToGet:SimpleFSMSetActive",
                                  "Card/Story/Date:SimpleFSMSetActive"}));
}

const RegisterScreens badges([](ScreenFolder& screens) {
    screens.Add("UIBadgeRewardPopup", RewardPopup());
    screens.Add("UIBadgeDetailPopup", DetailPopup());
});

}

}
