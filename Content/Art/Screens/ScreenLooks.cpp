/*
 * Writes the fields of components as JSON text. Border gives a bare member, to be handed to Plate,
 * and the others give whole objects in braces. Words and FittingWords share OneLine and differ in
 * the style they add. Values go in unescaped, so they must hold no quotation marks or backslashes.
 */
#include "Content/Art/Screens/ScreenLooks.h"

#include <fmt/format.h>

namespace Nimb::Content {

// Further members come without braces and without a leading comma, which is put in only when there
// are some.
std::string ScreenLooks::Plate(std::string_view color, float radius, std::string_view more) {
    return fmt::format(R"({{"Color":"{}","CornerRadius":{}{}{}}})", color, radius, more.empty() ? "" : ",", more);
}

std::string ScreenLooks::Border(std::string_view color, float width) {
    return fmt::format(R"("Border":{{"Color":"{}","Width":{}}})", color, width);
}

std::string ScreenLooks::Picture(std::string_view sprite, std::string_view color) {
    return fmt::format(R"({{"Sprite":"{}","Color":"{}","PreserveAspect":true,"RaycastTarget":false}})", sprite, color);
}

namespace {

std::string OneLine(std::string_view words, std::string_view color, float size, std::string_view alignment,
                    std::string_view style) {
    return fmt::format(
        R"({{"Text":"{}","Color":"{}","RaycastTarget":false,"Style":{{"FontSize":{},"IsBold":true,"Alignment":"{}","Horizontal":"Overflow","Vertical":"Overflow"{}}}}})",
        words, color, size, alignment, style);
}

}

std::string ScreenLooks::Words(std::string_view words, std::string_view color, float size, std::string_view alignment) {
    return OneLine(words, color, size, alignment, "");
}

std::string ScreenLooks::FittingWords(std::string_view color, float size, std::string_view alignment) {
    // Rounded down to whole numbers: 33.6 gives 33 as the largest size and 16 as the smallest.
    const int largest = static_cast<int>(size);
    return OneLine("", color, size, alignment,
                   fmt::format(R"(,"BestFit":true,"BestFitMinSize":{},"BestFitMaxSize":{})", largest / 2, largest));
}

// The "@" later becomes the path of the part itself, so its text must be on the same part.
std::string ScreenLooks::Localized(std::string_view key) {
    return fmt::format(R"({{"Text":"@","_overrideKey":true,"_key":"$client.{}"}})", key);
}

}
