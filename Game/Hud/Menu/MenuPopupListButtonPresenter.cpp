/*
 * Fills one row of the menu and decides whether it is shown. LoadContents keeps the handler and
 * the table row, starts loading the icon and then asks CheckCondition, which weighs feature locks
 * and the surroundings of the game. A click hands the key of the kept row back to the handler, so
 * the row itself knows nothing of what it opens.
 */
#include "Game/Hud/Menu/MenuPopupListButtonPresenter.h"

#include <algorithm>
#include <cctype>

#include "Base/Interface/Texts.h"
#include "Data/Texts/TextRepo.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Accounts/SettingsWraps.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<MenuPopupListButtonPresenter> registeredMenuPopupListButtonPresenter;

std::string UpperCaseCode(NimbLanguage language) {
    std::string code(GetISOCode(language, Hyphen::Without));
    // std::toupper is defined for the values of unsigned char and EOF, while a plain char can be
    // negative; hence the type of the parameter.
    std::ranges::transform(code, code.begin(), [](unsigned char letter) { return std::toupper(letter); });
    return code;
}

}

MenuSurroundings MenuSurroundings::Current() {
    // Read anew at each check, so a changed language counts the next time a row is loaded.
    return {Device::Platform(), CorvishSettingsWrap::CurrentLanguage(), CorvishSettingsWrap::IsInReview()};
}

// One match is enough. On an iPhone {"AOS", "IOS"} holds through its second entry, while {"AOS"}
// alone does not. An empty list does not hold, and a text that matches nothing is passed over.
bool MenuSurroundings::Fulfil(const std::vector<std::string>& hidingConditions) const {
    return std::ranges::any_of(hidingConditions, [this](const std::string& condition) {
        return (condition == "IOS" && Platform == RuntimePlatform::IPhone) ||
               (condition == "AOS" && Platform == RuntimePlatform::Android) ||
               (condition == "InspectionBuild" && IsInReview) || condition == UpperCaseCode(Language);
    });
}

void MenuPopupListButtonPresenter::LoadContents(HandleClick handleButtonClick,
                                                const MenuStructureRow& menuStructureRow) {
    _handleButtonClick = std::move(handleButtonClick);
    // Has to come before CheckCondition, which reads the key from this member and gets just the
    // conditions as its argument.
    _menuStructureRow = menuStructureRow;
    _uiElementImageAsync->SetCataloguedSpriteAsync(menuStructureRow.Icon, Framework::Placeholder::Shown);
    const bool isVisible = CheckCondition(menuStructureRow.HidingCondition);
    if (isVisible && _textRepo) SetText(_buttonTitle, (*_textRepo)[menuStructureRow.Name]);
    Owner().SetActive(isVisible);
    // Each load begins without a dot, so a caller that wants one must set it after LoadContents.
    SetGreenDot(false);
}

// Locks only count for rows that can be hidden at all.
bool MenuPopupListButtonPresenter::CheckCondition(const std::vector<std::string>& conditions) const {
    if (conditions.empty()) return true;
    // Where there is no lock service, nothing counts as locked.
    const auto isLocked = [this](FeatureType feature) { return _featureLock && _featureLock->IsLocked(feature); };
    if (_menuStructureRow.Key == MenuStructureKey::EnterCoupon && isLocked(FeatureType::RegisterCoupon)) return false;
    if (_menuStructureRow.Key == MenuStructureKey::Announcement && isLocked(FeatureType::Notice)) return false;
    return !MenuSurroundings::Current().Fulfil(conditions);
}

void MenuPopupListButtonPresenter::SetGreenDot(bool isOn) {
    if (_badge) _badge->SetActive(isOn);
}

void MenuPopupListButtonPresenter::HandleButtonClick() {
    if (_handleButtonClick) _handleButtonClick(_menuStructureRow.Key);
}

void MenuPopupListButtonPresenter::Describe(ComponentRecord<MenuPopupListButtonPresenter>& record) {
    using Self = MenuPopupListButtonPresenter;
    record.Fields<&Self::_buttonTitle, &Self::_uiElementImageAsync, &Self::_badge>();
    record.Operations<&Self::HandleButtonClick>();
    record.Injects<&Self::_featureLock, &Self::_textRepo>();
}

}
