#pragma once

#include <string>
#include <string_view>

// How the game's own screens look: the fields of their components.
namespace Nimb::Content::ScreenLooks {

constexpr std::string_view paper = "#FFFDF7F2", night = "#15242FB0", shade = "#15242FD0", text = "#1F3140FF",
                           white = "#FFFFFFFF", blue = "#2F80C9FF", orange = "#F2A23AFF", calm = "#4B6A80FF",
                           green = "#4CAF6AFF", red = "#E8625AFF", card = "#FFFDF7FF", inner = "#EEF2F4FF",
                           cell = "#E1EDF4FF";
// For words that matter less than those beside them.
constexpr std::string_view muted = "#6B7B8AFF";
// For what cannot be used yet.
constexpr std::string_view locked = "#A9B7C1FF";
// For pictures that must not catch touches.
constexpr std::string_view unseen = R"("RaycastTarget":false)";
constexpr std::string_view shadow = R"("Shadow":{"Color":"#10202C55","Softness":14,"Offset":[0,-5]})";

std::string Plate(std::string_view color, float radius, std::string_view more = {});
std::string Border(std::string_view color, float width);
// What only decorates must not catch touches.
std::string Picture(std::string_view sprite, std::string_view color);
std::string Words(std::string_view words, std::string_view color, float size, std::string_view alignment);
// What players or languages may make long: it gets smaller, down to half its size, until it fits its place.
std::string FittingWords(std::string_view color, float size, std::string_view alignment);
// For a LocalizedText: one of the interface's texts, by its key below "client.".
std::string Localized(std::string_view key);

}
