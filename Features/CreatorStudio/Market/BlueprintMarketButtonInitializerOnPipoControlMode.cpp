/*
 * Checks at each update whether the visit has a user yet, then once turns the button on and hands
 * it that user with his published blueprints.
 */
#include "Features/CreatorStudio/Market/BlueprintMarketButtonInitializerOnPipoControlMode.h"

#include "Game/Hud/TabBar/UIBlueprintMarketButton.h"
#include "Model/Records/Village/SomeoneVillageVisitInfoProvider.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<BlueprintMarketButtonInitializerOnPipoControlMode>
    registeredBlueprintMarketButtonInitializerOnPipoControlMode;
}

// The mode tells of the visit after its screen has come up.
void BlueprintMarketButtonInitializerOnPipoControlMode::OnUpdate() {
    // An update before the user is known changes nothing, so the next one tries again. After the
    // first success _isReady ends the work, and the button is not set up anew at later updates.
    if (_isReady || !_visit->User()) return;
    _isReady = true;
    _button->Owner().SetActive(true);
    _button->SetBlueprintRepo(*_visit->User(), _visit->PublishedBlueprintRecords());
}

void BlueprintMarketButtonInitializerOnPipoControlMode::Describe(
    ComponentRecord<BlueprintMarketButtonInitializerOnPipoControlMode>& record) {
    using Self = BlueprintMarketButtonInitializerOnPipoControlMode;
    record.Fields<&Self::_button>();
    record.Injects<&Self::_visit>();
}

}
