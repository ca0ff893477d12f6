/*
 * Picks the number out of a server error code and builds the text for players around it, or takes
 * a text without a number if there is none.
 */
#include "Model/Records/Wire/Errors.h"

#include <regex>

#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/NimbFormatter.h"

namespace Nimb::Model {

std::string ParseIntErrorId(std::string_view errorCode) {
    // Needs an underscore on both sides: "ERROR_12" yields nothing, and "A_12_B_34_C" yields 12,
    // the first match. Static, so the pattern is compiled once.
    static const std::regex number("_([0-9]+)_");
    std::match_results<std::string_view::const_iterator> match;
    return std::regex_search(errorCode.begin(), errorCode.end(), match, number) ? match[1].str() : "";
}

std::string DescribeServerError(std::string_view errorCode) {
    const std::string id = ParseIntErrorId(errorCode);
    if (id.empty()) return Data::EmbeddedTextRepo::Get(Data::ErrorTextKeys::ServerRequestFailed);
    return Data::NimbFormatter::Format(
        Data::EmbeddedTextRepo::Get(Data::ErrorTextKeys::ServerRequestFailedWithErrorCodeDesc), id);
}

}
