/*
 * Builds the popup for a finished building: a ribbon with the name and kind at the top, the
 * rewards and two buttons at the bottom, and a free middle for the camera to focus on. The
 * presenter on the root is told by path where its texts, icons and containers are. Taps, the back
 * key and an event of the entrance all come back to that presenter as named operations. The names
 * of the parts and the nesting of "Rewards/Row" are therefore fixed by its fields.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// A building has just been finished. It stays in sight, so that the screen keeps to the edges.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace CelebrationParts;

namespace {

// Serves both as the name of the component and as the target of its calls. The entrance in Popup
// spells the name out once more, so a change here has to be made there too.
constexpr std::string_view presenter = "UIBuildCompletePopupPresenter";

// Gives the whole value of an OnClick or of _actions, not just an entry of its list. For
// "HandleOnClickShare" that is
// {"calls":[{"target":".:UIBuildCompletePopupPresenter","operation":"HandleOnClickShare"}]}.
std::string Calls(std::string_view operation) {
    return fmt::format(R"({{"calls":[{{"target":".:{}","operation":"{}"}}]}})", presenter, operation);
}

// The position is that of the button's middle, counted from the middle of the screen. With a width
// of 300, -170 covers -320 to -20 and 170 covers 20 to 320, so 40 stay free between the two.
ScreenPart Choice(const char* name, std::string_view key, std::string_view color, float position,
                  std::string_view operation) {
    return ScreenPart(name)
        .At({0.5f, 0}, {position, 44}, {300, 84})
        .With("UIImage", Plate(color, 42, shadow))
        .With("Button", fmt::format(R"({{"TargetGraphic":"@","OnClick":{}}})", Calls(operation)))
        .Add(Translated("Label", key, white, 32).Fill());
}

// What was earned of one thing.
ScreenPart Earned(const char* name, std::string_view icon) {
    // The icon covers 14 to 98 and the text 112 to 242 of the 250. Three of these with two gaps of
    // 16 take 782, which fits the 860 of the rewards.
    return ScreenPart(name)
        .With("LayoutElement", R"({"PreferredWidth":250,"PreferredHeight":96})")
        .Add(ScreenPart("Icon").At({0, 0.5f}, {14, 0}, {84, 84}).With("UIImage", Picture(icon, white)))
        .Add(ScreenPart("Text").At({0, 0.5f}, {112, 0}, {130, 60}).With("UIText", Words("0", text, 40, "MiddleLeft")));
}

// What special blocks add to the essence, beside those that still fly there.
ScreenPart& AddPlus(ScreenPart& essence) {
    // The first two parts have no look and only mark where the text starts and ends. It moves 30
    // to the left and 50 down while it fades to half, both in 1.2 seconds. The tween's paths start
    // at the root of the screen, so they hold only for a part named "Essence" in "Rewards/Row".
    return essence.Add(ScreenPart("PlusStart").At({0.5f, 1}, {110, 74}, {10, 10}))
        .Add(ScreenPart("PlusEnd").At({0.5f, 1}, {80, 24}, {10, 10}))
        .Add(ScreenPart("Plus")
                 .At({0.5f, 1}, {110, 74}, {260, 60})
                 .With("UIText", Words("", white, 44, "MiddleCenter"))
                 .With("OutlineEffect", R"({"EffectColor":"#FFFFFFE0"})")
                 .With("CanvasGroup", "{}")
                 .With("TweenCanvasGroupAlpha",
                       R"({"_canvasGroup":"@","_from":1,"_to":0.5,"_duration":1.2,"Duration":1.2})")
                 .With("TweenTargetPosition", R"({"_from":"Rewards/Row/Essence/PlusStart",
"_to":"Rewards/Row/Essence/PlusEnd","Duration":1.2,"_easeType":"InQuad"})"));
}

ScreenPart Rewards() {
    ScreenPart row("Row"), essence = Earned("Essence", "Icon_Currency_GreenEssence");
    // With and AddPlus change the essence in place, so the result can be dropped. It has to happen
    // before the essence is moved into the row below.
    AddPlus(essence.With("GainEffectTargetRegisterBehaviour", R"({"_targetType":"SpecialBlock"})"));
    row.Fill()
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":16})")
        .Add(Earned("Happiness", "Icon_Misc_HappinessPoint"))
        .Add(std::move(essence))
        .Add(Earned("Exp", "Icon_Misc_VeskMasterExp"));
    return ScreenPart("Rewards")
        .At({0.5f, 0}, {0, 156}, {860, 124})
        .Add(ScreenPart("Plate").Fill().With("UIImage",
                                             Plate(paper, 62, fmt::format(R"("RaycastTarget":false,{})", shadow))))
        .Add(std::move(row));
}

ScreenPart Popup() {
    // The container is a field of the presenter, as is the button "Confirm" inside it, so both
    // buttons have to stay in here.
    ScreenPart attraction("Attraction");
    attraction.Fill()
        .Add(Choice("Share", "$client.Celebration.Share", blue, -170, "HandleOnClickShare"))
        .Add(Choice("Confirm", "$client.Celebration.Done", orange, 170, "HandleBackKeyBehaviour"));
    // The box is 1.4 times as high as the letters: 46 gives 64.4, and 30 gives 42. The place is
    // counted from the top of the screen, so it is negative.
    const auto line = [](const char* name, float place, float size) {
        return ScreenPart(name)
            .At({0.5f, 1}, {0, place}, {900, size * 1.4f})
            .With("UIText", FittingWords(white, size, "MiddleCenter"))
            .With("OutlineEffect", R"({"EffectColor":"#15242FC0"})");
    };
    // "Confirm", a tap on "Touch" and the back key all call HandleBackKeyBehaviour. The popup's
    // own closing by key or background is switched off, so that the presenter hears of each of
    // them. "Touch" fills the screen and is added ahead of the buttons. "Message", "Plain" and
    // "Bar" look idle, but fields of the presenter name them. "Focus" serves two fields, the
    // camera's target and the start of the particles.
    ScreenPart screen("");
    screen.Fill();
    // Where nothing was earned, the rewards have no plate.
    return MakeEntrance(screen, "BuildCompleteEntrance",
                        {{"HandleStartGainEffect", ".:UIBuildCompletePopupPresenter", "HandleStartGainEffect"}})
        .With("PopupConfigBehaviour",
              R"({"BackgroundCoverMode":"Transparent","InvokeBackKeyOnBGClick":false,"CloseOnBackKey":false,
"UseDefaultPopupSound":false})")
        .With("BackKeyTriggerBehaviour", fmt::format(R"({{"_actions":{}}})", Calls("HandleBackKeyBehaviour")))
        .With("SimpleFSMController", R"({"_transitions":[{"State":0},{"State":1}]})")
        .With(presenter,
              R"({"_happinessPoint":{"ContainerObject":"Rewards/Row/Happiness","Text":"Rewards/Row/Happiness/Text",
"Icon":"Rewards/Row/Happiness/Icon"},"_greenEssence":{"ContainerObject":"Rewards/Row/Essence",
"Text":"Rewards/Row/Essence/Text","Icon":"Rewards/Row/Essence/Icon"},"_veskMasterExp":{"ContainerObject":"Rewards/Row/Exp",
"Text":"Rewards/Row/Exp/Text","Icon":"Rewards/Row/Exp/Icon"},"_greenEssencePlusText":"Rewards/Row/Essence/Plus",
"_gePlusTweenTargetPosition":"Rewards/Row/Essence/Plus:TweenTargetPosition",
"_gePlusTweenAlpha":"Rewards/Row/Essence/Plus:TweenCanvasGroupAlpha",
"_topCurrencyRoot":"Currencies","_attractionContainer":"Attraction","_attractionConfirm":"Attraction/Confirm",
"_touchCloseButton":"Touch","_messageContainerGo":"Message","_onlyPointGo":"Plain","_rewardCenterBarGo":"Bar",
"_happinessVeskMasterExpGroupGo":"Points","_rewardGroupGo":"Rewards","_bgForRewardGo":"Rewards",
"_rewardTitleTextGo":"Rewards/Plate","_categoryText":"Kind","_buildingName":"Name","_fsmController":".","_cameraFocusTargetRect":"Focus",
"_specialBlockParticleStartPosition":"Focus","_timelineDirector":".","_timelineDirectorSpecialBlockReward":"Points",
"_greenEssenceChangeColor":"#4CAF6AFF"})")
        .Add(ScreenPart("Touch")
                 .Fill()
                 .With("TouchArea", "{}")
                 .With("Button",
                       fmt::format(R"({{"TargetGraphic":"@","OnClick":{}}})", Calls("HandleBackKeyBehaviour"))))
        .Add(ScreenPart("Focus").At({0.5f, 0.5f}, {0, 40}, {900, 620}))
        .Add(Confetti({0, 260}, 0.3f))
        // With the lines below it, however high the screen is.
        .Add(ScreenPart("Top")
                 .At({0.5f, 1}, {0, -62}, {560, 116})
                 .Add(Ribbon("Ribbon", "$client.Celebration.Built", {}, 560)))
        .Add(line("Name", -184, 46).With("UIBuildingNamePresenter", R"({"_buildingName":"@"})"))
        .Add(line("Kind", -244, 30))
        .Add(ScreenPart("Currencies").At({0.5f, 1}, {0, -340}, {1440, 10}))
        .Add(Rewards())
        .Add(std::move(attraction))
        .Add(ScreenPart("Message").Fill().Add(Hint()))
        .Add(ScreenPart("Plain"))
        .Add(ScreenPart("Bar"))
        .Add(ScreenPart("Points").With(
            "Director", R"({"Timeline":"SpecialBlockReward","Bindings":[{"track":"Rewards","target":"Rewards"}]})"));
}

// The name is the one under which the popup is filed, while the root itself has an empty one.
const RegisterScreens buildComplete([](ScreenFolder& screens) { screens.Add("UIBuildCompletePopup", Popup()); });

}

}
