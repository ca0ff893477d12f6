/*
 * Shows or hides the dots of the catalog from flags kept elsewhere. Each component brings its dots
 * up to date in OnEnable and repeats that when a flag it has subscribed to reports a change. The
 * subscriptions end in OnDisable, so a component that is enabled again starts with a fresh look.
 * Where there are two dots, green wins and the other is hidden.
 */
#include "Features/BuildingCatalog/RedDots/RedDotPresenters.h"

#include <algorithm>

#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildingCatalog/RedDots/BuildingRedDotFlags.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlueprintCheckRedDotPresenter> registeredUIBlueprintCheckRedDotPresenter;
const RegisterComponent<UIBuildingCatalogRedDotPresenter> registeredUIBuildingCatalogRedDotPresenter;
const RegisterComponent<UIBuildingTypeUnlockableRedDotPresenter> registeredUIBuildingTypeUnlockableRedDotPresenter;
}

void UIBlueprintCheckRedDotPresenter::OnEnable() {
    // Brought up to date before the subscription exists, so the handler does not hear this first
    // change and the dot is set by hand.
    _flag->UpdateAndNotify();
    _dot->SetActive(_flag->Value());
    _change = _flag->OnChange.Subscribe([this](bool isNew) { _dot->SetActive(isNew); });
}

void UIBlueprintCheckRedDotPresenter::Describe(ComponentRecord<UIBlueprintCheckRedDotPresenter>& record) {
    using Self = UIBlueprintCheckRedDotPresenter;
    record.Fields<&Self::_dot>();
    record.Injects<&Self::_flag>();
}

void UIBuildingCatalogRedDotPresenter::OnEnable() {
    for (const BuildingType type : _buildingTypes) {
        _changes += _buildings->Subscribe(type, [this] { UpdateDots(); });
        // A type that is already unlocked needs no watch on its lock. For the others the lock is a
        // second reason to redraw.
        if (_featureLock->IsUnlocked(FeatureOf(type))) continue;
        _changes += _featureLock->SubscribeOneShot(FeatureOf(type), [this] { UpdateDots(); });
    }
    _changes += _blueprints->OnChange.Subscribe([this](bool) { UpdateDots(); });
    UpdateDots();
}

bool UIBuildingCatalogRedDotPresenter::HasNew() const {
    // Nobody can look at what is new behind a lock.
    return _blueprints->Value() || std::ranges::any_of(_buildingTypes, [this](BuildingType type) {
               // A flagged shop behind a lock adds nothing, but a new blueprint lights the dot
               // whatever the locks say.
               return _buildings->GetValue(type) && _featureLock->IsUnlocked(FeatureOf(type));
           });
}

void UIBuildingCatalogRedDotPresenter::UpdateDots() {
    const bool isGreen = _buildings->GetFlagGreen().Value();
    _greenDot->SetActive(isGreen);
    _newDot->SetActive(!isGreen && HasNew());
}

void UIBuildingCatalogRedDotPresenter::Describe(ComponentRecord<UIBuildingCatalogRedDotPresenter>& record) {
    using Self = UIBuildingCatalogRedDotPresenter;
    record.Fields<&Self::_newDot, &Self::_greenDot, &Self::_buildingTypes>();
    record.Injects<&Self::_buildings, &Self::_blueprints, &Self::_featureLock>();
}

void UIBuildingTypeUnlockableRedDotPresenter::OnEnable() {
    UpdateDots();
    _change = _flags->Subscribe(_buildingType, [this] { UpdateDots(); });
}

void UIBuildingTypeUnlockableRedDotPresenter::UpdateDots() {
    const BuildTypeRedDotFlag& green = _flags->GetFlagGreen();
    // There is one green flag for all types, so its type has to match too.
    const bool isGreen = _greenDot && green.Value() && green.Type() == _buildingType;
    if (_greenDot) _greenDot->SetActive(isGreen);
    // The update stands first in the condition, so the flag is brought up to date even while the
    // feature is locked.
    const bool isNew = _flags->UpdateAndNotify(_buildingType) && _featureLock->IsUnlocked(FeatureOf(_buildingType));
    _dot->SetActive(!isGreen && isNew);
}

void UIBuildingTypeUnlockableRedDotPresenter::Describe(
    ComponentRecord<UIBuildingTypeUnlockableRedDotPresenter>& record) {
    using Self = UIBuildingTypeUnlockableRedDotPresenter;
    record.Fields<&Self::_buildingType, &Self::_dot, &Self::_greenDot>();
    record.Injects<&Self::_flags, &Self::_featureLock>();
}

}
