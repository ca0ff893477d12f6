/*
 * Shows one costume, or an empty place, and passes a tap on the wear button to the callback from
 * Init with the costume's key. Both loads go through ShowState, which sets the look without a
 * transition.
 */
#include "Features/LiveOps/Events/Costumes/UIEventHalloweenCostumeCellPresenter.h"

#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Previews/UIContentsLoaderCostume.h"

namespace Nimb::Game {

void UIEventHalloweenCostumeCellPresenter::LoadContents(CostumeItemKey key, CostumeState state,
                                                        const CostumeItemTable& costumes,
                                                        const PipoFashionPartTable& fashionParts) {
    // The costume's row leads to the rest: its FashionKey to the preset for the preview, its Name
    // to the text.
    const CostumeItemInfo& costume = costumes[key];
    _costumeItemKey = key;
    ShowState(state);
    _contentsLoader->LoadContents(key);
    _contentsLoader->SetMeshRenderSetting(fashionParts[costume.FashionKey].PreviewSlotPreset);
    _costumeItemNameText->Text = (*_textRepo)[costume.Name];
}

// Only the state changes: the key, preview and name stay as the last LoadContents left them, so
// how an empty cell looks rests on the controller's Empty state alone.
void UIEventHalloweenCostumeCellPresenter::LoadContentsAsEmpty() { ShowState(CostumeState::Empty); }

void UIEventHalloweenCostumeCellPresenter::ShowState(CostumeState state) {
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(state));
}

void UIEventHalloweenCostumeCellPresenter::HandleOnClickWearButton() {
    // Calling an empty std::function throws, so a cell without a callback ignores the tap.
    if (_onClickWearButton) _onClickWearButton(_costumeItemKey);
}

void UIEventHalloweenCostumeCellPresenter::Describe(ComponentRecord<UIEventHalloweenCostumeCellPresenter>& record) {
    using Self = UIEventHalloweenCostumeCellPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_contentsLoader, &Self::_costumeItemNameText>();
    record.Injects<&Self::_textRepo>();
    record.Operations<&Self::HandleOnClickWearButton>();
}

namespace {
const RegisterComponent<UIEventHalloweenCostumeCellPresenter> registeredUIEventHalloweenCostumeCellPresenter;
}

}
