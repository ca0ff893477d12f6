#pragma once

#include <string>

#include "CorvishSDK/Telemetry/Fwd.h"

// Who and where the client is at one moment, as parameters of a web address: "?lc.mid=7&lc.id.fgs=..."
namespace Nimb::CorvishSDK::LogContextQuery {

enum class Store { STORE_UNSPECIFIED, APPSTORE, PLAYSTORE, ONESTORE };

// The first parameter of an address begins with a question mark, all others with an ampersand.
enum class Place { First, Later };

// Values stand there as they are.
std::string ToQueryString(const std::string& parent, Place place);

}
