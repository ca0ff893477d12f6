/*
 * Cuts text into lines; "\r\n" goes first, or it would count as two ends.
 */
#include "Data/Patches/TextLines.h"

#include "Data/Files/ByteOrderMark.h"
#include "Engine/Core/Text.h"

namespace Nimb::Data {

std::vector<std::string> ToLines(std::string text) {
    text = Replace(WithoutByteOrderMark(std::move(text)), "\r\n", "\n");
    return Split(Replace(text, "\r", "\n"), '\n');
}

}
