/*
 * Builds the talk bubble and the emoji pin that float over people, and writes the animator
 * controller that moves the emoji pin. The emojis, the states and the numbers that choose them all
 * come from EmotionNames, so its order counts. The clips find their targets by the path
 * "Plate/Emojis/" and the name of the feeling, which ties them to the parts built in EmojiPin and
 * Emojis.
 */
#include <fmt/format.h>

#include "Content/Art/Figures/Emotions.h"
#include "Content/Art/Screens/Bubbles.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"
#include "Engine/Objects/Layers.h"

// What floats over people in the streets.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// Somebody has something to tell.
ScreenPart TalkPin() {
    ScreenPart pin = BuildingBubble("Community", calm, Call(".:UIVillagerTalkBubble", "HandleOnClick"));
    // The click set up above goes to this component on the root, so both must name the same one.
    return pin.With("CanvasGroup", "{}").With("UIVillagerTalkBubble", R"({"_canvasGroup":"."})");
}

// In the order of their sounds. One at a time is large enough to be seen.
ScreenPart Emojis() {
    ScreenPart emojis("Emojis");
    emojis.Fill({24, 24});
    // Each picture starts at scale 0, all on the same spot. Only the clip of its own feeling sets
    // it to 1, which keeps the others out of sight.
    for (const std::string& feeling : EmotionNames()) {
        emojis.Add(ScreenPart(feeling).Fill().Scaled(0).With("UIImage",
                                                             Picture(fmt::format("Glyph_Feels_{}", feeling), orange)));
    }
    return emojis;
}

// Laid out in canvas units and shrunk by 0.06 for the world: 92 by 170 becomes 5.52 by 10.2. The
// plate starts 70 up, which is 4.2 in the world, and starts at scale 0 until a clip opens it.
ScreenPart EmojiPin() {
    constexpr float aboveTheHead = 70;
    ScreenPart plate("Plate");
    plate.At({0.5f, 0}, {0, aboveTheHead}, {92, 92})
        .Scaled(0)
        .With("UIImage", BubbleDisc(paper, 92, shadow))
        .Add(Emojis());
    return ScreenPart("")
        .At({0.5f, 0}, {}, {92, 170})
        .Scaled(0.06f)
        .OnLayer(PinLayer)
        .With("Canvas", R"({"RenderMode":"WorldSpace"})")
        .With("AlignToCameraForward", "{}")
        .With("Animator", R"({"Controller":"EmojiPinMoves"})")
        .With("UISimpleInteractionPin", R"({"_animator":".","_soundEventCatalog":"SoundEventCatalog"})")
        .Add(std::move(plate));
}

void WriteEmojiMoves(ArtFolder& art) {
    constexpr double length = 2;
    std::string states, ways, clips;
    int number = 0;
    for (const std::string& feeling : EmotionNames()) {
        const std::string_view comma = number == 0 ? "" : ",";
        // The plate grows past its size to 1.15 at 0.18, settles at 1, holds until 1.8 and is gone
        // at 2. That last key has to match length.
        std::string curves = ScaleCurves("Plate", "RectTransform", "xy",
                                         "[0,0,0,0],[0.18,1.15,0,0],[0.28,1,0,0],[1.8,1,0,0],[2,0,0,0]") +
                             ScaleCurves("Plate/Emojis/" + feeling, "RectTransform", "xy", "[0,1,0,0]");
        // Drops the comma left at the end, which would otherwise stand before the closing bracket
        // of the list.
        curves.pop_back();
        // The number goes up here, after comma was chosen from it, so the first entry has no comma
        // and gets the value 0. States need no such care, as they follow "Init" and each starts
        // with a comma.
        ways += fmt::format(R"({}{{"to":"{}","conditions":[{{"parameter":"Emoji","test":"Equals","value":{}}}]}})",
                            comma, feeling, number++);
        states += fmt::format(R"(,{{"name":"{0}","clip":"{0}"}})", feeling);
        clips += fmt::format(R"({}{{"name":"{}","length":{},"curves":[{}]}})", comma, feeling, length, curves);
    }
    // Emoji starts at -1, which no transition accepts, so "Init" stays until a value is set. Max
    // is the last number given out: with five feelings the values are 0 to 4 and Max is 4.
    art.AddSettings({"EmojiPinMoves"}, "AnimatorController",
                    fmt::format(R"({{"machine":{{"parameters":[{{"name":"Emoji","kind":"Int","default":-1}}],
"layers":[{{"name":"Base","states":[{{"name":"Init","loops":true,"transitions":[{}],
"behaviours":[{{"type":"SetRandomIntParameterBehaviour","ParamName":"Emoji","Max":{}}}]}}{}]}}]}},"clips":[{}]}})",
                                ways, number - 1, states, clips));
}

const RegisterScreens streetPins([](ScreenFolder& screens) {
    screens.Add("VillagerTalkPin", TalkPin());
    screens.Add("UISimpleInteractionPin", EmojiPin());
    WriteEmojiMoves(screens.Art);
});

}

}
