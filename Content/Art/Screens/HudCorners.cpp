/*
 * Builds the top corners of the main screen: a profile group and a smaller profile thumb on the
 * left, and amounts, menu and side buttons on the right. In the left group a state number picks
 * one of six contents. The machines that switch them lie in States, beside Content, so they stay
 * active while contents go off. Pipes bring names, levels and amounts into the texts by path, so a
 * part's name is its address too, and renaming it means changing those paths.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// One of the six contents of the group is shown, by the number of the state.
std::string ShownInState(std::string_view content, int state) {
    // For state 1 the list reads false, true, false, false, false, false, so this content shows at
    // 1 and hides at the other five.
    std::string states;
    for (int i = 0; i < 6; ++i) states += fmt::format(R"({{"Active":{}}},)", i == state);
    // The loop leaves a comma at the end, which JSON does not allow before the bracket.
    states.pop_back();
    return fmt::format(R"({{"_target":"Content/{}","StateDefs":[{}]}})", content, states);
}

// Pipes write the number to Level/Text under the profile, so the badge has to keep these names. It
// starts at 87, over the lower right of a face 124 wide.
ScreenPart LevelOverFace(float size = 50) { return LevelBadge({0, 0.5f}, {87, -42}, size); }

// Leads to what the level brings. Fingers reach it beside the face, which leads elsewhere.
ScreenPart LevelButton() {
    ScreenPart level = LevelOverFace(64);
    // The touch field is 40 larger than the badge both ways and moves 20 right and 20 down. So it
    // grows by 40 away from the face and by nothing toward it.
    return MakeHudButton(level, "MasterLevel")
        .With("VeskMasterRewardGreenDotFlagPresenter", R"({"_greenDotGo":"@/Reward"})")
        .Add(ScreenPart("Touch").Fill({-40, -40}, {20, -20}).With("TouchArea", "{}"))
        .Add(Dot("Reward", green));
}

// The face follows whoever is shown, and opens the profile like the plate beside it.
ScreenPart ProfileAvatar(const std::string& path) {
    // The path leads from the group's root to the profile that holds the face. The click handler
    // is sought at the root as well, so this part belongs inside the top left group.
    ScreenPart avatar = FramedAvatar({0, 0.5f}, {0, 0}, 124);
    return CallsOnClick(avatar, ".:UITopLeftGroup", "HandleClickOpenProfilePopup")
        .With("PipelineDefComponent", Pipes({FillAvatar(path + "/Avatar")}))
        .With("UIUserProfilePresenter", R"({"_pipeline":"@"})");
}

ScreenPart ProfilePlate() {
    // It starts at 56, under the face of 124, so no gap shows between them. It takes no clicks by
    // itself, and the thumb uses it in this form.
    return ScreenPart("Plate").At({0, 0.5f}, {56, 0}, {400, 92}).With("UIImage", Plate(paper, 46, shadow));
}

ScreenPart ProfileButton() {
    ScreenPart plate = ProfilePlate();
    CallsOnClick(plate, ".:UITopLeftGroup", "HandleClickOpenProfilePopup");
    return plate;
}

ScreenPart Profile(const char* name, float nameHeight, ScreenPart plate) {
    // Later parts are drawn over earlier ones, so the plate comes first. The name starts at 146,
    // clear of the face.
    return ScreenPart(name)
        .At({0, 1}, {margin, -24}, {520, 130})
        .Add(std::move(plate))
        .Add(ScreenPart("Name")
                 .At({0, 0.5f}, {146, nameHeight}, {280, 46})
                 .With("UIText", FittingWords(text, 30, "MiddleLeft")));
}

ScreenPart MyProfile() {
    ScreenPart costume("Costume");
    // The plate ends at 56 + 400 = 456. The costume button follows from 468 to 532 and the
    // restoring button from 548 to 628, partly beyond the profile's own width of 520.
    costume.At({0, 0.5f}, {468, 0}, {64, 64}).With("UIImage", Plate(paper, 32, shadow)).Add(Glyph("Costume", calm, 28));
    MakeButton(costume, "CostumeButton", "UIMypoCustomizeButton", "{}", "HandleOnClickButton")
        .Add(Slot("UIHudBadge_Wardrobe").Fill());
    ScreenPart avatar = ProfileAvatar("Content/MyProfile");
    avatar.Add(Slot("UIHudBadge_Profile").Fill());
    TakesGains(avatar, "HappinessPoint");
    ScreenPart bar("Bar");
    // A pipe in TopLeftGroup finds this as Content/MyProfile/Bar and sets how far it is filled, so
    // 0.1 is just a beginning.
    bar.At({0, 0.5f}, {146, -20}, {250, 16})
        .With("SlicedFilledImage",
              fmt::format(R"({{"Color":"{}","CornerRadius":8,"FillAmount":0.1,"RaycastTarget":false}})", orange));
    TakesGains(bar, "VeskMasterExp");
    ScreenPart restoring = Slot("UIEarthRestoreButton");
    restoring.At({0, 0.5f}, {548, 0}, {80, 80});
    TakesGains(restoring, "CleanRobot");
    // Order counts: the back goes under the bar of the same place and size, and the level goes
    // over the face, where it also gets the touches that fall on both.
    return Profile("MyProfile", 16, ProfileButton())
        .Add(ScreenPart("BarBack")
                 .At({0, 0.5f}, {146, -20}, {250, 16})
                 .With("UIImage", Plate("#D9E2E8FF", 8, R"("RaycastTarget":false)")))
        .Add(std::move(bar))
        .Add(std::move(avatar))
        .Add(LevelButton())
        .Add(std::move(costume))
        .Add(std::move(restoring))
        .Add(Slot("UIQuestWidget").At({0, 1}, {0, -154}, {300, 92}));
}

ScreenPart SocialSign(const char* name, std::string_view done) {
    // The controller in SocialChip looks for the name Sign, so both must change together.
    return ScreenPart("Sign")
        .At({0, 0.5f}, {14, 0}, {34, 34})
        .With("UIImage", Picture(fmt::format("Glyph_{}", name), calm))
        .With("SimpleFSMGraphicColor", TwoColors(calm, done));
}

// A count, and whether the player is among those counted.
ScreenPart SocialChip(const char* name, float position, ScreenPart sign) {
    // Chips stand at 96, 236 and 376, which leaves 12 between them.
    return ScreenPart(name)
        .At({0, 0}, {position, -58}, {128, 54})
        .With("UIImage", Plate(paper, 27, shadow))
        .With("SimpleFSMController", TwoStates({"@/Sign:SimpleFSMGraphicColor"}))
        .Add(std::move(sign))
        .Add(ScreenPart("Count").At({0, 0.5f}, {56, 0}, {62, 34}).With("UIText", FittingWords(text, 24, "MiddleLeft")));
}

ScreenPart SocialButton(const char* name, float position, std::string_view done) {
    // The name does three jobs: it names the part, picks the picture, such as Glyph_Like, and is
    // the method called on the controller of OtherUser.
    ScreenPart button = SocialChip(name, position, SocialSign(name, done));
    button.With("UISocialButton", socialButton).Add(SparksOnShow(done).At({0, 0.5f}, {31, 0}, {10, 10}));
    CallsOnClick(button, "Content/OtherUser:UISocialInteractionButtonController", name);
    return button;
}

ScreenPart OtherUser() {
    ScreenPart visited = SocialSign("Footprint", green);
    TakesGains(visited, "FootPrint");
    // The level is a plain badge here, not a button, and the footprint chip has UIVisitSpot in
    // place of a click. The pipes start from @, so they fill this profile, while those on the root
    // fill MyProfile.
    return Profile("OtherUser", 0, ProfileButton())
        .Add(ProfileAvatar("Content/OtherUser"))
        .Add(LevelOverFace())
        .Add(SocialButton("Like", 96, red))
        .Add(SocialButton("Follow", 236, blue))
        .Add(SocialChip("Footprint", 376, std::move(visited))
                 .With("UIVisitSpot", R"({"_visitText":"@/Count","_fsmController":"@"})"))
        .With("UISocialInteractionButtonController",
              R"({"_follow":"@/Follow","_like":"@/Like","_uiVisit":"@/Footprint"})")
        .With("PipelineDefComponent",
              Pipes({Pipe("UserNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"@/Name"})"),
                     Pipe("UserVeskMasterLevelPlugDef", R"({"type":"ToStringProcessorDef"})",
                          R"({"type":"SetTextActionDef","Text":"@/Level/Text"})")}));
}

ScreenPart Note(const char* name, std::string_view sign) {
    // The four notes share one place, which works because the states show one at a time. The name
    // is also the key of the translation.
    return ScreenPart(name)
        .At({0, 1}, {margin, -40}, {420, 92})
        .With("UIImage", Plate(paper, 46, shadow))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {20, 0}, {56, 56})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), calm)))
        .Add(ScreenPart("Name")
                 .At({0, 0.5f}, {92, 0}, {300, 40})
                 .With("UIText", FittingWords(text, 28, "MiddleLeft"))
                 .With("LocalizedText", Translated(name)));
}

ScreenPart SideButton(std::string_view name, std::string_view sign) {
    ScreenPart button{std::string(name)};
    // The column's layout group sets the place, so none is given. It does not control width or
    // height, so the 80 by 80 stands.
    button.At({1, 1}, {}, {80, 80}).With("UIImage", Plate(paper, 40, shadow)).Add(Glyph(sign, calm, 34));
    return std::move(MakeHudButton(button, name));
}

// Whatever is locked or has nothing to show leaves its place to those below.
ScreenPart SideColumn(const char* name, float position) {
    return ScreenPart(name)
        .At({1, 1}, {position, 0}, {80, 716})
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"UpperRight","Spacing":26,"ControlWidth":false,"ControlHeight":false})");
}

// The second column is for what comes and goes.
ScreenPart SideButtons() {
    // A width of 80 and a gap of 26 put the second column at -106 and make the group 186 wide. The
    // first holds six entries, 6 * 80 + 5 * 26 = 610, within the height of 716.
    ScreenPart always = SideColumn("Always", 0), atTimes = SideColumn("AtTimes", -106);
    always.Add(SideButton("Mail", "Mail"))
        .Add(SideButton("Mission", "Mission"))
        .Add(SideButton("Shop", "Shop"))
        .Add(SideButton("Bag", "Bag"))
        .Add(SideButton("Costumes", "Hanger"))
        .Add(Slot("UIShopBanner").At({1, 1}, {}, {80, 80}));
    for (const char* address : {"UIEventButton", "UIAchievementButton", "UISpacePortButton"}) {
        atTimes.Add(Slot(address).At({1, 1}, {}, {80, 80}));
    }
    return ScreenPart("RightButtons")
        .At({1, 1}, {-margin, -140}, {186, 716})
        .Add(std::move(atTimes))
        .Add(std::move(always));
}

ScreenPart MenuButton() {
    ScreenPart button("Button");
    button.Fill().With("UIImage", Plate(paper, 24, shadow)).Add(Glyph("Menu", text, 26));
    // The collections are found behind it.
    button.With("GlobalTabBarCollectingBookNewFlagPresenter", R"({"_newBadge":"@/New","_greenBadge":"@/Reward"})")
        .Add(Dot("New", red))
        .Add(Dot("Reward", green));
    return ScreenPart("Menu").At({1, 1}, {-margin, -24}, {80, 80}).Add(std::move(MakeHudButton(button, "Menu")));
}

ScreenPart TopLeftGroup() {
    // The place in this list is the state number: 0 shows MyProfile, 5 OtherUserWaiting. Another
    // entry means raising the 6 in the loop, in ManyStates and in ShownInState.
    const char* const names[] = {"MyProfile", "OtherUser",      "EmptyVillage",
                                 "Wasteland", "NetworkFailure", "OtherUserWaiting"};
    ScreenPart content("Content"), states("States");
    content.Fill().With("SafeArea", safeArea).Add(MyProfile()).Add(OtherUser());
    content.Add(Note(names[2], "Home"))
        .Add(Note(names[3], "Tree"))
        .Add(Note(names[4], "Info"))
        .Add(Note(names[5], "Time"));
    std::vector<std::string> machines;
    for (int i = 0; i < 6; ++i) {
        // State and content have the same name under different parents. Each machine switches just
        // its own content, so the controller has to move the six together.
        states.Add(ScreenPart(names[i]).With("SimpleFSMSetActive", ShownInState(names[i], i)));
        machines.push_back(fmt::format("States/{}", names[i]));
    }
    return ScreenPart("")
        .Fill()
        .With("Animator", R"({"Controller":"HudFromLeftCorner"})")
        .With("PipelineDefComponent",
              Pipes({Pipe("MyUserNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"Content/MyProfile/Name"})"),
                     Pipe("VeskMasterLevelChangePlugDef", R"({"type":"ToStringProcessorDef"})",
                          R"({"type":"SetTextActionDef","Text":"Content/MyProfile/Level/Text"})"),
                     Pipe("VeskMasterExpChangePlugDef", R"({"type":"VeskMasterExpToRatioFloatProcessorDef"})",
                          R"({"type":"SetImageFillAmountActionDef","Target":"Content/MyProfile/Bar","Whole":100})")}))
        .With("SimpleFSMController", ManyStates(6, machines))
        .With("UITopLeftGroup", R"({"_animator":".","_visibleParameter":"Visible","_fsmController":".",
"_myProfilePipelineDefComponent":".","_otherUserProfilePipelineDefComponent":"Content/OtherUser",
"_userProfilePresenter":"Content/MyProfile/Avatar","_otherUserProfilePresenter":"Content/OtherUser/Avatar",
"_socialInteractionButtonController":"Content/OtherUser"})")
        .Add(std::move(content))
        .Add(std::move(states));
}

ScreenPart TopLeftThumb() {
    // The empty name makes the profile the root here, so the pipes say Name and Avatar with no
    // path before them. It takes the plate without a click, as there is no UITopLeftGroup on this
    // root to call.
    return Profile("", 0, ProfilePlate())
        .Add(Avatar({0, 0.5f}, {0, 0}, 124))
        .Add(ScreenPart("Targets")
                 .At({0, 0.5f}, {0, 0}, {100, 100})
                 .Add(ScreenPart("Target").Fill().With("GainEffectTargetRegisterBehaviour",
                                                       R"({"_targetType":"VeskMasterExp"})")))
        .With("PipelineDefComponent",
              Pipes({Pipe("UserNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"Name"})"),
                     Pipe("MypoCostumeAppearancePlugDef", "",
                          R"({"type":"SetMypoProfileImageActionDef","MypoProfileImagePresenter":"Avatar"})")}))
        .With("UITopLeftThumb", R"({"_pipelineDef":".","_rootRT":".","_iconRT":"Avatar",
"_effectTargetRootRT":"Targets","_effectTargetRT":"Targets/Target"})");
}

ScreenPart TopRightGroup() {
    ScreenPart content("Content");
    content.Fill()
        .With("SafeArea", safeArea)
        .Add(Amount("GreenEssence", "Essence", green, {-648, -34}))
        .Add(Amount("BlockPiece", "Block", orange, {-386, -34}))
        .Add(Amount("Crystal", "Crystal", "#3FA7F0FF", {-124, -34}))
        .Add(MenuButton())
        .Add(SideButtons());
    // Crystal, for example, gives CrystalChangePlugDef and the text Content/Crystal/Amount, so the
    // name has to match the first one given to Amount above.
    const auto amount = [](const char* name) {
        return Pipe(fmt::format("{}ChangePlugDef", name), "",
                    fmt::format(R"({{"type":"SetCurrencyTextWithTweenActionDef","Text":"Content/{}/Amount"}})", name));
    };
    return ScreenPart("")
        .Fill()
        .With("Animator", R"({"Controller":"HudFromRightCorner"})")
        .With("PipelineDefComponent", Pipes({amount("GreenEssence"), amount("BlockPiece"), amount("Crystal")}))
        .With("UITopRightGroup",
              R"({"_animator":".","_parameter":"Visible","_pipelineDefComponent":".","BlockPiece":"Content/BlockPiece",
"GreenEssence":"Content/GreenEssence","Crystal":"Content/Crystal","MenuGroup":"Content/Menu","RightButtonGroup":"Content/RightButtons"})")
        .Add(std::move(content));
}

const RegisterScreens corners([](ScreenFolder& screens) {
    screens.Add("UITopLeftGroup", TopLeftGroup());
    screens.Add("UITopLeftThumb", TopLeftThumb());
    screens.Add("UITopRightGroup", TopRightGroup());
});

}

}
