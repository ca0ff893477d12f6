/*
 * Edits the constants of one placed instance on a merged working copy. LoadContent lays the
 * instance's own values over those of its stock and hands the result to the list; closing the
 * popup writes the overrides back and fires a signal. Until then the instance keeps its old
 * values.
 */
#include "Features/MapEditor/Editing/Stocks/UIStockInstanceDetailPopup.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MapEditor/Rules/Constants/UIPlayRuleConstantItem.h"
#include "Features/MapEditor/Rules/Constants/UIPlayRuleConstantList.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"

namespace Nimb::Game {

void UIStockInstanceDetailPopup::LoadContent(std::shared_ptr<Base::PlayPropInstancePacked> instance,
                                             std::shared_ptr<IPlayStockEdited> stock,
                                             const std::shared_ptr<PlaySceneEdited>& scene) {
    _instance = std::move(instance);
    _stock = std::move(stock);
    // Number and stock name without a space: 3 and "Tree" give "3Tree".
    _instanceName->Text = std::to_string(_instance->Name) + _stock->Name;
    _constantRepo = _stock->RuleSet.Constants.OverrideWith(PlayRuleConstantRepo(_instance->Constants));
    // A handle, since OnDestroy must be able to tell whether the bus is still there.
    _signals = _signalBus;
    _constantList->LoadContent(_stock->RuleSet, _constantRepo, scene, ConstantNames::Fixed);
}

void UIStockInstanceDetailPopup::OnDestroy() {
    // Destroyed without ever being loaded: there is nothing to write back.
    if (!_instance) return;
    _instance->Constants = _constantRepo.SerializeOverridesOf(_stock->RuleSet.Constants);
    // It may go together with the editor.
    if (_signals) _signals->Fire<AfterUpdateInstanceSignal>();
}

void UIStockInstanceDetailPopup::Describe(ComponentRecord<UIStockInstanceDetailPopup>& record) {
    using Self = UIStockInstanceDetailPopup;
    record.Fields<&Self::_instanceName, &Self::_constantList>();
    record.Injects<&Self::_signalBus>();
}

namespace {
const RegisterComponent<UIStockInstanceDetailPopup> registeredUIStockInstanceDetailPopup;
}

}
