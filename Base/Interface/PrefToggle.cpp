/*
 * Keeps a toggle and a stored preference in step: a change is stored at once, and the stored value
 * is shown anew on each enabling.
 */
#include "Base/Interface/PrefToggle.h"

#include "Base/Time/PreferenceAccess.h"
#include "Engine/Interface/Toggle.h"

namespace Nimb::Base {

namespace {
const RegisterComponent<PrefToggle> registeredPrefToggle;
}

void PrefToggle::OnAwake() { _toggle->OnValueChanged.AddListener(*this, &PrefToggle::Store); }

// Without notice, as Store would otherwise write down a mere default.
void PrefToggle::OnEnable() { _toggle->SetIsOnWithoutNotify(PrefBool(_key, _defaultValue).GetOrDefault()); }

void PrefToggle::Store(bool isOn) { PrefHelper::SetBool(_key, isOn); }

void PrefToggle::Describe(ComponentRecord<PrefToggle>& record) {
    using Self = PrefToggle;
    record.Fields<&Self::_toggle, &Self::_key, &Self::_defaultValue>();
}

}
