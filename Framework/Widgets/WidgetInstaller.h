#pragma once

#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework::WidgetInstaller {

// Binds what opens tooltips and lists of currencies. Needs what SystemInstaller binds, the texts, and for items and
// currencies their tables, their icons and the pipelines.
void InstallBindings(Container& container);

}
