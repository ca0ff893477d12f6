/*
 * Brings the screen of a feature into its slot when first asked, and tells the layout whether the
 * slot takes room.
 */
#include "Game/Hud/UIHudSlot.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "Game/Hud/Opening.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIHudSlot> registeredUIHudSlot;
}

// Without a screen, or with one switched off, the slot is left out. Otherwise the screen's own
// layout element decides, and a screen without one takes room.
bool UIHudSlot::IsIgnored() const {
    if (!_screen || !_screen->IsActiveSelf()) return true;
    const auto* element = _screen->GetComponent<LayoutElement>();
    return element && element->IsIgnored();
}

SceneObject* UIHudSlot::Screen() {
    // A failed try leaves _screen empty, so the next call tries again.
    if (_screen || !_container || !ScreenExists(_address)) return _screen.Get();
    const auto* original = AssetCatalog::Instance().Load<SceneObject>(_address);
    // The catalog has logged what is wrong with it.
    if (original) _screen = Templates::Instantiate(*original, &GetTransform(), *_container);
    return _screen.Get();
}

void UIHudSlot::Describe(ComponentRecord<UIHudSlot>& record) {
    using Self = UIHudSlot;
    record.Extends<LayoutElement>();
    record.Fields<&Self::_address>();
    record.Injects<&Self::_container>();
}

}
