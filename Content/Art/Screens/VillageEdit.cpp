/*
 * Builds the screen in which the player edits his village, and the ring that fills over a building
 * in the world. The root of the edit screen carries the managers, which refer to each other there,
 * and the buttons call them by path. Below it, "Ground" holds three layers: the hints at the top,
 * the held building, and the fixed buttons. Paths such as "Ground/Held" and
 * "Ground/Content/History" are written out in several places, so moving a layer means changing
 * them all.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Bubbles.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/VillageEditParts.h"
#include "Engine/Objects/Layers.h"

// The player's own village while he changes it.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// The component on the root of the screen. Back and Save call it, so it has to stay there.
constexpr std::string_view manager = ".:VillageEditorManager";

// The click and the back key lead to the same handler, so both ways out behave alike.
ScreenPart Back() {
    ScreenPart button("Back");
    button.At({0, 1}, {edge, -edge}, {104, 104})
        .With("UIImage", Plate(paper, edge, shadow))
        .Add(Glyph("Back", blue, 44));
    CallsOnClick(button, manager, "HandleClickBackButton");
    return button.With("BackKeyTriggerBehaviour", Triggers(manager, "HandleClickBackButton"))
        .With("SceneObjectRegisterBehaviour", R"({"Id":"VillageEditBackButton"})");
}

ScreenPart Title() {
    return ScreenPart("Title")
        .At({0, 1}, {156, -44}, {380, 80})
        .With("UIImage", Plate(paper, 40, shadow))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {26, 0}, {48, 48}).With("UIImage", Picture("Glyph_Edit", orange)))
        .Add(ScreenPart("Text")
                 .At({0, 0.5f}, {88, 0}, {270, 48})
                 .With("UIText", FittingWords(text, 32, "MiddleLeft"))
                 .With("LocalizedText", Translated("EditVillage")));
}

ScreenPart Save() {
    ScreenPart save("Save");
    // Within the width of 232 the glyph covers 34 to 86 and the label 96 to 208. A wider label
    // would run into the glyph.
    save.At({1, 1}, {-edge, -edge}, {232, 104})
        .With("UIImage", Plate(orange, edge, shadow))
        .Add(ScreenPart("Glyph").At({0, 0.5f}, {34, 0}, {52, 52}).With("UIImage", Picture("Glyph_Save", white)))
        .Add(ScreenPart("Label")
                 .At({1, 0.5f}, {-24, 0}, {112, 60})
                 .With("UIText", FittingWords(white, 38, "MiddleCenter"))
                 .With("LocalizedText", Translated("Save")));
    PaysOnClick(save, manager, "HandleClickConfirm");
    return save.With("SceneObjectRegisterBehaviour", R"({"Id":"VillageEditSaveButton"})");
}

// One name serves four ends: "Undo" is the part, its glyph, the handler "OnClickUndo" and the id
// "VillageEditUndoButton". Renaming it changes all of them.
ScreenPart HistoryButton(const char* name, float position) {
    ScreenPart button(name);
    button.At({0, 0}, {position, 196}, {112, 112}).With("UIImage", Plate(paper, 56, shadow)).Add(Glyph(name, blue, 52));
    // Written from the root and not from the button, so it depends on History standing in Content
    // and Content in Ground.
    CallsOnClick(button, "Ground/Content/History:UIEditHistoryWidget", fmt::format("OnClick{}", name));
    return button.With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"VillageEdit{}Button"}})", name));
}

// Covers the whole of Content but draws nothing itself. The second button stands 126 further
// right, 112 for the first and 14 for the gap.
ScreenPart History() {
    return ScreenPart("History")
        .Fill()
        .With("UIEditHistoryWidget", R"({"_undoButton":"@/Undo","_redoButton":"@/Redo"})")
        .Add(HistoryButton("Undo", edge))
        .Add(HistoryButton("Redo", edge + 126));
}

// Until the player has found out by himself.
ScreenPart Hint() {
    // Raycasts are off for the whole group, so the sign does not keep the player from the village
    // beneath it. VillageSegmentEditor gets it by the path "Ground/Top/Hint".
    return ScreenPart("Hint")
        .At({0.5f, 1}, {0, -edge}, {520, 80})
        .With("CanvasGroup", R"({"BlocksRaycasts":false})")
        .With("UIImage", Plate(night, 40))
        .Add(ScreenPart("Text")
                 .Fill({60, 10})
                 .With("UIText", FittingWords(white, 32, "MiddleCenter"))
                 .With("LocalizedText", Translated("EditHint")));
}

// At the same place, since nobody moves buildings while he draws.
ScreenPart RoadGoal() {
    // Within 520, the text covers 40 to 340, the count 346 to 436 and the check 450 to 498.
    // Reached is hidden by itself, apart from the sign, so it can appear while the sign is already
    // there.
    ScreenPart sign("Sign");
    sign.At({0.5f, 1}, {0, -edge}, {520, 80})
        .Hidden()
        .With("CanvasGroup", R"({"BlocksRaycasts":false})")
        .With("UIImage", Plate(night, 40))
        .Add(ScreenPart("Text")
                 .At({0, 0.5f}, {40, 0}, {300, 60})
                 .With("UIText", FittingWords(white, 32, "MiddleLeft"))
                 .With("LocalizedText", Translated("DrawRoad")))
        .Add(ScreenPart("Count")
                 .At({1, 0.5f}, {-84, 0}, {90, 60})
                 .With("UIText", FittingWords(white, 36, "MiddleRight")))
        // Whoever guides the player sees it come.
        .Add(ScreenPart("Reached")
                 .At({1, 0.5f}, {-22, 0}, {48, 48})
                 .Hidden()
                 .With("UIImage", Plate(green, 24, unseen))
                 .With("SceneObjectRegisterBehaviour", R"({"Id":"RoadGoalReached"})")
                 .Add(Glyph("Check", white, 16)));
    // The component sits on a part around the sign, not on the sign, which starts hidden. So it
    // stays active itself and can show the sign through its field.
    return ScreenPart("RoadGoal")
        .Fill()
        .With("UIRoadGoal", R"({"_sign":"@/Sign","_reached":"@/Sign/Reached","_countText":"@/Sign/Count"})")
        .Add(std::move(sign));
}

// The name is part of the path that the history buttons call, and this is also the one member of
// the group on Ground. What should stay visible when that group is hidden belongs in another
// layer.
ScreenPart Content() {
    return ScreenPart("Content")
        .Fill()
        .With("SafeArea", safeArea)
        .Add(Back())
        .Add(Title())
        .Add(Save())
        .Add(History())
        .Add(VillageEditParts::CameraButtons())
        .Add(Slot(VillageEditParts::tilePalette).At({0.5f, 0}, {0, 20}, {900, 152}))
        .Add(Slot(VillageEditParts::storageButton).At({1, 0}, {-edge, 160}, {112, 112}));
}

// The components on the root refer to each other as ".", which means the root itself:
// VillageEditorManager finds the segment editor so, and DayNightTimeOverride the fixed time. None
// of them can move to a child without changing those fields.
ScreenPart VillageEditActivity() {
    // The order under Ground is the order of drawing: hints first, then the held building with its
    // buttons, then the fixed buttons over both. The path given to HeldSegment has to be the place
    // where the part is added here, since its widgets build their own paths from it.
    return ScreenPart("")
        .Fill()
        .With("VillageEditModeInstaller", "{}")
        .With("PanelStackPushBehaviour", R"({"_panel":"Ground"})")
        // At night nobody could tell one piece of land from the next.
        .With("FixedDayNightTimeBehaviour", R"({"_time":{"_progress":0}})")
        .With("DayNightTimeOverride", R"({"_dayNightTime":"."})")
        .With("VillageEditModeSystemManager", "{}")
        .With("MyVillageVisibilityControlBehaviour", R"({"_setting":"VillageEditVisibility"})")
        .With("SegmentPutDownVfxManager", VillageEditParts::PutDownEffect())
        .With("VillageSegmentEditor",
              R"({"_held":"Ground/Held","_effects":".","_storageHiddenGroup":"Ground","_hint":"Ground/Top/Hint"})")
        .With("HeldAttractionArchiver", R"({"_held":"Ground/Held","_editor":"."})")
        .With("SegmentFocusDaemon", "{}")
        .With("VillageEditorManager", R"({"_segmentEditor":"."})")
        .Add(ScreenPart("Ground")
                 .Fill()
                 .With("PersistentPanel", "{}")
                 .With("GlobalUIActiveBehaviour", "{}")
                 .With("SceneObjectGroup", R"({"_members":["Ground/Content"]})")
                 // It fades away behind the name of the first building that is taken.
                 .Add(ScreenPart("Top").Fill().With("SafeArea", safeArea).Add(Hint()).Add(RoadGoal()))
                 .Add(VillageEditParts::HeldSegment("Ground/Held", VillageEditParts::Storing::Offered))
                 .Add(Content()));
}

// Fills up over a building for as long as it is held.
ScreenPart PullOutIndicator() {
    // The ring is laid out in pixels and scaled into the world: 150 * 0.18 gives 27 metres across.
    constexpr float size = 150, metresPerPixel = 0.18f;
    // Both rings share sprite and size, so they lie exactly on each other. What is passed last
    // goes straight behind the last member, so it has to start with a comma or be empty.
    const auto ring = [](const char* name, std::string_view color, std::string_view more) {
        return ScreenPart(name).Fill().With(
            "UIImage",
            fmt::format(R"({{"Sprite":"Glyph_HoldRing","Color":"{}","RaycastTarget":false{}}})", color, more));
    };
    // Track is the pale full circle, and Progress lies over it and starts at a fill of 0. The
    // indicator only gets Progress, by its name.
    return ScreenPart("")
        .At({0.5f, 0.5f}, {}, {size, size})
        .Scaled(metresPerPixel)
        .OnLayer(PinLayer)
        .With("Canvas", R"({"RenderMode":"WorldSpace"})")
        .With("AlignToCameraForward", "{}")
        .With("UIBuildingPullOutIndicator", R"({"_ring":"Progress"})")
        .Add(ring("Track", "#FFFFFFA0", ""))
        .Add(ring("Progress", blue, R"(,"Type":"Filled","Direction":"Clockwise","FillAmount":0)"));
}

// The setting is found by its name, which MyVillageVisibilityControlBehaviour on the edit screen
// gives as "VillageEditVisibility".
const RegisterScreens villageEdit([](ScreenFolder& screens) {
    // What marks the work at the home would stay behind when the player takes that into his hand.
    screens.Art.AddSettings({"VillageEditVisibility"}, "MyVillageVisibilitySetting",
                            R"({"HideCleanRobotCenterFx":true})");
    screens.Add("VillageEditActivity", VillageEditActivity());
    screens.Add("UIBuildingPullOutIndicator", PullOutIndicator());
});

}

}
