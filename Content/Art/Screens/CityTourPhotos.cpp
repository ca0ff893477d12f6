/*
 * Builds and registers what a tour shows over the walk: a corner with the photo button and the
 * counters, three map pins, and the panel for taking photos. The body of that panel has two
 * states, Taking with the camera controls and Taken with the finished photo. Inside Taking, a
 * second controller hides the interface for a clear view. The presenters sit on the root and reach
 * the parts by long paths, which have to follow any change in the nesting.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CityTourParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/WalkParts.h"

// What a tour adds to the walk: what is left to be found, and the camera, which play rooms have too.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr std::string_view unseenThings = locked;
// Both presenters sit on the root of PhotoPanel, which the dot stands for.
constexpr std::string_view panel = ".:UICityTourTakingImagePanelPresenter",
                           result = ".:UICityTourTakingImageResultPanelPresenter";

ScreenPart Corner() {
    ScreenPart photo("Photo");
    // Below the button of the market.
    photo.At({0, 1}, {edge, -edge - 248}, {104, 104})
        .With("UIImage", Plate(paper, 32, shadow))
        .Add(Glyph("Camera", blue, 48));
    CallsOnClick(photo, ".:UICityTourPanelPresenter", "HandleClickTakePhotoButton");
    // Counters names its part Counters and here it hangs in Safe, hence the path. The second
    // counter goes 90 below the first. Without a map the counters take no taps.
    return ScreenPart("")
        .Fill()
        .With("UICityTourPanelPresenter", "{}")
        .With("CityTourMapPins", "{}")
        .Add(ScreenPart("Safe")
                 .Fill()
                 .With("SafeArea", safeArea)
                 .Add(std::move(photo))
                 // At the left shoulder of the round map.
                 .Add(CityTourParts::Counters("Safe/Counters", {0, -90})
                          .At({1, 1}, {-edge - 312, -edge - 28}, {150, 76})));
}

// ---- The camera

// Shows whether what it hides is there. The colours are those of its two states.
ScreenPart Toggle(const char* name, float height, std::string_view sign, std::string_view colors,
                  std::string_view target, std::string_view operation) {
    // Sets no state of its own: the glyph takes its colour from whichever controller lists it.
    // People brings its own controller, while Hide is listed by Looks. The height counts upwards
    // from the lower left corner, so 128 puts People above Hide, which is 112 high, with 16
    // between them.
    ScreenPart toggle(name);
    toggle.At({0, 0}, {edge, edge + height}, {112, 112})
        .With("UIImage", Plate(paper, 56, shadow))
        .Add(Glyph(sign, blue, 50).With("SimpleFSMGraphicColor", colors));
    return std::move(CallsOnClick(toggle, target, operation));
}

ScreenPart Taking() {
    ScreenPart taking("Taking"), shutter("Shutter"), looks("Looks"), interface("Interface"), title("Title");
    shutter.At({1, 0.5f}, {-edge * 2, 0}, {168, 168})
        .With("UIImage", Plate(orange, 84, fmt::format("{},{}", shadow, Border(white, 8))))
        .Add(Glyph("Camera", white, 72));
    title.At({0, 1}, {156, -edge - 12}, {300, 80})
        .With("UIImage", Plate(paper, 40, fmt::format("{},{}", unseen, shadow)))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {28, 0}, {44, 44}).With("UIImage", Picture("Glyph_Camera", blue)))
        .Add(Says("Name", "CityTour.PhotoPanelTitle", {text, 32, "MiddleLeft"}).At({0, 0.5f}, {86, 0}, {190, 44}));
    // Holds all that vanishes when the view is cleared. Controls is an empty place that PhotoPanel
    // hands to its presenter and to the toggle of active objects.
    interface.Fill()
        .Add(std::move(title))
        .Add(ScreenPart("Controls").Fill())
        .Add(Toggle("People", 128, "Pipo", TwoColors(unseenThings, blue), ".:UIActiveVehicleAndPipoToggleBehaviour",
                    "HandleClickToggle")
                 .With("SimpleFSMController", TwoStates({"@/Glyph:SimpleFSMGraphicColor"})));
    // In the first state the interface is seen and the glyph of Hide is blue; in the second the
    // interface is gone and the glyph has the locked colour. People has its colours the other way
    // round, so its first state is the one with the locked colour. One path starts with @, at this
    // part, and the other at the root, as Hide lies outside Looks.
    looks.Fill()
        .With("SimpleFSMController",
              TwoStates({"@/Interface:SimpleFSMSetActive", "Body/Taking/Safe/Hide/Glyph:SimpleFSMGraphicColor"}))
        .Add(SeenIn(std::move(interface), "10"));
    // Hide and the shutter stay out of the interface: Hide has to remain to bring the interface
    // back, and the shutter to take a photo without it.
    return taking.Fill().Add(
        ScreenPart("Safe")
            .Fill()
            .With("SafeArea", safeArea)
            .Add(std::move(looks))
            .Add(Toggle("Hide", 0, "Eye", TwoColors(blue, unseenThings), panel, "HandleOnClickUIToggle"))
            .Add(std::move(CallsOnClick(shutter, panel, "HandleOnClickTakeScreenShot"))));
}

ScreenPart Taken() {
    constexpr Vector2 button{400, 108};
    // Hidden at first, since the panel opens with Taking. The paper spans 0.88 - 0.12 = 0.76 of
    // the width and 0.95 - 0.19 = 0.76 of the height, and equal shares keep the proportions of the
    // screen. The buttons, 400 wide and 220 to either side of the middle, leave 40 between them.
    return ScreenPart("Taken")
        .Fill()
        .Hidden()
        .With("UIImage", Plate(night, 0))
        .Add(ScreenPart("Paper")
                 // In the shape of the screen, as the photo is.
                 .Share({0.12f, 0.19f}, {0.88f, 0.95f}, {32, 32})
                 .With("UIImage", Plate(white, 36, shadow))
                 .Add(ScreenPart("Image").Fill({32, 32}).With("RawImage", R"({"RaycastTarget":false})")))
        .Add(MainButton("Again", "CityTour.PhotoAgain", blue, result, "HandleOnClickRetakingButton", button)
                 .At({0.5f, 0}, {-220, 44}, button))
        .Add(MainButton("Save", "CityTour.PhotoSave", green, ".:ShareImageBehaviour", "Execute", button)
                 .At({0.5f, 0}, {220, 44}, button));
}

ScreenPart PhotoPanel() {
    ScreenPart body("Body");
    // Both children have to be in the body before MakeStates is called on it below with their
    // names.
    body.Fill().Add(Taking()).Add(Taken());
    // The three toggling and sharing behaviours sit on the root beside the presenters, because the
    // buttons call them there. The leave button is added after the body and outside its states, so
    // it can be reached both while taking a photo and while looking at one.
    return ScreenPart("")
        .Fill()
        .With("DisableTrackingGuideBehaviour", "{}")
        .With("CityTourTakingImageInstaller", R"({"_settings":"CityTourTakingImageCameraSettings"})")
        .With("UICityTourTakingImagePanelPresenter", R"({"_mainFSMController":"Body",
"_uiFSMController":"Body/Taking/Safe/Looks","_takingImageResultPanelPresenter":".",
"_controlPanel":"Body/Taking/Safe/Looks/Interface/People","_poseRoot":"Body/Taking/Safe/Looks/Interface/Controls",
"_title":"Body/Taking/Safe/Looks/Interface/Title/Name"})")
        .With("UICityTourTakingImageResultPanelPresenter", R"({"_resultImage":"Body/Taken/Paper/Image",
"_shareImageBehaviour":"."})")
        .With("ShareImageBehaviour", R"({"_target":"Body/Taken/Paper/Image"})")
        .With("UIActiveVehicleAndPipoToggleBehaviour",
              R"({"_fsmController":"Body/Taking/Safe/Looks/Interface/People"})")
        .With("CityTourActiveObjectsToggleBehaviour",
              R"({"_toggleBehaviour":".",
"_controlPanel":"Body/Taking/Safe/Looks/Interface/Controls"})")
        .With("GlobalUIActiveBehaviour", "{}")
        // Fingers turn the camera, and nobody walks off.
        .With("CharacterControllerLockBehaviour", "{}")
        .With("VillageInteractionHideBehaviour", "{}")
        .Add(std::move(MakeStates(body, "Body", {"Taking", "Taken"})))
        .Add(LeaveButton("PanelExitActionBehaviour"));
}

// The settings are stored under the name that the installer in PhotoPanel asks for. The pins
// repeat the signs and colours of the counters, an orange gift, a blue Pipo and a green check, so
// that the map and the counters read alike.
const RegisterScreens tourPhotos([](ScreenFolder& screens) {
    screens.Art.AddSettings({"CityTourTakingImageCameraSettings"}, "CityTourTakingImageCameraSettings", "{}");
    screens.Add("UICityTourPanelCorner", Corner());
    screens.Add("UIMapPin_TourBox", WalkParts::MapPin("Gift", orange));
    screens.Add("UIMapPin_TourPipo", WalkParts::MapPin("Pipo", blue));
    screens.Add("UIMapPin_TourPipoDone", WalkParts::MapPin("Check", green));
    screens.Add("UIRepresentativeImageTakePanel_CityTour", PhotoPanel());
});

}

}
