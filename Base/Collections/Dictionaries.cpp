/*
 * Logs why ToDictionarySafe left an element out, with the element's description in brackets after
 * the error.
 */
#include "Base/Collections/Dictionaries.h"

#include "Engine/Core/Errors.h"

namespace Nimb::Base {

void LogSkippedElement(const std::exception_ptr& error, const std::string& element) {
    static constexpr DebugLogger dictionaryExtensionMethodLogger("DictionaryExtensionMethod");
    dictionaryExtensionMethodLogger.Error(fmt::format("{} ({})", DescribeError(error), element));
}

}
