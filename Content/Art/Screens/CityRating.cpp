/*
 * Builds the screen on which a visitor gives a village one of five scores, along with the owner
 * and face parts that other rating screens share. The activity presenter sits on UIMainPanel and
 * reaches the bar, the progress, the buttons and the footprint bubble by path. In the bar, one
 * controller switches all state machines together: five numbered faces and a word that follows the
 * chosen one. Each of those machines therefore needs one row per score plus a last row for no
 * choice. Paths and part names are written separately and must be changed together.
 */
#include <fmt/format.h>
#include <fmt/ranges.h>

#include "Base/Records/PinGroupKey.h"
#include "Content/Art/Screens/CityRatingParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// A visit to a village that the player is asked about.
namespace Nimb::Content {

using namespace ScreenKit;

// From the lowest score to the highest.
constexpr std::string_view moodColors[] = {"#9FB4C4FF", "#7DB5DEFF", "#4CAF6AFF", "#2F80C9FF", "#F2A23AFF"};

// The pipe gets the avatar's path from the root of the screen, while the presenter beside it uses
// paths relative to itself. With the path "A" and the name "Who1" the pipe fills A/Who1/Avatar, so
// the path has to be the one under which the caller really adds this part.
ScreenPart CityRatingParts::Owner(std::string_view path, std::string_view name, Vector2 corner, Vector2 position,
                                  float size) {
    ScreenPart place{std::string(name)};
    return place.At(corner, position, {size, size})
        .With("PipelineDefComponent", Pipes({FillAvatar(fmt::format("{}/{}/Avatar", path, name))}))
        .With("UIUserProfilePresenter", R"({"_pipeline":"@"})")
        .Add(FramedAvatar({0.5f, 0.5f}, {}, size));
}

// The score is an index into moodColors and isn't checked, so it has to be from 0 to 4. The
// portrait starts hidden above the glyph that serves as its placeholder. Insets and glyph follow
// the size: at 142 the portrait keeps about 8.5 from the edge.
ScreenPart CityRatingParts::Face(std::string_view name, int score, Vector2 corner, Vector2 position, float size) {
    return ScreenPart(std::string(name))
        .At(corner, position, {size, size})
        .With("UIImage", Plate(moodColors[score], size / 2, unseen))
        .With("MypoPortrait", R"({"_image":"@/Portrait","_placeholder":"@/Glyph"})")
        .Add(Glyph("Avatar", white, size * 0.28f))
        .Add(ScreenPart("Portrait")
                 .Fill({size * 0.06f, size * 0.06f})
                 .Hidden()
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIElementRawImageAsync", R"({"_image":"@"})"));
}

std::string CityRatingParts::FacesAt(std::initializer_list<std::string> places) {
    // The join puts quote, comma, quote between places, and the format supplies the outermost
    // quotes, so @/One and @/Two become ["@/One","@/Two"]. An empty list would still give one
    // empty name. There are five moods in a fixed order, so callers pass five places in the same
    // order. Doubled braces are single ones in the result.
    return fmt::format(R"({{"_faces":["{}"],"_moods":[{{"Eyebrow":17,"Eye":13,"Mouth":23}},
{{"Eyebrow":15,"Eye":9,"Mouth":21}},{{"Eyebrow":15,"Eye":9,"Mouth":19}},{{"Eyebrow":15,"Eye":12,"Mouth":19}},
{{"Eyebrow":17,"Eye":11,"Mouth":22}}]}})",
                       fmt::join(places, R"(",")"));
}

namespace {

using namespace CityRatingParts;

// Both are paths from the nameless root and must agree with the nesting that RatingActivity
// builds.
constexpr std::string_view visitHud = "UIMainPanel/Safe", visitBar = "UIMainPanel/Safe/Bar";
// Five faces at a distance of 212 fill the width of 1060 exactly.
constexpr Vector2 visitBarSize{1060, 196};
// A face is laid out at 142 and shown at 216 when chosen, which makes the scale about 1.52.
constexpr float faceDistance = 212, faceSize = 142, chosenScale = 216 / faceSize, chosenHeight = 34;

// The integer division gives 2, so the scores 0, 2 and 4 lie at -424, 0 and 424. This centres the
// row only for an odd number of scores.
float PlaceOfFace(int score) { return faceDistance * static_cast<float>(score - scores / 2); }

// One row for each score, and the last one while there is none.
std::string StatesOfScore(const char* field, int chosen, std::string_view then, std::string_view otherwise) {
    std::string states;
    // Runs one past the last score on purpose. For the chosen score 1 the rows are otherwise,
    // then, and otherwise four more times; the sixth never matches a score and so leaves each face
    // at rest.
    for (int state = 0; state <= scores; ++state) {
        states += fmt::format(R"({}{{"{}":{}}})", state ? "," : "", field, state == chosen ? then : otherwise);
    }
    return fmt::format(R"({{"_target":"@","StateDefs":[{}]}})", states);
}

// Fingers find the place of a face, however large the face is.
ScreenPart FacePlace(int score) {
    // Names count from 1 and scores from 0: the score 0 is Face1, as RatingBar and its presenter
    // expect. The shift and the scale apply to Moved alone, so the touch area outside it stays 212
    // wide and meets its neighbours without overlapping them. The ring is inside Moved and grows
    // with the face.
    ScreenPart place(fmt::format("Face{}", score + 1)), moved("Moved");
    moved.Fill()
        .With("SimpleFSMLocalPosition", StatesOfScore("Position", score, fmt::format("[0,{}]", chosenHeight), "[0,0]"))
        .With("SimpleFSMTransformLocalScale",
              StatesOfScore("Scale", score, fmt::format("[{0},{0}]", chosenScale), "[1,1]"))
        .Add(ScreenPart("Ring")
                 .At({0.5f, 0.5f}, {}, {faceSize + 12, faceSize + 12})
                 .With("UIImage", Plate(blue, faceSize / 2 + 6, unseen))
                 .With("SimpleFSMSetActive", StatesOfScore("Active", score, "true", "false")))
        .Add(Face("Face", score, {0.5f, 0.5f}, {}, faceSize));
    return place.At({0.5f, 0.5f}, {PlaceOfFace(score), 0}, {faceDistance, visitBarSize.y})
        .With("TouchArea", "{}")
        .Add(std::move(moved));
}

// Words turn about a place far below them, like those on a wheel.
ScreenPart ScoreWords() {
    // The word's box is as high as the radius and its foot lies at 350 - radius. Its top, where
    // the text is, thus stays 350 above the middle for any radius; a change moves only the place
    // about which the word turns.
    constexpr float radius = 700;
    std::string places;
    for (int score = 0; score < scores; ++score) {
        // Each row ends in a comma because the row for no choice, at [0,0], always follows in the
        // format below.
        places += fmt::format(R"({{"Position":[{},0]}},)", PlaceOfFace(score));
    }
    return ScreenPart("Words")
        .At({0.5f, 0.5f}, {}, {10, 10})
        .With("SimpleFSMLocalPosition",
              fmt::format(R"({{"_target":"@","StateDefs":[{}{{"Position":[0,0]}}]}})", places))
        .Add(ScreenPart("Word")
                 .At({0.5f, 0}, {0, 350 - radius}, {560, radius})
                 .With("UIText", Words("", white, 76, "UpperCenter"))
                 .With("OutlineEffect", R"({"EffectColor":"#1F6FB2FF","EffectDistance":[4,-4]})"));
}

ScreenPart RatingBar() {
    ScreenPart bar("Bar");
    std::vector<std::string> machines;
    std::string buttons;
    // Collects three machines per face and then the one of the words, 16 in all, for a controller
    // with six states. The paths repeat the names that FacePlace and ScoreWords give, and the
    // buttons are listed from the lowest score up, which is the order of the presenter's colours.
    for (int score = 1; score <= scores; ++score) {
        for (const char* machine :
             {":SimpleFSMLocalPosition", ":SimpleFSMTransformLocalScale", "/Ring:SimpleFSMSetActive"}) {
            machines.push_back(fmt::format("@/Face{}/Moved{}", score, machine));
        }
        buttons += fmt::format(R"({}"@/Face{}")", score > 1 ? "," : "", score);
    }
    machines.push_back("@/Words:SimpleFSMLocalPosition");
    bar.At({0.5f, 0}, {0, 48}, visitBarSize)
        .Hidden()
        .With("UIImage", Plate(paper, visitBarSize.y / 2, shadow))
        .With("SimpleFSMController", ManyStates(scores + 1, machines))
        .With("UICityRatingFaces", FacesAt({"@/Face1/Moved/Face", "@/Face2/Moved/Face", "@/Face3/Moved/Face",
                                            "@/Face4/Moved/Face", "@/Face5/Moved/Face"}))
        .With("UICityRatingBarPresenter",
              fmt::format(R"({{"_notSelectedDisplayText":"@/Question","_mainDisplayText":"@/Words/Word",
"_displayTextColorsByScore":["#E4EDF3FF","#DCEEFBFF","#E3F6E6FF","#FFFFFFFF","#FFF0CCFF"],
"_buttonRTsByScore":[{}],"_scoreSimpleFSMController":"@"}})",
                          buttons));
    for (int score = 0; score < scores; ++score) bar.Add(FacePlace(score));
    return bar.Add(ScoreWords())
        .Add(Says("Question", "CityRating.Ask", {white, 48})
                 .At({0.5f, 1}, {0, 80}, {1000, 64})
                 .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}"}})", shade)));
}

// Used for both Next and Vote, which lie in the same place and start hidden. They call the same
// operation, and the activity presenter holds each under a field of its own; shown together they
// would cover one another.
ScreenPart NextButton(const char* name, const char* key, std::string_view sign) {
    ScreenPart next(name);
    next.At({1, 0}, {-edge, 72}, {278, 149}).Hidden().With("UIImage", Plate(orange, 36, shadow));
    CallsOnClick(next, "UIMainPanel:UICityRatingActivityPresenter", "HandleOnClickNext");
    return next.Add(Says("Label", key, {white, 42}).Fill({96, 40}, {-24, 0}))
        .Add(ScreenPart("Sign")
                 .At({1, 0.5f}, {-24, 0}, {52, 52})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), white)));
}

// The round goes on another time.
ScreenPart WayHome() {
    ScreenPart home("HomeButton");
    home.At({0, 0}, {edge, 48}, {104, 104})
        .With("UIImage", Plate(paper, 32, shadow))
        .With("GameModeExitActionBehaviour", "{}")
        .Add(Glyph("Home", blue, 44));
    return std::move(CallsOnClick(home, "@:GameModeExitActionBehaviour", "Execute"));
}

// Around the one where the player is; those before have their scores.
ScreenPart RoundMarks(int current) {
    // The current round is 0, 1 or 2 and picks the name, which must be one of the states in
    // RoundProgress.
    constexpr const char* names[] = {"First", "Second", "Third"};
    ScreenPart marks(names[current]);
    marks.Fill();
    for (int place = 0; place < 3; ++place) {
        // The middles are -158, 0 and 158, the same as those of the avatars in RoundProgress. For
        // the last round, two bars lie at -79 and 79, halfway between avatars, and ticks hang at
        // the lower right of the first two. The ring has a clear fill so that the avatar inside it
        // remains visible, and a later avatar of 96 gets a pale disc of 104 over it.
        const float middle = 158 * static_cast<float>(place - 1);
        if (place == current) {
            marks.Add(ScreenPart("Ring")
                          .At({0.5f, 0.5f}, {middle, 0}, {116, 116})
                          .With("UIImage", Plate("#00000000", 58, std::string(unseen) + "," + Border(blue, 8))));
        } else if (place < current) {
            marks
                .Add(ScreenPart(fmt::format("Way{}", place))
                         .At({0.5f, 0.5f}, {middle + 79, 0}, {50, 8})
                         .With("UIImage", Plate(green, 4, unseen)))
                .Add(ScreenPart(fmt::format("Done{}", place))
                         .At({0.5f, 0.5f}, {middle + 34, -32}, {44, 44})
                         .With("UIImage", Plate(green, 22, std::string(unseen) + "," + Border(white, 4)))
                         .Add(Glyph("Check", white, 18)));
        } else {
            marks.Add(ScreenPart(fmt::format("Later{}", place))
                          .At({0.5f, 0.5f}, {middle, 0}, {104, 104})
                          .With("UIImage", Plate("#FFFDF7A0", 52, unseen)));
        }
    }
    return marks;
}

ScreenPart RoundProgress() {
    ScreenPart progress("Progress"), marks("Marks");
    const std::string path = fmt::format("{}/Progress", visitHud);
    progress.At({1, 1}, {-edge, -edge}, {480, 132})
        .With("UIImage", Plate(paper, 66, shadow))
        .With("UICityRatingProgressPresenter",
              R"({"_userProfilePresenters":["@/Who1","@/Who2","@/Who3"],"_simpleFSMController":"@/Marks"})");
    for (int place = 0; place < 3; ++place) {
        progress.Add(
            Owner(path, fmt::format("Who{}", place + 1), {0.5f, 0.5f}, {158 * static_cast<float>(place - 1), 0}, 96));
    }
    // Holds a full set of marks for each round, of which the state shows one. Changing the round
    // is then a single switch and needs no rebuilding.
    marks.Fill().Add(RoundMarks(0)).Add(RoundMarks(1)).Add(RoundMarks(2));
    return progress.Add(std::move(MakeStates(marks, path + "/Marks", {"First", "Second", "Third"})));
}

// The icon takes the click, but the presenter sits on the bubble around it, so the call is
// addressed from the root of the screen and not with the icon's own sign.
ScreenPart FootprintOffer() {
    constexpr float size = 108;
    ScreenPart bubble("Footprint"), icon("Icon");
    icon.Fill().With("UIImage", Plate(green, size / 2, fmt::format("{},{}", shadow, Border(white, 6))));
    CallsOnClick(icon, "UIMainPanel/Footprint:UICityRatingFootprintBubblePresenter", "HandleClick")
        .Add(Glyph("Footprint", white, 46));
    return bubble.At({0.5f, 0.5f}, {}, {size, size})
        .Hidden()
        .With("UICityRatingFootprintBubblePresenter", R"({"_iconGo":"@/Icon"})")
        .Add(std::move(icon));
}

ScreenPart RatingActivity() {
    ScreenPart safe("Safe"), ground("UIMainPanel");
    safe.Fill()
        .With("SafeArea", safeArea)
        .Add(RoundProgress())
        .Add(RatingBar())
        .Add(NextButton("Next", "CityRating.Next", "Next"))
        .Add(NextButton("Vote", "CityRating.Vote", "Check"))
        .Add(WayHome());
    // The pin group is written as the number of the enum value, so data built earlier no longer
    // fits if the enum is renumbered.
    ground.Fill()
        .With("PersistentPanel", "{}")
        .With("GlobalUIActiveBehaviour", R"({"_topLeftGroup":true})")
        .With("PinActiveBehaviour",
              fmt::format(R"({{"_pinGroupKeys":{}}})",
                          static_cast<int>(Base::PinGroupKey::SendSpecialBlockGiftAvailableBubble)))
        .With("UICityRatingActivityPresenter",
              fmt::format(R"({{"_nextCityGo":"{0}/Next","_cityVoteGo":"{0}/Vote","_cityRatingBarPresenter":"{1}",
"_cityRatingProgressPresenter":"{0}/Progress","_footprintBubble":"UIMainPanel/Footprint"}})",
                          visitHud, visitBar))
        .Add(FootprintOffer())
        .Add(std::move(safe));
    // The root has an empty name, which is why paths in this screen begin with UIMainPanel.
    return ScreenPart("")
        .Fill()
        .With("PanelStackPushBehaviour", R"({"_panel":"UIMainPanel"})")
        .With("GlobalTabBarMaskBehaviour", R"({"_activateCityRatingVillageGroup":true})")
        .Add(std::move(ground));
}

const RegisterScreens cityRating([](ScreenFolder& screens) { screens.Add("CityRatingActivity", RatingActivity()); });

}

}
