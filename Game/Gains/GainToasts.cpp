/*
 * Shows toasts from one template that contains three of them, of which the container switches on
 * the one asked for and switches off the others. The spawner puts the template on the toast layer
 * and returns the toast inside it, so that its owner can later send it out. The toasts share the
 * animation of their base and add their own contents, such as an amount or the player's level.
 */
#include "Game/Gains/GainToasts.h"

#include "Base/Interface/Texts.h"
#include "Base/Scenes/Animators.h"
#include "Base/Scenes/SceneObjects.h"
#include "Base/Types/DebugLogger.h"
#include "Base/Types/Value.h"
#include "Framework/System/UILayerManager.h"
#include "Model/Records/Display/DisplayRecordValue.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger gainToastLogger("ItemGainToastSpawner");
const RegisterComponent<UIGainToast> registeredGainToast;
const RegisterComponent<UIGreenEssenceToast> registeredGreenEssenceToast;
const RegisterComponent<UIMyProfileToast> registeredMyProfileToast;
const RegisterComponent<UIToastContainer> registeredToastContainer;

}

// It comes in from its first frame on.
void UIGainToast::OnEnable() { _animator->Update(0); }

// Depends on the name of the state in the animator, which has to be changed together with this
// text.
Task<> UIGainToast::WaitEndMoveIn(CancellationToken token) {
    return WaitWhileAnimationStateAsync(*_animator, "Toast_MoveIn", std::move(token));
}

void UIGainToast::Describe(ComponentRecord<UIGainToast>& record) {
    using Self = UIGainToast;
    record.Fields<&Self::_destroyTarget, &Self::_animator>();
    record.Operations<&Self::PopupExitAnimationEvent>();
}

void UIGreenEssenceToast::SetAmount(GreenEssence amount) { SetText(*_text, amount); }

void UIGreenEssenceToast::Describe(ComponentRecord<UIGreenEssenceToast>& record) {
    using Self = UIGreenEssenceToast;
    record.Extends<UIGainToast>();
    record.Fields<&Self::EffectStartRect, &Self::GainStartDelayTimeSec, &Self::_text>();
}

void UIMyProfileToast::OnStart() {
    // Keeps the text in step with the displayed level for as long as the subscription is held, not
    // just with the level at the start.
    _subscription = _displayRecordValue->Level.Subscribe(
        [this](Level level) { _levelText->Text = std::to_string(level.GetValue()); });
    SetFull(false);
}

void UIMyProfileToast::Describe(ComponentRecord<UIMyProfileToast>& record) {
    using Self = UIMyProfileToast;
    record.Extends<UIGainToast>();
    record.Fields<&Self::_levelText>();
    record.Injects<&Self::_displayRecordValue>();
}

// Asking for Inventory, which has no toast here, throws after the three have been switched off.
UIGainToast& UIToastContainer::ShowToast(ToastType toastType) {
    SetGOActive(*_buildButtonToast, toastType == ToastType::BuildButton);
    SetGOActive(*_myProfileToast, toastType == ToastType::MyProfile);
    SetGOActive(*_greenEssenceToast, toastType == ToastType::GreenEssence);
    switch (toastType) {
        case ToastType::BuildButton: return *_buildButtonToast;
        case ToastType::MyProfile: return *_myProfileToast;
        case ToastType::GreenEssence: return *_greenEssenceToast;
        case ToastType::Inventory: break;
    }
    ThrowOutOfRange("toastType", static_cast<int>(toastType));
}

void UIToastContainer::Describe(ComponentRecord<UIToastContainer>& record) {
    using Self = UIToastContainer;
    record.Fields<&Self::_buildButtonToast, &Self::_myProfileToast, &Self::_greenEssenceToast>();
}

ItemGainToastSpawner::ItemGainToastSpawner(const Framework::UILayerManager& layers)
    : _root(layers[Framework::UILayerType::ItemToast]), _toastTemplate("UIGainToast", gainToastLogger) {}

// Null when the template could not be shown, which callers have to expect. The toast belongs to
// the container, so keep it by handle, as GainFlow does.
UIGainToast* ItemGainToastSpawner::SpawnBlueprintToast() const {
    auto* container = _toastTemplate.Show<UIToastContainer>(_root);
    return container ? &container->ShowToast(ToastType::BuildButton) : nullptr;
}

}
