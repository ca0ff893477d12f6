/*
 * Shows one global score as a gauge, once a rule message asks for it. The message picks the score
 * and its maximum, and later changes of that score redraw the fill. Both paths end in Refresh,
 * which also hides the gauge while there is no maximum.
 */
#include "Features/MultiPlay/Screens/Variables/UIPlayMapGlobalScoreGauge.h"

#include "Base/Collections/Lists.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPlayMapGlobalScoreGauge> registeredUIPlayMapGlobalScoreGauge;
}

void UIPlayMapGlobalScoreGauge::OnStart() {
    _news += _room->Subscribe<SetGlobalScoreUIMessage>(
        [this](const SetGlobalScoreUIMessage& message, const Mid&) { OnHandleSetGlobalScoreUIMessage(message); });
    _news += _globalVariableStorage->OnGlobalScoreUpdate.Subscribe([this](GlobalVariableKey key, int) {
        if (key == _globalVariableKey) Refresh();
    });
    // No message has come yet, so _maxValue is 0 and this hides the gauge.
    Refresh();
}

void UIPlayMapGlobalScoreGauge::OnHandleSetGlobalScoreUIMessage(const SetGlobalScoreUIMessage& message) {
    // Messages for other players arrive here too, and must not change what this one sees.
    if (!Contains(message.Targets, _room->OwnMid().Text())) return;
    _globalVariableKey = GlobalVariableKey(message.GlobalScoreKey);
    _maxValue = message.MaxNumber;
    Refresh();
}

void UIPlayMapGlobalScoreGauge::Refresh() const {
    _root->SetActive(_maxValue > 0);
    // Also keeps the division below from dividing by 0.
    if (_maxValue <= 0) return;
    const int score = _globalVariableStorage->GetScore(_globalVariableKey);
    // Cast before dividing, as 5 / 20 in whole numbers would be 0 and not 0.25.
    _gaugeFillImage->FillAmount = static_cast<float>(score) / static_cast<float>(_maxValue);
}

void UIPlayMapGlobalScoreGauge::Describe(ComponentRecord<UIPlayMapGlobalScoreGauge>& record) {
    using Self = UIPlayMapGlobalScoreGauge;
    record.Fields<&Self::_root, &Self::_gaugeFillImage>();
    record.Injects<&Self::_room, &Self::_globalVariableStorage>();
}

}
