/*
 * Makes one short-lived screen for each flash and the one animator clip they share. A flash
 * differs from the others in word, colour and sound, and its type gives both its key and its
 * screen's name. The clip finds Ribbon and Word by path, so these names must stay.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// One great word for a moment, which the rules of a map show. It goes by itself.
ScreenPart Flash(std::string_view type, std::string_view color, std::string_view sound) {
    ScreenPart word = Says("Word", fmt::format("PlayRule.FlashDisplay{}", type), {white, 150});
    word.Fill({200, 0}).With("OutlineEffect", R"({"EffectColor":"#15242FC0","EffectDistance":[5,5]})");
    // The CanvasGroup lets touches through to the game and is also what the clip fades. The delay
    // of 1.7 lies between the end of the fade at 1.65 and the end of the clip at 1.8, so the flash
    // goes when it is unseen.
    return ScreenPart("")
        .Fill()
        .With("CanvasGroup", R"({"BlocksRaycasts":false,"Interactable":false})")
        .With("SelfDestroy", R"({"_destroyDelay":1.7})")
        .With("Animator", R"({"Controller":"PlayFlashMoves"})")
        .With("SoundPlayBehaviour", fmt::format(R"({{"_event":"event:/se/play/{}","_useFadeOut":false}})", sound))
        .Add(ScreenPart("Ribbon")
                 // Above the own character.
                 .Share({0, 0.68f}, {1, 0.68f}, {0, 220})
                 .With("UIImage", Plate(color, 0, unseen))
                 .Add(std::move(word)));
}

const RegisterScreens playFlashes([](ScreenFolder& screens) {
    // The ribbon opens in height while the word shrinks from 2.2. Both pass their mark a little
    // before they settle at 1.
    AddMoves(screens.Art, "PlayFlashMoves",
             {{"Show", 1.8,
               ScaleCurves("Ribbon", "RectTransform", "y", "[0,0,0,0],[0.14,1.1,0,0],[0.24,1,0,0]") +
                   ScaleCurves("Ribbon/Word", "RectTransform", "xy", "[0,2.2,0,0],[0.2,0.94,0,0],[0.3,1,0,0]") +
                   Curve("", "CanvasGroup", "Alpha", "[0,1,0,0],[1.35,1,0,0],[1.65,0,0,0]")}});
    const std::tuple<const char*, std::string_view, std::string_view> flashes[] = {
        {"Win", "#F2A23AE6", "win"},   {"Lose", "#4B6A80E6", "lose"}, {"Draw", "#2F80C9E6", "go"},
        {"Dead", "#E8625AE6", "lose"}, {"Go", "#4CAF6AE6", "go"},
    };
    for (const auto& [type, color, sound] : flashes) {
        screens.Add(fmt::format("FlashDisplayType_{}", type), Flash(type, color, sound));
    }
});

}

}
