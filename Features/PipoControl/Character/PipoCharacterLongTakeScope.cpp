/*
 * Switches a character and his motor off when the scope begins and on again when it is disposed
 * of.
 */
#include "Features/PipoControl/Character/PipoCharacterLongTakeScope.h"

#include "Engine/Physics/CharacterMotor.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "World/StreetLife/Effects/PipoVfxObjectSpawner.h"

namespace Nimb::Game {

PipoCharacterLongTakeScope::PipoCharacterLongTakeScope(PipoCharacterController& pipo) : _pipo(pipo) {
    pipo.SetEnabled(false);
    pipo.Controller().SetEnabled(false);
    if (auto* effects = pipo.GetComponent<PipoVfxObjectSpawner>()) effects->DestroyVfxObjectAll();
}

void PipoCharacterLongTakeScope::Dispose() {
    // Emptied before anything else, so that the destructor does nothing after a Dispose by hand.
    const Handle<PipoCharacterController> pipo = std::exchange(_pipo, nullptr);
    if (!pipo) return;
    pipo->Controller().SetEnabled(true);
    pipo->SetEnabled(true);
    pipo->SetOnWaterState(false);
}

}
