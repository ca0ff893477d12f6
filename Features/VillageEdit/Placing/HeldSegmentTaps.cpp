/*
 * Sends the held building to wherever a tap's ray points, for taps from the handler chain as well
 * as those on the building's own widget. Both registrations begin in OnEnable and end in
 * OnDisable.
 */
#include "Features/VillageEdit/Placing/HeldSegmentTaps.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/VillageEdit/Editing/Held/HeldSegment.h"
#include "Features/VillageEdit/Editing/Held/UISegmentEditWidget.h"
#include "Framework/Looks/Pointers/ICustomTapHandlerChain.h"

namespace Nimb::Game {

void HeldSegmentTaps::OnEnable() {
    const auto move = [this](const Ray& ray) {
        _held->MoveTo(ray);
        return true;
    };
    // Registered under this component, which is the key that OnDisable removes it by.
    _taps->Add(*this, 0, move);
    _tapped = _held->Widget().OnTap.Subscribe(move);
}

void HeldSegmentTaps::OnDisable() {
    _taps->Remove(*this);
    _tapped.Dispose();
}

void HeldSegmentTaps::Describe(ComponentRecord<HeldSegmentTaps>& record) {
    using Self = HeldSegmentTaps;
    record.Fields<&Self::_held>();
    record.Injects<&Self::_taps>();
}

namespace {
const RegisterComponent<HeldSegmentTaps> registeredHeldSegmentTaps;
}

}
