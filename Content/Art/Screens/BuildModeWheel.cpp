/*
 * Builds the controls around a block that is being placed: the edit wheel with its round buttons,
 * a ring for long presses, a smaller wheel with a picture of the block, and the slider for the
 * camera's altitude. The parts of the edit wheel are placed around a centre without size and send
 * their clicks to the one EditWheelWidget, which in turn gets the parts it has to change by path.
 * The wheels start hidden and have a fader on their CanvasGroup. The altitude plate also carries
 * the guide that shows the camera's height.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BuildModeWheel.h"
#include "Content/Art/Screens/ScreenKit.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// A fixed path, so EditWheel has to be added directly under Ground and keep the name Wheel, or the
// clicks of its buttons find no target.
constexpr std::string_view wheel = "Ground/Wheel:EditWheelWidget";
constexpr Vector2 middle{0.5f, 0.5f};

ScreenPart Disc(const char* name, Vector2 position, float size, std::string_view color, std::string_view sign,
                std::string_view signColor) {
    // A corner radius of half the size makes the plate a circle. The sign grows with it: 51.52
    // units on a disc of 112, 58.88 on one of 128.
    return ScreenPart(name)
        .At(middle, position, {size, size})
        .With("UIImage", Plate(color, size / 2, shadow))
        .Add(Glyph(sign, signColor, size * 0.46f));
}

ScreenPart WheelButton(ScreenPart button, std::string_view name, std::string_view operation) {
    // Works on its own copy of the button, which it gives back with the click and an Id under
    // which the scene can find it.
    CallsOnClick(button, wheel, operation);
    return button.With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"{}"}})", name));
}

ScreenPart Turn(const char* name, float x, int direction) {
    // The name also chooses the glyph. The Button is written out here because the call carries an
    // argument: TurnLeft sends -1 and TurnRight sends 1 to the same operation.
    ScreenPart button = Disc(name, {x, -115}, 112, paper, name, blue);
    return button.With(
        "Button",
        fmt::format(
            R"({{"TargetGraphic":"@","OnClick":{{"calls":[{{"target":"{}","operation":"HandleClickRotate","argument":{}}}]}}}})",
            wheel, direction));
}

// Between the buttons that turn the block.
ScreenPart RotationNeededSign() {
    // The turn buttons reach inwards to 164 - 56 = 108 on both sides, and this sign to 36. Its
    // lower edge at -136 stays above the Move disc, which begins at -154.
    constexpr float size = 72;
    return ScreenPart("Rotate")
        .At(middle, {0, -100}, {size, size})
        .Hidden()
        .With("UIImage", Plate(orange, size / 2, fmt::format("{},{}", unseen, shadow)))
        .Add(Glyph("Rotate", white, size * 0.36f));
}

ScreenPart Copy(BuildModeWheel::CopyButton button) {
    ScreenPart copy("Copy");
    // Takes the whole part away, whatever its state. The state Hidden is something else: the
    // widget can choose it while the part itself stays active, and it shows an empty child.
    if (button == BuildModeWheel::CopyButton::Hidden) copy.Hidden();
    // Ready and Locked lie on the same spot and differ in colour and operation, so a click on the
    // locked one is still reported.
    copy.At(middle, {95, 190}, {112, 112})
        .Add(WheelButton(Disc("Ready", {}, 112, paper, "Copy", blue), "BuildModeCopyButton", "HandleClickCopy"))
        .Add(WheelButton(Disc("Locked", {}, 112, paper, "Copy", locked), "BuildModeLockedCopyButton",
                         "HandleClickDisabledCopy"))
        .Add(ScreenPart("Hidden"));
    return std::move(MakeStates(copy, "Ground/Wheel/Copy", {"Ready", "Locked", "Hidden"}));
}

// Lets a mouse take the block itself. A tap there is one on the world.
ScreenPart Grip() {
    // The square reaches 100 units from the centre, and the discs stay outside it. The nearest are
    // the turn buttons, which begin at 108.
    return ScreenPart("Grip")
        .At(middle, {}, {200, 200})
        .With("UIImage", R"({"Color":"#FFFFFF00"})")
        .With("DragButton", R"({"_acceptClick":true})");
}

// Stands over the point that the camera looks at, with a line down to the ground.
ScreenPart ElbowGuide() {
    // Moves the point by half its size when it hangs on the lower end, so that its centre and not
    // its edge lies there. For Foot that is (0 - 0.5) * 20 = -10; for Point it is 0.
    const auto point = [](const char* name, Vector2 corner, float size) {
        const std::string look = fmt::format("{},{}", unseen, Border(blue, size / 5));
        return ScreenPart(name)
            .At(corner, {0, (corner.y - 0.5f) * size}, {size, size})
            .With("UIImage", Plate(white, size / 2, look));
    };
    ScreenPart line("Line");
    // Hangs from its upper end and starts with no length. Foot is anchored to the lower end and so
    // goes along when the line gets longer.
    line.At({0.5f, 1}, {}, {6, 0}).With("UIImage", Plate(white, 0, unseen)).Add(point("Foot", {0.5f, 0}, 20));
    return ScreenPart("Elbow")
        .At(middle, {}, {})
        .Hidden()
        .Add(std::move(line))
        .Add(point("Point", middle, 32))
        .Add(ScreenPart("Height")
                 .At({0, 0.5f}, {28, 0}, {160, 56})
                 .With("UIText", FittingWords(white, 40, "MiddleLeft"))
                 .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}"}})", shade)));
}

}

ScreenPart BuildModeWheel::EditWheel(CopyButton copy) {
    // NotHere and Confirm share one place, so the widget is given both and can show the one that
    // fits. Confirm is added later and would cover the other. Names of parts can't change without
    // the paths in the widget's fields.
    return ScreenPart("Wheel")
        .At(middle, {}, {})
        .Hidden()
        .With("CanvasGroup", "{}")
        .With("CanvasGroupFader", R"({"_canvasGroup":"@"})")
        .With("EditWheelWidget", R"({"_crosshair":"@/Crosshair","_moveButton":"@/Move","_confirmButton":"@/Confirm",
"_confirmDisableButton":"@/NotHere","_copyButtonFsmController":"@/Copy","_fader":"@","_rotationNeededSign":"@/Rotate"})")
        .With("EditWheelButtonPlaces", R"({"_wheel":"@","_area":"Ground/Free","_screen":"Ground"})")
        .Add(ScreenPart("Crosshair").At(middle, {0, -50}, {}))
        .Add(Grip())
        .Add(WheelButton(Disc("Cancel", {-95, 190}, 112, paper, "Close", calm), "BuildModeCancelButton",
                         "HandleClickCancel"))
        .Add(Copy(copy))
        .Add(WheelButton(Disc("Remove", {-196, 52}, 112, paper, "Trash", red), "BuildModeRemoveBlockButton",
                         "HandleClickRemove"))
        .Add(WheelButton(Disc("NotHere", {196, 52}, 128, "#9DB0BCFF", "Check", white), "BuildModeNotHereButton",
                         "HandleClickDisableOK"))
        .Add(WheelButton(Disc("Confirm", {196, 52}, 128, green, "Check", white), "BuildModeConfirmButton",
                         "HandleClickOK"))
        .Add(RotationNeededSign())
        .Add(Turn("TurnLeft", -164, -1))
        .Add(Turn("TurnRight", 164, 1))
        .Add(Disc("Move", {0, -222}, 136, blue, "Drag", white).With("DragButton", "{}"));
}

ScreenPart BuildModeWheel::LongHoldRing() {
    // Progress lies over Track and starts with nothing filled. The group is invisible at first and
    // lets touches through, so the ring never takes the press that it measures. Extra fields for a
    // ring begin with a comma, as they follow the last one.
    constexpr float size = 190;
    const auto ring = [](const char* name, std::string_view color, std::string_view more) {
        return ScreenPart(name).Fill().With(
            "UIImage",
            fmt::format(R"({{"Sprite":"Glyph_HoldRing","Color":"{}","RaycastTarget":false{}}})", color, more));
    };
    return ScreenPart("Hold")
        .At(middle, {}, {size, size})
        .With("CanvasGroup", R"({"Alpha":0,"BlocksRaycasts":false})")
        .With("LongHoldProgressRing", R"({"_group":"@","_ring":"@/Progress","_delay":0.2})")
        .Add(ring("Track", "#FFFFFF90", ""))
        .Add(ring("Progress", blue, R"(,"Type":"Filled","Direction":"Clockwise","FillAmount":0)"));
}

// Where the edit wheel has its handle, as seen from its crosshair.
ScreenPart BuildModeWheel::SimpleWheel() {
    // The handle's -172 is the difference between Move at -222 and Crosshair at -50 in EditWheel,
    // so it has to change along with either of them. Touches pass through the whole wheel.
    return ScreenPart("SimpleWheel")
        .At(middle, {}, {})
        .Hidden()
        .With("CanvasGroup", R"({"BlocksRaycasts":false})")
        .With("CanvasGroupFader", R"({"_canvasGroup":"@","_duration":0.15})")
        .With(
            "SimpleWheelWidget",
            R"({"_moveHandle":"@/Handle","_bar":"Ground/BarArea","_blockItemCell":"@/Cell","_picture":"@/Cell/Block","_fader":"@"})")
        .Add(ScreenPart("Handle").At(middle, {0, -172}, {}))
        .Add(
            ScreenPart("Cell")
                .At(middle, {0, 20}, {190, 190})
                .With("UIBlockItemCell", R"({"_meshRenderer":"@/Block","_alignCenter":true})")
                .Add(ScreenPart("Block")
                         .Fill()
                         .With("RawImage", R"({"RaycastTarget":false})")
                         .With("UIMeshRender", R"({"Scale":[0.3,0.3,0.3],"Position":[0,-0.5,0],"ViewAngle":[-20,0,0]})")
                         .With("PreviewLight", "{}")));
}

ScreenPart BuildModeWheel::AltitudeSlider() {
    // These have to be floats: the drag ratio is 400 / (400 - 120), about 1.43, and whole numbers
    // would cut it down to 1.
    constexpr float width = 72, height = 400, line = 12;
    const auto track = [](const char* name, std::string_view color) {
        return ScreenPart(name).With("UIImage", Plate(color, line / 2, R"("RaycastTarget":false)"));
    };
    ScreenPart slider("Slider");
    // Line, Fill and Knob take no touches, so a finger lands on the plate below, where the
    // CameraAltitudeController sits that is given this slider.
    slider.At(middle, {}, {line, height - 120})
        .With("Slider", R"({"Direction":"BottomToTop","Fill":"@/Fill","Knob":"@/Knob"})")
        .Add(track("Line", "#D5E3ECFF").Fill())
        .Add(track("Fill", blue).Fill())
        .Add(ScreenPart("Knob")
                 .At({0.5f, 0.5f}, {}, {56, 56})
                 .With("UIImage", Plate(white, 28, fmt::format(R"("RaycastTarget":false,{})", Border(blue, 6)))));
    // The elbow guide is a child of the plate, so the guide component can name its parts with "@".
    // The slider is 280 long in a plate of 400, which leaves 60 at both ends for the arrows.
    return ScreenPart("Altitude")
        .At({1, 1}, {-40, -330}, {width, height})
        .With("UIImage", Plate(paper, width / 2, shadow))
        // As far as the finger, though the line is shorter than the plate.
        .With("CameraAltitudeController",
              fmt::format(R"({{"_slider":"@/Slider","_dragRatio":{}}})", height / (height - 120)))
        .With("CameraAltitudeMaxHeightUpdateBehaviour", R"({"_cameraAltitudeController":"@"})")
        .With("CameraAltitudeStopTweenBehaviour", "{}")
        .With("CameraElbowGuide", R"({"_cameraAltitudeController":"@","_top":"@/Elbow","_line":"@/Elbow/Line",
"_heightText":"@/Elbow/Height"})")
        .With("CameraElbowGuideGrid", R"({"_cameraAltitudeController":"@"})")
        .Add(ElbowGuide())
        .Add(ScreenPart("Up").At({0.5f, 1}, {0, -8}, {40, 40}).With("UIImage", Picture("Glyph_Up", calm)))
        .Add(std::move(slider))
        .Add(ScreenPart("Down").At({0.5f, 0}, {0, 8}, {40, 40}).With("UIImage", Picture("Glyph_Down", calm)));
}

}
