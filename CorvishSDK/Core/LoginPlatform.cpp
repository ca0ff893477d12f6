/*
 * Gives each login platform its fixed name.
 */
#include "CorvishSDK/Core/LoginPlatform.h"

namespace Nimb::CorvishSDK {

std::string_view ToCamelCase(LoginPlatform platform) {
    using enum LoginPlatform;
    // Without a default case, compilers can warn when a new platform has no name here.
    switch (platform) {
        case None: break;
        case Guest: return "guest";
        case Google: return "google";
        case GooglePlay: return "gpgs";
        case Apple: return "apple";
        case Facebook: return "facebook";
        case Steam: return "steam";
        case Corvish: return "corvish";
    }
    return "";
}

}
