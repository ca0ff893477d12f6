/*
 * Opens the popup that asks for an attraction's name, with either the building's usual name or a
 * given text filled in. The last popup is remembered so that leaving the game mode can close it.
 */
#include "Features/BuildMode/Editing/Saving/AttractionNameInputPopupOpener.h"

#include "Data/Tables/Buildings/BuildingTextRepo.h"
#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Framework/Screens/Inputs/InputPopupOpener.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"

namespace Nimb::Game {

Framework::UIInputPopup& AttractionNameInputPopupOpener::Open(const BuildingKey& buildingKey) {
    return Open(_buildingTexts.Name(buildingKey));
}

Framework::UIInputPopup& AttractionNameInputPopupOpener::Open(const std::string& defaultText) {
    // Validator and allowed characters are both those for attractions, whichever text is proposed.
    _popup = _inputPopupOpener.Open({.Validator = InputWeightValidator::AttractionValidator,
                                     .DefaultInput = defaultText,
                                     .AllowedCharacter = Framework::CharacterCategoryPreset::Attraction},
                                    FormattedTextKey(AttractionTextKeys::AskAttractionNameInputTitle));
    return *_popup;
}

void AttractionNameInputPopupOpener::OnBeforeGameModeExit() {
    // The handle is empty if no popup was opened or if it has been destroyed meanwhile, so it is
    // tested first.
    if (_popup) _popup->Exit();
}

}
