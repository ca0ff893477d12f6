/*
 * Logs an error that names the key when a chain finds no callback to remove.
 */
#include "World/Taps/TapHandlerChain.h"

#include "Base/Types/DebugLogger.h"

namespace Nimb::Game {

void LogMissingCallback(const Object& key) {
    static const DebugLogger logger("PriorityCallbackChain");
    logger.Error(&key, "주어진 키에 해당하는 콜백이 없습니다: " + key.ToString());
}

}
