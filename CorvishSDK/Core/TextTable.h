#pragma once

#include <string>
#include <string_view>

#include "Engine/Core/Dictionary.h"

namespace Nimb::CorvishSDK {

// Adds the texts of an XML document of the form
//     <resources><string name="shop.title">Shop</string></resources>
// and replaces those that are there. Throws a FormatException, and then adds nothing.
void ReadTextTable(std::string_view xml, Engine::Dictionary<std::string, std::string>& texts);

}
