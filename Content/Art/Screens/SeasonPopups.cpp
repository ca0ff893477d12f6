/*
 * Builds two popups, one that greets players with the picture of a new season and one that warns
 * them with a running timer. Each is a tree of parts whose presenter finds the picture, title or
 * timer by path. Both close through PopupCloseActionBehaviour, and the constant at the end
 * registers them.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// What tells players that a season begins, and that it will soon be over.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

ScreenPart SeasonStart() {
    using namespace CelebrationParts;
    // The picture is as large as it was drawn.
    constexpr Vector2 picture{1328, 441}, size = picture + Vector2{32, 32};
    // Parts are added from back to front: night, shine, confetti, frame, ribbon. The frame is 32
    // larger than the picture and Fill takes the same 32 off again, so the picture keeps exactly
    // 1328 by 441 with a rim of 16. The ribbon's centre is 30 + 236.5 above the middle and the
    // frame's edge 20 + 236.5, so the ribbon covers that edge.
    return TapScreen("PopupCloseActionBehaviour", "Execute")
        .With("PopupConfigBehaviour", R"({"BackgroundCoverMode":"Transparent"})")
        .With("PopupCloseActionBehaviour", "{}")
        .With("UIVeskPassStartPopupPresenter", R"({"_image":"Frame/Picture","_titleText":"Ribbon/Band/Title"})")
        .Add(Night())
        .Add(Shine({0, 40}, 1900))
        .Add(Confetti({0, 160}, 0.2f))
        .Add(ScreenPart("Frame")
                 .At({0.5f, 0.5f}, {0, 20}, size)
                 .With("UIImage", Plate(card, 48, shadow))
                 .Add(ScreenPart("Picture").Fill({32, 32}).With("RawImage", R"({"RaycastTarget":false})")))
        .Add(ScreenPart("Ribbon")
                 .At({0.5f, 0.5f}, {0, 30 + size.y / 2}, {900, 116})
                 .Add(ScreenPart("Band")
                          .Fill()
                          .With("UIImage",
                                Plate(orange, 26, fmt::format("{},{},{}", unseen, shadow, Border("#FFD58AFF", 5))))
                          .Add(Told("Title", {white, 58}).Fill({64, 16}))))
        .Add(CelebrationParts::TapToGoOn());
}

ScreenPart SeasonEnd() {
    ScreenPart paper = Card({1000, 620}, "VeskPass.NotMuchTimeLeftTitle");
    // The countdown's text carries its own timer, which the presenter is given as "_timer". OK
    // calls the closing component on Card/Close, so it does the same as that part.
    paper
        .Add(ScreenPart("Time")
                 .At({0.5f, 0.5f}, {0, 76}, {420, 108})
                 .With("UIImage", Plate(inner, 54))
                 .Add(ScreenPart("Sign").At({0, 0.5f}, {36, 0}, {56, 56}).With("UIImage", Picture("Glyph_Time", red)))
                 .Add(Told("Text", {text, 48})
                          .At({1, 0.5f}, {-32, 0}, {276, 76})
                          .With("UIElementTimer", R"({"_text":"@","_formatStyle":"WithUnitFixedCount2"})")))
        .Add(Lines("Advice", {muted, 32})
                 .At({0.5f, 0.5f}, {0, -66}, {860, 100})
                 .With("LocalizedText", Localized("VeskPass.NotMuchTimeLeftMessage")))
        .Add(MainButton("OK", "Term.OK", blue, "Card/Close:PopupCloseActionBehaviour", "Execute")
                 .At({0.5f, 0}, {0, 40}, {440, mainButtonHeight}));
    return Popup("UIVeskPassEndPopupPresenter", R"({"_timer":"Card/Time/Text"})", std::move(paper));
}

const RegisterScreens seasonPopups([](ScreenFolder& screens) {
    screens.Add("UIVeskPassStartPopup", SeasonStart());
    screens.Add("UIVeskPassEndPopup", SeasonEnd());
});

}

}
