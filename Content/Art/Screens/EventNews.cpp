/*
 * Builds three event pages, News, Neighbor and Single, on the same plan: a large picture named
 * after the page, with a card along the lower edge for the words and buttons. The buttons call
 * methods of the presenter that EventPage puts on the root, which is what the paths beginning with
 * a dot reach. Single also switches its action between Go, Take and Done by a state controller,
 * which both of its presenters share.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/EventParts.h"
#include "Content/Art/Screens/Screens.h"

// Pages of events that have one thing to say.
namespace Nimb::Content {

using namespace EventParts;

namespace {

ScreenPart EventPicture(std::string_view page) {
    // It gives up 260 of the height and its middle moves up by 130, so all of that is free below:
    // 228 for the card and 32 between.
    return ScreenPart("Picture")
        .Share({0, 0}, {1, 1}, {0, -260}, {0, 130})
        .With("UIImage", Picture(fmt::format("UIEventPage_{}_Picture", page), white));
}

// Along the lower edge, with room for what the player can do.
ScreenPart EventCard() {
    return ScreenPart("Card").Share({0, 0}, {1, 0}, {0, 228}, {0, 114}).With("UIImage", Plate(card, 44, shadow));
}

ScreenPart NewsPage() {
    constexpr std::string_view page = ".:UIEventIntroGroupPresenter";
    // The local card hides the colour of the same name for the rest of the function; EventCard,
    // outside it, still sees the colour.
    ScreenPart body("Body"),
        card = EventCard(),
        guide = MainButton("Guide", "Event.LearnMore", blue, page, "HandleOnClickContentsGuideOpen", {320, 112}),
        go = MainButton("Go", "Quest.Go", orange, page, "HandleOnClickAcquisitionGuideOpen", {260, 112});
    // The words keep 720 / 2 - 308 = 52 free on the left and 360 + 308 = 668 on the right, where
    // Guide begins at 332 + 320 = 652.
    card.Add(Lines("Text", {text, 34, "MiddleLeft"})
                 .Fill({720, 40}, {-308, 0})
                 .With("LocalizedText", Localized("Event.News")))
        .Add(std::move(guide.At({1, 0.5f}, {-332, 0}, {320, 112})))
        .Add(std::move(go.At({1, 0.5f}, {-44, 0}, {260, 112})));
    body.Add(EventPicture("News")).Add(std::move(card));
    return EventPage("UIEventIntroGroupPresenter", "{}", OpenLand("#8CCBF0FF", "#FFF0D6FF", "#8CCB66FF"),
                     std::move(body));
}

ScreenPart NeighborPage() {
    ScreenPart body("Body"),
        card = EventCard(),
        go = MainButton("Go", "CityTour.VisitCityTourButton", orange, ".:UIDevWorldEventPagePresenter",
                        "HandleOnClickGoToVoteButton", {320, 112});
    card.Add(Lines("Text", {text, 34, "MiddleLeft"})
                 .Fill({460, 40}, {-178, 0})
                 .With("LocalizedText", Localized("Event.Neighbor")))
        .Add(std::move(go.At({1, 0.5f}, {-44, 0}, {320, 112})));
    body.Add(EventPicture("Neighbor")).Add(std::move(card));
    return EventPage("UIDevWorldEventPagePresenter", "{}", OpenLand("#7CBDEAFF", "#D8EFF8FF", "#9ED67AFF"),
                     std::move(body));
}

// What the player can do in each state, at the right end of the card.
ScreenPart SingleActions() {
    constexpr std::string_view page = ".:UIEventSingleMissionPagePresenter";
    ScreenPart actions("Actions"), done("Done");
    done.At({0.5f, 0.5f}, {}, {96, 96}).With("UIImage", Plate(green, 48, unseen)).Add(Glyph("Check", white, 32));
    // Go, Take and Done lie in the same place, so just one may be seen at a time. MakeStates gets
    // the controller's path from the root of the page, which has to follow if the card or Actions
    // is renamed or moved.
    actions.At({1, 0.5f}, {-44, 0}, {280, 112})
        .Add(MainButton("Go", "Quest.Go", blue, page, "OnClickGuide", {280, 112}))
        .Add(MainButton("Take", "Mail.Take", green, page, "OnClickReceive", {280, 112}))
        .Add(std::move(done));
    return std::move(MakeStates(actions, "Safe/Body/Card/Actions", {"Go", "Take", "Done"}));
}

ScreenPart SinglePage() {
    ScreenPart body("Body"), card = EventCard(), reward = RewardTile("Reward", 148);
    card.With("UIEventMissionCellPresenter",
              R"({"_simpleFSMController":"@/Actions","_missionText":"@/Text","_itemInfo":"@/Reward"})")
        .Add(Lines("Text", {text, 36, "MiddleLeft"}).Fill({640, 40}, {-268, 0}))
        .Add(std::move(reward.At({1, 0.5f}, {-372, 0}, {148, 148})))
        .Add(SingleActions());
    body.Add(EventPicture("Single")).Add(std::move(card));
    return EventPage("UIEventSingleMissionPagePresenter",
                     R"({"_fsmController":"Safe/Body/Card/Actions","_mission":"Safe/Body/Card"})",
                     OpenLand("#8CCBF0FF", "#FFF6E2FF", "#EBD9B4FF"), std::move(body));
}

const RegisterScreens eventNews([](ScreenFolder& screens) {
    screens.Add("UIEventPage_News", NewsPage());
    screens.Add("UIEventPage_Neighbor", NeighborPage());
    screens.Add("UIEventPage_Single", SinglePage());
});

}

}
