#pragma once

#include "Base/Records/PipoAppearance.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// How the player's own Pipo looks by what the server has. Until there is anything, the usual body without clothes.
PipoCostumeAppearance GetSavedAppearance(const MypoRecord& mypo, const MypoSettings& settings);

}
