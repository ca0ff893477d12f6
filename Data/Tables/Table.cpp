/*
 * Builds an error text, in which the header's overload for keys ends too.
 */
#include "Data/Tables/Table.h"

namespace Nimb::Data {

std::string ErrorFieldBuilder::ErrorField(std::string_view fieldName, std::string_view traceId) {
    return "ERROR: fieldName=" + std::string(fieldName) + ", traceId=" + std::string(traceId);
}

}
