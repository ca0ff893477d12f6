/*
 * Starts the shop opener when the action is executed and does not wait for the task it gets back;
 * the opener comes by injection, so Execute can run only after that.
 */
#include "Features/Gacha/Blocks/Shop/OpenSpecialBlockGachaShopActionBehaviour.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Gacha/Blocks/Shop/SpecialBlockGachaShopPanelOpener.h"

namespace Nimb::Game {

void OpenSpecialBlockGachaShopActionBehaviour::Execute() { _shopPanelOpener->OpenAsync(); }

void OpenSpecialBlockGachaShopActionBehaviour::Describe(
    ComponentRecord<OpenSpecialBlockGachaShopActionBehaviour>& record) {
    record.Extends<ActionBehaviour>();
    record.Injects<&OpenSpecialBlockGachaShopActionBehaviour::_shopPanelOpener>();
}

namespace {
const RegisterComponent<OpenSpecialBlockGachaShopActionBehaviour> registeredOpenSpecialBlockGachaShopActionBehaviour;
}

}
