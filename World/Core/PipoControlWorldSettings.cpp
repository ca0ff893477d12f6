#include "World/Core/PipoControlWorldSettings.h"

#include "Engine/Assets/AssetCatalog.h"

namespace Nimb::Game {

namespace {

const RegisterSettings<PipoControlWorldSettings> registeredPipoControlWorldSettings;

}

void PipoControlWorldSettings::Describe(Record<PipoControlWorldSettings>& record) {
    record.Field<&PipoControlWorldSettings::MaxColliderCount>();
    record.Field<&PipoControlWorldSettings::StreetPipoDetailDistance>();
    record.Field<&PipoControlWorldSettings::MaxStreetPipoDetail>();
}

}
