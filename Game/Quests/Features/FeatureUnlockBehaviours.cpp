/*
 * Switches parts of a screen by whether a feature is locked. ActivateOnFeatureUnlock decides when:
 * it applies the state on waking and on enabling, and waits for the unlock if need be. Its
 * subclasses decide in DoSetActive what is switched, and receive the value after negation.
 * FeatureChannelUnlockComponent works apart from them, swapping two objects and subscribing once
 * on waking.
 */
#include "Game/Quests/Features/FeatureUnlockBehaviours.h"

#include <algorithm>

#include "Data/Tables/GeneralTableContainer.h"
#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"
#include "Data/Tables/Interface/ManagedFeatureTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Interface/LayoutElement.h"

namespace Nimb::Game {

void ActivateOnFeatureUnlock::Apply() {
    const bool isUnlocked = IsUnlocked();
    // Passes through the negation: an unlocked feature gives true, which a negated component turns
    // into true != true, that is false.
    SetActive(isUnlocked);
    if (isUnlocked) SetEnabled(false);
}

void ActivateOnFeatureUnlock::OnEnable() {
    Apply();
    // The state is applied afresh on each enabling because OnDisable drops the subscription, and
    // an unlock in between would go unnoticed. A missing lock service counts as unlocked, so the
    // service is not used here when it is absent.
    if (!IsUnlocked()) _unlock = _featureLock->SubscribeOneShot(_featureType, [this] { Apply(); });
}

void ActivateOnFeatureUnlock::Describe(ComponentRecord<ActivateOnFeatureUnlock>& record) {
    using Self = ActivateOnFeatureUnlock;
    record.Injects<&Self::_featureLock>();
    record.Fields<&Self::_featureType, &Self::_negate>();
}

void ActivateComponentOnFeatureUnlock::Describe(ComponentRecord<ActivateComponentOnFeatureUnlock>& record) {
    record.Extends<ActivateOnFeatureUnlock>();
    record.Fields<&ActivateComponentOnFeatureUnlock::_target>();
}

// Unless negated, the element takes part in the layout while the feature is locked and is ignored
// by it once unlocked.
void IgnoreLayoutOnFeatureUnlock::DoSetActive(bool value) { _layoutElement->IgnoreLayout = value; }

void IgnoreLayoutOnFeatureUnlock::Describe(ComponentRecord<IgnoreLayoutOnFeatureUnlock>& record) {
    record.Extends<ActivateOnFeatureUnlock>();
    record.Fields<&IgnoreLayoutOnFeatureUnlock::_layoutElement>();
}

std::optional<Level> ActivateSceneObjectOnFeatureUnlock::FindLevel() const {
    const ManagedFeatureKey key = _tableContainer->ManagedFeatureTable.GetKeyByFeatureType(_featureType);
    const Level highest = _tableContainer->GeneralSettings.PlayerMaxLevel;
    const auto unlocks = [&](const ContentsUnlockFlagInfo& info) {
        // A level above the player's maximum is treated as if there were none.
        return info.UnlockingManagedFeatureKey == key && info.Level <= highest;
    };
    const auto& table = _tableContainer->ContentsUnlockFlagTable;
    // Takes the first match in table order, not the lowest level: with a maximum of 50, rows at
    // 60, 20 and 10 give 20.
    const auto found = std::ranges::find_if(table, unlocks);
    return found == table.end() ? std::nullopt : std::optional(found->Level);
}

void ActivateSceneObjectOnFeatureUnlock::DoSetActive(bool value) {
    _target->SetActive(value);
    // The value is already negated here, so a negated component gets past this line while the
    // feature is locked. The lock details are optional, and when the target is switched off they
    // are left as they are.
    if (!value || !_lockGo || !_uiElementRequireHomeLevel || !_tableContainer) return;
    const std::optional<Level> level = FindLevel();
    // Lock and level exclude each other: a level of 12 hides the lock and shows 12, and no level
    // shows the lock alone.
    _lockGo->SetActive(!level);
    _uiElementRequireHomeLevel->Owner().SetActive(level.has_value());
    if (level) _uiElementRequireHomeLevel->LoadContents(*level);
}

void ActivateSceneObjectOnFeatureUnlock::Describe(ComponentRecord<ActivateSceneObjectOnFeatureUnlock>& record) {
    using Self = ActivateSceneObjectOnFeatureUnlock;
    record.Extends<ActivateOnFeatureUnlock>();
    record.Fields<&Self::_target, &Self::_lockGo, &Self::_uiElementRequireHomeLevel>();
    record.Injects<&Self::_tableContainer>();
}

void FeatureChannelUnlockComponent::OnAwake() {
    // Without a lock service the feature counts as unlocked.
    const bool isLocked = _featureLock && _featureLock->IsLocked(_featureType);
    Show(isLocked);
    if (isLocked) {
        _unlock = _featureLock->SubscribeOneShot(_featureType, [this] { Show(false); });
    } else {
        SetEnabled(false);
    }
}

void FeatureChannelUnlockComponent::Show(bool isLocked) {
    // Either object may be left unset, for a component that shows something in one of the two
    // states only.
    if (_showOnlyWhenLocked) _showOnlyWhenLocked->SetActive(isLocked);
    if (_showOnlyWhenUnlocked) _showOnlyWhenUnlocked->SetActive(!isLocked);
}

void FeatureChannelUnlockComponent::Describe(ComponentRecord<FeatureChannelUnlockComponent>& record) {
    using Self = FeatureChannelUnlockComponent;
    record.Fields<&Self::_featureType, &Self::_showOnlyWhenLocked, &Self::_showOnlyWhenUnlocked>();
    record.Injects<&Self::_featureLock>();
}

namespace {
// These objects register the components while the program's static objects are set up.
// ActivateOnFeatureUnlock is not among them, being abstract.
const RegisterComponent<ActivateComponentOnFeatureUnlock> registeredActivateComponentOnFeatureUnlock;
const RegisterComponent<IgnoreLayoutOnFeatureUnlock> registeredIgnoreLayoutOnFeatureUnlock;
const RegisterComponent<ActivateSceneObjectOnFeatureUnlock> registeredActivateSceneObjectOnFeatureUnlock;
const RegisterComponent<FeatureChannelUnlockComponent> registeredFeatureChannelUnlockComponent;
}

}
