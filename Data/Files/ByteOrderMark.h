/*
 * Drops the three bytes of a leading UTF-8 byte order mark.
 */
#pragma once

#include <string>

namespace Nimb::Data {

inline std::string WithoutByteOrderMark(std::string text) {
    if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3);
    return text;
}

}
