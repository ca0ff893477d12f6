/*
 * Builds three popups as trees of named parts and hands them over for registration at the end.
 * Small functions make the buttons and plates, Map, Room and Maker gather them, and DetailPopup
 * sets the whole on one card. Presenters and clicks find their parts by paths in text, where "@"
 * is the part that holds the component and "." the root of the popup. The compiler does not check
 * these paths, so a part that is renamed or moved needs its paths changed too. What shows in which
 * situation is left to state controllers.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/PlayMapCards.h"
#include "Content/Art/Screens/PlaySquareParts.h"
#include "Content/Art/Screens/Screens.h"

// All that there is to know of a play map, and what a player thinks of it after the game.
namespace Nimb::Content {

using namespace PlayMapCards;

namespace {

constexpr std::string_view popup = ".:UIPlayMapDetailPopupPresenter";
// Across the card the numbers add up to 1316: 28 to the picture, 640 of picture, 44 between, 560
// of right column and 44 to the edge. The offsets of -44 further down rest on this sum, so no
// width can change alone.
constexpr Vector2 cardSize{1316, 896};
constexpr float side = 28, pictureSize = 640, rightWidth = 560;

// Three plates share the width of the picture: 640 less two gaps of 16 leaves about 202.67 for
// each, so place 2 begins at 437.33 and ends at 640. The 104 below them is the 88 of the side
// buttons and a gap of 16.
ScreenPart FactPlate(MapFact fact, int place) {
    constexpr float width = (pictureSize - 32) / 3;
    ScreenPart number = Fact(fact, 34);
    return ScreenPart(fmt::format("Plate{}", place))
        .At({0, 0}, {static_cast<float>(place) * (width + 16), 104}, {width, 80})
        .With("UIImage", Plate(inner, 28, unseen))
        .Add(std::move(number.At({0.5f, 0.5f}, {14, 0}, {130, 56})));
}

// Grey stars belong to maps that are no favourites.
ScreenPart FavoriteButton() {
    // The controller reaches the glyph alone, so the plate stays white in both states. The
    // negative inset makes the touch area larger than the plate, 112 across instead of 88.
    ScreenPart star("Favorite");
    star.At({1, 1}, {-24, -24}, {88, 88})
        .With("UIImage", Plate(white, 44, shadow))
        .With("SimpleFSMController", TwoStates({"@/Glyph:SimpleFSMGraphicColor"}))
        .Add(ScreenPart("Touch").Fill({-24, -24}).With("TouchArea", "{}"))
        .Add(Glyph("Special", locked, 36).With("SimpleFSMGraphicColor", TwoColors(locked, orange)));
    return std::move(CallsOnClick(star, popup, "HandleOnClickFavorite"));
}

// The corner is 0 for the left and 1 for the right. Two buttons of 312 with 16 between them fill
// the 640 of the picture. The sign stands left of the middle to leave room for the text each
// caller adds.
ScreenPart SideButton(std::string_view name, std::string_view sign, std::string_view color, float corner) {
    return ScreenPart(std::string(name))
        .At({corner, 0}, {}, {(pictureSize - 16) / 2, 88})
        .With("UIImage", Plate(inner, 40))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 0.5f}, {-60, 0}, {48, 48})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), color)));
}

// A fact alone for the map's maker, and pale once the player likes it.
ScreenPart LikeButton() {
    // "Hidden" hides nothing here: it has no entry of its own and takes the first values, a plain
    // plate and a button switched off. Only "CanLike" switches the button on, so a map already
    // liked cannot be clicked again, though its count stays in sight.
    constexpr States states{"Hidden", "CanLike", "Liked"};
    ScreenPart like = SideButton("Like", "Like", red, 0);
    // The part is changed in place, so the result can be dropped and the chain goes on from the
    // same part.
    CallsOnClick(like, popup, "HandleOnClickLike");
    return like.With("SimpleFSMGraphicColor", states.Colors(inner, {{"Liked", "#FBE0DDFF"}}))
        .With("SimpleFSMComponentEnabled",
              states.Looks(R"("Enabled":false)", {{"CanLike", R"("Enabled":true)"}}, "@:Button"))
        .With("SimpleFSMController", states.Switch({"@:SimpleFSMGraphicColor", "@:SimpleFSMComponentEnabled"}))
        .Add(Told("Text", {text, 36, "MiddleLeft"}).At({0.5f, 0.5f}, {48, 0}, {130, 54}))
        .Add(LikeSparks().At({0.5f, 0.5f}, {-60, 0}, {10, 10}));
}

ScreenPart ShareButton() {
    ScreenPart share = SideButton("Share", "Share", blue, 1);
    return std::move(
        CallsOnClick(share, popup, "HandleOnClickShareDeepLink")
            .Add(Says("Text", "Share.Send", {text, 32, "MiddleLeft"}).At({0.5f, 0.5f}, {68, 0}, {170, 50})));
}

ScreenPart Map() {
    ScreenPart map("Map"), window = MapPicture("Window", {pictureSize, pictureSize}, 32), facts("Facts");
    // The place gives each plate its name, Plate0 to Plate2. The pipes below name the same plates
    // in the same order, so a change of order here would put numbers under the wrong signs.
    int place = 0;
    for (const MapFact fact : {MapFact::Players, MapFact::Size, MapFact::Plays}) facts.Add(FactPlate(fact, place++));
    return map.Fill()
        .With("PipelineDefComponent",
              Pipes({ShowsPicture("@/Window"), ShowsText("PlayMapNamePlugDef", "@/Name"),
                     ShowsText("PlayMapDescPlugDef", "@/Text"), ShowsFact(MapFact::Players, "@/Facts/Plate0"),
                     ShowsFact(MapFact::Size, "@/Facts/Plate1"), ShowsFact(MapFact::Plays, "@/Facts/Plate2")}))
        .With("UIPlayMapCellBasePresenter", R"({"_pipelineDefComponent":"@"})")
        .Add(std::move(window.At({0, 1}, {side, -side}, {pictureSize, pictureSize}).Add(FavoriteButton())))
        .Add(Told("Name", {text, 50, "MiddleLeft"}).At({1, 1}, {-144, -30}, {rightWidth - 100, 76}))
        .Add(Lines("Text", {calm, 30, "UpperLeft"}).At({1, 1}, {-44, -122}, {rightWidth, 176}))
        .Add(std::move(facts.At({0, 0}, {side, side}, {pictureSize, 184}).Add(LikeButton()).Add(ShareButton())));
}

// By whom the map is, by whom the room, and how to tell others of it.
ScreenPart Room() {
    // Along the bottom, 396 for the code, a gap of 16 and 148 for the signal make the 560 of the
    // column. Above them the portraits reach from -10 to 332, and the words on the right begin at
    // 348.
    constexpr float height = 286;
    ScreenPart room("Room"), code("Code");
    const auto portrait = [](std::string_view name, std::string_view sign, float left) {
        return std::move(NamedAvatar(name, 108)
                             .At({0, 1}, {left, 0}, {172, 142})
                             .Add(ScreenPart("Badge")
                                      .At({0.5f, 1}, {44, -72}, {44, 44})
                                      .With("UIImage", Plate(blue, 22, fmt::format("{},{}", unseen, Border(white, 3))))
                                      .Add(Glyph(sign, white, 16))));
    };
    // The whole plate copies the code when clicked, not the sign alone. The click is added below,
    // once the plate has its contents.
    code.At({0, 0}, {0, 0}, {396, 88})
        .With("UIImage", Plate(inner, 32))
        .Add(Told("Text", {text, 38, "MiddleLeft"}).At({0, 0.5f}, {32, 0}, {270, 56}))
        .Add(ScreenPart("Sign").At({1, 0.5f}, {-26, 0}, {48, 48}).With("UIImage", Picture("Glyph_Copy", blue)));
    return room.At({1, 1}, {-44, -314}, {rightWidth, height})
        .With("PipelineDefComponent",
              Pipes({ShowsText("PlayRoomNamePlugDef", "@/Name"), ShowsText("PlayRoomPlayCodePlugDef", "@/Code/Text"),
                     ShowsText("PlayRoomPlayerCountPlugDef", "@/Players")}))
        .Add(portrait("Owner", "Map", -10))
        .Add(portrait("Creator", "Social", 160))
        .Add(Lines("Name", {text, 30, "UpperLeft"}).At({1, 1}, {0, -6}, {212, 84}))
        .Add(Told("Players", {calm, 30, "MiddleLeft"}).At({1, 1}, {0, -96}, {212, 44}))
        .Add(std::move(CallsOnClick(code, popup, "HandleOnClickPlayCodeToClipboard")))
        .Add(ScreenPart("Quality")
                 .At({1, 0}, {}, {148, 88})
                 .With("UIImage", Plate(inner, 32, unseen))
                 .Add(PlaySquareParts::Signal("Signal").At({0.5f, 0.5f}, {}, {43, 36})));
}

ScreenPart Maker() {
    // Two parts of one size: the outer one is switched on and off with the state of the popup, the
    // inner one takes the click and is what the presenter knows as Card/Maker/License.
    ScreenPart maker("Maker"), license = CreatorLicense("License");
    CallsOnClick(license.At({0.5f, 0.5f}, {}, {rightWidth, 220}), popup, "HandleOnClickMapCreatorLicense");
    return maker.At({1, 1}, {-44, -322}, {rightWidth, 220}).Add(std::move(license));
}

ScreenPart CreateButton() {
    ScreenPart create("Create");
    // The 164 is the 28 under the join button, its height of 116 and a gap of 20.
    create.At({1, 0}, {-44, 164}, {rightWidth, 96})
        .With("UIImage", Plate(inner, 40))
        .Add(ScreenPart("Sign").At({0.5f, 0.5f}, {-150, 0}, {44, 44}).With("UIImage", Picture("Glyph_Plus", blue)))
        .Add(Says("Text", "PlaySquare.CreateRoom", {blue, 36}).At({0.5f, 0.5f}, {26, 0}, {290, 56}));
    return std::move(CallsOnClick(create, popup, "HandleOnClickCreateRoom"));
}

ScreenPart JoinButton(std::string_view name, std::string_view key, std::string_view operation) {
    // Find and Enter are both made here and lie on the same spot. That works because no state of
    // the popup shows the two together.
    ScreenPart join = PriceButton(name, key, orange, popup, operation);
    return std::move(join.At({1, 0}, {-44, side}, {rightWidth, 116}));
}

ScreenPart DetailPopup() {
    constexpr States openStates{"OwnMap", "OtherMap", "OwnMapInRoom", "OtherMapInRoom"};
    // The four states fall into two pairs. Outside a room the maker and the search show, inside
    // one the room and the way in. Whose map it is makes no difference to these parts, and the
    // button that creates a room is in neither pair, so it stays in all four states.
    const auto onItsOwn = [&](ScreenPart part) { return openStates.Show(std::move(part), {"OwnMap", "OtherMap"}); };
    const auto inRoom = [&](ScreenPart part) {
        return openStates.Show(std::move(part), {"OwnMapInRoom", "OtherMapInRoom"});
    };
    ScreenPart paperPart = Card(cardSize);
    paperPart.Add(Map())
        .Add(onItsOwn(Maker()))
        .Add(inRoom(Room()))
        .Add(CreateButton())
        .Add(onItsOwn(JoinButton("Find", "PlaySquare.FindRoom", "HandleOnClickSearchRoom")))
        .Add(inRoom(JoinButton("Enter", "PlaySquare.EnterRoom", "HandleOnClickEnterRoom")));
    // The fields follow the tree built above, name by name. The controller at the end lists the
    // four parts that were wrapped for a state; another part wrapped that way has to be added to
    // its list as well.
    return Popup("UIPlayMapDetailPopupPresenter",
                 R"({"_mapCellPresenter":"Card/Map","_popupOpenStateFSMController":".",
"_likeFSMController":"Card/Map/Facts/Like","_favoriteFSMController":"Card/Map/Window/Favorite",
"_likeCountText":"Card/Map/Facts/Like/Text","_likeButtonEffect":"Card/Map/Facts/Like/Sparks",
"_creatorLicensePresenter":"Card/Maker/License","_roomSearchJoinPrice":"Card/Find/Price","_roomJoinPrice":"Card/Enter/Price",
"_roomInfoPipelineDefComponent":"Card/Room","_networkQualityPresenter":"Card/Room/Quality/Signal",
"_ownerProfilePresenter":"Card/Room/Owner","_roomCreatorProfilePresenter":"Card/Room/Creator"})",
                 std::move(paperPart))
        .With("SimpleFSMController",
              openStates.Switch({"Card/Maker:SimpleFSMSetActive", "Card/Room:SimpleFSMSetActive",
                                 "Card/Find:SimpleFSMSetActive", "Card/Enter:SimpleFSMSetActive"}));
}

ScreenPart VerdictButton(std::string_view name, std::string_view sign, std::string_view color, float place,
                         std::string_view isLike) {
    // Both verdicts call the same operation and differ in its argument alone. It is set into the
    // JSON without quotes, so it has to be the bare word true or false. The glyph is made with
    // size 0 because At gives it its real size of 76.
    ScreenPart verdict{std::string(name)};
    verdict.At({0.5f, 0}, {place, 48}, {260, 132})
        .With("UIImage", Plate(color, 40, shadow))
        .With("Button", fmt::format(R"({{"TargetGraphic":"@","OnClick":{{"calls":[{{"target":
".:UIPlayMapEvaluatePopupPresenter","operation":"HandleOnClickLike","argument":{}}}]}}}})",
                                    isLike))
        .Add(Glyph(sign, white, 0).At({0.5f, 0.5f}, {}, {76, 76}));
    return verdict;
}

ScreenPart EvaluatePopup() {
    // The buttons are 260 wide and stand 150 to either side of the middle, which leaves 40 between
    // them and 60 to each edge of the card.
    ScreenPart paperPart = Card({680, 830}, "PlaySquare.DidYouLikeIt"), map = MapCard("Map");
    paperPart.Add(std::move(map.At({0.5f, 1}, {0, -136}, mapCardSize).Scaled(1.1f)))
        .Add(VerdictButton("Dislike", "ThumbDown", calm, -150, "false"))
        .Add(VerdictButton("Like", "ThumbUp", green, 150, "true"));
    return Popup("UIPlayMapEvaluatePopupPresenter", R"({"_mapCellPresenter":"Card/Map"})", std::move(paperPart));
}

ScreenPart DeletedPopup() {
    // The width of 756 is the card's 860 less the 104 the list leaves free, so long names wrap
    // inside it. The height of 100 is only a beginning: the fitter stretches it to the text, and
    // the list scrolls what does not fit. The part must be called Content, as the path of the text
    // below ends in it.
    ScreenPart paperPart = Card({860, 640}, "PlaySquare.DeletedFavorites"), names("Content");
    names.At({0, 1}, {}, {756, 100})
        .With("UIText",
              fmt::format(R"({{"Color":"{}","RaycastTarget":false,"Style":{{"FontSize":34,"Horizontal":"Wrap"}}}})",
                          text))
        .With("ContentSizeFitter", R"({"VerticalFit":"PreferredSize"})");
    paperPart.Add(std::move(Scroll("List", std::move(names)).Fill({104, 180}, {0, -46})));
    return Popup("UIDeletedFavoritePlayMapNotifyPopupPresenter",
                 R"({"_scrollRect":"Card/List","_playMapNameText":"Card/List/View/Content"})", std::move(paperPart));
}

// Nothing calls this object by name; making it hands over the function that adds the popups. The
// names given here are those by which the popups are known, while the parts' own names matter only
// within the paths.
const RegisterScreens playMapDetail([](ScreenFolder& screens) {
    screens.Add("UIPlayMapDetailPopup", DetailPopup());
    screens.Add("UIPlayMapEvaluatePopup", EvaluatePopup());
    screens.Add("UIDeletedFavoritePlayMapNotifyPopup", DeletedPopup());
});

}

}
