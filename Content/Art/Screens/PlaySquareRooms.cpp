/*
 * Puts together the row of an open room, the panel that makes one, the screen shown meanwhile, the
 * signal bars and the tab with the list. They are trees of named parts with their components
 * written as JSON, and hold no logic themselves. Presenters find their texts, buttons and
 * controllers by path, and clicks go back to presenters by handler name. The name of a part, its
 * place in the tree and the paths to it must therefore change together.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/PlayMapCards.h"
#include "Content/Art/Screens/PlaySquareParts.h"
#include "Content/Art/Screens/Screens.h"

// The rooms that are open, and how the player opens one.
namespace Nimb::Content {

using namespace PlaySquareParts;

namespace {

constexpr Vector2 roomSize{916, 164};
constexpr std::string_view pale = "#FBDFDBFF";

constexpr States roomStates{"Open", "Full", "Finished"};

// Plate, sign and number turn pale and red in a full room, while an open and a finished one look
// alike. There is no controller in here: the switch in RoomRow lists the three colour components,
// and a new one would have to be added there to follow the room.
ScreenPart PlayerCount() {
    return ScreenPart("Players")
        .At({1, 1}, {-24, -26}, {182, 56})
        .With("UIImage", Plate(inner, 28, unseen))
        .With("SimpleFSMGraphicColor", roomStates.Colors(inner, {{"Full", pale}}))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {20, 0}, {34, 34})
                 .With("UIImage", Picture("Glyph_Social", calm))
                 .With("SimpleFSMGraphicColor", roomStates.Colors(calm, {{"Full", red}})))
        .Add(Told("Count", {text, 30, "MiddleRight"})
                 .At({1, 0.5f}, {-20, 0}, {106, 44})
                 .With("SimpleFSMGraphicColor", roomStates.Colors(text, {{"Full", red}})));
}

// In the row of 916 the picture ends at 12 + 236 = 248, the name runs from 272 to 692, and the
// player count begins at 916 - 24 - 182 = 710. Below it, the word for a full room ends 84 from the
// right, 16 before the signal.
ScreenPart RoomRow() {
    constexpr std::string_view cell = "UIPlayRoomListCellPresenter";
    ScreenPart room(""), full = Says("Full", "PlaySquare.Full", {red, 28, "MiddleRight"});
    full.At({1, 0}, {-84, 28}, {140, 44}).Hidden();
    // The veil is added last so that it lies over the rest of the row. A finished room shows it
    // without the word for a full one.
    room.At({0, 1}, {}, roomSize)
        .With("UIImage", Plate(card, 28, shadow))
        .With("SimpleFSMController",
              roomStates.Switch({"Players:SimpleFSMGraphicColor", "Players/Sign:SimpleFSMGraphicColor",
                                 "Players/Count:SimpleFSMGraphicColor", "Full:SimpleFSMSetActive",
                                 "Veil:SimpleFSMSetActive"}))
        .With("PipelineDefComponent",
              Pipes({PlayMapCards::ShowsPicture("Window"), PlayMapCards::ShowsText("PlayRoomNamePlugDef", "Name"),
                     PlayMapCards::ShowsText("PlayMapNamePlugDef", "Map"),
                     PlayMapCards::ShowsText("PlayRoomPlayerCountPlugDef", "Players/Count")}))
        .With(cell, R"({"_networkQualityPresenter":"Signal","_roomStatusSimpleFSMController":".",
"_pipelineDefComponent":"."})")
        .Add(std::move(PlayMapCards::MapPicture("Window", {236, 140}, 22).At({0, 0.5f}, {12, 0}, {236, 140})))
        .Add(Told("Name", {text, 36, "MiddleLeft"}).At({0, 1}, {272, -26}, {420, 52}))
        .Add(ScreenPart("Sign").At({0, 0}, {272, 44}, {32, 32}).With("UIImage", Picture("Glyph_Map", calm)))
        .Add(Told("Map", {calm, 28, "MiddleLeft"}).At({0, 0}, {316, 38}, {370, 44}))
        .Add(PlayerCount())
        .Add(roomStates.Show(std::move(full), {"Full"}))
        .Add(std::move(Signal("Signal").At({1, 0}, {-24, 32}, {44, 36})))
        .Add(roomStates.Show(ScreenPart("Veil").Fill().Hidden().With("UIImage", Plate("#FFFDF7A8", 28, unseen)),
                             {"Finished"}));
    return std::move(CallsOnClick(room, fmt::format(".:{}", cell), "HandleOnClickSelect"));
}

// Where the room is made, on the way into it.
ScreenPart WaitScreen() {
    ScreenPart content("Card"), bar = Gauge("Bar", {760, 32});
    content.At({0.5f, 0.5f}, {}, {1000, 300})
        .With("UIImage", Plate(card, 44, shadow))
        .Add(Says("Text", "PlaySquare.Opening", {text, 44}).At({0.5f, 1}, {0, -64}, {880, 70}))
        .Add(std::move(bar.At({0.5f, 0}, {0, 84}, {760, 32})));
    ScreenPart screen("");
    // Nobody leaves a room that is being made.
    return screen.Fill()
        .With("GlobalUIActiveBehaviour", "{}")
        .With("UIImage", Plate(white, 0))
        .With("GradientEffect", R"({"FirstColor":"#8CCBF1FF","SecondColor":"#CBE9F8FF"})")
        .With("BackKeyTriggerBehaviour", "{}")
        .With("UIPlaySquareWaitCreateRoomLoadingPresenter", R"({"_slider":"Card/Bar/Fill"})")
        .Add(std::move(content));
}

ScreenPart NameField(Vector2 place, Vector2 size) {
    // One look and one area for both texts, so that the warning stands where the name was typed.
    const std::string look = Words("", text, 34, "MiddleLeft");
    ScreenPart words("View");
    words.Fill({64, 24})
        .With("RectangleMask", "{}")
        .Add(ScreenPart("Text")
                 .Fill()
                 .With("UIText", look)
                 .Add(ScreenPart("Marks").Fill().With("TextMarks", R"({"RaycastTarget":false})"))
                 .Add(ScreenPart("Banned").Fill().Hidden().With("UIText", look)))
        .Add(Told("Hint", {muted, 34, "MiddleLeft"}).Fill());
    ScreenPart field("Input");
    field.At({0, 1}, place, size).With("UIImage", Plate(inner, 28));
    // The counter hangs above the field: its top is 44 higher and it is 34 high, which leaves 10
    // between them.
    return MakeInput(field)
        .With("UIValidateInputFieldBehaviour", R"({"_inputField":"@","_byteMessageText":"@/Length",
"_banAlertText":"@/View/Text/Banned","_usePlaceHolderTextIfEmptyOnValidateCheck":true})")
        .Add(std::move(words))
        .Add(Told("Length", {muted, 24, "MiddleRight"}).At({1, 1}, {-8, 44}, {320, 34}));
}

ScreenPart CreatePanel() {
    constexpr std::string_view panel = ".:UIPlayRoomCreatePanelPresenter";
    // The right column ends at 556 + 700 = 1256 and leaves 56 on the paper of 1312, as much as
    // there is left of the map. The counter begins 700 - 8 - 320 = 372 into the column and so
    // clears the label, which is 360 wide.
    constexpr float left = 556, width = 700;
    ScreenPart body("Body"),
        paper = Paper({1312, 640}), map = PlayMapCards::MapCard("Map"), maker = NamedAvatar("Maker", 120),
        words = Lines("Text", {muted, 28, "UpperLeft"}), about("About"),
        create = PriceButton("Create", "PlaySquare.CreateRoom", orange, panel, "HandleOnClickCreateRoom",
                             {width, mainButtonHeight});
    // The controller sits on the parent and switches the words below it, so it stays active itself
    // while they are hidden. In "01" there is one digit for each of the two states: hidden in the
    // first, seen in the second.
    about.At({0, 1}, {left, -250}, {width, 130})
        .With("SimpleFSMController", TwoStates({"@/Text:SimpleFSMSetActive"}))
        .Add(SeenIn(std::move(words.Fill()), "01"));
    paper.Add(std::move(map.At({0, 1}, {56, -56}, PlayMapCards::mapCardSize)))
        .Add(std::move(maker.At({0, 0}, {183, 24}, {192, 156})))
        .Add(Says("Label", "PlaySquare.RoomName", {text, 34, "MiddleLeft"}).At({0, 1}, {left, -56}, {360, 52}))
        .Add(NameField({left, -116}, {width, 104}))
        .Add(std::move(about))
        .Add(std::move(create.At({0, 0}, {left, 56}, {width, mainButtonHeight})));
    return Panel(
        "UIPlayRoomCreatePanelPresenter",
        R"({"_roomCreatePriceElement":"Content/Body/Card/Create/Price","_mapCellPresenter":"Content/Body/Card/Map",
"_mypoProfile":"Content/Body/Card/Maker","_descFsmController":"Content/Body/Card/About",
"_description":"Content/Body/Card/About/Text","_validateInputFieldBehaviour":"Content/Body/Card/Input"})",
        "PlaySquare.CreateRoom", std::move(body.Add(std::move(paper))));
}

// The grid in RoomsTab asks for its cells by the first of these names, so both places have to be
// changed together.
const RegisterScreens playSquareRooms([](ScreenFolder& screens) {
    screens.Add("UIPlayRoomListCell", RoomRow());
    screens.Add("UIPlayRoomCreatePanel", CreatePanel());
    screens.Add("UIPlaySquareWaitCreateRoomLoading", WaitScreen());
});

}

// The bars stand at 0, 16 and 32, are 11 wide, and rise to 12, 24 and 36, which makes 32 + 11 = 43
// by 36. Good colours three of them green, Normal the lower two orange, and Bad the lowest red,
// with the others grey.
ScreenPart PlaySquareParts::Signal(std::string_view name) {
    constexpr States qualities{"Good", "Normal", "Bad"};
    constexpr std::string_view none = "#CDD6DCFF";
    ScreenPart signal{std::string(name)};
    const auto add = [&](std::string_view bar, float place, std::string_view normal, std::string_view bad) {
        signal.Add(ScreenPart(std::string(bar))
                       .At({0, 0}, {place * 16, 0}, {11, 12 + place * 12})
                       .With("UIImage", Plate(green, 4, unseen))
                       .With("SimpleFSMGraphicColor", qualities.Colors(green, {{"Normal", normal}, {"Bad", bad}})));
    };
    add("Low", 0, orange, red);
    add("Middle", 1, orange, none);
    add("High", 2, none, none);
    return signal
        .With("SimpleFSMController", qualities.Switch({"@/Low:SimpleFSMGraphicColor", "@/Middle:SimpleFSMGraphicColor",
                                                       "@/High:SimpleFSMGraphicColor"}))
        .With("UIPlayRoomNetworkQualityPresenter", R"({"_qualityFSMController":"@"})");
}

// The search field and the list are wired with paths from the root, so the tab must keep its name
// and hang in Content/Body. The paths of its presenter begin at the tab instead.
ScreenPart PlaySquareParts::RoomsTab() {
    constexpr std::string_view rooms = "Content/Body/Rooms:UIPlaySquareRoomListPresenter";
    ScreenPart tab("Rooms"), list = ListOrWords("List", "Content/Body/Rooms/List",
                                                Grid("Grid", "UIPlayRoomListCell", 2, {gap, 20}), "PlaySquare.NoRooms");
    ScreenPart search = SearchBesidePurse("PlaySquare.RoomCodeHint",
                                          {rooms, "HandleOnValueChanged", "HandleOnSearch", "HandleOnClickClear"});
    // The braces are doubled because fmt turns them into single ones; the lone pair takes the
    // call.
    search.With("UIInputFieldBehaviour",
                fmt::format(R"({{"_inputField":"@","_onKeyboardActiveChanged":{{"calls":[{}]}}}})",
                            Call(rooms, "HandleOnFocusInputField")));
    return tab.Fill()
        .With("UIPlaySquareRoomListPresenter", R"({"_listView":"@/List/Grid","_inputField":"@/Search",
"_clearButton":"@/Search/Clear","_listFSMController":"@/List","_refreshButton":"@/Refresh"})")
        .Add(std::move(PlaceList(list)))
        .Add(std::move(search))
        .Add(RefreshButton());
}

}
