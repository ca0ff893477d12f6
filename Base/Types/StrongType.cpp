#include "Base/Types/StrongType.h"

#include <ostream>

namespace Nimb::Base {

std::string StrongTypeText(int value) { return std::to_string(value); }
std::string StrongTypeText(std::int64_t value) { return std::to_string(value); }
std::string StrongTypeText(const InternedText& value) { return value.String(); }
std::string StrongTypeText(const Guid& value) { return value.ToString(); }

void PrintText(const std::string& text, std::ostream& out) { out << text; }

}
