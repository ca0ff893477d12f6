#include <fmt/format.h>

#include "Content/Art/Screens/HudParts.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace HudParts;

namespace {

ScreenPart TabPlate(const char* name, Vector2 corner, Vector2 position) {
    return ScreenPart(fmt::format("{}Button", name))
        .At(corner, position, {104, 104})
        .With("UIImage", Plate(paper, 30, shadow))
        .Add(Glyph(name, blue, 44))
        .Add(Label(name, -40));
}

ScreenPart TabButton(const char* name, std::string_view address, Vector2 corner, float position) {
    ScreenPart button = TabPlate(name, corner, {position, 58});
    OpensScreen(button, fmt::format("{}Button", name), address);
    return button;
}

// The way to the island, and what stands there before it is open.
ScreenPart ExploreOriginals() {
    ScreenPart unlocked = TabPlate("Explore", {0, 0}, {}), locked = TabPlate("Lock", {0, 0}, {});
    MakeButton(unlocked, "ExploreButton", "VillageExploreStartActionBehaviour", R"({"_exploreAllowed":true})",
               "Execute");
    MakeButton(locked, "LockedExploreButton", "AlertActionBehaviour",
               R"({"_textKey":"$client.Tutorial.AlertFeatureLocked"})", "Execute");
    return ScreenPart("Originals").Hidden().Add(std::move(unlocked.Hidden())).Add(std::move(locked.Hidden()));
}

ScreenPart RoundButton(const char* name, std::string_view sign, std::string_view component) {
    ScreenPart button(fmt::format("{}Button", name));
    button.At({0.5f, 0}, {0, 26}, {84, 84}).With("UIImage", Plate(night, 42)).Add(Glyph(sign, white, 34));
    const std::string fields = component == "UICameraResetButton" ? R"({"_animator":"@"})" : "{}";
    MakeButton(button, fmt::format("{}Button", name), component, fields);
    return button;
}

// For what players come here for.
ScreenPart MainButton(const char* name, std::string_view color) {
    return ScreenPart(fmt::format("{}Button", name))
        .At({1, 0}, {-margin, 22}, {160, 160})
        .With("UIImage", Plate(color, 80, fmt::format("{},{}", shadow, Border(white, 8))))
        .Add(ScreenPart("Glyph")
                 .At({0.5f, 0.5f}, {0, 14}, {76, 76})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", name), white)))
        .Add(Label(name, 22));
}

ScreenPart MarketButton() {
    ScreenPart market = MainButton("Blueprint", blue);
    market.With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(blue, "#8FA6B5FF"));
    MakeButton(market, "BlueprintMarketButton", "UIBlueprintMarketButton", R"({"_fsmController":"@"})");
    return market;
}

ScreenPart DeliveryButton() {
    ScreenPart delivery("DeliveryButton");
    delivery.At({1, 1}, {-margin, -458}, {80, 80})
        .With("UIImage", Plate(paper, 40, shadow))
        .Add(Glyph("Delivery", calm, 34));
    OpensScreen(delivery, "DeliveryCenterButton", "UIDeliveryCenterPanel");
    return delivery;
}

ScreenPart Buttons() {
    ScreenPart build = MainButton("Build", orange);
    OpensScreen(build, "BuildButton", "UIBuildingCatalogPanel");
    TakesGains(build, "Blueprint");
    ScreenPart left("Left");
    left.Fill()
        .Add(ScreenPart("ExploreButton")
                 .At({0, 0}, {margin + 6, 58}, {104, 104})
                 .With("UIExploreButtonSpawner", R"({"_unlockedExploreButton":"Originals/ExploreButton",
"_lockedExploreButton":"Originals/LockButton"})"))
        .Add(TabButton("Social", "UISocialPopup", {0, 0}, margin + 146))
        .Add(TabButton("Walk", "UIPipoControlPanel", {0, 0}, margin + 286));
    return ScreenPart("Content")
        .Fill()
        .With("SafeArea", safeArea)
        .Add(std::move(left))
        .Add(RoundButton("Home", "Home", "UIHomeButton"))
        .Add(RoundButton("Camera", "Locate", "UICameraResetButton").With("Animator", R"({"Controller":"HudRefusal"})"))
        .Add(TabButton("Edit", "UIVillageEditPanel", {1, 0}, -494))
        .Add(TabButton("Block", "UISpecialBlockGachaShopPanel", {1, 0}, -354))
        .Add(TabButton("Studio", "UICreatorRewardPanel", {1, 0}, -214)
                 .With("Animator", R"({"Controller":"HudRefusal"})")
                 .With("UICreatorStudioButton", R"({"_animator":"@","_punchTriggerName":"Alert"})"))
        .Add(DeliveryButton())
        .Add(MarketButton())
        .Add(std::move(build));
}

// Each group is a list of buttons, and some stand in several.
ScreenPart Group(const char* name, std::initializer_list<std::string_view> buttons) {
    std::string members;
    for (const std::string_view button : buttons) members += fmt::format(R"("Content/{}Button",)", button);
    members.pop_back();
    return ScreenPart(name).With("SceneObjectGroup", fmt::format(R"({{"_members":[{}]}})", members));
}

ScreenPart TabBar() {
    ScreenPart groups("Groups");
    groups.Add(Group("MyVillage", {"Left/Walk", "Camera", "Delivery", "Edit", "Block", "Studio", "Build"}))
        .Add(Group("SomeoneVillage", {"Left/Walk", "Home", "Blueprint"}))
        .Add(Group("CityRatingVillage", {"Home"}))
        .Add(Group("EmptyCell", {"Home"}))
        .Add(Group("UnknownWaiting", {"Home"}));
    return ScreenPart("")
        .Fill()
        .With("UIGlobalTabBar", R"({"MyVillageGroup":"Groups/MyVillage","SomeoneVillageGroup":"Groups/SomeoneVillage",
"CityRatingVillageGroup":"Groups/CityRatingVillage","EmptyCellGroup":"Groups/EmptyCell","UnknownWaitingGroup":"Groups/UnknownWaiting",
"LeftGroup":"Content/Left","ExploreButton":"Content/Left/ExploreButton","SocialButton":"Content/Left/SocialButton",
"PipoControlButton":"Content/Left/WalkButton","HomeButton":"Content/HomeButton","CameraResetButton":"Content/CameraButton",
"BuildButton":"Content/BuildButton","DeliveryCenterButton":"Content/DeliveryButton","BlockStoreButton":"Content/BlockButton",
"VillageEditButton":"Content/EditButton","CreatorStudioButton":"Content/StudioButton",
"_blueprintMarketButton":"Content/BlueprintButton"})")
        .Add(ExploreOriginals())
        .Add(Buttons())
        .Add(std::move(groups));
}

const RegisterScreens tabBar([](ScreenFolder& screens) { screens.Add("UIGlobalTabBar", TabBar()); });

}

}
