/*
 * Builds the panel that records a timelapse, shows its progress, and then offers to play, save or
 * share it. The film stands on the left, and on the right Recording and Recorded take turns as two
 * states. UITimelapsePresenter on the root receives the preview, both state controllers and the
 * progress parts by path, and the buttons call it. End is a further picture the size of the film,
 * handed to the player as its last take. The settings the player names are written along with the
 * screen.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// Films how an attraction was built.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr std::string_view panel = ".:UITimelapsePresenter";
// In the shape of a phone.
constexpr Vector2 filmSize{540, 960};
constexpr std::string_view unseenImage = R"({"RaycastTarget":false})";

// Height is the offset from the middle of the parent, not a size. In Recorded the rows lie at 180,
// 20 and -140, thus 160 apart, where the first comes from "Video" and its button stays at 0 within
// it.
ScreenPart Way(std::string_view name, std::string_view sign, std::string_view key, std::string_view color,
               std::string_view operation, float height) {
    ScreenPart way{std::string(name)};
    way.At({0.5f, 0.5f}, {0, height}, {520, mainButtonHeight})
        .With("UIImage", Plate(color, 34, shadow))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {36, 0}, {60, 60})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), white)))
        .Add(Says("Label", key, {white, 40}).At({0, 0.5f}, {112, 0}, {372, 72}));
    return std::move(CallsOnClick(way, panel, operation));
}

// The presenter fills "Gauge/Fill", a part that Gauge brings along, and writes into "Percent".
ScreenPart Recording() {
    return ScreenPart("Recording")
        .Fill()
        .Add(Says("Title", "Timelapse.StopRecordTitle", {text, 48}).At({0.5f, 0.5f}, {0, 90}, {640, 72}))
        .Add(Gauge("Gauge", {640, 40}))
        .Add(Told("Percent", {calm, 40}).At({0.5f, 0.5f}, {0, -76}, {300, 60}));
}

ScreenPart Recorded() {
    ScreenPart video("Video");
    // "Playing" is empty on purpose of the states: while the film runs, the play button gives way
    // to nothing, and the rows below keep their places.
    video.At({0.5f, 0.5f}, {0, 180}, {520, mainButtonHeight})
        .Add(Way("Play", "Watch", "Timelapse.Play", orange, "OnClickPlay", 0))
        .Add(ScreenPart("Playing"));
    // The path counts from the root of the panel, not from here, and must match where FilmPanel
    // hangs this part. The presenter is given the same path as its second controller.
    MakeStates(video, "Sides/Right/Recorded/Video", {"Play", "Playing"});
    return ScreenPart("Recorded")
        .Fill()
        .Add(std::move(video))
        .Add(Way("Save", "Save", "Timelapse.Save", blue, "OnClickSave", 20))
        .Add(Way("Share", "Share", "Timelapse.Share", green, "OnClickShare", -140));
}

// Lies over the film for a moment, and then is part of it.
ScreenPart End() {
    // Hidden at first and as large as the film, so it covers the picture exactly. Its component
    // finds avatar, tag and code by the names of the children, while the player reaches it as
    // "Sides/Film/End".
    return ScreenPart("End")
        .At({0.5f, 0.5f}, {}, filmSize)
        .Hidden()
        .With("UIImage", Plate("#DDEBF3FF", 0, unseen))
        .With("RenderUIIntoTextureBehaviour", "{}")
        .With("AfterTimelapseLongTake", R"({"_camera":"@","_user":"@/User","_nameTag":"@/Tag","_qrCode":"@/Code"})")
        .Add(NamedAvatar("User", 220).At({0.5f, 1}, {0, -90}, {352, 286}))
        .Add(Told("Tag", {calm, 32}).At({0.5f, 1}, {0, -384}, {300, 48}))
        .Add(ScreenPart("Code")
                 .At({0.5f, 0}, {0, 110}, {380, 380})
                 .With("UIImage", unseenImage)
                 .With("QRCodeImage", R"({"_image":"@"})"));
}

ScreenPart FilmPanel() {
    ScreenPart right("Right"), back = SignButton("Back", "Back", panel, "HandleOnBackKey");
    // The frame of the film is 580 wide around -330 and ends at -40; this side is 700 wide around
    // 380 and starts at 30. So 70 stay free between them.
    right.At({0.5f, 0.5f}, {380, 0}, {700, 960}).Add(Recording()).Add(Recorded());
    // Button and back key both call HandleOnBackKey, so either way of leaving goes through the
    // same code.
    back.At({0, 1}, {edge, -edge}, {104, 104}).With("BackKeyTriggerBehaviour", Triggers(panel, "HandleOnBackKey"));
    // Recorder, video player, timelapse player and presenter sit together on the root, which is
    // why they refer to one another as ".".
    return ScreenPart("")
        .Fill()
        .With("GlobalUIActiveBehaviour", "{}")
        .With("UIImage", Plate("#DDEBF3FF", 0))
        .With("VideoRecorder", "{}")
        .With("VideoPlayer", "{}")
        .With("TimelapsePlayer", R"({"_settings":"TimelapsePlayerSettings","_videoRecorder":".",
"_longTake":"Sides/Film/End"})")
        .With("UITimelapsePresenter", R"({"_preview":"Sides/Film/Picture","_fsmController":"Sides/Right",
"_videoFSMController":"Sides/Right/Recorded/Video","_player":".","_videoPlayer":".",
"_progress":"Sides/Right/Recording/Gauge/Fill","_progressText":"Sides/Right/Recording/Percent"})")
        .Add(ScreenPart("Sides")
                 .Fill()
                 .Add(ScreenPart("Film")
                          .At({0.5f, 0.5f}, {-330, 0}, filmSize + Vector2{40, 40})
                          .With("UIImage", Plate(white, 28, shadow))
                          .Add(ScreenPart("Picture").At({0.5f, 0.5f}, {}, filmSize).With("RawImage", unseenImage))
                          .Add(End()))
                 .Add(std::move(MakeStates(right, "Sides/Right", {"Recording", "Recorded"}))))
        .Add(ScreenPart("Corner").Fill().With("SafeArea", safeArea).Add(std::move(back)));
}

const RegisterScreens timelapse([](ScreenFolder& screens) {
    // The name must equal the one in "_settings" of the player. The capture of 1080 by 1920 is
    // exactly twice filmSize; another ratio would stretch the film in its picture.
    screens.Art.AddSettings({"TimelapsePlayerSettings"}, "TimelapsePlayerSettings", R"({"SceneCount":8,
"SceneDuration":1.6,"MinBlockCountPerScene":1,"MaxBlockCountPerScene":30,"ShowQrCodeScene":true,"FocusCameraToBlocks":true,"FOVOverride":37,
"StartTilt":28,"EndTilt":40,"RangeMultiplier":7,"AngularVelocity":14,"FinalAngularVelocity":24,
"FinalDistanceMultiplier":1.4,"CaptureResolution":[1080,1920]})");
    screens.Add("UITimelapsePanel", FilmPanel());
});

}

}
