#include <fmt/format.h>

#include "Content/Art/Screens/HudParts.h"
#include "Content/Art/Screens/Screens.h"

// The player walks through a village. Features that show something there have their places in it.
namespace Nimb::Content {

using namespace HudParts;

namespace {

constexpr float edge = 32;

ScreenPart Arrow(const char* name, Vector2 corner, Vector2 position, std::string_view sign) {
    return ScreenPart(name)
        .At(corner, position, {48, 48})
        .With("UIImage", Picture(fmt::format("Glyph_{}", sign), "#FFFFFFC0"));
}

ScreenPart Stick() {
    ScreenPart base("Base");
    base.At({0.5f, 0.5f}, {-180, -70}, {300, 300})
        .With("UIImage", Plate("#15242F70", 150, Border("#FFFFFF90", 5)))
        .Add(Arrow("Ahead", {0.5f, 1}, {0, -12}, "Up"))
        .Add(Arrow("Back", {0.5f, 0}, {0, 12}, "Down"))
        .Add(Arrow("Left", {0, 0.5f}, {12, 0}, "Previous"))
        .Add(Arrow("Right", {1, 0.5f}, {-12, 0}, "Next"))
        .Add(ScreenPart("Knob").At({0.5f, 0.5f}, {}, {124, 124}).With("UIImage", Plate(white, 62, shadow)));
    // As far as a thumb reaches.
    return ScreenPart("Stick")
        .At({0, 0}, {}, {820, 640})
        .With("TouchArea", "{}")
        .With("UIVirtualStick", R"({"_stickGraphic":"@/Base","_stickPointGraphic":"@/Base/Knob"})")
        .Add(std::move(base));
}

ScreenPart RoundButton(const char* name, Vector2 position, float size, std::string_view plate, std::string_view sign,
                       std::string_view ink) {
    return ScreenPart(name)
        .At({1, 0}, position, {size, size})
        .With("UIImage", Plate(plate, size / 2, fmt::format("{},{}", shadow, Border(white, 6))))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(plate, plate == orange ? "#D98A22FF" : "#D3DEE4F2"))
        .With("UIVirtualButton", fmt::format(R"({{"_inputType":"{}","_fsmController":"@"}})", name))
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"Walk{}Button"}})", name))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 0.5f}, {0, size * 0.1f}, {size * 0.42f, size * 0.42f})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), ink)))
        .Add(ScreenPart("Label")
                 .At({0.5f, 0}, {0, size * 0.12f}, {size * 0.8f, 40})
                 .With("UIText", FittingWords(plate == orange ? white : text, 28, "MiddleCenter"))
                 .With("LocalizedText", Translated(name)));
}

// Beside the character, who is always in the middle.
ScreenPart Breath() {
    ScreenPart gauge("Gauge");
    gauge.At({0.5f, 0.5f}, {150, -20}, {24, 170})
        .Hidden()
        .With("UIImage", Plate(night, 12, fmt::format(R"({},"RaycastTarget":false)", Border(white, 4))))
        .With("Slider", R"({"Direction":"BottomToTop","Fill":"@/Bar/Fill"})")
        .Add(ScreenPart("Bar").Fill({12, 12}).Add(
            ScreenPart("Fill").Fill().With("UIImage", Plate(white, 6, R"("RaycastTarget":false)"))));
    return ScreenPart("Breath")
        .Fill()
        .With("UIPipoControlRunningGauge",
              fmt::format(R"({{"_gaugeSlider":"@/Gauge","_gaugeFillImage":"@/Gauge/Bar/Fill",
"_normalColor":"{}","_enoughColor":"{}"}})",
                          green, red))
        .Add(std::move(gauge));
}

// For rooms whose players strike or throw.
ScreenPart ActionButton() {
    ScreenPart action = RoundButton("Action", {-473, 33}, 164, paper, "Finger", blue);
    return action.Hidden();
}

ScreenPart Controls() {
    return ScreenPart("Controls")
        .Fill()
        .With("CanvasGroup", "{}")
        .With("WalkControlsFadeBehaviour", R"({"_controls":"@"})")
        .With("UIControlButtonSwapBehaviour", R"({"_jumpButtonRT":"@/Jump","_runButtonRT":"@/Run"})")
        .Add(Stick())
        .Add(RoundButton("Jump", {-edge, edge}, 220, orange, "Rise", white))
        .Add(RoundButton("Run", {-293, 33}, 164, paper, "Run", blue))
        .Add(ActionButton())
        .Add(Slot("UIVillageInteractionButton").Fill())
        // Tours and rooms show it.
        .Add(Slot("UIPipoAnimationButton").Fill().Hidden());
}

ScreenPart Ground(std::string_view panel) {
    return ScreenPart(std::string(panel))
        .Fill()
        .With("PersistentPanel", "{}")
        .With("GlobalUIActiveBehaviour", "{}")
        .Add(Slot("UITrackingGuide").Fill())
        .Add(Breath())
        .Add(ScreenPart("Content")
                 .Fill()
                 .With("SafeArea", safeArea)
                 .With("UIPipoControlButtonSet",
                       R"({"_controlRootGO":"@/Controls","_runButtonGO":"@/Controls/Run",
"_actionButtonGO":"@/Controls/Action","_actionButton":"@/Controls/Action"})")
                 .Add(Controls())
                 .Add(Slot("UIMinimap").Fill())
                 // Below the way out.
                 .Add(Slot("UIWalkMarketButton").At({0, 1}, {edge, -edge - 124}, {104, 104})))
        .Add(LeaveButton())
        .Add(Slot(fmt::format("{}Corner", panel)).Fill());
}

// Leads to something that is farther away than the eye can tell.
ScreenPart TrackingGuide() {
    ScreenPart dismiss("Dismiss");
    dismiss.At({0.5f, 1}, {0, -edge}, {104, 104})
        .With("UIImage", Plate(paper, 52, shadow))
        .With("UITrackingGuideDismissActionBehaviour", "{}")
        .Add(Glyph("Close", calm, 48));
    CallsOnClick(dismiss, "@:UITrackingGuideDismissActionBehaviour", "Execute");
    ScreenPart sign("Sign");
    sign.At({0.5f, 0.5f}, {}, {110, 110})
        .Add(ScreenPart("Arrow")
                 .At({0.5f, 0.5f}, {}, {170, 110})
                 .Add(ScreenPart("Tip")
                          .At({1, 0.5f}, {}, {80, 80})
                          .Turned(-90)
                          .With("UIImage", Picture("Glyph_Navigation", orange))))
        .Add(ScreenPart("Plate").Fill().With("UIImage",
                                             Plate(paper, 55, fmt::format(R"({},"RaycastTarget":false)", shadow))))
        .Add(ScreenPart("Icon").Fill({34, 34}, {0, 8}).With("UIImage", R"({"RaycastTarget":false})"))
        .Add(ScreenPart("Distance")
                 .At({0.5f, 0}, {0, 6}, {90, 32})
                 .With("UIText", FittingWords(text, 24, "MiddleCenter")));
    return ScreenPart("")
        .Fill()
        .With("UITrackingGuidePresenter", R"({"_guide":"Sign","_guideArrow":"Sign/Arrow","_visibleArea":"Area",
"_iconImage":"Sign/Icon","_distanceText":"Sign/Distance","_guideTargetEffect":"GuideTargetEffect"})")
        .Add(ScreenPart("Area").Fill({320, 320}))
        .Add(std::move(sign))
        .Add(std::move(dismiss));
}

// Guides know the panel by its name.
ScreenPart WalkActivity(std::string_view panel = "UIWalkPanel") {
    return ScreenPart("")
        .Fill()
        .With(
            "PipoControlModeInstaller",
            R"({"_pipoStreetDetailCatalog":"PipoStreetDetailCatalog","_pipoControlWorldSettings":"PipoControlWorldSettings"})")
        .With("VillageInteractionInstaller", R"({"_villageInteractionConfig":"VillageInteractionConfig",
"_interactionObjectBubbleCatalog":"InteractionObjectBubbleCatalog"})")
        // All but the clouds.
        .With("ElementMaskScopeInstaller", R"({"_defaultMask":95})")
        .With("PanelStackPushBehaviour", fmt::format(R"({{"_panel":"{}"}})", panel))
        .With("SiteColliderCreator", "{}")
        .With("PhysicsUpdater", "{}")
        .With("DisableSegmentFadeBehaviour", "{}")
        .With("ClearViewBehaviour", "{}")
        .With("PipoControlMode", R"({"_pipoPlayerTemplate":"PipoControlCharacter"})")
        .With("CharacterControllerKeyboardInputBehaviour", "{}")
        .With("VillageDirectInteractionBehaviour", "{}")
        .Add(Ground(panel));
}

enum class People { Solid, InNobodysWay };

// A village that belongs to nobody.
ScreenPart NPCVillageActivity(People people, std::string_view panel = "UIWalkPanel") {
    ScreenPart activity = WalkActivity(panel);
    return activity.With("VillageRoamingTransitionDisableBehaviour", "{}")
        .With("NPCVillageSkyBoxCreator", R"({"_skyBoxCatalog":"SkyBoxCatalog","_defaultSkyBox":"ClearSky"})")
        .With("VillageColliderCreator", "{}")
        .With("NPCVillageDecoTemplateCreator", "{}")
        .With("NPCVillageWaypointCreator", "{}")
        .With("VillageInteractionObjectCreator",
              fmt::format(R"({{"_npcPipoTemplate":"PipoBase_VillageInteractionObject","_createCollider":{}}})",
                          people == People::Solid))
        .With("NPCVillageMode", fmt::format(R"({{"_pipoControlPanel":"{}/Content/Controls"}})", panel));
}

// Stays until the player has done what it says.
ScreenPart MovementGuide(const char* name, std::string_view component, Vector2 position) {
    return ScreenPart(name)
        .At({0.5f, 0}, position, {620, 120})
        .Hidden()
        .With("UIImage", Plate(paper, 60, fmt::format(R"({},"RaycastTarget":false)", shadow)))
        .With(component, "{}")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {22, 0}, {80, 80}).Add(Glyph("Finger", orange, 16)))
        .Add(ScreenPart("Words")
                 .At({0, 0.5f}, {116, 0}, {470, 80})
                 .With("UIText", FittingWords(text, 36, "MiddleLeft"))
                 .With("LocalizedText", Translated(name)));
}

// The same, but somebody leads the player through it.
ScreenPart FirstEntryActivity() {
    ScreenPart activity = NPCVillageActivity(People::InNobodysWay, "UIFirstEntryPanel");
    return activity
        .With("FirstEntryModeController", R"({"_pipoControlPanel":"UIFirstEntryPanel/Content",
"_uiCameraDragGuidePresenter":"LookAround","_joyStickGuidePresenter":"WalkAround",
"_interactionButtonTouchGuide":"Safe/TouchGuide_Hint","_trackingIcon":"Glyph_Pipo"})")
        .Add(MovementGuide("LookAround", "UICameraDragGuidePresenter", {0, 140}))
        .Add(MovementGuide("WalkAround", "UIJoyStickGuidePresenter", {0, 420}))
        // Around the button that talks to people.
        .Add(ScreenPart("Safe")
                 .Fill()
                 .With("SafeArea", safeArea)
                 .Add(Slot("TouchGuide_Hint").At({1, 0}, {-58, 280}, {168, 168}).Hidden()));
}

const RegisterScreens walk([](ScreenFolder& screens) {
    screens.Art.AddSettings({"PipoControlWorldSettings"}, "PipoControlWorldSettings", "{}");
    screens.Add("UITrackingGuide", TrackingGuide());
    screens.Add("PipoControlMyVillageActivity", WalkActivity());
    screens.Add("PipoControlSomeoneVillageActivity", WalkActivity());
    screens.Add("NPCVillageActivity", NPCVillageActivity(People::Solid));
    screens.Add("FirstEntryActivity", FirstEntryActivity());
});

}

}
