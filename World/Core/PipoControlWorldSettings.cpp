/*
 * Registers the settings asset while static objects are being set up, and lists the three fields
 * that its record covers.
 */
#include "World/Core/PipoControlWorldSettings.h"

#include "Engine/Assets/AssetCatalog.h"

namespace Nimb::Game {

namespace {

const RegisterSettings<PipoControlWorldSettings> registeredPipoControlWorldSettings;

}

void PipoControlWorldSettings::Describe(Record<PipoControlWorldSettings>& record) {
    using Self = PipoControlWorldSettings;
    record.Fields<&Self::MaxColliderCount, &Self::StreetPipoDetailDistance, &Self::MaxStreetPipoDetail>();
}

}
