#include "Framework/System/Gates/DragThresholdSetter.h"

#include "Engine/Input/Screen.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Framework {

void DragThresholdSetter::OnStart() {
    if (!_eventSystem) _eventSystem = GetComponent<EventSystem>();
    _eventSystem->PixelDragThreshold = static_cast<int>(Screen::DotsPerInch() * _thresholdInInch);
}

void DragThresholdSetter::Describe(ComponentRecord<DragThresholdSetter>& record) {
    using Self = DragThresholdSetter;
    record.Fields<&Self::_thresholdInInch, &Self::_eventSystem>();
}

namespace {
const RegisterComponent<DragThresholdSetter> registeredDragThresholdSetter;
}

}
