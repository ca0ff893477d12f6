/*
 * Tells the game event bus, when the component starts, that a build tutorial popup has opened, and
 * hands over its own scene object; the bus is injected through Describe.
 */
#include "Features/Dialogues/Guides/UIBuildTutorialPopupEvent.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

void UIBuildTutorialPopupEvent::OnStart() { _gameEventBus->OnBuildTutorialPopupOpen(Owner()); }

void UIBuildTutorialPopupEvent::Describe(ComponentRecord<UIBuildTutorialPopupEvent>& record) {
    record.Injects<&UIBuildTutorialPopupEvent::_gameEventBus>();
}

namespace {
const RegisterComponent<UIBuildTutorialPopupEvent> registeredUIBuildTutorialPopupEvent;
}

}
