#include <fmt/format.h>

#include "Content/Art/Screens/ScreenLooks.h"
#include "Content/Art/Screens/ScreenPart.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace ScreenLooks;

namespace {

constexpr std::string_view safeArea =
    R"({"_left":true,"_right":true,"_top":true,"_bottom":true,"_useLetterBox":false})";
constexpr float margin = 28;

ScreenPart Glyph(std::string_view sign, std::string_view color, float less) {
    return ScreenPart("Glyph").Fill({less, less}).With("UIImage", Picture(fmt::format("Glyph_{}", sign), color));
}

// The label reads well over whatever lies behind.
ScreenPart Label(std::string_view key, float height) {
    return ScreenPart("Label")
        .At({0.5f, 0}, {0, height}, {150, 34})
        .With("UIText", Words("", white, 24, "MiddleCenter"))
        .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}"}})", shade))
        .With("LocalizedText", fmt::format(R"({{"Text":"@","_overrideKey":true,"_key":"$client.Hud.{}"}})", key));
}

// Guides find it by its name.
ScreenPart& MakeButton(ScreenPart& part, std::string_view name, std::string_view component, std::string_view fields) {
    return part
        .With("Button",
              fmt::format(
                  R"({{"TargetGraphic":"@","OnClick":{{"calls":[{{"target":"@:{}","operation":"HandleOnClick"}}]}}}})",
                  component))
        .With(component, fields)
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"{}"}})", name));
}
ScreenPart& OpensScreen(ScreenPart& part, std::string_view name, std::string_view address) {
    return MakeButton(part, name, "UIScreenButton", fmt::format(R"({{"_address":"{}"}})", address));
}

ScreenPart SideButton(const char* name, std::string_view address, float height) {
    ScreenPart button(name);
    button.At({1, 1}, {0, height}, {80, 80}).With("UIImage", Plate(paper, 40, shadow)).Add(Glyph(name, calm, 34));
    OpensScreen(button, fmt::format("{}Button", name), address);
    return button;
}

ScreenPart TabPlate(const char* name, Vector2 corner, float position) {
    ScreenPart button(fmt::format("{}Button", name));
    button.At(corner, {position, 58}, {104, 104})
        .With("UIImage", Plate(paper, 30, shadow))
        .Add(Glyph(name, blue, 44))
        .Add(Label(name, -40));
    return button;
}

ScreenPart TabButton(const char* name, std::string_view address, Vector2 corner, float position) {
    ScreenPart button = TabPlate(name, corner, position);
    OpensScreen(button, fmt::format("{}Button", name), address);
    return button;
}

ScreenPart ExploreButton() {
    ScreenPart button = TabPlate("Explore", {0, 0}, margin + 6);
    MakeButton(button, "ExploreButton", "UIExploreButton", "{}");
    return button;
}

ScreenPart Amount(const char* name, std::string_view sign, std::string_view color, float position) {
    ScreenPart amount(name);
    amount.At({1, 1}, {position, -34}, {222, 58})
        .With("UIImage", Plate(night, 29, R"("RaycastTarget":false)"))
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {-3, 0}, {62, 62})
                 .With("UIImage", Plate(color, 31, Border(white, 4)))
                 .Add(Glyph(sign, white, 26)))
        .Add(ScreenPart("Amount")
                 .Fill({84, 0})
                 .With("UIText", Words("0", white, 28, "MiddleRight"))
                 .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}"}})", shade)));
    ScreenPart plus("Add");
    plus.At({1, 0.5f}, {12, 0}, {40, 40})
        .With("UIImage", Plate("#4CAF6AFF", 20, Border(white, 3)))
        .Add(Glyph("Plus", white, 14));
    OpensScreen(plus, fmt::format("{}AddButton", name), "UICashShopPanel");
    return amount.Add(std::move(plus));
}

std::string Pipe(std::string_view plug, std::string_view processors, std::string_view action) {
    return fmt::format(R"({{"Plug":{{"type":"{}"}},"Processors":[{}],"Action":{}}})", plug, processors, action);
}

// One of the six contents of the group is shown, by the number of the state.
std::string ShownInState(int state) {
    std::string states;
    for (int i = 0; i < 6; ++i) states += fmt::format(R"({{"Active":{}}},)", i == state);
    states.pop_back();
    return fmt::format(R"({{"_target":"@","StateDefs":[{}]}})", states);
}

ScreenPart Profile(const char* name, bool isOwn) {
    ScreenPart profile(name);
    profile.At({0, 1}, {margin, -24}, {520, 130})
        .Add(ScreenPart("Plate").At({0, 0.5f}, {56, 0}, {400, 92}).With("UIImage", Plate(paper, 46, shadow)))
        .Add(ScreenPart("Name")
                 .At({0, 0.5f}, {146, isOwn ? 16.0f : 0}, {280, 40})
                 .With("UIText", Words("", text, 30, "MiddleLeft")));
    if (isOwn) {
        profile.Add(ScreenPart("BarBack").At({0, 0.5f}, {146, -20}, {250, 16}).With("UIImage", Plate("#D9E2E8FF", 8)))
            .Add(ScreenPart("Bar")
                     .At({0, 0.5f}, {146, -20}, {250, 16})
                     .With("SlicedFilledImage",
                           fmt::format(R"({{"Color":"{}","CornerRadius":8,"FillAmount":0.1}})", orange)));
    }
    return profile
        .Add(ScreenPart("Avatar")
                 .At({0, 0.5f}, {0, 0}, {124, 124})
                 .With("UIImage", Plate("#CDE9F5FF", 62, fmt::format("{},{}", shadow, Border(white, 7))))
                 .Add(Glyph("Avatar", "#3F88B5FF", 34)))
        .Add(ScreenPart("Level")
                 .At({0, 0.5f}, {87, -42}, {50, 50})
                 .With("UIImage", Plate(blue, 25, Border(white, 4)))
                 .Add(ScreenPart("Text").Fill().With("UIText", Words("1", white, 26, "MiddleCenter"))));
}

ScreenPart Note(const char* name, std::string_view sign) {
    return ScreenPart(name)
        .At({0, 1}, {margin, -40}, {420, 92})
        .With("UIImage", Plate(paper, 46, shadow))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {20, 0}, {56, 56})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), calm)))
        .Add(ScreenPart("Name")
                 .At({0, 0.5f}, {92, 0}, {300, 40})
                 .With("UIText", Words("", text, 28, "MiddleLeft"))
                 .With("LocalizedText",
                       fmt::format(R"({{"Text":"@","_overrideKey":true,"_key":"$client.Hud.{}"}})", name)));
}

ScreenPart TopLeftGroup() {
    const char* const names[] = {"MyProfile", "OtherUser",      "EmptyVillage",
                                 "Wasteland", "NetworkFailure", "OtherUserWaiting"};
    std::string machines, transitions;
    for (int i = 0; i < 6; ++i) {
        machines += fmt::format(R"("States/{}",)", names[i]);
        transitions += fmt::format(R"({{"State":{}}},)", i);
    }
    machines.pop_back(), transitions.pop_back();

    ScreenPart content("Content");
    content.Fill().With("SafeArea", safeArea).Add(Profile(names[0], true)).Add(Profile(names[1], false));
    content.Add(Note(names[2], "Home"))
        .Add(Note(names[3], "Tree"))
        .Add(Note(names[4], "Info"))
        .Add(Note(names[5], "Time"));
    ScreenPart states("States");
    for (int i = 0; i < 6; ++i) {
        std::string shown = ShownInState(i);
        shown.replace(shown.find('@'), 1, fmt::format("Content/{}", names[i]));
        states.Add(ScreenPart(names[i]).With("SimpleFSMSetActive", shown));
    }

    const std::string pipes =
        fmt::format(R"({{"_pipelineDefs":[{},{},{}]}})",
                    Pipe("MyUserNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"Content/MyProfile/Name"})"),
                    Pipe("UILevelChangePlugDef", R"({"type":"ToStringProcessorDef"})",
                         R"({"type":"SetTextActionDef","Text":"Content/MyProfile/Level/Text"})"),
                    Pipe("VeskMasterExpChangePlugDef", R"({"type":"VeskMasterExpToRatioFloatProcessorDef"})",
                         R"({"type":"SetImageFillAmountActionDef","Target":"Content/MyProfile/Bar"})"));
    return ScreenPart("")
        .Fill()
        .With("Animator", R"({"Controller":"HudFromAbove"})")
        .With("PipelineDefComponent", pipes)
        .With("SimpleFSMController",
              fmt::format(R"({{"_fsmListToControl":[{}],"_transitions":[{}]}})", machines, transitions))
        .With(
            "UITopLeftGroup",
            R"({"_animator":".","_visibleParameter":"Visible","_myProfilePipelineDefComponent":".","_fsmController":".",
"_otherUserName":"Content/OtherUser/Name","_otherUserLevel":"Content/OtherUser/Level/Text"})")
        .Add(std::move(content))
        .Add(std::move(states));
}

ScreenPart TopRightGroup() {
    ScreenPart menu("Menu");
    menu.At({1, 1}, {-margin, -24}, {80, 80}).With("UIImage", Plate(paper, 24, shadow)).Add(Glyph("Menu", text, 26));
    OpensScreen(menu, "MenuButton", "UIMenuPopup");
    ScreenPart right("RightButtons");
    right.At({1, 1}, {-margin, -140}, {80, 320})
        .Add(SideButton("Mail", "UIMailBoxPanel", 0))
        .Add(SideButton("Mission", "UIDailyMissionPanel", -106))
        .Add(SideButton("Shop", "UICashShopPanel", -212));
    ScreenPart content("Content");
    content.Fill()
        .With("SafeArea", safeArea)
        .Add(Amount("GreenEssence", "Essence", "#4CAF6AFF", -648))
        .Add(Amount("BlockPiece", "Block", orange, -386))
        .Add(Amount("Crystal", "Crystal", "#3FA7F0FF", -124))
        .Add(std::move(menu))
        .Add(std::move(right));

    std::string pipes;
    for (const char* name : {"GreenEssence", "BlockPiece", "Crystal"}) {
        pipes +=
            Pipe(fmt::format("{}ChangePlugDef", name), "",
                 fmt::format(R"({{"type":"SetCurrencyTextWithTweenActionDef","Text":"Content/{}/Amount"}})", name)) +
            ",";
    }
    pipes.pop_back();
    return ScreenPart("")
        .Fill()
        .With("Animator", R"({"Controller":"HudFromAbove"})")
        .With("PipelineDefComponent", fmt::format(R"({{"_pipelineDefs":[{}]}})", pipes))
        .With("UITopRightGroup",
              R"({"_animator":".","_parameter":"Visible","_pipelineDefComponent":".","BlockPiece":"Content/BlockPiece",
"GreenEssence":"Content/GreenEssence","Crystal":"Content/Crystal","MenuGroup":"Content/Menu","RightButtonGroup":"Content/RightButtons"})")
        .Add(std::move(content));
}

ScreenPart HomeButton() {
    ScreenPart home("HomeButton");
    home.At({0.5f, 0}, {0, 26}, {84, 84}).With("UIImage", Plate(night, 42)).Add(Glyph("Home", white, 34));
    MakeButton(home, "HomeButton", "UIHomeButton", "{}");
    return home;
}

// Each group is a list of buttons, and some stand in several.
std::string Group(std::initializer_list<const char*> buttons) {
    std::string members;
    for (const char* button : buttons) members += fmt::format(R"("Content/{}",)", button);
    members.pop_back();
    return fmt::format(R"({{"_members":[{}]}})", members);
}

ScreenPart TabBar() {
    ScreenPart build("BuildButton");
    build.At({1, 0}, {-margin, 22}, {160, 160})
        .With("UIImage", Plate(orange, 80, fmt::format("{},{}", shadow, Border(white, 8))))
        .Add(ScreenPart("Glyph").At({0.5f, 0.5f}, {0, 14}, {76, 76}).With("UIImage", Picture("Glyph_Build", white)))
        .Add(Label("Build", 22));
    OpensScreen(build, "BuildButton", "UIBuildingCatalogPanel");
    ScreenPart content("Content");
    content.Fill()
        .With("SafeArea", safeArea)
        .Add(ExploreButton())
        .Add(TabButton("Social", "UISocialPopup", {0, 0}, margin + 146))
        .Add(TabButton("Walk", "UIPipoControlPanel", {0, 0}, margin + 286))
        .Add(HomeButton())
        .Add(TabButton("Edit", "UIVillageEditPanel", {1, 0}, -494))
        .Add(TabButton("Block", "UISpecialBlockGachaShopPanel", {1, 0}, -354))
        .Add(TabButton("Studio", "UICreatorRewardPanel", {1, 0}, -214))
        .Add(std::move(build));
    ScreenPart groups("Groups");
    groups
        .Add(ScreenPart("MyVillage")
                 .With("SceneObjectGroup",
                       Group({"WalkButton", "EditButton", "BlockButton", "StudioButton", "BuildButton"})))
        .Add(ScreenPart("SomeoneVillage").With("SceneObjectGroup", Group({"WalkButton"})))
        .Add(ScreenPart("CityRatingVillage").With("SceneObjectGroup", R"({"_members":[]})"))
        .Add(ScreenPart("EmptyCell").With("SceneObjectGroup", R"({"_members":[]})"))
        .Add(ScreenPart("UnknownWaiting").With("SceneObjectGroup", R"({"_members":[]})"));
    return ScreenPart("")
        .Fill()
        .With("UIGlobalTabBar", R"({"MyVillageGroup":"Groups/MyVillage","SomeoneVillageGroup":"Groups/SomeoneVillage",
"CityRatingVillageGroup":"Groups/CityRatingVillage","EmptyCellGroup":"Groups/EmptyCell","UnknownWaitingGroup":"Groups/UnknownWaiting",
"ExploreButton":"Content/ExploreButton","HomeButton":"Content/HomeButton","SocialButton":"Content/SocialButton",
"PipoControlButton":"Content/WalkButton","BuildButton":"Content/BuildButton","BlockStoreButton":"Content/BlockButton",
"VillageEditButton":"Content/EditButton"})")
        .Add(std::move(content))
        .Add(std::move(groups));
}

// The ground of a mode: an empty panel, over which all others lie, and the buttons of the mode.
ScreenPart Activity(std::string_view group) {
    return ScreenPart("")
        .Fill()
        .With("PanelStackPushBehaviour", R"({"_panel":"Panel"})")
        .Add(ScreenPart("Panel")
                 .Fill()
                 .With("PersistentPanel", "{}")
                 .With("GlobalTabBarMaskBehaviour", fmt::format(R"({{"_activate{}Group":true}})", group)));
}

}

void WriteScreens(const std::filesystem::path& folder) {
    std::filesystem::create_directories(folder);
    WriteTransitions(folder);
    const auto write = [&](const std::string& address, const ScreenPart& root) {
        root.WriteTo(folder / (address + ".json"));
    };
    write("UITopLeftGroup", TopLeftGroup());
    write("UITopRightGroup", TopRightGroup());
    write("UIGlobalTabBar", TabBar());
    for (const auto& [mode, group] : {std::pair{"MyVillage", "MyVillage"},
                                      {"SomeoneVillage", "SomeoneVillage"},
                                      {"CityRating", "CityRatingVillage"},
                                      {"EmptyCell", "EmptyCell"},
                                      {"UnknownWaiting", "UnknownWaiting"}}) {
        write(std::string(mode) + "Activity", Activity(group));
    }
}

void WriteScreenAnimations(ArtFolder& art) {
    WriteTransitionAnimation(art);
    // Out of sight, the group learns what is to be seen when it comes back.
    constexpr const char* clip = R"({{"name":"{}","length":0.3,"curves":[{{"path":"Content","component":"RectTransform",
"field":"AnchoredPosition.y","values":[[0,{},0,0],[0.3,{},0,0]]}}],"events":[{{"time":{},"function":"FlushChanges"}}]}})";
    art.AddSettings(
        {"HudFromAbove"}, "AnimatorController",
        fmt::format(
            R"({{"machine":{{"parameters":[{{"name":"Visible","kind":"Bool","default":1}}],"layers":[{{"name":"Base","states":[
{{"name":"Shown","clip":"Show","transitions":[{{"to":"Hidden","conditions":[{{"parameter":"Visible","test":"IsNotSet"}}]}}]}},
{{"name":"Hidden","clip":"Hide","transitions":[{{"to":"Shown","conditions":[{{"parameter":"Visible"}}]}}]}}]}}]}},"clips":[{},{}]}})",
            fmt::format(clip, "Show", 260, 0, 0), fmt::format(clip, "Hide", 0, 260, 0.3f)));
}

}
