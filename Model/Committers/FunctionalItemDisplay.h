#pragma once

#include "Model/Records/Fwd.h"

namespace Nimb::Base {

class DebugLogger;

}

namespace Nimb::Model {

// Tickets and permits stand on display. Other functional items do not.
void ShowFunctionalItemAmount(DisplayRecordValue& display, const FunctionalItemTable& table, FunctionalItemKey key,
                              int amount, const DebugLogger& logger);

}
