/*
 * Starts the opening of the costume shop panel through the injected opener when the action is
 * executed, and does not wait for it: Execute drops whatever OpenAsync returns.
 */
#include "Features/Shop/Costumes/OpenCostumeShopActionBehaviour.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Costumes/CostumeShopPanelOpener.h"

namespace Nimb::Game {

void OpenCostumeShopActionBehaviour::Execute() { _costumeShopPanelOpener->OpenAsync(); }

void OpenCostumeShopActionBehaviour::Describe(ComponentRecord<OpenCostumeShopActionBehaviour>& record) {
    record.Extends<ActionBehaviour>();
    record.Injects<&OpenCostumeShopActionBehaviour::_costumeShopPanelOpener>();
}

namespace {
const RegisterComponent<OpenCostumeShopActionBehaviour> registeredOpenCostumeShopActionBehaviour;
}

}
