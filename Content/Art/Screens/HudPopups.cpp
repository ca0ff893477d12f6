/*
 * Builds the menu popup, the profile popup of another player and the sparks under a finger, and
 * registers them by name. Each popup has its presenter on the root, which is given its texts,
 * images and state controllers as paths such as "Card/Who/Player/Name". Clicks go back to a
 * presenter, where "." stands for the root. Names of parts, the paths given to MakeStates and the
 * presenter's fields must therefore change together.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/VillagePictures.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr std::string_view tile = "#EFF3F1FF";
// Of a profile: the pictures of the village, and what is to the right of them.
constexpr float picturesWidth = 600, besidePictures = picturesWidth + 28;

// Its icon and its words are those of a row of the menu.
ScreenPart MenuOriginal(const char* name, ScreenPart icon, ScreenPart title) {
    // The caller places the icon and the title, but they must be called "Icon" and "Title", since
    // the presenter looks for them below itself.
    ScreenPart button(name);
    button.Hidden()
        .With("UIImage", Plate(tile, 22))
        .With("MenuPopupListButtonPresenter",
              R"({"_buttonTitle":"@/Title","_uiElementImageAsync":"@/Icon","_badge":"@/Badge"})")
        .Add(icon.With("UIImage", R"({"RaycastTarget":false,"PreserveAspect":true})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"))
        .Add(std::move(title))
        .Add(Dot("Badge", green));
    return CallsOnClick(button, "@:MenuPopupListButtonPresenter", "HandleButtonClick");
}

// The width is the menu card's 620 without its padding of 26 on either side. The cells use it up:
// 3 * 180 + 2 * 14 and 2 * 277 + 14 both give 568. Change these numbers together.
ScreenPart Grid(const char* name, int columns, Vector2 cell) {
    return ScreenPart(name)
        .At({0.5f, 1}, {0, 0}, {568, 100})
        .With("GridLayoutGroup",
              fmt::format(
                  R"({{"CellSize":[{},{}],"Spacing":[14,14],"Constraint":"FixedColumnCount","ConstraintCount":{}}})",
                  cell.x, cell.y, columns));
}

// A number with its words below.
ScreenPart Count(const char* name, float position) {
    return ScreenPart(name)
        .At({0, 0}, {besidePictures + position, 164}, {196, 104})
        .With("UIImage", Plate(tile, 22))
        .Add(ScreenPart("Number")
                 .At({0.5f, 1}, {0, -14}, {180, 44})
                 .With("UIText", Words("0", text, 36, "MiddleCenter")))
        .Add(ScreenPart("Label")
                 .At({0.5f, 0}, {0, 12}, {190, 30})
                 .With("UIText", Words("", calm, 22, "MiddleCenter"))
                 .With("LocalizedText", Translated(name)));
}

// Looks are written as plain lists, so the order of the fields matters: {"Check", white, calm} is
// a white plate with calm ink. Without a third value the ink is white. The views must point to
// strings that outlive the look, as literals do.
struct ActionLook {
    std::string_view Sign, Plate, Ink = white;
};

// The words begin at 84 and leave 24 free on the right, so a width of 240 gives them 132. Longer
// ones are fitted into that.
ScreenPart Action(const char* name, float position, float width, const ActionLook& look) {
    return ScreenPart(name)
        .At({0, 0}, {besidePictures + position, 40}, {width, 92})
        .With("UIImage", Plate(look.Plate, 46, shadow))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {28, 0}, {44, 44})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", look.Sign), look.Ink)))
        .Add(ScreenPart("Label")
                 .At({0, 0.5f}, {84, 0}, {width - 108, 40})
                 .With("UIText", FittingWords(look.Ink, 28, "MiddleLeft"))
                 .With("LocalizedText", Translated(name)));
}

// Pale once the player likes the village, which he does for good.
ScreenPart LikeAction(float position) {
    // State 0 is red and state 1 pale. The popup hands "Card/Like" to the presenter as the
    // controller that switches them.
    ScreenPart like = Action("Like", position, 240, {"Like", red});
    like.With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(red, "#A9BAC6FF"));
    return CallsOnClick(like, ".:UIUserProfileSomeonePresenter", "HandleClickLikeButton");
}

// Says what is so, as in the list of friends. A tap changes it either way.
ScreenPart FollowAction(float position) {
    // Two buttons lie in the same place with the same handler, and the state decides which one is
    // seen. The part around them fills the card, so their positions are still measured from the
    // card's corner.
    const auto button = [=](const char* name, const ActionLook& look) {
        ScreenPart action = Action(name, position, 240, look);
        // CallsOnClick returns a reference to the local part. The move lets the lambda return it
        // by value without a copy.
        return std::move(CallsOnClick(action, ".:UIUserProfileSomeonePresenter", "HandleClickFollowButton"));
    };
    ScreenPart follow("Follow");
    follow.Fill().Add(button("Follow", {"Follow", blue})).Add(button("Following", {"Check", white, calm}).Hidden());
    // This button is "Card/Follow/Following". "Card/Following" is the tile with the number, so the
    // equal names don't clash.
    return std::move(MakeStates(follow, "Card/Follow", {"Follow", "Following"}));
}

// Creators show their licence.
ScreenPart Who() {
    // Player and License lie over one another as two states of one place. In Player, the face
    // spans 20 to 220 from the left and the level badge 172 to 240, so the badge covers its lower
    // right edge.
    ScreenPart who("Who"), player("Player");
    player.Fill()
        .Add(Avatar({0, 1}, {20, -20}, 200))
        .Add(ScreenPart("Name").At({0, 1}, {256, -48}, {340, 60}).With("UIText", FittingWords(text, 48, "MiddleLeft")))
        .Add(LevelBadge({0, 1}, {172, -160}, 68));
    who.At({0, 1}, {besidePictures + 28, -52}, {580, 250})
        .Add(std::move(player))
        .Add(CreatorLicense("License").At({0, 1}, {10, -10}, {560, 220}));
    return std::move(MakeStates(who, "Card/Who", {"Player", "License"}));
}

// One of the village's pictures. A tap leads to all of them.
ScreenPart VillageSlot(int number, Vector2 position, Vector2 size) {
    // The number makes the name and is also the argument of the click, so it must equal the slot's
    // index in the presenter's two lists.
    const std::string name = fmt::format("Slot{}", number);
    ScreenPart slot(name), browse("Browse");
    browse.Fill()
        .With("TouchArea", "{}")
        .With("Button", fmt::format(R"({{"OnClick":{{"calls":[{{"target":".:UIUserProfileSomeonePresenter",
"operation":"HandleClickResisterSlotImage","argument":{}}}]}}}})",
                                    number));
    // Browse comes after the picture, so it lies on top and gets the tap. None is an empty part:
    // in that state there is nothing to tap.
    slot.At({0, 1}, {28 + position.x, -28 + position.y}, size)
        .Add(VillagePictures::VillagePicture("Picture", size, card))
        .Add(std::move(browse))
        .Add(ScreenPart("None"));
    return std::move(MakeStates(slot, "Card/" + name, {"Browse", "None"}));
}

// The pictures fill the height: 28 + 400 + 12 + 196 + 28 = 664. To their right, the number tiles
// advance by 220, and the last ends at 708 + 196 = 904. The Visit button ends there too, at 600 +
// 304, which leaves 48 of the 952.
ScreenPart ProfileCard() {
    ScreenPart visit = Action("Visit", 600, 304, {"Visit", orange});
    // The cover is added after the button's own sign and label, so it is drawn over them.
    CallsOnClick(visit, ".:UIUserProfileSomeonePresenter", "HandleClickVisitButton")
        .Add(LockedCover("VisitCity", 30, 52));
    return ScreenPart("Card")
        .At({0.5f, 0.5f}, {0, 0}, {besidePictures + 952, 664})
        .With("UIImage", Plate(card, 44, shadow))
        .Add(VillageSlot(0, {0, 0}, {picturesWidth, 400}))
        .Add(VillageSlot(1, {0, -412}, {294, 196}))
        .Add(VillageSlot(2, {306, -412}, {294, 196}))
        .Add(Who())
        .Add(ScreenPart("Where")
                 .At({0, 1}, {besidePictures + 630, -174}, {290, 40})
                 .With("UIText", FittingWords(calm, 28, "MiddleLeft")))
        .Add(Count("Followers", 48))
        .Add(Count("Following", 268))
        .Add(Count("Visitors", 488))
        .Add(Count("Likes", 708))
        .Add(LikeAction(48))
        .Add(FollowAction(324))
        .Add(std::move(visit))
        .Add(CloseButton());
}

// Big is laid out for the cells of 180 by 148 in Main, Small for those of 277 by 84 in More, where
// its title ends at 84 + 186 = 270.
ScreenPart MenuPopup() {
    ScreenPart big = MenuOriginal(
        "Big", ScreenPart("Icon").At({0.5f, 1}, {0, -20}, {76, 76}),
        ScreenPart("Title").At({0.5f, 0}, {0, 14}, {176, 34}).With("UIText", Words("", text, 22, "MiddleCenter")));
    ScreenPart small = MenuOriginal(
        "Small", ScreenPart("Icon").At({0, 0.5f}, {16, 0}, {52, 52}),
        ScreenPart("Title").At({0, 0.5f}, {84, 0}, {186, 34}).With("UIText", Words("", text, 26, "MiddleLeft")));
    ScreenPart card("Card");
    // The height of 400 is just a start, as the ContentSizeFitter sets it from what the two grids
    // need.
    card.At({1, 1}, {-margin, -122}, {620, 400})
        .With("UIImage", Plate("#FFFDF7FF", 36, shadow))
        .With("VerticalLayoutGroup",
              R"({"Padding":{"Left":26,"Right":26,"Top":26,"Bottom":26},"Spacing":14,"ExpandWidth":true})")
        .With("ContentSizeFitter", R"({"VerticalFit":"PreferredSize"})")
        .Add(Grid("Main", 3, {180, 148}))
        .Add(Grid("More", 2, {277, 84}));
    // The originals stay under a hidden part outside the card, so the layout of the card doesn't
    // count them.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"BackgroundCoverMode":"Transparent"})")
        .With("UIMenuPopupPresenter", R"({"_buttonTemplate":"Originals/Small","_buttonBigTemplate":"Originals/Big",
"_groupObjects":["Safe/Card/Main","Safe/Card/More"]})")
        .Add(ScreenPart("Safe").Fill().With("SafeArea", safeArea).Add(std::move(card)))
        .Add(ScreenPart("Originals").Hidden().Add(std::move(big)).Add(std::move(small)));
}

// With an emission rate of 0, the sparks come from the one burst of 12. The longest lives 0.55 and
// LifeTime is 0.7, so they have faded before it ends. It doesn't play on awake; the behaviour
// holds the particle system for that.
ScreenPart TouchSparks() {
    return ScreenPart("")
        .At({0.5f, 0.5f}, {0, 0}, {10, 10})
        .With("ParticleSystem", R"({"duration":0.5,"isLooping":false,"playOnAwake":false,"emissionRate":0,
"startLifetime":{"min":0.3,"max":0.55},"startSpeed":{"min":60,"max":170},"startSize":{"min":16,"max":40},
"startColor":"#FFF0B0FF","bursts":[{"time":0,"count":12}],"shape":"Sphere","shapeRadius":10,
"sizeOverLifetime":[[0,1,0,0],[1,0,-2,0]]})")
        .With("UIParticle", R"({"Texture":"GlowTexture","RaycastTarget":false})")
        .With("TouchEffectBehaviour", R"({"_particle":"@","LifeTime":0.7})");
}

// The pipelines fill in the name, level and face, and the presenter has the rest. The level passes
// through ToStringProcessorDef because the action sets a text. Mind the similar fields:
// _followCountText belongs to Following, _followerCountText to Followers.
ScreenPart OtherUserProfilePopup() {
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With(
            "PipelineDefComponent",
            Pipes(
                {Pipe("UserNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"Card/Who/Player/Name"})"),
                 Pipe("UserVeskMasterLevelPlugDef", R"({"type":"ToStringProcessorDef"})",
                      R"({"type":"SetTextActionDef","Text":"Card/Who/Player/Level/Text"})"),
                 Pipe(
                     "MypoCostumeAppearancePlugDef", "",
                     R"({"type":"SetMypoProfileImageActionDef","MypoProfileImagePresenter":"Card/Who/Player/Avatar"})")}))
        .With("UIUserProfileSomeonePresenter", R"({"_pipelineDefComponent":".","_visitButtonRoot":"Card/Visit",
"_followFSMController":"Card/Follow","_likeFSMController":"Card/Like","_visitDescText":"Card/Where",
"_followCountText":"Card/Following/Number","_followerCountText":"Card/Followers/Number",
"_totalVisitorCountText":"Card/Visitors/Number","_totalLikeCountText":"Card/Likes/Number",
"_creatorLicenseFSMController":"Card/Who","_creatorLicense":"Card/Who/License",
"_representativeImages":["Card/Slot0/Picture","Card/Slot1/Picture","Card/Slot2/Picture"],
"_representativeFSMController":["Card/Slot0","Card/Slot1","Card/Slot2"]})")
        .Add(ProfileCard());
}

const RegisterScreens hudPopups([](ScreenFolder& screens) {
    // The roots have an empty name, so these strings are what names the screens.
    screens.Add("UIMenuPopup", MenuPopup());
    screens.Add("UIOtherUserProfilePopup", OtherUserProfilePopup());
    screens.Add("UITouchEffect", TouchSparks());
});

}

}
