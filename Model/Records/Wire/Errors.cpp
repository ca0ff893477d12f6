#include "Model/Records/Wire/Errors.h"

#include <regex>

namespace Nimb::Model {

std::string ParseIntErrorId(std::string_view errorCode) {
    static const std::regex number("_([0-9]+)_");
    std::match_results<std::string_view::const_iterator> match;
    return std::regex_search(errorCode.begin(), errorCode.end(), match, number) ? match[1].str() : "";
}

}
