#pragma once

#include <string>
#include <string_view>

namespace Nimb::Data {

// Data files have "/" in their paths on every platform.
inline std::string JoinPath(std::string_view folder, std::string_view name) {
    return std::string(folder).append("/").append(name);
}

}
