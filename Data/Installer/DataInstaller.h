#pragma once

#include "Data/Tables/Fwd.h"
#include "Data/Texts/Fwd.h"

namespace Nimb::Data::DataInstaller {

// Binds the texts, the tables and the preferences of the player whose id is bound as "PlayerMid". All that is given
// outlives the container. Only an IRestrictAreaChecker has to come from elsewhere. Where texts live longer than tables,
// the installers that this calls are called one by one.
void InstallBindings(Container& container, TextRepo& textRepo, ITableLoader& tableLoader,
                     BlockTemplateTable& blockTemplates, BlockCustomColliderTable& blockColliders);

}
