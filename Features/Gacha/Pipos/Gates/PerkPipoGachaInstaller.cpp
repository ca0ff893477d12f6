/*
 * Binds the video path translator and the draw servant once in the given container, so that
 * everything it serves shares the same two objects.
 */
#include "Features/Gacha/Pipos/Gates/PerkPipoGachaInstaller.h"

#include "Data/Structures/MediaFiles.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Gacha/Pipos/Draws/PerkPipoGachaPanelServant.h"

namespace Nimb::Game {

void PerkPipoGachaInstaller::InstallBindings(Container& container) {
    container.BindSingle<VideoPathTranslator>();
    container.BindSingle<PerkPipoGachaPanelServant>();
}

namespace {
const RegisterComponent<PerkPipoGachaInstaller> registeredPerkPipoGachaInstaller;
}

}
