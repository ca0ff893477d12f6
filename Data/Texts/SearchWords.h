#pragma once

#include <string>

namespace Nimb::Data {

// Letters apart from their marks, and Korean syllables letter by letter, as searches compare them.
std::u16string TakeApart(const std::string& text);

}
