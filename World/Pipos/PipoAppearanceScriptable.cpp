/*
 * Registers this asset type under the settings and ties its one stored field to the name
 * "Appearance".
 */
#include "World/Pipos/PipoAppearanceScriptable.h"

#include "Engine/Assets/AssetKind.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<PipoAppearanceScriptable> registeredPipoAppearanceScriptable;
}

void PipoAppearanceScriptable::Describe(Record<PipoAppearanceScriptable>& record) {
    record.Field("Appearance", &PipoAppearanceScriptable::_appearance);
}

}
