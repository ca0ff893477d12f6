/*
 * Reads a stream to its end, keeping white space and line breaks.
 */
#include "Base/Types/JsonConvertWrap.h"

#include <istream>
#include <iterator>

namespace Nimb::Base {

std::string JsonConvertWrap::ReadAll(std::istream& stream) { return {std::istreambuf_iterator<char>(stream), {}}; }

}
