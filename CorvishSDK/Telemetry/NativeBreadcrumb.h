#pragma once

#include <string>

#include "CorvishSDK/Core/JsonUtil.h"

namespace Nimb::CorvishSDK {

// Sends what the device's own plugins report the way that all other events go.
namespace BreadcrumbManager {

void Initialize(std::string_view plugin = "com.corvish.breadcrumb.BreadcrumbManager");

}

// Empty, and logged, for a text that is no JSON object. An empty text is none.
JsonValue::Map StringToDictionary(const std::string& text);

}
