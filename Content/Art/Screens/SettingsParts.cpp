/*
 * Builds the row and the small button that the settings pages share, both with a text key made
 * from their name.
 */
#include "Content/Art/Screens/SettingsParts.h"

#include <fmt/format.h>

namespace Nimb::Content::SettingsParts {

// Places count from 0 at the top: place 2 sits at -192, and a step of 96 leaves 12 between rows of
// 84.
ScreenPart Row(std::string_view name, int place) {
    return ScreenPart(std::string(name))
        .At({0, 1}, {0, -rowStep * static_cast<float>(place)}, {pageWidth, rowHeight})
        .With("UIImage", Plate(inner, 28))
        .Add(Says("Label", fmt::format("SettingsPopup.{}", name), {text, 34, "MiddleLeft"})
                 .At({0, 0.5f}, {32, 0}, {380, 60}));
}

// The place is a default for a row's last button; callers with a second button set another one
// with At.
ScreenPart SmallButton(std::string_view name, std::string_view target, std::string_view operation) {
    return ActionButton(name, fmt::format("SettingsPopup.{}", name), blue, target, operation)
        .At({1, 0.5f}, {-12, 0}, {196, 60});
}

}
