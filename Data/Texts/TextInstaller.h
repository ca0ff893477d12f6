#pragma once

#include "Data/Texts/Fwd.h"
#include "Engine/Injection/Fwd.h"

namespace Nimb::Data::TextInstaller {

// Binds the texts, which outlive the container, and what fills them.
void InstallBindings(Container& container, TextRepo& textRepo);

}
