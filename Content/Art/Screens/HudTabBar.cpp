/*
 * Builds the bar of buttons over the village and registers it as one screen. Buttons() lays out a
 * left row, a right row and single places at the bottom, and TabBar() adds lists of paths that say
 * which places belong to which situation. The UIGlobalTabBar component on the root gets those
 * lists and single buttons by path. Paths are plain text made from the names given here, so a
 * renamed or moved button has to be followed in the groups and in the JSON of TabBar().
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr std::string_view refusal = R"({"Controller":"HudRefusal"})";

// Modes show and hide the place, locks the button in it: a locked one would otherwise come back with the next mode.
ScreenPart Place(std::string_view name, Vector2 corner, Vector2 position, float size, ScreenPart button) {
    // Walk becomes WalkButton, with the clickable part below it under the plain name Button.
    // Components may sit on either of the two, so a path has to say which is meant.
    return ScreenPart(fmt::format("{}Button", name)).At(corner, position, {size, size}).Add(std::move(button.Fill()));
}

// Its places close up where a button is missing.
ScreenPart Row(const char* name, Vector2 corner, float distance, std::string_view alignment) {
    // 524 is just enough for four places of 104 with three gaps of 36: 416 + 108. A fifth button
    // in a row needs more width.
    return ScreenPart(name)
        .At(corner, {distance, 58}, {524, 104})
        .With("HorizontalLayoutGroup",
              fmt::format(R"({{"ChildAlignment":"{}","Spacing":36,"ControlWidth":false,"ControlHeight":false}})",
                          alignment));
}

ScreenPart TabPlate(const char* name, std::string_view sign) {
    return ScreenPart(name)
        .Fill()
        .With("UIImage", Plate(paper, 30, shadow))
        .Add(Glyph(sign, blue, 44))
        .Add(Label(sign, -40));
}

ScreenPart TabPlace(std::string_view name, std::string_view gain = {}) {
    ScreenPart button = TabPlate("Button", name);
    if (!gain.empty()) TakesGains(button, gain);
    // The layout group of the row sets the position, so corner and position stay zero here.
    return Place(name, {}, {}, 104, std::move(MakeHudButton(button, name))).With("FoldingElement", "{}");
}

// The way to the island, and what stands there before it is open.
ScreenPart ExploreOriginals() {
    ScreenPart unlocked = TabPlate("Unlocked", "Explore"), locked = TabPlate("Locked", "Lock");
    MakeButton(unlocked, "ExploreButton", "VillageExploreStartActionBehaviour", R"({"_exploreAllowed":true})",
               "Execute");
    MakeButton(locked, "LockedExploreButton", "AlertActionBehaviour",
               R"({"_textKey":"$client.Tutorial.AlertFeatureLocked"})", "Execute");
    // Hidden, because these two are only originals: the spawner in Buttons() is given them by the
    // paths Originals/Unlocked and Originals/Locked.
    return ScreenPart("Originals").Hidden().Add(std::move(unlocked.Hidden())).Add(std::move(locked.Hidden()));
}

ScreenPart RoundPlace(std::string_view name, std::string_view sign, std::string_view component,
                      std::string_view fields = "{}") {
    ScreenPart button("Button");
    button.With("UIImage", Plate(night, 42)).Add(Glyph(sign, white, 34));
    MakeButton(button, fmt::format("{}Button", name), component, fields);
    // Every round place lands on the same spot. Home and Camera can share it because no group in
    // TabBar() lists both.
    return Place(name, {0.5f, 0}, {0, 26}, 84, std::move(button));
}

// For what players come here for.
ScreenPart MainButton(std::string_view name, std::string_view color) {
    return ScreenPart("Button")
        .With("UIImage", Plate(color, 80, fmt::format("{},{}", shadow, Border(white, 8))))
        .Add(ScreenPart("Glyph")
                 .At({0.5f, 0.5f}, {0, 14}, {76, 76})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", name), white)))
        .Add(Label(name, 22));
}

ScreenPart MainPlace(std::string_view name, ScreenPart button) {
    // Both main buttons share this corner as well: Build is listed for MyVillage alone and
    // Blueprint for SomeoneVillage alone.
    return Place(name, {1, 0}, {-margin, 22}, 160, std::move(button));
}

ScreenPart MarketPlace() {
    ScreenPart market = MainButton("Blueprint", blue);
    market.With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(blue, "#8FA6B5FF"));
    MakeButton(market, "BlueprintMarketButton", "UIBlueprintMarketButton", R"({"_fsmController":"@"})");
    return MainPlace("Blueprint", std::move(market));
}

ScreenPart BuildPlace() {
    ScreenPart build = MainButton("Build", orange);
    TakesGains(build, "Blueprint");
    return MainPlace("Build", std::move(MakeHudButton(build, "Build")));
}

ScreenPart Buttons() {
    ScreenPart left = Row("Left", {0, 0}, margin + 6, "MiddleLeft"), right = Row("Right", {1, 0}, -214, "MiddleRight");
    // Made without Place(), since the spawner gets two originals instead of a button inside. Size
    // and name still follow the other places, so that the row and the groups can treat it alike.
    left.Add(ScreenPart("ExploreButton")
                 .At({}, {}, {104, 104})
                 .With("UIExploreButtonSpawner", R"({"_unlockedExploreButton":"Originals/Unlocked",
"_lockedExploreButton":"Originals/Locked"})"))
        .Add(TabPlace("Social"))
        .Add(TabPlace("Walk"))
        .Add(TabPlace("Play"));
    // Studio has its Animator and its component both on the place, so @ is enough. The camera's
    // component sits on the inner button and needs the path to the place.
    right.Add(TabPlace("Edit"))
        .Add(TabPlace("Block", "SpecialBlock"))
        .Add(TabPlace("Studio", "PublishedBlueprint")
                 .With("Animator", refusal)
                 .With("UICreatorStudioButton", R"({"_animator":"@","_punchTriggerName":"Alert"})"));
    return ScreenPart("Content")
        .Fill()
        .With("SafeArea", safeArea)
        .Add(std::move(left))
        .Add(std::move(right))
        .Add(RoundPlace("Home", "Home", "UIHomeButton"))
        .Add(RoundPlace("Camera", "Locate", "UICameraResetButton", R"({"_animator":"Content/CameraButton"})")
                 .With("Animator", refusal))
        .Add(MarketPlace())
        .Add(BuildPlace());
}

// Each group is a list of buttons, and some stand in several.
ScreenPart Group(const char* name, std::initializer_list<std::string_view> buttons) {
    std::string members;
    for (const std::string_view button : buttons) members += fmt::format(R"("Content/{}Button",)", button);
    // Cuts the comma after the last path. The list must not be empty, as pop_back on an empty
    // string is undefined.
    members.pop_back();
    return ScreenPart(name).With("SceneObjectGroup", fmt::format(R"({{"_members":[{}]}})", members));
}

ScreenPart TabBar() {
    // Social stands in no group; the component gets it by its own path below.
    ScreenPart groups("Groups");
    groups
        .Add(Group("MyVillage", {"Left/Explore", "Left/Walk", "Left/Play", "Camera", "Right/Edit", "Right/Block",
                                 "Right/Studio", "Build"}))
        .Add(Group("SomeoneVillage", {"Left/Explore", "Left/Walk", "Home", "Blueprint"}))
        .Add(Group("CityRatingVillage", {"Home"}))
        .Add(Group("EmptyCell", {"Left/Explore", "Home"}))
        .Add(Group("UnknownWaiting", {"Left/Explore", "Home"}));
    // These paths start at the root. Most name a place, but the market button is named by its
    // inner Button, where its component sits.
    return ScreenPart("")
        .Fill()
        .With("UIGlobalTabBar", R"({"MyVillageGroup":"Groups/MyVillage","SomeoneVillageGroup":"Groups/SomeoneVillage",
"CityRatingVillageGroup":"Groups/CityRatingVillage","EmptyCellGroup":"Groups/EmptyCell","UnknownWaitingGroup":"Groups/UnknownWaiting",
"LeftGroup":"Content/Left","ExploreButton":"Content/Left/ExploreButton","SocialButton":"Content/Left/SocialButton",
"PipoControlButton":"Content/Left/WalkButton","HomeButton":"Content/HomeButton","CameraResetButton":"Content/CameraButton",
"BuildButton":"Content/BuildButton","BlockStoreButton":"Content/Right/BlockButton","VillageEditButton":"Content/Right/EditButton",
"CreatorStudioButton":"Content/Right/StudioButton","_blueprintMarketButton":"Content/BlueprintButton/Button"})")
        .Add(ExploreOriginals())
        .Add(Buttons())
        .Add(std::move(groups));
}

const RegisterScreens tabBar([](ScreenFolder& screens) { screens.Add("UIGlobalTabBar", TabBar()); });

}

}
