#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "Engine/Core/Color.h"

// Wraps texts in the markup that the engine's texts understand.
namespace Nimb::Data::RichTextHelper {

// Without the alpha of the color.
std::string Color(Engine::Color color, std::string_view text);
std::string Color(Engine::Color color, std::int64_t amount);
std::string Bold(std::string_view text);
std::string Italic(std::string_view text);
std::string Size(int size, std::string_view text);

// Patterns whose placeholder is the text.
std::string ColorFormat(Engine::Color color);
std::string SizeFormat(int size);

// What players write is no markup, whatever it looks like. An invisible sign in its tags tells them apart.
std::string AsWritten(std::string_view text);

}
