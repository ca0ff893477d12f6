/*
 * Builds markup by putting texts between tags, and patterns by leaving {0} where the text belongs.
 * Texts go in unescaped, so tags inside them keep working and calls can be nested.
 */
#include "Data/Texts/RichTextHelper.h"

#include <fmt/format.h>

#include "Engine/Core/Text.h"

namespace Nimb::Data {

std::string RichTextHelper::Color(Engine::Color color, std::string_view text) {
    return fmt::format("<color=#{}>{}</color>", color.ToHexRgb(), text);
}

std::string RichTextHelper::Color(Engine::Color color, std::int64_t amount) {
    return Color(color, std::to_string(amount));
}

std::string RichTextHelper::Bold(std::string_view text) { return fmt::format("<b>{}</b>", text); }

std::string RichTextHelper::Italic(std::string_view text) { return fmt::format("<i>{}</i>", text); }

std::string RichTextHelper::Size(int size, std::string_view text) {
    return fmt::format("<size={}>{}</size>", size, text);
}

std::string RichTextHelper::ColorFormat(Engine::Color color) { return "<color=#" + color.ToHexRgba() + ">{0}</color>"; }

// fmt doesn't parse what it inserts, so "{0}" survives as the placeholder.
std::string RichTextHelper::SizeFormat(int size) { return Size(size, "{0}"); }

std::string RichTextHelper::AsWritten(std::string_view text) {
    // Taking the signs out first keeps a second call from doubling them: a text that is already
    // marked comes out unchanged.
    constexpr const char *opening = "<", *marked = "<\u2060";
    // It may have been shown before.
    return Replace(Replace(text, marked, opening), opening, marked);
}

}
