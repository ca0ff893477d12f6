#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Nimb::CorvishSDK {

// All but letters, digits and "-._~" as percent signs with two digits.
std::string EscapeUrlText(std::string_view text);
// Reads back what is escaped, and a plus sign as a blank. A broken escape stays as it is.
std::string UnescapeUrlText(std::string_view text);
// "name=value&name=value", with the values escaped.
std::string JoinQuery(const std::vector<std::pair<std::string, std::string>>& parameters);

}
