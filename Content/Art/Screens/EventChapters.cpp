/*
 * Builds the story event: a page that shows either a gift box or the chapter being read, the cell
 * for its missions, and the moves of the gift. A controller on States switches between the two
 * views and also drives the chapter strip, which lies beside them. Chapter buttons come from a
 * hidden original in the page, while mission rows are a screen of their own that the list knows by
 * name. Clicks and fields reach presenters by path, so names of parts and paths must change
 * together.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/EventCells.h"
#include "Content/Art/Screens/EventParts.h"
#include "Content/Art/Screens/EventScenes.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// A story in five chapters, and the gift with which it begins.
namespace Nimb::Content {

using namespace EventCells;
using namespace EventParts;

namespace {

// The height of the missions card, on which the strip and the picture also rest, and the distance
// from one chapter's middle to the next.
constexpr float cardHeight = 358, chapterStep = 190;
// Spelled from the page root, since the parts that call it lie deeper. It has to follow the names
// given in ChapterView and ChaptersPage.
constexpr std::string_view chapter = "Safe/Body/States/Chapter:UIEventCollaborationMissionGroupPresenter";

// Being chosen and being done can both be true, so each pairing is a state of its own. Whatever
// marks a chosen or a done chapter must list two states.
constexpr States chapterStates{"Progress", "SelectedWithProgress", "Completed", "SelectedWithCompleted", "Locked"};

ScreenPart ChapterMark(const char* name, std::string_view color, std::string_view sign,
                       const std::vector<std::string_view>& states) {
    return chapterStates.Show(ScreenPart(name)
                                  .At({1, 0}, {8, -8}, {44, 44})
                                  .With("UIImage", Plate(color, 22, fmt::format("{},{}", unseen, Border(white, 4))))
                                  .Add(Glyph(sign, white, 20)),
                              states);
}

// Blue while it is read, golden when it is done.
ScreenPart ChapterButton() {
    ScreenPart button("Chapter");
    // The first colour holds for states that aren't listed, so both selected states are blue. A
    // completed chapter is therefore golden just while another one is read, though its check mark
    // stays.
    button.At({0.5f, 0.5f}, {}, {104, 104})
        .With("UIImage", Plate(white, 52, fmt::format("{},{}", shadow, Border(white, 6))))
        .With("SimpleFSMGraphicColor",
              chapterStates.Colors(blue, {{"Progress", calm}, {"Completed", "#F7C548FF"}, {"Locked", "#DCE5EBFF"}}))
        .With("SimpleFSMController", chapterStates.Switch({"@:SimpleFSMGraphicColor", "@/Number:SimpleFSMGraphicColor",
                                                           "@/Done:SimpleFSMSetActive", "@/Locked:SimpleFSMSetActive",
                                                           "@/Chosen:SimpleFSMSetActive"}))
        .With("UIEventCollaborationMissionChapterCellPresenter",
              R"({"_simpleFSMController":"@","_chapterNumberText":"@/Number"})")
        .Add(chapterStates.Show(Disc("Chosen", white, 132).Add(Disc("Inner", blue, 118)),
                                {"SelectedWithProgress", "SelectedWithCompleted"}))
        .Add(Told("Number", {white, 52})
                 .Fill({24, 24})
                 .With("SimpleFSMGraphicColor",
                       chapterStates.Colors(white, {{"Completed", "#6B4708FF"}, {"Locked", "#7C8D9AFF"}})))
        .Add(ChapterMark("Done", green, "Check", {"Completed", "SelectedWithCompleted"}))
        .Add(ChapterMark("Locked", calm, "Lock", {"Locked"}));
    return std::move(CallsOnClick(button, "@:UIEventCollaborationMissionChapterCellPresenter", "HandleOnClick"));
}

ScreenPart ChapterStrip() {
    ScreenPart strip("Chapters");
    // The buttons' middles lie at 306 + 52 = 358, right on the upper edge of the missions card.
    // The strip has room for five steps, but the line spans four, from the middle of the first
    // button to that of the last.
    return strip.At({0.5f, 0}, {0, cardHeight - 52}, {chapterStep * 5, 104})
        .With("UIEventCollaborationMissionChapterGroupPresenter",
              R"({"_cellRoot":"@/Buttons","_originalCell":"Originals/Chapter"})")
        .Add(ScreenPart("Line")
                 .At({0.5f, 0.5f}, {}, {chapterStep * 4, 14})
                 .With("UIImage", Plate("#F2C27CFF", 7, unseen)))
        .Add(ScreenPart("Buttons").Fill().With("HorizontalLayoutGroup",
                                               fmt::format(R"({{"ChildAlignment":"MiddleCenter","Spacing":{},
"ControlWidth":false,"ControlHeight":false}})",
                                                           chapterStep - 104)));
}

ScreenPart MissionCell() {
    // The path is empty because this row is the root of its own screen. The fields bind what a
    // told row adds: the count, the gauge, and the controller and sound on "Go".
    return MissionRow("", "UIEventCollaborationMissionCellPresenter", MissionProgress::Told,
                      R"("_moveButtonFSMController":"@/Go","_progressGauge":"@/Gauge/Fill","_progressText":"@/Count",
"_playOneShotBehaviour":"@/Go")");
}

ScreenPart Blueprint() {
    return ScreenPart("Blueprint")
        .Fill()
        .Hidden()
        .With("TouchArea", "{}")
        .With("UIBlueprintPresetPresenter", R"({"_buildingPreviewImage":"@/View","_nameText":"@/Name"})")
        .Add(ScreenPart("View")
                 .Fill({0, 40}, {0, 20})
                 .With("RawImage", "{}")
                 .With("BuildingPreviewImage", R"({"_settingsOverride":"BuildingPictureSettings"})"))
        .Add(Told("Name", {text, 24}).At({0.5f, 0}, {}, {160, 36}));
}

// Tells how many missions are done, then gives the reward, and tells the story again afterwards.
ScreenPart ChapterReward() {
    ScreenPart reward("Reward"), replay("Replay"), take("Take");
    take.Fill().With("UIImage", Plate(green, 30, unseen)).Add(Says("Label", "Mail.Take", {white, 34}).Fill({32, 12}));
    replay.Fill().With("UIImage", Plate(blue, 30)).Add(Says("Label", "Event.Replay", {white, 30}).Fill({32, 12}));
    // The click has to be set before the button is moved into State below. Replay gets a call of
    // its own, whereas Take has none and leaves the tap to the card around it.
    CallsOnClick(replay, chapter, "HandleOnClickPlayChapter");
    ScreenPart state("State");
    // Three parts share this place, one for each member state, so exactly one of them is seen.
    state.At({1, 0}, {-24, 24}, {196, 76})
        .With("SimpleFSMController", memberStates.Switch({"@/Progress:SimpleFSMSetActive", "@/Take:SimpleFSMSetActive",
                                                          "@/Replay:SimpleFSMSetActive"}))
        .Add(memberStates.Show(ScreenPart("Progress")
                                   .Fill()
                                   .Add(Told("Text", {"#A86A10FF", 36, "MiddleRight"}).At({1, 1}, {0, 0}, {150, 44}))
                                   .Add(Gauge("Gauge", {196, 20}).At({0.5f, 0}, {0, 0}, {196, 20})),
                               {"Progress"}))
        .Add(memberStates.Show(std::move(take), {"Receivable"}))
        .Add(memberStates.Show(std::move(replay), {"Received"}));
    reward.At({1, 1}, {-40, -150}, {410, 178})
        .With("UIImage", Plate("#FFEFD3FF", 36, shadow))
        .Add(ScreenPart("Items")
                 .At({0, 0.5f}, {14, 0}, {160, 160})
                 .With("UIEventSpecialRewardPresenter",
                       R"({"_blueprintPreset":"@/Blueprint","_eventRewardCells":["@/Item"]})")
                 .Add(Blueprint())
                 .Add(ScreenPart("Item")
                          .Fill()
                          .With("UIEventRewardCellPresenter", R"({"_itemLoader":"@/View"})")
                          .Add(Item("View", 112).At({0.5f, 0.5f}, {}, {112, 152}))))
        .Add(std::move(state));
    return std::move(CallsOnClick(reward.Silent(), chapter, "HandleOnClickReceiveGroupReward"));
}

ScreenPart Missions() {
    // The local card hides the colour of that name, hence ScreenLooks::card below.
    ScreenPart card("Missions"), list = List("List", "UIEventCollaborationMissionCell", 10);
    return card.At({0.5f, 0}, {}, {missionSize.x + 40, cardHeight})
        .With("UIImage", Plate(ScreenLooks::card, 44, shadow))
        .Add(std::move(list.Fill({40, 90}, {0, -28})));
}

ScreenPart ChapterView() {
    return ScreenPart("Chapter")
        .Fill()
        .With("UIEventCollaborationMissionGroupPresenter",
              R"({"_listView":"@/Missions/List","_titleText":"@/Title","_thumbnailImage":"@/Picture",
"_groupMissionFSMController":"@/Reward/State","_groupReward":"@/Reward/Items",
"_progressText":"@/Reward/State/Progress/Text","_progressGauge":"@/Reward/State/Progress/Gauge/Fill"})")
        .Add(CelebrationParts::Shine({-190, 160}, 900, "#FFE29A60"))
        .Add(Image("Picture").Share({0.5f, 0}, {0.5f, 1}, {600, -cardHeight - 20}, {-190, cardHeight / 2 - 20}))
        .Add(Told("Title", {white, 64, "MiddleLeft"}).At({1, 1}, {-40, -50}, {410, 84}))
        .Add(ChapterReward())
        .Add(Missions());
}

ScreenPart GiftView() {
    ScreenPart box("Box");
    box.At({0.5f, 0.5f}, {0, 20}, {520, 520})
        .With("TouchArea", "{}")
        .With("Animator", R"({"Controller":"EventGiftMoves"})")
        .Add(ScreenPart("Closed").Fill().With("UIImage", Picture("Event_Gift", white)))
        .Add(ScreenPart("Open").Fill().Hidden().With("UIImage", Picture("Event_GiftOpen", white)));
    // Aimed at the page root, where the presenter sits. It must be set before the box is moved
    // into the view.
    CallsOnClick(box, ".:UIEventCollaborationMissionPagePresenter", "HandleOnClickGiftBox");
    return ScreenPart("Gift")
        .Fill()
        .Add(CelebrationParts::Shine({0, 20}, 1100))
        .Add(std::move(box))
        .Add(Says("Hint", "Event.OpenGift", {white, 44}).At({0.5f, 0}, {0, 60}, {900, 64}));
}

ScreenPart ChaptersPage() {
    ScreenPart body("Body"), states("States");
    // Gift is seen in the first state, Chapter and the strip in the second. The strip isn't inside
    // States, so its path starts at the page root instead of "@". Being added after States, it
    // lies over the missions card.
    states.Fill()
        .With("SimpleFSMController", TwoStates({"@/Gift:SimpleFSMSetActive", "@/Chapter:SimpleFSMSetActive",
                                                "Safe/Body/Chapters:SimpleFSMSetActive"}))
        .Add(SeenIn(GiftView(), "10"))
        .Add(SeenIn(ChapterView(), "01"));
    body.Add(std::move(states)).Add(SeenIn(ChapterStrip(), "01"));
    return EventPage("UIEventCollaborationMissionPagePresenter", R"({"_simpleFSMController":"Safe/Body/States",
"_missionGroupPresenter":"Safe/Body/States/Chapter","_chapterGroupPresenter":"Safe/Body/Chapters",
"_giftBoxAnimator":"Safe/Body/States/Gift/Box","_giftBoxOpenStateName":"Open"})",
                     EveningVillage("#16244AFF", "#6F8FB8FF"), std::move(body), SceneLight::Night)
        .Add(ScreenPart("Originals").Hidden().Add(ChapterButton()));
}

// It shakes, and springs open.
void AddGiftMoves(ArtFolder& art) {
    // The shaking ends at 0.7, upright again, just before the boxes change places.
    const std::string shakes = Move("Closed", "LocalEulerAngles.z",
                                    "[0,0,0,0],[0.1,-7,0,0],[0.25,7,0,0],[0.4,-7,0,0],[0.55,7,0,0],[0.7,0,0,0]");
    // The key at 0.75 keeps the closed box on until then; it goes off at 0.76, when the open one
    // has already come, so there is no moment without a box. The open box grows from 0.8 past its
    // size to 1.15 and settles at 1.1 seconds.
    const std::string opens = Curve("Closed", "", "Active", "[0,1,0,0],[0.75,1,0,0],[0.76,0,0,0]") +
                              Show("Open", 0.75) + Scale("Open", "[0,1,0,0],[0.75,0.8,0,0],[0.9,1.15,0,0],[1.1,1,0,0]");
    // "Wait" ends at the scale it started with, so it can run again without a jump. The page names
    // "Open" as its state for opening, and the box names "EventGiftMoves", so both names must stay
    // the same.
    AddMoves(art, "EventGiftMoves",
             {{"Wait", 2.4, Scale("Closed", "[0,1,0,0],[1.2,1.04,0,0],[2.4,1,0,0]")}, {"Open", 1.3, shakes + opens}});
}

// The cell's name is the one that the list in Missions asks for.
const RegisterScreens chapters([](ScreenFolder& screens) {
    AddGiftMoves(screens.Art);
    screens.Add("UIEventPage_Chapters", ChaptersPage());
    screens.Add("UIEventCollaborationMissionCell", MissionCell());
});

}

}
