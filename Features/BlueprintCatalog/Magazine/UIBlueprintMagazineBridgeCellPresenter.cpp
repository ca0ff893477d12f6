/*
 * Fills the parts that both kinds of button share, decides whether the lock lies over them and
 * answers clicks. LoadPreset or LoadCustom comes first and settles which feature the button
 * depends on; IsLocked asks about that feature from then on. A category that has just unlocked is
 * still shown with its lock, until PlayRecentlyUnlockedAnimation takes it away and then sets the
 * dot.
 */
#include "Features/BlueprintCatalog/Magazine/UIBlueprintMagazineBridgeCellPresenter.h"

#include "Base/Interface/Texts.h"
#include "Base/Scenes/SceneObjects.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BlueprintCatalog/Magazine/BlueprintMagazineCategoryUnlockedState.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/ISoundPlayer.h"
#include "Framework/Widgets/Elements/Badges.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlueprintMagazineBridgeCellLock> registeredUIBlueprintMagazineBridgeCellLock;
}

void UIBlueprintMagazineBridgeCellLock::LoadContents(std::optional<Level> requiredLevel) {
    Owner().SetActive(true);
    // Without a level the lock still shows, but says nothing of what is required.
    SetGOActive(*_uiElementRequireHomeLevel, requiredLevel.has_value());
    if (requiredLevel) _uiElementRequireHomeLevel->LoadContents(*requiredLevel);
}

Task<> UIBlueprintMagazineBridgeCellLock::PlayAsync() {
    _unlockTweener->Play();
    // Play does not wait, so the lock is hidden only after the length of the tween; sooner would
    // cut it off.
    co_await IfAlive(*this, Delay(_unlockTweener->PlayTime()));
    Owner().SetActive(false);
}

void UIBlueprintMagazineBridgeCellLock::Describe(ComponentRecord<UIBlueprintMagazineBridgeCellLock>& record) {
    using Self = UIBlueprintMagazineBridgeCellLock;
    record.Fields<&Self::_uiElementRequireHomeLevel, &Self::_unlockTweener>();
}

void UIBlueprintMagazineBridgeCellPresenter::LoadPreset(const BlueprintMagazineCategoryInfo& category) {
    _categoryKey = category.CategoryKey;
    // The parameter is the key as text, the same text by which FindUnlockLevel finds the row of
    // the feature.
    _managedFeature = {FeatureType::PresetMagazine, std::vector{category.CategoryKey.ToString()}};
    SetText(_name, Texts()[category.CategoryTitle]);
    _newDot->SetActive(false);
    // Needs _managedFeature from above, as IsLocked reads it.
    _isUnlockedRecently = !IsLocked() && _unlockedState->IsUnlockedRecently(_managedFeature);
    // Marked on loading and not after the animation, so leaving early does not bring the animation
    // back on the next visit.
    if (_isUnlockedRecently) _unlockedState->SetChecked(_managedFeature);
    SetGOActive(*_bridgeCellLock, false);
    // One that has just unlocked goes on to get its lock, or there would be nothing to animate
    // away.
    if (!IsLocked() && !_isUnlockedRecently) return;
    _bridgeCellLock->LoadContents(FindUnlockLevel(category.CategoryKey, *_managedFeatureTable,
                                                  *_contentsUnlockFlagTable, _generalSettings->PlayerMaxLevel));
}

void UIBlueprintMagazineBridgeCellPresenter::LoadCustom(const std::string& title) {
    // No parameter here: the categories of the server share one feature and lock or unlock
    // together. Their lock is never shown.
    _managedFeature = {.FeatureType = FeatureType::CustomMagazine};
    SetText(_name, title);
    _newDot->SetActive(false);
    SetGOActive(*_bridgeCellLock, false);
}

bool UIBlueprintMagazineBridgeCellPresenter::IsLocked() const { return _featureLock->IsLocked(_managedFeature); }

Task<> UIBlueprintMagazineBridgeCellPresenter::PlayRecentlyUnlockedAnimation() {
    // The flag is cleared before the wait, so a second call does not play the animation again.
    if (std::exchange(_isUnlockedRecently, false)) co_await IfAlive(*this, _bridgeCellLock->PlayAsync());
    // Reached by cells without an animation too. A locked one gets no dot even if it is new.
    _newDot->SetActive(!IsLocked() && IsNew());
}

void UIBlueprintMagazineBridgeCellPresenter::HandleOnClick() {
    // CanOpen is virtual, so a refusal may come from the lock or from a further condition of the
    // derived class, such as a start date.
    if (CanOpen()) return Open();
    _alert->Pop(BlueprintMagazineTextKeys::AlertNotEnterToCustomCategory);
    _soundPlayer->PlayOneShot("event:/se/button_tap_general_negative");
}

void UIBlueprintMagazineBridgeCellPresenter::Describe(ComponentRecord<UIBlueprintMagazineBridgeCellPresenter>& record) {
    using Self = UIBlueprintMagazineBridgeCellPresenter;
    record.Fields<&Self::_image, &Self::_name, &Self::_newDot, &Self::_bridgeCellLock>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_textRepo, &Self::_featureLock, &Self::_unlockedState, &Self::_managedFeatureTable,
                   &Self::_contentsUnlockFlagTable, &Self::_generalSettings, &Self::_alert, &Self::_soundPlayer>();
}

}
