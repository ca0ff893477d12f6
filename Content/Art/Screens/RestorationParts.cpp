/*
 * Builds the pieces that popups are put together from: a card with its close button, a wide button
 * with room for a price, and round gauges. Each function returns a finished ScreenPart by value,
 * and the caller adds it to a larger one.
 */
#include "Content/Art/Screens/RestorationParts.h"

#include <fmt/format.h>

namespace Nimb::Content::RestorationParts {

ScreenPart Card(Vector2 size) {
    ScreenPart close("Close");
    close.At({1, 1}, {-36, -36}, {76, 76}).With("UIImage", Plate(inner, 38)).Add(Glyph("Close", text, 40));
    return ScreenPart("Card")
        .At({0.5f, 0.5f}, {}, size)
        .With("UIImage", Plate(card, 44, shadow))
        .Add(std::move(MakeButton(close, "CloseButton", "PopupCloseActionBehaviour", "{}", "Execute")));
}

ScreenPart ActionButton(std::string_view name, std::string_view key, std::string_view color, std::string_view target,
                        std::string_view operation, float room) {
    ScreenPart button{std::string(name)};
    // The label loses 48 + room in width and moves left by half of room, so 24 stays free at the
    // left and 24 + room at the right. Position and size of the button are left to the caller.
    button.With("UIImage", Plate(color, 32, shadow))
        .Add(Says("Label", key, {white, 40}).Fill({48 + room, 16}, {-room / 2, 0}));
    return std::move(CallsOnClick(button, target, operation));
}

ScreenPart PriceTag() {
    return ScreenPart("Price")
        .At({1, 0.5f}, {-24, 0}, {150, 64})
        .With("UIImage", Plate("#15242F50", 32, unseen))
        .With("UIElementPrice", fmt::format(R"({{"_currencyIcon":"@/Icon","_amountText":"@/Amount","_enoughColor":"{}",
"_overrideNotEnoughColor":true,"_notEnoughColor":"#FFC9C2FF"}})",
                                            white))
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {10, 0}, {48, 48})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"))
        .Add(ScreenPart("Amount")
                 .At({0, 0.5f}, {64, 0}, {76, 46})
                 .With("UIText", FittingWords(white, 34, "MiddleCenter")));
}

ScreenPart Disc(std::string_view name, std::string_view color, float size, std::string_view more) {
    // Corners of half the size turn the square plate into a circle. The comma goes in only when
    // more has fields, or the JSON would break.
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, {size, size})
        .With("UIImage", Plate(color, size / 2, fmt::format("{}{}{}", unseen, more.empty() ? "" : ",", more)));
}

ScreenPart Gauge(std::string_view name, std::string_view color, float size, float width, std::string_view inside) {
    // The order matters, as later parts are drawn over earlier ones. With size 200 and width 20
    // the inner disc is 160 across and leaves a ring of 20 to be seen.
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, {size, size})
        .Add(Disc("Track", "#D5DEE6FF", size))
        .Add(Disc("Fill", color, size, R"("Type":"Filled","Direction":"Clockwise")"))
        .Add(Disc("Inside", inside, size - 2 * width));
}

}
