#pragma once

#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// That of the asset catalog, or one with a plain slot for each currency.
const UITopCurrencyList& TopCurrencyListTemplate();

}
