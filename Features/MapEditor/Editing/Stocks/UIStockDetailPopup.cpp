/*
 * Shows one stock of a scene and lets the player rename it, delete it or go on to its rules.
 * LoadContent must come first, as the buttons work on the stock and scene it keeps. Changes are
 * written straight into these shared objects and then announced by AfterUpdateStockSignal, on
 * which the palette redraws its cells. A delete first passes up to two questions.
 */
#include "Features/MapEditor/Editing/Stocks/UIStockDetailPopup.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Editing/Stocks/StockEditorOpener.h"
#include "Features/MapEditor/Editing/Stocks/UIStockPreview.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceCollection.h"
#include "Features/MapEditor/Rules/Constants/UIPlayRuleConstantList.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Presets/PlayMapPresetRequirementState.h"
#include "Features/MapEditor/Rules/Prompts/PlayMapNameInputPopupOpener.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

void UIStockDetailPopup::LoadContent(const Stock& stock, const Scene& scene) {
    _stock = stock;
    _scene = scene;
    _stockName->Text = stock->Name;
    _preview->LoadContents(*stock);
    _constantList->LoadContent(stock->RuleSet, scene);
}

void UIStockDetailPopup::OnClickRename() {
    _flow.Run([this] { return RenameAsync(); });
}
void UIStockDetailPopup::OnClickDelete() {
    _flow.Run([this] { return DeleteAsync(); });
}

void UIStockDetailPopup::OnClickEditRule() {
    _popupExit->ExitAsync();
    _stockEditorOpener->OpenAsync(_stock, _scene);
}

Task<> UIStockDetailPopup::RenameAsync() {
    // The name is assigned only when the prompt has given one, and before the signal, so listeners
    // read the new name.
    _stock->Name =
        co_await IfAlive(*this, _names->PromptNameAsync(PlayMapTextKeys::StockDetailPopupNameTitle, _stock->Name));
    _signalBus->Fire<AfterUpdateStockSignal>();
    _stock->OnUpdated();
    // This popup does not listen to the stock, so it sets its own title.
    _stockName->Text = _stock->Name;
}

Task<> UIStockDetailPopup::DeleteAsync() {
    // The preset question comes first, and a no ends it there: the second is then not asked. A
    // stock that is both required and placed takes two yeses, an unused one is deleted without a
    // question.
    if (!co_await IfAlive(*this, AskForPresetAsync()) || !co_await IfAlive(*this, AskForInstancesAsync())) co_return;
    Delete();
    _popupExit->ExitAsync();
}

Task<bool> UIStockDetailPopup::AskForPresetAsync() {
    const auto scene = std::ranges::find(_playMapEdited->Scenes, _scene);
    // Requirements name a scene by its place in the map: the third scene gives 2. A scene that is
    // not in the map gives the scene count, one past the last valid index.
    const int index = static_cast<int>(scene - _playMapEdited->Scenes.begin());
    const bool isNeeded = std::ranges::any_of(_presetRequirementState->Requirements(), [&](const auto& requirement) {
        return requirement.SceneIndex == index && requirement.StockId == _stock->StockId;
    });
    // Nothing to ask counts as consent.
    if (!_presetRequirementState->RequirementExists() || !isNeeded) return Task<bool>::FromResult(true);
    return _commonPopupOpener->Open(PlayMapTextKeys::AlertDeleteStockInPresetTitle)
        .ShowDescription(Format(PlayMapTextKeys::AlertDeleteStockInPresetDesc, _stock->Name))
        .ShowSubDescription(
            Format(PlayMapTextKeys::AlertDeleteStockInPresetSubDesc, _presetRequirementState->PresetName()))
        .ShowActionButtonWithClose(PlayMapTextKeys::DeleteStockOk, TermTextKeys::Cancel)
        .WaitAsync();
}

Task<bool> UIStockDetailPopup::AskForInstancesAsync() {
    // Only instances in this scene count, matched by the stock's id.
    const bool isPlaced = std::ranges::any_of(
        _scene->Instances, [this](const auto& instance) { return instance->StockId == _stock->StockId; });
    if (!isPlaced) return Task<bool>::FromResult(true);
    return _commonPopupOpener->Open(PlayMapTextKeys::DeleteStockTitle)
        .ShowDescription(Format(PlayMapTextKeys::DeleteStockDesc, _stock->Name))
        .ShowActionButtonWithClose(PlayMapTextKeys::DeleteStockOk, TermTextKeys::Cancel)
        .WaitAsync();
}

void UIStockDetailPopup::Delete() const {
    // The instances go while their stock is still in the scene. The signal comes last, so that the
    // palette counts its pages from the shortened list.
    _instances->DestroyAllInstances(_stock->StockId);
    std::erase(_scene->Stocks, _stock);
    _scene->RestoreConstants();
    _signalBus->Fire<AfterUpdateStockSignal>();
}

void UIStockDetailPopup::Describe(ComponentRecord<UIStockDetailPopup>& record) {
    using Self = UIStockDetailPopup;
    record.Fields<&Self::_stockName, &Self::_preview, &Self::_constantList>();
    record.Injects<&Self::_popupExit, &Self::_stockEditorOpener, &Self::_commonPopupOpener, &Self::_instances,
                   &Self::_presetRequirementState, &Self::_playMapEdited, &Self::_signalBus, &Self::_names>();
    record.Operations<&Self::OnClickRename, &Self::OnClickDelete, &Self::OnClickEditRule>();
}

namespace {
const RegisterComponent<UIStockDetailPopup> registeredUIStockDetailPopup;
}

}
