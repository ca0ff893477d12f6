/*
 * Makes the pictures and the video that a dialogue can show. Two of them, the framed and the full
 * image, are registered as templates of their own, while the others are functions that the
 * dialogue's screen calls to build its children. The text in "unseen" is a piece of JSON without
 * braces, so each use puts it inside an object.
 */
#include "Content/Art/Screens/DialoguePictures.h"

#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// The flag is written by fmt as true or false, which is valid JSON as it stands.
ScreenPart Image(const char* name, Vector2 size, bool coversParent) {
    return ScreenPart(name)
        .At({0.5f, 0.5f}, {}, size)
        .With("UIImage", fmt::format(R"({{"PreserveAspect":true,{}}})", unseen))
        .With("UIDialogueImage", fmt::format(R"({{"_image":"@","_coversParent":{}}})", coversParent));
}

// The layer looks for its image by the name "Picture", so the part given here must bear that name.
ScreenPart TapLayer(ScreenPart picture) {
    return ScreenPart("")
        .Fill()
        .With("TouchArea", "{}")
        .With("UIDialogueImageLayer", R"({"_image":"Picture"})")
        .Add(picture.With("UIElementImageAsync", R"({"_image":"@"})"));
}

ScreenPart FramedImage() {
    ScreenPart picture("Picture");
    picture.At({0.5f, 0.5f}, {}, {1100, 720}).With("UIImage", fmt::format(R"({{"PreserveAspect":true,{}}})", unseen));
    return TapLayer(std::move(picture));
}

ScreenPart FullImage() {
    ScreenPart picture("Picture");
    // Doubled braces come out as single ones, so this yields an object that holds nothing but the
    // fields of "unseen".
    picture.Fill().With("UIImage", fmt::format("{{{}}}", unseen));
    return TapLayer(std::move(picture));
}

const RegisterScreens dialoguePictures([](ScreenFolder& screens) {
    screens.Add("UIImageBoxLayer", FramedImage());
    screens.Add("UIFullImageLayer", FullImage());
    // For cameras that look at people on the street.
    for (const char* preset : {"CameraLookAtPreset", "CameraTwoShotPreset"}) {
        // The preset is both the type of the settings and the start of their name, as in
        // "CameraTwoShotPreset_Near".
        screens.Art.AddSettings({fmt::format("{}_Near", preset)}, preset,
                                R"({"ElbowTilt":12,"ElbowHeightOffset":2,"CameraDistance":60,"FieldOfView":20})");
    }
});

}

ScreenPart DialoguePictures::BackgroundImage() { return Image("BackgroundImage", {1920, 1080}, true); }
ScreenPart DialoguePictures::CenterImage() { return Image("CenterImage", {1100, 620}, false); }

ScreenPart DialoguePictures::Video() {
    // The bars of 60 at the top and bottom leave 960 of a height of 1080 open.
    return ScreenPart("Video")
        .Fill()
        .With("VideoPlayer", "{}")
        .With("UIVideoPlayerLayer", R"({"_rawImage":"@/Screen","_videoPlayer":"@","_letterBox":"@/Frame"})")
        .Add(ScreenPart("Screen").At({0.5f, 0.5f}, {}, {1920, 1080}).With("RawImage", fmt::format("{{{}}}", unseen)))
        .Add(ScreenPart("Frame").Fill().With(
            "UIOverlayLetterBox",
            fmt::format(R"({{"Color":"#000000FF","Size":{{"Top":60,"Bottom":60}},{}}})", unseen)));
}

}
