/*
 * Forward declarations that let headers name these types without including their definitions.
 */
#pragma once

#include "CorvishSDK/Core/Fwd.h"

namespace Nimb::CorvishSDK {

class BreadcrumbEvent;
class LogPacket;
class OfflineLogPacket;
class OfflineLogs;
struct AdEventProperties;
struct AFData;
struct FunnelEvent;

}
