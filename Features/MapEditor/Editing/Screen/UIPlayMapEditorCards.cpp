/*
 * Keeps at most one of its cards active and opens the settings panel from a button.
 */
#include "Features/MapEditor/Editing/Screen/UIPlayMapEditorCards.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Panels/PanelOpener.h"

namespace Nimb::Game {

void UIPlayMapEditorCards::HandleOnClickCard(int index) {
    for (int i = 0; i < std::ssize(_cards); ++i) {
        SceneObject& card = *_cards[static_cast<std::size_t>(i)];
        // The card's state is read before it is set, so a click on the open card closes it, while
        // a click on a closed one opens it and shuts the rest. An index that fits no card closes
        // them all.
        card.SetActive(i == index && !card.IsActiveSelf());
    }
}

void UIPlayMapEditorCards::HandleOnClickSettings() {
    _flow.Run([this]() -> Task<> { co_await _panelOpener->PushAsync("UIPlayMapSettingsPanel", *_container); });
}

void UIPlayMapEditorCards::Describe(ComponentRecord<UIPlayMapEditorCards>& record) {
    using Self = UIPlayMapEditorCards;
    record.Fields<&Self::_cards>();
    record.Injects<&Self::_panelOpener, &Self::_container>();
    record.Operations<&Self::HandleOnClickCard, &Self::HandleOnClickSettings>();
}

namespace {
const RegisterComponent<UIPlayMapEditorCards> registeredUIPlayMapEditorCards;
}

}
