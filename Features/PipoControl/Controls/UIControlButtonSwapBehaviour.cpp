/*
 * Remembers where the jump and run buttons lie at the start, and puts each either there or into
 * the other's place. The preference decides at first, and the event bus reports later changes.
 */
#include "Features/PipoControl/Controls/UIControlButtonSwapBehaviour.h"

#include "Data/Preferences/PreferenceCollection.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIControlButtonSwapBehaviour> registeredUIControlButtonSwapBehaviour;
}

UIControlButtonSwapBehaviour::Place UIControlButtonSwapBehaviour::PlaceOf(const RectTransform& button) {
    return {button.Pivot(), button.AnchoredPosition()};
}

void UIControlButtonSwapBehaviour::Put(RectTransform& button, const Place& place) {
    button.SetPivot(place.Pivot);
    button.SetAnchoredPosition(place.Position);
}

void UIControlButtonSwapBehaviour::OnAwake() {
    // Both places must be read before the first SetReversed, which moves the buttons.
    _jumpPlace = PlaceOf(*_jumpButtonRT);
    _runPlace = PlaceOf(*_runButtonRT);
    _gameEventBus->OnUserControlReversedValueChanged.Add(*this, &UIControlButtonSwapBehaviour::SetReversed);
    SetReversed(_preferences->IsSetUserControlReversed.GetOrDefault());
}

// Works from the remembered places and not from the present ones, so a repeated call with the same
// value changes nothing.
void UIControlButtonSwapBehaviour::SetReversed(bool isReversed) {
    Put(*_jumpButtonRT, isReversed ? _runPlace : _jumpPlace);
    Put(*_runButtonRT, isReversed ? _jumpPlace : _runPlace);
}

void UIControlButtonSwapBehaviour::Describe(ComponentRecord<UIControlButtonSwapBehaviour>& record) {
    using Self = UIControlButtonSwapBehaviour;
    record.Fields<&Self::_jumpButtonRT, &Self::_runButtonRT>();
    record.Injects<&Self::_preferences, &Self::_gameEventBus>();
}

}
