/*
 * Builds the frame that walks share: an activity with its installers and, below it, a panel with
 * the stick, the buttons, the guides and the way out. WalkActivity makes the root and hangs Ground
 * into it, Ground adds Controls, and the Walk value that is handed down decides what each of them
 * includes. The main switch is Character: with OfTheMode the activity brings its own mode,
 * colliders, murmurs, sky, breath gauge and minimap, and otherwise it leaves them out and shows
 * the overlay for several players. NPCVillageActivity builds on the same root and adds what such a
 * village needs. Components find parts by path, so names are part of the contract.
 */
#include "Content/Art/Screens/WalkParts.h"

#include <fmt/format.h>

namespace Nimb::Content::WalkParts {

namespace {

// By their keys among the blocks.
constexpr int pine = 217, locomotive = 235;

// Jump and the market button keep this margin. Run and Action have their places written out as
// numbers, so they do not follow a change here.
constexpr float edge = 32;

// The corner is both the point of the base to which the arrow is tied and the arrow's own pivot,
// so a position of 12 inward leaves a gap of 12 to the ring.
ScreenPart Arrow(const char* name, Vector2 corner, Vector2 position, std::string_view sign) {
    return ScreenPart(name)
        .At(corner, position, {48, 48})
        .With("UIImage", Picture(fmt::format("Glyph_{}", sign), "#FFFFFFC0"));
}

// The touch area is far larger than what is drawn. Its middle is at 410, 320, so the base is
// centred at 230, 250 and, with a radius of 150, reaches from 80 to 380 across and from 100 to 400
// upward.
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

// Sign and label scale with the button, while the font size and the height of the label stay
// fixed. For a size of 220 the sign is about 92 wide and raised by 22, and the label is 176 wide.
// The part's name is separate from the key of its words, because several callers need it to be
// Looks.
ScreenPart SignWithName(std::string_view name, std::string_view key, float size, std::string_view sign,
                        std::string_view ink, std::string_view words) {
    return ScreenPart(std::string(name))
        .Fill()
        .Add(ScreenPart("Sign")
                 .At({0.5f, 0.5f}, {0, size * 0.1f}, {size * 0.42f, size * 0.42f})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), ink)))
        .Add(ScreenPart("Label")
                 .At({0.5f, 0}, {0, size * 0.12f}, {size * 0.8f, 40})
                 .With("UIText", FittingWords(words, 28, "MiddleCenter"))
                 .With("LocalizedText", Translated(key)));
}

// The name is also the input type and part of the registered id, so Jump becomes WalkJumpButton.
// What is passed as more lands inside the JSON object of UIVirtualButton and has to begin with a
// comma, or be empty. Half the size as corner radius makes the plate round. Any plate other than
// orange gets the pale second colour.
ScreenPart RoundButton(const char* name, Vector2 position, float size, std::string_view plate, ScreenPart content,
                       std::string_view more = {}) {
    return ScreenPart(name)
        .At({1, 0}, position, {size, size})
        .With("UIImage", Plate(plate, size / 2, fmt::format("{},{}", shadow, Border(white, 6))))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(plate, plate == orange ? "#D98A22FF" : "#D3DEE4F2"))
        .With("UIVirtualButton", fmt::format(R"({{"_inputType":"{}","_fsmController":"@"{}}})", name, more))
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"Walk{}Button"}})", name))
        .Add(std::move(content));
}

// Beside the character, who is always in the middle.
ScreenPart Breath() {
    // Its middle is 150 to the right of the screen's centre, and the player stands there. The bar
    // leaves 24 - 12 = 12 for the fill, hence its corner radius of 6.
    ScreenPart gauge("Gauge");
    gauge.At({0.5f, 0.5f}, {150, -20}, {24, 170})
        .Hidden()
        .With("UIImage", Plate(night, 12, fmt::format(R"({},"RaycastTarget":false)", Border(white, 4))))
        .With("Slider", R"({"Direction":"BottomToTop","Fill":"@/Bar/Fill"})")
        .Add(ScreenPart("Bar").Fill({12, 12}).Add(
            ScreenPart("Fill").Fill().With("UIImage", Plate(white, 6, R"("RaycastTarget":false)"))));
    // Just the gauge inside is hidden. The part that carries the component stays active, since a
    // component on an inactive object gets no updates and could not bring the gauge back.
    return ScreenPart("Breath")
        .Fill()
        .With("UIPipoControlRunningGauge",
              fmt::format(R"({{"_gaugeSlider":"@/Gauge","_gaugeFillImage":"@/Gauge/Bar/Fill",
"_normalColor":"{}","_enoughColor":"{}"}})",
                          green, red))
        .Add(std::move(gauge));
}

// Used for the buttons and for the signs on them, so that both change together.
constexpr float smallButton = 164;

// Switches Looks and not itself, so the component stays active while its picture is hidden. Hit,
// as the first, is shown in state 0 and hidden in state 1, and Throw the other way round. The name
// is the key of the words as well.
ScreenPart ActionKind(std::string_view name, std::string_view sign, bool isFirst) {
    return ScreenPart(std::string(name))
        .Fill()
        .With(
            "SimpleFSMSetActive",
            fmt::format(R"({{"_target":"@/Looks","StateDefs":[{{"Active":{}}},{{"Active":{}}}]}})", isFirst, !isFirst))
        .Add(SignWithName("Looks", name, smallButton, sign, blue, text));
}

// For rooms whose players strike or throw. It is covered until they may do so again.
ScreenPart ActionButton() {
    // Kinds has a state controller of its own, apart from the one with which RoundButton changes
    // the plate's colour, so the picture and the colour change independently.
    ScreenPart kinds("Kinds");
    kinds.Fill()
        .With("SimpleFSMController", TwoStates({"@/Hit:SimpleFSMSetActive", "@/Throw:SimpleFSMSetActive"}))
        .Add(ActionKind("Hit", "Fist", true))
        .Add(ActionKind("Throw", "Ball", false));
    // Wait is added after the content and so covers it. A fill of 0 means that nothing is covered
    // at first. The button stays hidden until it is called for, and Ground passes its path to
    // UIPipoControlButtonSet.
    return RoundButton("Action", {-473, 33}, smallButton, paper, std::move(kinds),
                       R"(,"_hasCooldown":true,"_radialCoverImage":"@/Wait")")
        .Add(ScreenPart("Wait").Fill().With(
            "UIImage", Plate("#15242F70", smallButton / 2,
                             R"("RaycastTarget":false,"Type":"Filled","Direction":"CounterClockwise","FillAmount":0)")))
        .Hidden();
}

// Poses decides whether the button for poses starts hidden. Its slot is there either way.
ScreenPart Controls(const Walk& walk) {
    const bool isRoom = walk.Character == Character::OfTheRoom;
    ScreenPart poseButton = Slot(isRoom ? "UIPipoAnimationButton_MultiPlay" : "UIPipoAnimationButton");
    poseButton.Fill();
    if (walk.Poses == Poses::Hidden) poseButton.Hidden();
    // Counted from the right edge, Jump takes 32 to 252, Run 293 to 457 and Action 473 to 637. A
    // button that grows has to push those to its left. The names Jump, Run and Action also appear
    // in the paths of UIControlButtonSwapBehaviour and UIPipoControlButtonSet.
    return ScreenPart("Controls")
        .Fill()
        .With("CanvasGroup", "{}")
        .With("PreventPointerRedispatch", "{}")
        .With("WalkControlsFadeBehaviour", R"({"_controls":"@"})")
        .With("UIControlButtonSwapBehaviour", R"({"_jumpButtonRT":"@/Jump","_runButtonRT":"@/Run"})")
        .Add(Stick())
        .Add(RoundButton("Jump", {-edge, edge}, 220, orange, SignWithName("Looks", "Jump", 220, "Rise", white, white)))
        .Add(RoundButton("Run", {-293, 33}, smallButton, paper,
                         SignWithName("Looks", "Run", smallButton, "Run", blue, text)))
        .Add(ActionButton())
        .Add(Slot("UIVillageInteractionButton").Fill())
        .Add(std::move(poseButton));
}

// The part is named after walk.Panel, and others rely on that: the activity pushes the panel by
// this name, and NPCVillageMode looks for Controls below it.
ScreenPart Ground(const Walk& walk) {
    ScreenPart ground{std::string(walk.Panel)};
    ground.Fill()
        .With("PersistentPanel", "{}")
        .With("GlobalUIActiveBehaviour", "{}")
        .Add(Slot(walk.TrackingGuide).Fill());
    // In a room it is on the player's name tag.
    if (walk.Character == Character::OfTheMode) ground.Add(Breath());
    // The guide and the gauge were added before and lie beneath the controls, while the way out
    // and the corner come later and lie above. The corner's slot takes its key from the panel, so
    // UIFirstEntryPanel asks for UIFirstEntryPanelCorner.
    ground
        .Add(ScreenPart("Content")
                 .Fill()
                 .With("SafeArea", safeArea)
                 .With("UIPipoControlButtonSet",
                       R"({"_controlRootGO":"@/Controls","_runButtonGO":"@/Controls/Run",
"_actionButtonGO":"@/Controls/Action","_actionButton":"@/Controls/Action",
"_actionButtonIconFSMController":"@/Controls/Action/Kinds"})")
                 .Add(Controls(walk))
                 .Add(Slot(walk.Character == Character::OfTheMode ? "UIMinimap" : "UIMultiPlayOverlay").Fill())
                 // Below the way out.
                 .Add(Slot("UIWalkMarketButton").At({0, 1}, {edge, -edge - 124}, {104, 104})))
        .Add(LeaveButton(walk.WayOut))
        .Add(Slot(fmt::format("{}Corner", walk.Panel)).Fill());
    // Without a pointer no part is made at all. With one, the slot is centred at 58 + 84 = 142
    // from the right, just as Jump is at 32 + 110, and starts at 280, above the button's upper end
    // at 252.
    if (!walk.Pointer.empty()) {
        ground.Add(ScreenPart("Pointer")
                       .Fill()
                       .With("SafeArea", safeArea)
                       .Add(Slot(walk.Pointer).At({1, 0}, {-58, 280}, {168, 168}).Hidden()));
    }
    return ground;
}

// Joining with the quotes and the comma turns two events into ["A","B"]. An empty list has to
// leave early, as it would otherwise give a list with one empty name.
void AddPlayEvents(ScreenPart& activity, const std::vector<std::string_view>& events) {
    if (events.empty()) return;
    activity.With("InvokePlayEventBehavior", fmt::format(R"({{"_eventTypes":["{}"]}})", fmt::join(events, R"(",")")));
}

// Without neighbours it hides that the land ends nearby, and nobody is to walk over to one who is not there.
void AddSky(ScreenPart& activity, Surroundings surroundings) {
    // Whatever is not Nothing counts as having neighbours, and so would a further value added to
    // Surroundings.
    const bool isAlone = surroundings == Surroundings::Nothing;
    if (isAlone) activity.With("VillageRoamingTransitionDisableBehaviour", "{}");
    activity.With("NPCVillageSkyBoxCreator",
                  fmt::format(R"({{"_skyBoxCatalog":"SkyBoxCatalog","_defaultSkyBox":"{}"}})",
                              isAlone ? "ClearSky" : "StreetSky"));
}

}

// The panel is pushed by its name, which works because Ground returns a part of that name and it
// is added directly to this root.
ScreenPart WalkActivity(const Walk& walk) {
    ScreenPart activity("");
    activity.Fill()
        .With(
            "PipoControlModeInstaller",
            R"({"_pipoStreetDetailCatalog":"PipoStreetDetailCatalog","_pipoControlWorldSettings":"PipoControlWorldSettings"})")
        .With("VillageInteractionInstaller", R"({"_villageInteractionConfig":"VillageInteractionConfig",
"_interactionObjectBubbleCatalog":"InteractionObjectBubbleCatalog"})")
        // All but the clouds.
        .With("ElementMaskScopeInstaller", R"({"_defaultMask":95})")
        .With("PanelStackPushBehaviour", fmt::format(R"({{"_panel":"{}"}})", walk.Panel))
        .With("PhysicsUpdater", "{}")
        .With("DisableSegmentFadeBehaviour", "{}")
        .With("ClearViewBehaviour", "{}");
    // The names given here have to exist as templates. Walk.cpp writes LikedVillageEffect,
    // WoodsMurmur and StationMurmur. The murmur of the woods has a Least of 4 pines, that of the
    // station a Least of one locomotive.
    if (walk.Character == Character::OfTheMode) {
        activity.With("SiteColliderCreator", "{}")
            .With("PipoControlMode",
                  R"({"_pipoPlayerTemplate":"PipoControlCharacter","_likeVillagePipoEffect":"LikedVillageEffect"})")
            .With("BuildingMurmurs", fmt::format(R"({{"_murmurs":[{{"Block":{},"Least":4,"Original":"WoodsMurmur"}},
{{"Block":{},"Least":1,"Original":"StationMurmur"}}]}})",
                                                 pine, locomotive));
    }
    activity.With("CharacterControllerKeyboardInputBehaviour", "{}").With("VillageDirectInteractionBehaviour", "{}");
    AddPlayEvents(activity, walk.PlayEvents);
    // For a character of the room, Surroundings has no effect.
    if (walk.Character == Character::OfTheMode) AddSky(activity, walk.Surroundings);
    // Add returns a reference to the local activity, so without the move the whole tree would be
    // copied.
    return std::move(activity.Add(Ground(walk)));
}

// The walk is taken by value, so setting Surroundings here leaves the caller's own untouched and
// overrides whatever it held. People::Solid becomes true for _createCollider, and any other value
// false. The path to the controls is put together from the panel's name, for example
// UIFirstEntryPanel/Content/Controls.
ScreenPart NPCVillageActivity(People people, Walk walk) {
    walk.Surroundings = Surroundings::Nothing;
    return WalkActivity(walk)
        .With("VillageColliderCreator", "{}")
        .With("NPCVillageDecoTemplateCreator", "{}")
        .With("NPCVillageWaypointCreator", "{}")
        .With("StreetPipoTextureOverrideBehaviour", "{}")
        .With("VillageInteractionObjectCreator",
              fmt::format(R"({{"_npcPipoTemplate":"PipoBase_VillageInteractionObject","_createCollider":{}}})",
                          people == People::Solid))
        .With("NPCVillageMode", fmt::format(R"({{"_pipoControlPanel":"{}/Content/Controls"}})", walk.Panel));
}

// Unlike the player's pin on the village map it names no part to turn. The corner radius of 32 is
// half of its size, which makes it round.
ScreenPart MapPin(std::string_view sign, std::string_view color) {
    ScreenPart pin("");
    pin.At({0.5f, 0.5f}, {}, {64, 64})
        .With("UIImage", Plate(color, 32, fmt::format("{},{}", shadow, Border(white, 5))))
        .With("UIVillageMapPin", R"({"_tooltipTarget":"@"})")
        .Add(Glyph(sign, white, 26));
    return std::move(CallsOnClick(pin, "@:UIVillageMapPin", "OnClick"));
}

}
